/*
 * Replaces an int field with Value whatever it held, creating it if missing; negative amounts
 * pass, as CheckValue is not overridden.
 */
namespace Ostrevan;

/// <summary>Sets an int field.</summary>
public class ChangeIntSet : ChangeIntField
{
    public ChangeIntSet() { }

    public ChangeIntSet(ResourceName type, int value) : base(type, value) { }

    public ChangeIntSet(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override string ValueSeparator => ", ";

    protected override int NewValue(int? current) => Value;
}
