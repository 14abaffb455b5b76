namespace Ostrevan;

public class ChangeLongArraySetArray : ChangeArraySetArray<long>
{
    public ChangeLongArraySetArray() { }

    public ChangeLongArraySetArray(string type, long[]? value) : base(type, value) { }

    public ChangeLongArraySetArray(int hash, long[]? value) : base(hash, value) { }

    public ChangeLongArraySetArray(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLongArray(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLongArray);
}
