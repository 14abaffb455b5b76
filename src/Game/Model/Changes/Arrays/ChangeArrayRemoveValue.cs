namespace Ostrevan;

/// <summary>Takes the first element with a value out of an array field.</summary>
public abstract class ChangeArrayRemoveValue<T> : ChangeArrayField<T>
{
    [BlobPack] public T? Value;

    protected ChangeArrayRemoveValue() { }

    protected ChangeArrayRemoveValue(ResourceName type, T value) : base(type) => Value = value;

    protected override string Arguments => AsText(Value);

    // Logs have a place for it, but nothing is remembered.
    protected override string Replaced => "";

    protected override string JsonMembers => $"\"Value\":{AsJson(Value)}";

    public override void Apply(ChangeContext context)
    {
        var field = context.Parent.GetArrayField<T>(Hash) ?? throw Fault(context.Member, "Array does not exist!");
        var array = field.Value!;
        var index = Array.IndexOf(array, Value);
        if (index >= 0)
        {
            ListExtensions.RemoveAndResize(ref array, index);
            field.Value = array;
            field.SneakySave(context.Storage);
        }
        base.Apply(context);
    }
}
