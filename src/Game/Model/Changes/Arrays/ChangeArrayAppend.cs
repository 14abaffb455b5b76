using System.Text;

namespace Ostrevan;

/// <summary>Adds an element at the end of an array field, which is created when it is missing.</summary>
public abstract class ChangeArrayAppend<T, TArrayField> : NamedChange where TArrayField : ArrayField<T>
{
    [BlobPack] public T? Value;

    protected ChangeArrayAppend() { }

    protected ChangeArrayAppend(string type, T value) : base(type) => Value = value;

    protected ChangeArrayAppend(int hash, T value) : base(hash) => Value = value;

    protected abstract TArrayField? GetArrayField(WrappedResource parentWrappedResource);

    protected virtual void DoAppend(
        TArrayField arrayField, Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource,
        RNGoddess? rng, long date, bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
