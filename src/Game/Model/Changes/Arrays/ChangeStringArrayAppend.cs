namespace Ostrevan;

public class ChangeStringArrayAppend : ChangeArrayAppend<string, StringArrayField>
{
    public ChangeStringArrayAppend() { }

    public ChangeStringArrayAppend(string type, string value) : base(type, value) { }

    public ChangeStringArrayAppend(int hash, string value) : base(hash, value) { }

    public ChangeStringArrayAppend(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }

    protected override StringArrayField? GetArrayField(WrappedResource parentWrappedResource) =>
        throw new NotImplementedException();
}
