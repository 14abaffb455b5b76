using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>What a change touched, for logs and displays. Only the type and the fields are written.</summary>
public class ResourceMinimalDescription
{
    public int Hash;
    public long Id;
    public string? Description;
    public Dictionary<string, string> Fields = [];

    public ResourceMinimalDescription(int hash) => Hash = hash;

    public ResourceMinimalDescription(WrappedResource wrappedResource)
    {
        Hash = wrappedResource.Hash;
        Id = wrappedResource.ResourceId;
        Description = wrappedResource.GetMinimalDescription();
    }

    public string Type => ResourceCache.HashType[Hash];

    public void Stringify(StringBuilder sb, bool forLogs)
    {
        if (!forLogs) throw new InvalidOperationException("must be for logs???");
        var fields = Fields.Select(field =>
            $"\"{RecipeParser.Stringify(field.Key)}\":\"{RecipeParser.Stringify(field.Value)}\"");
        sb.Append(CultureInfo.InvariantCulture, $"{{{Hash},\"{Type}\",{{{string.Join(',', fields)}}}}}");
    }

    public void StringifyJson(StringBuilder sb)
    {
        var fields = Fields.Select(field => $"{JsonConvert.ToString(field.Key)}:{JsonConvert.ToString(field.Value)}");
        sb.Append(
            CultureInfo.InvariantCulture,
            $"{{\"Hash\":{Hash},\"Type\":\"{Type}\",\"Fields\":{{{string.Join(',', fields)}}}}}");
    }
}
