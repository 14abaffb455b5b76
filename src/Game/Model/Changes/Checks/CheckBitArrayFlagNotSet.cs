namespace Ostrevan;

/// <summary>Holds when a flag of a bit array is clear.</summary>
public class CheckBitArrayFlagNotSet : CheckBitArrayFlag
{
    public CheckBitArrayFlagNotSet() { }

    public CheckBitArrayFlagNotSet(string key, int flag) : base(key, flag) { }

    public CheckBitArrayFlagNotSet(int hash, int flag) : base(hash, flag) { }

    public CheckBitArrayFlagNotSet(string key, Queue<Token> tokens, RecipeParser parser) : base(key, tokens, parser) { }

    public override bool Evaluate(ChangeContext context) => !IsSet(context.Parent);
}
