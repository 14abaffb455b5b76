namespace Ostrevan;

public class ChangeStringArrayRemoveValue : ChangeArrayRemoveValue<string>
{
    public ChangeStringArrayRemoveValue() { }

    public ChangeStringArrayRemoveValue(string type, string value) : base(type, value) { }

    public ChangeStringArrayRemoveValue(int hash, string value) : base(hash, value) { }

    public ChangeStringArrayRemoveValue(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }
}
