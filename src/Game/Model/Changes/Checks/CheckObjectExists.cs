using System.Text;

namespace Ostrevan;

/// <summary>Holds when the record has a child of a type. It has no text form.</summary>
public class CheckObjectExists : NamedChange
{
    public CheckObjectExists() { }

    public CheckObjectExists(ResourceName type) : base(type) { }

    public CheckObjectExists(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        parser.ExpectString(tokens);

    public override bool Evaluate(ChangeContext context) => context.Parent.GetResource(Hash) != null && base.Evaluate(context);

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\"");
        return false;
    }
}
