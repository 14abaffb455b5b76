/*
 * Supplies the long counterpart of CheckIntField, with ExpectLong and GetLong, so that values
 * beyond the int range can be compared.
 */
namespace Ostrevan;

public abstract class CheckLongField : CheckField<long>
{
    protected CheckLongField() { }

    protected CheckLongField(ResourceName type, long value) : base(type, value) { }

    protected CheckLongField(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLong(tokens)) { }

    protected override long Current(WrappedResource owner) => owner.GetLong(Hash);
}
