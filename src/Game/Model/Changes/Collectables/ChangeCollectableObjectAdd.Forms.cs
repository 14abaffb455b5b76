using System.Text;

namespace Ostrevan;

// The text and JSON forms.
public abstract partial class ChangeCollectableObjectAdd
{
    /// <summary>The first argument of the text.</summary>
    protected virtual string ElementText => "";

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        if (forLogs)
        {
            base.Stringify(sb, forLogs);
            return;
        }
        CheckWritable();
        sb.Append(Invariant, $"{{{ChangeType},\"{ElementText}\",");
        StringifyIntArray(sb, CollectableIds);
        if (!IsDynamic) sb.Append(Invariant, $",{ChosenId},{Level},{Rarity}");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        CheckWritable();
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(",\"CollectableIds\":");
        StringifyIntArray(stringBuilder, CollectableIds);
        stringBuilder.Append(
            Invariant, $",\"{collectableType}Id\":{ChosenId},\"Level\":{Level},\"Rarity\":{Rarity}");
        return true;
    }

    /// <summary>An unknown name is read as the first element.</summary>
    protected static ElementType ReadElement(string name)
    {
        if (name == "") return ElementType.None;
        Enum.TryParse(name, out ElementType element);
        return element;
    }

    /// <summary>Reads what was drawn or given already, when the text tells it.</summary>
    protected void ReadDescription(Queue<Token> tokens, RecipeParser parser)
    {
        if (parser.SoftExpect(tokens, TokenType.Comma) == null) return;
        ChosenId = parser.ExpectIntWithComma(tokens);
        Level = parser.ExpectIntWithComma(tokens);
        Rarity = parser.ExpectInt(tokens);
    }

    protected static void ExpectNoIds(Queue<Token> tokens, RecipeParser parser)
    {
        if (parser.ExpectIntArray(tokens) is not [])
            throw new FormatException("should never happen, will be overidden in Apply, probably");
    }

    /// <summary>The text of a dynamic kind would not tell what was drawn.</summary>
    void CheckWritable()
    {
        if (IsDynamic && Applied) throw new InvalidOperationException("let's not");
    }
}
