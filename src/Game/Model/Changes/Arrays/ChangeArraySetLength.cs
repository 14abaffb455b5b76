using System.Text;

namespace Ostrevan;

/// <summary>Shortens an array field, or lengthens it with empty elements.</summary>
public abstract class ChangeArraySetLength<T, TArrayField> : NamedChange where TArrayField : ArrayField<T>
{
    [BlobPack] public int Length;

    /// <summary>The length just before the change was last applied.</summary>
    public int From;

    protected ChangeArraySetLength() { }

    protected ChangeArraySetLength(string type, int length) : base(type) => Length = length;

    protected ChangeArraySetLength(int hash, int length) : base(hash) => Length = length;

    protected abstract TArrayField? GetArrayField(WrappedResource parentWrappedResource);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
