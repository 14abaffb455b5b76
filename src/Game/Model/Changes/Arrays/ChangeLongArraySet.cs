/*
 * Overwrites the long at one index with Value; when parsed, From comes from the logged part and is
 * read as a long.
 */
namespace Ostrevan;

public class ChangeLongArraySet : ChangeArraySet<long>
{
    public ChangeLongArraySet() { }

    public ChangeLongArraySet(ResourceName type, int index, long value) : base(type, index, value) { }

    public ChangeLongArraySet(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);
}
