/*
 * Replaces a whole long array; the new array is parsed first, and the logged one behind it goes
 * into From.
 */
namespace Ostrevan;

public class ChangeLongArraySetArray : ChangeArraySetArray<long>
{
    public ChangeLongArraySetArray() { }

    public ChangeLongArraySetArray(ResourceName type, long[]? value) : base(type, value) { }

    public ChangeLongArraySetArray(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLongArray(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLongArray);
}
