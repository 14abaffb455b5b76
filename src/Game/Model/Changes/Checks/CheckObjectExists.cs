using System.Text;

namespace Ostrevan;

/// <summary>Holds when the record has a child of a type. It has no text form.</summary>
public class CheckObjectExists : NamedChange
{
    public CheckObjectExists() { }

    public CheckObjectExists(int hash) : base(hash) { }

    public CheckObjectExists(string type) : base(type) { }

    public CheckObjectExists(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        parser.ExpectString(tokens);

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        parentWrappedResource.GetResource(Hash) != null
        && base.Evaluate(member, kingdom, parentWrappedResource, date);

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\"");
        return false;
    }
}
