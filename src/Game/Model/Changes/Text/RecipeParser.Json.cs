using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

// Writing JSON.
public partial class RecipeParser
{
    public static void StringifyJson(ResourceChange[]? resourceChanges, StringBuilder stringBuilder)
    {
        if (resourceChanges == null) stringBuilder.Append("null");
        else StringifyJsonItems(resourceChanges, stringBuilder, "[]", change => change.StringifyJson(stringBuilder));
    }

    /// <param name="array">Whole numbers, weighted changes and recipes.</param>
    public static void StringifyJson(Array array, StringBuilder stringBuilder) =>
        StringifyJsonItems(array.Cast<object>(), stringBuilder, "[]", item =>
        {
            switch (item)
            {
                case int number:
                    stringBuilder.Append(Invariant, $"{number}");
                    break;
                case WeightedData<ResourceChange> weighted:
                    stringBuilder.Append(Invariant, $"{{\"Weight\":{WeightText(weighted.Weight)},\"Data\":");
                    weighted.Data.StringifyJson(stringBuilder);
                    stringBuilder.Append('}');
                    break;
                case ResourceRecipe recipe:
                    recipe.StringifyJson(stringBuilder);
                    break;
                default:
                    throw UnknownType(item);
            }
        });

    public static void StringifyJson(
        IReadOnlyDictionary<string, ResourceRecipe> recipes, StringBuilder stringBuilder) =>
        StringifyJsonItems(recipes, stringBuilder, "{}", entry =>
        {
            stringBuilder.Append(Invariant, $"{JsonConvert.ToString(entry.Key)}:");
            entry.Value.StringifyJson(stringBuilder);
        });

    public static void StringifyJson(
        IReadOnlyDictionary<string, IReadOnlyDictionary<string, ResourceRecipe>> categories,
        StringBuilder stringBuilder) =>
        StringifyJsonItems(categories, stringBuilder, "{}", entry =>
        {
            stringBuilder.Append(Invariant, $"{JsonConvert.ToString(entry.Key)}:");
            StringifyJson(entry.Value, stringBuilder);
        });

    static void StringifyJsonItems<T>(
        IEnumerable<T> items, StringBuilder stringBuilder, string brackets, Action<T> write)
    {
        stringBuilder.Append(brackets[0]);
        var first = true;
        foreach (var item in items)
        {
            if (!first) stringBuilder.Append(',');
            write(item);
            first = false;
        }
        stringBuilder.Append(brackets[1]);
    }
}
