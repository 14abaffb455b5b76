namespace Ostrevan;

/// <summary>Holds when an int field has any of the bits.</summary>
public class CheckIntFlagContains : CheckIntField
{
    public CheckIntFlagContains() { }

    public CheckIntFlagContains(ResourceName type, int value) : base(type, value) { }

    public CheckIntFlagContains(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => (current & Value) != 0;
}
