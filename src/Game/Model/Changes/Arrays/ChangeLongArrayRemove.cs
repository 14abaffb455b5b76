/*
 * Binds ChangeArrayRemove to long; the tokens give the index first, then the value, then the
 * logged long for From.
 */
namespace Ostrevan;

public class ChangeLongArrayRemove : ChangeArrayRemove<long>
{
    public ChangeLongArrayRemove() { }

    public ChangeLongArrayRemove(ResourceName type, int index, long value) : base(type, index, value) { }

    public ChangeLongArrayRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);
}
