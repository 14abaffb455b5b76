using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Holds when a string-array field has an entry.</summary>
public class CheckStringArrayContains : NamedChange
{
    [BlobPack] public string? Value;

    public CheckStringArrayContains() { }

    public CheckStringArrayContains(ResourceName type, string value) : base(type) => Value = value;

    public CheckStringArrayContains(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) { }

    public override bool Evaluate(ChangeContext context) =>
        context.Parent.GetStringArray(ResourceType)?.Contains(Value) == true && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",\"{RecipeParser.Stringify(Value ?? "")}\"}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{JsonConvert.ToString(Value ?? "")}");
        return false;
    }
}
