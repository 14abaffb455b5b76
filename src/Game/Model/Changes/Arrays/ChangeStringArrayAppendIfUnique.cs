namespace Ostrevan;

public class ChangeStringArrayAppendIfUnique : ChangeArrayAppendIfUnique<string>
{
    public ChangeStringArrayAppendIfUnique() { }

    public ChangeStringArrayAppendIfUnique(string type, string value) : base(type, value) { }

    public ChangeStringArrayAppendIfUnique(int hash, string value) : base(hash, value) { }

    public ChangeStringArrayAppendIfUnique(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }
}
