/*
 * Binds ChangeArrayAdd to int; the parsing constructor takes the index, then the value, then the
 * logged part for From.
 */
namespace Ostrevan;

public class ChangeIntArrayAdd : ChangeArrayAdd<int>
{
    public ChangeIntArrayAdd() { }

    public ChangeIntArrayAdd(ResourceName type, int index, int value) : base(type, index, value) { }

    public ChangeIntArrayAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
