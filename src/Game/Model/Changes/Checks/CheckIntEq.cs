namespace Ostrevan;

/// <summary>Holds when an int field equals the value.</summary>
public class CheckIntEq : CheckIntField
{
    public CheckIntEq() { }

    public CheckIntEq(ResourceName type, int value) : base(type, value) { }

    public CheckIntEq(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => current == Value;
}
