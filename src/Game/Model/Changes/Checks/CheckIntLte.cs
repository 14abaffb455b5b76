namespace Ostrevan;

/// <summary>Holds when an int field is at most the value.</summary>
public class CheckIntLte : CheckIntField
{
    public CheckIntLte() { }

    public CheckIntLte(ResourceName type, int value) : base(type, value) { }

    public CheckIntLte(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(int current) => current <= Value;
}
