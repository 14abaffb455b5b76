/*
 * Sets the bits of Value in an int field and keeps the others: 5 with a Value of 6 becomes 7.
 */
namespace Ostrevan;

/// <summary>Sets bits of an int field.</summary>
public class ChangeIntFlagAdd : ChangeIntField
{
    public ChangeIntFlagAdd() { }

    public ChangeIntFlagAdd(ResourceName type, int value) : base(type, value) { }

    public ChangeIntFlagAdd(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    protected override string ValueSeparator => ", ";

    protected override int NewValue(int? current) => (current ?? 0) | Value;
}
