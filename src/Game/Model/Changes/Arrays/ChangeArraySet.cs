using System.Text;

namespace Ostrevan;

/// <summary>Sets one element of an array field.</summary>
public abstract class ChangeArraySet<T> : NamedChange
{
    [BlobPack] public int Index;
    [BlobPack] public T? Value;

    /// <summary>The element just before the change was last applied.</summary>
    public T? From;

    protected ChangeArraySet() { }

    protected ChangeArraySet(string type, int index, T value) : base(type) =>
        (Index, Value) = (index, value);

    protected ChangeArraySet(int hash, int index, T value) : base(hash) =>
        (Index, Value) = (index, value);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
