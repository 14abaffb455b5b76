namespace Ostrevan;

public class ChangeLongArrayRemove : ChangeArrayRemove<long>
{
    public ChangeLongArrayRemove() { }

    public ChangeLongArrayRemove(string type, int index, long value) : base(type, index, value) { }

    public ChangeLongArrayRemove(int hash, int index, long value) : base(hash, index, value) { }

    public ChangeLongArrayRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);
}
