/*
 * Writes Value into the string field that Hash names, creating the field when the parent lacks it.
 * Both written forms turn a null value into an empty quoted string.
 */
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Sets a string field.</summary>
public class ChangeStringSet : ChangeField<string?>
{
    public ChangeStringSet() { }

    public ChangeStringSet(ResourceName type, string? value) : base(type, value) { }

    public ChangeStringSet(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectString);

    public override void Apply(ChangeContext context)
    {
        var field = context.Parent.GetStringField(Hash);
        // Read before the write below, or From would hold the new text. A missing field and a null
        // value both leave "" here.
        From = field?.Value ?? "";
        if (field == null) field = context.Parent.CreateStringField(Hash, Value);
        else field.Value = Value;
        field.SneakySave(context.Storage);
        base.Apply(context);
    }

    protected override object AsText(string? value) => $"\"{RecipeParser.Stringify(value ?? "")}\"";

    protected override object AsJson(string? value) => JsonConvert.ToString(value ?? "");
}
