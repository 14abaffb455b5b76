namespace Ostrevan;

/// <summary>Creates an array field.</summary>
public abstract class ChangeArrayCreate<T> : ChangeArrayField<T>
{
    /// <summary>The field takes this very array.</summary>
    [BlobPack] public T[]? Value;

    protected ChangeArrayCreate() { }

    protected ChangeArrayCreate(string type, T[]? value) : base(type) => Value = value;

    protected ChangeArrayCreate(int hash, T[]? value) : base(hash) => Value = value;

    protected override string Arguments => AsList(Value!, AsText);

    protected override string JsonMembers => $"\"Value\":{AsList(Value!, AsJson)}";

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (Value == null) throw new InvalidOperationException("Value is null!");
        if (parentWrappedResource.GetArrayField<T>(Hash) != null) throw Fault(member, $"{Kind} already exists!");
        parentWrappedResource.CreateArrayField(Hash, Value).SneakySave(sneakyObject);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }
}
