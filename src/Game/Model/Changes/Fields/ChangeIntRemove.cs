/*
 * Pays a price by adding a negative amount: 100 with a Value of -30 becomes 70.
 */
namespace Ostrevan;

/// <summary>Takes an amount from an int field: a price. The amount is negative.</summary>
public class ChangeIntRemove : ChangeIntField
{
    public ChangeIntRemove() { }

    public ChangeIntRemove(ResourceName type, int value) : base(type, value) { }

    public ChangeIntRemove(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override string TextName => nameof(ChangeIntRemove);

    /// <summary>
    /// A Value of -30 needs at least 30 in the field; as a long, even int.MinValue can be negated
    /// without overflow.
    /// </summary>
    public override bool Evaluate(ChangeContext context) => context.Parent.GetInt(Hash) >= -(long)Value && base.Evaluate(context);

    protected override int NewValue(int? current) => unchecked((current ?? 0) + Value);

    protected override void CheckValue() => Amounts.RequireNegative(Value);
}
