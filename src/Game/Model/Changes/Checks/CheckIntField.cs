/*
 * Supplies the int side of CheckField: parsing and reading by hash live here, and subclasses add
 * just the comparison.
 */
namespace Ostrevan;

public abstract class CheckIntField : CheckField<int>
{
    protected CheckIntField() { }

    protected CheckIntField(ResourceName type, int value) : base(type, value) { }

    protected CheckIntField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectInt(tokens)) { }

    protected override int Current(WrappedResource owner) => owner.GetInt(Hash);
}
