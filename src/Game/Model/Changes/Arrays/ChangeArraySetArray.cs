using System.Text;

namespace Ostrevan;

/// <summary>Replaces a whole array field.</summary>
public abstract class ChangeArraySetArray<T> : NamedChange
{
    [BlobPack] public T[]? Value;

    /// <summary>The array just before the change was last applied.</summary>
    public T[]? From;

    protected ChangeArraySetArray() { }

    protected ChangeArraySetArray(string type, T[]? value) : base(type) => Value = value;

    protected ChangeArraySetArray(int hash, T[]? value) : base(hash) => Value = value;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
