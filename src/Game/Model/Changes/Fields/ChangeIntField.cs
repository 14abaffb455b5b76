/*
 * Carries out the shared steps of changing an int field, leaving to subclasses the rule for the
 * new value and the check of the amount.
 */
namespace Ostrevan;

/// <summary>Changes one int field of the record it is applied to.</summary>
public abstract class ChangeIntField : ChangeField<int>
{
    protected ChangeIntField() { }

    protected ChangeIntField(ResourceName type, int value) : base(type, value) { }

    protected ChangeIntField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);

    public override void Apply(ChangeContext context)
    {
        ApplyIntChange(context);
        base.Apply(context);
    }

    protected virtual void ApplyIntChange(ChangeContext context)
    {
        // Comes first, so that a refused amount leaves the field and From untouched.
        CheckValue();
        var field = context.Parent.GetIntField(Hash);
        From = field?.Value ?? 0;
        // Gets the nullable value, not From, so that a subclass can tell a missing field from one
        // that holds 0.
        var value = NewValue(field?.Value);
        if (field == null) field = context.Parent.CreateIntField(Hash, value);
        else field.Value = value;
        field.SneakySave(context.Storage);
    }

    /// <param name="current">None when the record lacks the field.</param>
    protected abstract int NewValue(int? current);
}
