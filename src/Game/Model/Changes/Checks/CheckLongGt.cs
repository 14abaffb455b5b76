namespace Ostrevan;

/// <summary>Holds when a long field is above the value.</summary>
public class CheckLongGt : CheckLongField
{
    public CheckLongGt() { }

    public CheckLongGt(ResourceName type, long value) : base(type, value) { }

    public CheckLongGt(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(long current) => current > Value;
}
