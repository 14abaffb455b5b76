/*
 * Binds ChangeArrayAdd to long; the index stays an int, and the logged part that fills From is
 * read as a long.
 */
namespace Ostrevan;

public class ChangeLongArrayAdd : ChangeArrayAdd<long>
{
    public ChangeLongArrayAdd() { }

    public ChangeLongArrayAdd(ResourceName type, int index, long value) : base(type, index, value) { }

    public ChangeLongArrayAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);
}
