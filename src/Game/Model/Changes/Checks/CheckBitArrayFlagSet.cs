namespace Ostrevan;

/// <summary>Holds when a flag of a bit array is set.</summary>
public class CheckBitArrayFlagSet : CheckBitArrayFlag
{
    public CheckBitArrayFlagSet() { }

    public CheckBitArrayFlagSet(string key, int flag) : base(key, flag) { }

    public CheckBitArrayFlagSet(int hash, int flag) : base(hash, flag) { }

    public CheckBitArrayFlagSet(string key, Queue<Token> tokens, RecipeParser parser) : base(key, tokens, parser) { }

    public override bool Evaluate(ChangeContext context) => IsSet(context.Parent);
}
