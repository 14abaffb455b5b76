using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>What something costs or requires, and what it gives.</summary>
[BlobPack]
public class ResourceRecipe
{
    [BlobPack] public string Name = "";

    /// <summary>Checks and costs that must hold before the recipe may be used.</summary>
    [BlobPack] public ResourceChange[]? Requirements;

    [BlobPack] public ResourceChange[] Changes = null!;

    public ResourceRecipe() { }

    public ResourceRecipe(string name, ResourceChange[]? requirements, ResourceChange[] changes) =>
        (Name, Requirements, Changes) = (name, requirements, changes);

    public ResourceChange[] CloneResourceChanges() => Array.ConvertAll(Changes, change => change.Clone());

    /// <param name="tabDepth">How far to indent; negative for a single line.</param>
    public void Stringify(StringBuilder sb, int tabDepth = -1)
    {
        var (lineBreak, innerDepth) = tabDepth >= 0 ? ("\n", tabDepth + 1) : ("", tabDepth);
        RecipeParser.TabPad(sb, tabDepth);
        sb.Append('<').Append(lineBreak);
        RecipeParser.TabPad(sb, innerDepth);
        sb.Append('"').Append(Name).Append("\",").Append(lineBreak);
        RecipeParser.Stringify(Requirements ?? [], sb, forLogs: false, innerDepth);
        sb.Append(',').Append(lineBreak);
        RecipeParser.Stringify(Changes, sb, forLogs: false, innerDepth);
        sb.Append(lineBreak);
        RecipeParser.TabPad(sb, tabDepth);
        sb.Append('>');
    }

    public void StringifyJson(StringBuilder stringBuilder)
    {
        stringBuilder.Append(
            CultureInfo.InvariantCulture, $"{{\"Name\":{JsonConvert.ToString(Name)},\"Requirements\":");
        RecipeParser.StringifyJson(Requirements, stringBuilder);
        stringBuilder.Append(",\"Changes\":");
        RecipeParser.StringifyJson(Changes, stringBuilder);
        stringBuilder.Append('}');
    }
}
