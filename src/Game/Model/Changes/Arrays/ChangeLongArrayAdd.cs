namespace Ostrevan;

public class ChangeLongArrayAdd : ChangeArrayAdd<long>
{
    public ChangeLongArrayAdd() { }

    public ChangeLongArrayAdd(string type, int index, long value) : base(type, index, value) { }

    public ChangeLongArrayAdd(int hash, int index, long value) : base(hash, index, value) { }

    public ChangeLongArrayAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectLong);
}
