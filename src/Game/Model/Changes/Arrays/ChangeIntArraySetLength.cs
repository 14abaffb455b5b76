/*
 * Resizes an int array field, where added elements are 0; both the new length and the logged From
 * are element counts.
 */
namespace Ostrevan;

public class ChangeIntArraySetLength : ChangeArraySetLength<int>
{
    public ChangeIntArraySetLength() { }

    public ChangeIntArraySetLength(ResourceName type, int length) : base(type, length) { }

    public ChangeIntArraySetLength(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
