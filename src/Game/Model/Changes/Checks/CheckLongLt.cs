namespace Ostrevan;

/// <summary>Holds when a long field is below the value.</summary>
public class CheckLongLt : CheckLongField
{
    public CheckLongLt() { }

    public CheckLongLt(ResourceName type, long value) : base(type, value) { }

    public CheckLongLt(string type, Queue<Token> tokens, RecipeParser parser) : base(type, tokens, parser) { }

    public override bool Holds(long current) => current < Value;
}
