/*
 * Overwrites the string at one index with Value; the logged old string is read with
 * SoftExpectString, unlike the new one, which uses ExpectString.
 */
namespace Ostrevan;

public class ChangeStringArraySet : ChangeArraySet<string>
{
    public ChangeStringArraySet() { }

    public ChangeStringArraySet(ResourceName type, int index, string value) : base(type, index, value) { }

    public ChangeStringArraySet(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectString(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.SoftExpectString);
}
