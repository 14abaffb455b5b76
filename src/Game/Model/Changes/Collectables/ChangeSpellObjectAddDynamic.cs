/*
 * Offers the spells of an element that are released on the given date, looked up by FindIds
 * instead of being listed in the recipe.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds one of the released spells of an element.</summary>
public class ChangeSpellObjectAddDynamic : ChangeSpellObjectAdd
{
    /// <summary>None for any.</summary>
    public ElementType Element;

    public ChangeSpellObjectAddDynamic(ElementType element) => Element = element;

    public ChangeSpellObjectAddDynamic(string type, Queue<Token> tokens, RecipeParser parser)
        : this(ReadElement(type)) => ExpectNoIds(tokens, parser);

    protected override bool IsDynamic => true;

    protected override string ElementText => Element.ToString();

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(Invariant, $",\"Element\":\"{Element}\"");
        return true;
    }

    /// <summary>
    /// The hero's profession plays no part in this lookup; among the spell rewards, only
    /// IsAvailable looks at it.
    /// </summary>
    protected override int[] FindIds(Member member, long date) =>
        [.. SpellDataManager.GetReleasedIdsOfElement(date, (int)Element)];
}
