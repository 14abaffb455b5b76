namespace Ostrevan;

public abstract class CheckIntField : CheckField<int>
{
    protected CheckIntField() { }

    protected CheckIntField(string type, int value) : base(type, value) { }

    protected CheckIntField(int hash, int value) : base(hash, value) { }

    protected CheckIntField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) { }

    protected override int Current(WrappedResource owner) => owner.GetInt(Hash);
}
