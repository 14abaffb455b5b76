using System.Text;

namespace Ostrevan;

/// <summary>Takes the first element with a value out of an array field.</summary>
public abstract class ChangeArrayRemoveValue<T, TArrayField> : NamedChange where TArrayField : ArrayField<T>
{
    [BlobPack] public T? Value;

    /// <summary>Never set: only shown in logs.</summary>
    public T? From;

    protected ChangeArrayRemoveValue() { }

    protected ChangeArrayRemoveValue(string type, T value) : base(type) => Value = value;

    protected ChangeArrayRemoveValue(int hash, T value) : base(hash) => Value = value;

    protected abstract TArrayField? GetArrayField(WrappedResource parentWrappedResource);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
