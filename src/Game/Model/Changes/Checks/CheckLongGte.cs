namespace Ostrevan;

/// <summary>Holds when a long field is at least the value.</summary>
public class CheckLongGte : CheckLongField
{
    public CheckLongGte() { }

    public CheckLongGte(ResourceName type, long value) : base(type, value) { }

    public CheckLongGte(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(long current) => current >= Value;
}
