/*
 * Overrides NewValue of ChangeLongField to return Value and ignore the current amount, so the
 * result does not depend on what the field held.
 */
namespace Ostrevan;

/// <summary>Sets a long field.</summary>
public class ChangeLongSet : ChangeLongField
{
    public ChangeLongSet() { }

    public ChangeLongSet(ResourceName type, long value) : base(type, value) { }

    public ChangeLongSet(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override string ValueSeparator => ", ";

    protected override long NewValue(long current) => Value;
}
