namespace Ostrevan;

public class ChangeIntArrayRemove : ChangeArrayRemove<int>
{
    public ChangeIntArrayRemove() { }

    public ChangeIntArrayRemove(string type, int index, int value) : base(type, index, value) { }

    public ChangeIntArrayRemove(int hash, int index, int value) : base(hash, index, value) { }

    public ChangeIntArrayRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) =>
        From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);
}
