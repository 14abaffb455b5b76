/*
 * Offers the minions of an element that are released on the given date, looked up by FindIds
 * rather than listed in the recipe.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds one of the released minions of an element.</summary>
public class ChangeMinionObjectAddDynamic : ChangeMinionObjectAdd
{
    /// <summary>None for any.</summary>
    public ElementType Element;

    public ChangeMinionObjectAddDynamic(ElementType element) => Element = element;

    public ChangeMinionObjectAddDynamic(string type, Queue<Token> tokens, RecipeParser parser)
        : this(ReadElement(type)) => ExpectNoIds(tokens, parser);

    protected override bool IsDynamic => true;

    protected override string ElementText => Element.ToString();

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        base.StringifyJsonInner(stringBuilder);
        // The element goes out as a number here, while the item and spell rewards write its quoted
        // name, so readers must tell them apart.
        stringBuilder.Append(Invariant, $",\"Element\":{(int)Element}");
        return true;
    }

    protected override int[] FindIds(Member member, long date) =>
        [.. MinionDataManager.GetReleasedIdsOfElement(date, (int)Element)];
}
