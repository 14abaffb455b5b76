namespace Ostrevan;

/// <summary>Takes the first element with a value out of an array field.</summary>
public abstract class ChangeArrayRemoveValue<T> : ChangeArrayField<T>
{
    [BlobPack] public T? Value;

    protected ChangeArrayRemoveValue() { }

    protected ChangeArrayRemoveValue(string type, T value) : base(type) => Value = value;

    protected ChangeArrayRemoveValue(int hash, T value) : base(hash) => Value = value;

    protected override string Arguments => AsText(Value);

    // Logs have a place for it, but nothing is remembered.
    protected override string Replaced => "";

    protected override string JsonMembers => $"\"Value\":{AsJson(Value)}";

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        var field = parentWrappedResource.GetArrayField<T>(Hash) ?? throw Fault(member, "Array does not exist!");
        var array = field.Value!;
        var index = Array.IndexOf(array, Value);
        if (index >= 0)
        {
            ListExtensions.RemoveAndResize(ref array, index);
            field.Value = array;
            field.SneakySave(sneakyObject);
        }
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }
}
