/*
 * Adds an amount of at least 1 to a long field.
 */
namespace Ostrevan;

/// <summary>Adds to a long field.</summary>
public class ChangeLongAdd : ChangeLongField
{
    public ChangeLongAdd() { }

    public ChangeLongAdd(ResourceName type, long value) : base(type, value) { }

    public ChangeLongAdd(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    /// <summary>
    /// Wraps around on overflow instead of throwing, even where arithmetic is checked by default.
    /// </summary>
    protected override long NewValue(long current) => unchecked(current + Value);

    protected override void CheckValue() => Amounts.RequireAtLeast(1, Value);
}
