namespace Ostrevan;

/// <summary>Replaces a whole array field.</summary>
public abstract class ChangeArraySetArray<T> : ChangeArrayField<T>
{
    /// <summary>The field takes this very array.</summary>
    [BlobPack] public T[]? Value;

    /// <summary>The array just before the change was last applied.</summary>
    public T[]? From;

    protected ChangeArraySetArray() { }

    protected ChangeArraySetArray(string type, T[]? value) : base(type) => Value = value;

    protected ChangeArraySetArray(int hash, T[]? value) : base(hash) => Value = value;

    protected override string Arguments => AsList(Value!, AsText);

    protected override string Replaced => From == null ? "null" : AsList(From, AsText);

    protected override string JsonMembers => $"\"Value\":{AsList(Value!, AsJson)}";

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (Value == null) throw new InvalidOperationException("Value is null!");
        var field = parentWrappedResource.GetArrayField<T>(Hash);
        if (field == null)
            field = parentWrappedResource.CreateArrayField(Hash, Value);
        else
            (From, field.Value) = (field.Value, Value);
        field.SneakySave(sneakyObject);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }
}
