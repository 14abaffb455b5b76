namespace Ostrevan;

/// <summary>Holds when an int field is above the value.</summary>
public class CheckIntGt : CheckIntField
{
    public CheckIntGt() { }

    public CheckIntGt(ResourceName type, int value) : base(type, value) { }

    public CheckIntGt(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => current > Value;
}
