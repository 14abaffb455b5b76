using System.Globalization;
using System.Text;

namespace Ostrevan;

// Writing the text form. A negative tab depth writes everything on one line.
public partial class RecipeParser
{
    /// <summary>Escapes a text that is to stand between double quotes.</summary>
    public static string Stringify(string str) => str.Replace("\"", "\\\"", StringComparison.Ordinal);

    public static void Stringify(
        List<ResourceChange> resourceChanges, StringBuilder sb, bool forLogs = false, int tabDepth = -1) =>
        Stringify(resourceChanges.ToArray(), sb, forLogs, tabDepth);

    public static void Stringify(
        ResourceChange[] resourceChanges, StringBuilder sb, bool forLogs = false, int tabDepth = -1) =>
        StringifyItems(resourceChanges, sb, tabDepth, change =>
        {
            if (tabDepth >= 0) TabPad(sb, tabDepth + 1);
            change.Stringify(sb, forLogs);
        });

    /// <param name="array">Whole numbers, weighted changes and recipes.</param>
    public static void Stringify(Array array, StringBuilder sb, bool forLogs = false, int tabDepth = -1) =>
        StringifyItems(array.Cast<object>(), sb, tabDepth, item =>
        {
            switch (item)
            {
                case int number:
                    sb.Append(Invariant, $"{number}");
                    break;
                case WeightedData<ResourceChange> weighted:
                    sb.Append(Invariant, $"{{{WeightText(weighted.Weight)}, ");
                    weighted.Data.Stringify(sb, forLogs);
                    sb.Append('}');
                    break;
                case ResourceRecipe recipe:
                    recipe.Stringify(sb, tabDepth >= 0 ? tabDepth + 1 : tabDepth);
                    break;
                default:
                    throw UnknownType(item);
            }
        });

    public static void TabPad(StringBuilder sb, int tabDepth) => sb.Append('\t', Math.Max(tabDepth, 0));

    /// <summary>Seven significant digits, which is what a decimal takes from a float. An exponent could not be read
    /// back.</summary>
    internal static string WeightText(float weight) =>
        ((decimal)weight).ToString("0.############################", Invariant);

    static void StringifyItems<T>(IEnumerable<T> items, StringBuilder sb, int tabDepth, Action<T> write)
    {
        var pretty = tabDepth >= 0;
        TabPad(sb, tabDepth);
        sb.Append('[');
        var first = true;
        foreach (var item in items)
        {
            if (!first) sb.Append(',');
            if (pretty) sb.Append('\n');
            write(item);
            first = false;
        }
        if (pretty) sb.Append('\n');
        TabPad(sb, tabDepth);
        sb.Append(']');
    }

    static InvalidOperationException UnknownType(object item) => new("Unknown type! " + item.GetType());
}
