using System.Text;

namespace Ostrevan;

/// <summary>Creates an array field.</summary>
public abstract class ChangeArrayCreate<T> : NamedChange
{
    [BlobPack] public T[]? Value;

    protected ChangeArrayCreate() { }

    protected ChangeArrayCreate(string type, T[]? value) : base(type) => Value = value;

    protected ChangeArrayCreate(int hash, T[]? value) : base(hash) => Value = value;

    protected abstract void StringifyValue(StringBuilder sb);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
