/*
 * Resizes a long array field, where added elements are 0; Length and From are int counts, so both
 * are parsed with ExpectInt.
 */
namespace Ostrevan;

public class ChangeLongArraySetLength : ChangeArraySetLength<long>
{
    public ChangeLongArraySetLength() { }

    public ChangeLongArraySetLength(ResourceName type, int length) : base(type, length) { }

    public ChangeLongArraySetLength(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
