namespace Ostrevan;

/// <summary>Sets one flag of a bit array.</summary>
public class ChangeBitArrayFlagAdd : ChangeBitArrayFlag
{
    public ChangeBitArrayFlagAdd() { }

    public ChangeBitArrayFlagAdd(string key, int flag) : base(key, flag) { }

    public ChangeBitArrayFlagAdd(int hash, int flag) : base(hash, flag) { }

    public ChangeBitArrayFlagAdd(string key, Queue<Token> tokens, RecipeParser parser) : base(key, tokens, parser) { }

    /// <summary>The name of the array, as long as the word index has one digit.</summary>
    public string ResourceTypeNoIndex => ResourceType[..^1];

    protected override int NewWord(int word, int mask) => word | mask;
}
