/*
 * Overwrites the int at one index with Value; when parsed, From is filled from the logged part
 * behind the value.
 */
namespace Ostrevan;

public class ChangeIntArraySet : ChangeArraySet<int>
{
    public ChangeIntArraySet() { }

    public ChangeIntArraySet(ResourceName type, int index, int value) : base(type, index, value) { }

    public ChangeIntArraySet(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
