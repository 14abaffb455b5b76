namespace Ostrevan;

/// <summary>Holds when a long field equals the value.</summary>
public class CheckLongEq : CheckLongField
{
    public CheckLongEq() { }

    public CheckLongEq(ResourceName type, long value) : base(type, value) { }

    public CheckLongEq(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(long current) => current == Value;
}
