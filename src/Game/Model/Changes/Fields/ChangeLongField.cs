/*
 * Carries out the shared steps of changing a long field: check the amount, note the old value,
 * compute the new one, then write and save it.
 */
namespace Ostrevan;

/// <summary>Changes one long field of the record it is applied to.</summary>
public abstract class ChangeLongField : ChangeField<long>
{
    protected ChangeLongField() { }

    protected ChangeLongField(ResourceName type, long value) : base(type, value) { }

    protected ChangeLongField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLong(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    public override void Apply(ChangeContext context)
    {
        ApplyLongChange(context);
        base.Apply(context);
    }

    protected virtual void ApplyLongChange(ChangeContext context)
    {
        // A refused amount throws here, before From or the field changes.
        CheckValue();
        var field = context.Parent.GetLongField(Hash);
        From = field?.Value ?? 0;
        // A missing field reaches NewValue as 0, so subclasses cannot tell it from a stored 0,
        // unlike those of ChangeIntField.
        var value = NewValue(From);
        if (field == null) field = context.Parent.CreateLongField(Hash, value);
        else field.Value = value;
        field.SneakySave(context.Storage);
    }

    /// <param name="current">0 when the record lacks the field.</param>
    protected abstract long NewValue(long current);
}
