namespace Ostrevan;

/// <summary>Holds when an int field is at least the value.</summary>
public class CheckIntGte : CheckIntField
{
    public CheckIntGte() { }

    public CheckIntGte(ResourceName type, int value) : base(type, value) { }

    public CheckIntGte(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => current >= Value;
}
