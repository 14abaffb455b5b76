namespace Ostrevan;

/// <summary>Holds when a long field is at most the value.</summary>
public class CheckLongLte : CheckLongField
{
    public CheckLongLte() { }

    public CheckLongLte(ResourceName type, long value) : base(type, value) { }

    public CheckLongLte(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(long current) => current <= Value;
}
