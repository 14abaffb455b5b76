namespace Ostrevan;

/// <summary>Holds when an int field is below the value.</summary>
public class CheckIntLt : CheckIntField
{
    public CheckIntLt() { }

    public CheckIntLt(ResourceName type, int value) : base(type, value) { }

    public CheckIntLt(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => current < Value;
}
