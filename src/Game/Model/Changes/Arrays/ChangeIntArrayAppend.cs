namespace Ostrevan;

public class ChangeIntArrayAppend : ChangeArrayAppend<int, IntArrayField>
{
    public ChangeIntArrayAppend() { }

    public ChangeIntArrayAppend(string type, int value) : base(type, value) { }

    public ChangeIntArrayAppend(int hash, int value) : base(hash, value) { }

    public ChangeIntArrayAppend(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) { }

    protected override IntArrayField? GetArrayField(WrappedResource parentWrappedResource) =>
        throw new NotImplementedException();
}
