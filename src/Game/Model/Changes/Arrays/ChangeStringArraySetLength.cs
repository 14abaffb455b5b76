/*
 * Resizes a string array field, where added elements are null, not empty strings; the logged From
 * is the earlier length.
 */
namespace Ostrevan;

public class ChangeStringArraySetLength : ChangeArraySetLength<string>
{
    public ChangeStringArraySetLength() { }

    public ChangeStringArraySetLength(ResourceName type, int length) : base(type, length) { }

    public ChangeStringArraySetLength(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
