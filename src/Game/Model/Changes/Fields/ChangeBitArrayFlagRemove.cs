/*
 * Clears the flag's bit in its word and leaves the other 31 as they are.
 */
namespace Ostrevan;

/// <summary>Clears one flag of a bit array.</summary>
public class ChangeBitArrayFlagRemove : ChangeBitArrayFlag
{
    public ChangeBitArrayFlagRemove() { }

    public ChangeBitArrayFlagRemove(string key, int flag) : base(key, flag) { }

    public ChangeBitArrayFlagRemove(int hash, int flag) : base(hash, flag) { }

    public ChangeBitArrayFlagRemove(string key, Queue<Token> tokens, RecipeParser parser)
        : base(key, tokens, parser) { }

    /// <summary>
    /// Flag 35 is bit 3 of word 1, mask 8: a word of 12 becomes 4.
    /// </summary>
    protected override int NewWord(int word, int mask) => word & ~mask;
}
