using System.Globalization;
using System.Text;

namespace Ostrevan;

// The text and JSON forms.
public abstract partial class ResourceChange
{
    protected static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>Appends the recipe text.</summary>
    /// <param name="forLogs">Adds details for people, such as the value before the change.</param>
    public virtual void Stringify(StringBuilder sb, bool forLogs) => throw NoWriter();

    /// <summary>Appends the members that follow "ChangeType"; the result is whether "Then" follows them.</summary>
    public virtual bool StringifyJsonInner(StringBuilder stringBuilder) => throw NoWriter();

    public void StringifyJson(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $"{{\"ChangeType\":\"{ChangeType}\"");
        if (StringifyJsonInner(stringBuilder))
        {
            stringBuilder.Append(",\"Then\":");
            RecipeParser.StringifyJson(Then, stringBuilder);
        }
        stringBuilder.Append('}');
    }

    public void StringifyThen(StringBuilder sb, bool forLogs) => RecipeParser.Stringify(Then ?? [], sb, forLogs);

    /// <summary>Appends the follow-on changes as a further argument, when there are any to tell of.</summary>
    protected void StringifyNextThen(StringBuilder sb, bool forLogs)
    {
        if (Then == null) return;
        sb.Append(',');
        StringifyThen(sb, forLogs);
    }

    protected static void StringifyIntArray(StringBuilder sb, int[] value) =>
        sb.Append('[').AppendJoin(',', value.Select(number => number.ToString(Invariant))).Append(']');

    protected InvalidOperationException NoWriter() => new($"Inheriting class {ChangeType} needs to implement this!");
}
