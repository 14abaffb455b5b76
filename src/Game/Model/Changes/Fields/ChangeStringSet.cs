using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Sets a string field.</summary>
public class ChangeStringSet : ChangeField<string?>
{
    public ChangeStringSet() { }

    public ChangeStringSet(string type, string? value) : base(type, value) { }

    public ChangeStringSet(int hash, string? value) : base(hash, value) { }

    public ChangeStringSet(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectString(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectString);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        var field = parentWrappedResource.GetStringField(Hash);
        From = field?.Value ?? "";
        if (field == null) field = parentWrappedResource.CreateStringField(Hash, Value);
        else field.Value = Value;
        field.SneakySave(sneakyObject);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    protected override object AsText(string? value) => $"\"{RecipeParser.Stringify(value ?? "")}\"";

    protected override object AsJson(string? value) => JsonConvert.ToString(value ?? "");
}
