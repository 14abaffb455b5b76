/*
 * Swaps the complete contents of an array field, creating the field on the parent if it is
 * missing. Apply keeps the array it displaced in From, which Replaced then turns into text.
 */
namespace Ostrevan;

/// <summary>Replaces a whole array field.</summary>
public abstract class ChangeArraySetArray<T> : ChangeArrayField<T>
{
    /// <summary>The field takes this very array.</summary>
    [BlobPack] public T[]? Value;

    /// <summary>The array just before the change was last applied.</summary>
    public T[]? From;

    protected ChangeArraySetArray() { }

    protected ChangeArraySetArray(ResourceName type, T[]? value) : base(type) => Value = value;

    protected override string Arguments => AsList(Value!, AsText);

    protected override string Replaced => From == null ? "null" : AsList(From, AsText);

    protected override string JsonMembers => $"\"Value\":{AsList(Value!, AsJson)}";

    public override void Apply(ChangeContext context)
    {
        if (Value == null) throw new InvalidOperationException("Value is null!");
        var field = context.Parent.GetArrayField<T>(Hash);
        // The right side of the tuple is read before either assignment, so with a field of [1, 2]
        // and a Value of [3], From gets [1, 2] and the field [3].
        if (field == null)
            field = context.Parent.CreateArrayField(Hash, Value);
        else
            (From, field.Value) = (field.Value, Value);
        field.SneakySave(context.Storage);
        base.Apply(context);
    }
}
