/*
 * Fills in the item-specific parts of a reward drawn from a list of ids: which ids count, how the
 * element is written, and the changes that make up the item. A recipe is read through the id
 * constructor first, then the element is taken from the type name and the rest from the tokens.
 * Describe works on ItemId, so an item must be drawn before it runs.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds one of several items, with rolled attributes.</summary>
public class ChangeItemObjectAdd : ChangeCollectableObjectAdd
{
    /// <summary>None to roll it.</summary>
    public ElementType Element = ElementType.None;

    public ChangeItemObjectAdd(int[] itemIds) : base("Item", itemIds, ItemData.IsInItemIdRange) { }

    public ChangeItemObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectIntArray(tokens))
    {
        Element = ReadElement(type);
        ReadDescription(tokens, parser);
    }

    /// <summary>0 until it is drawn.</summary>
    public int ItemId
    {
        get => ChosenId;
        set => ChosenId = value;
    }

    public bool AllowUnreleased { get; set; }

    // Only the rarity limits the level of an item.
    protected override int HighestLevel => int.MaxValue;

    protected override string ElementText => Element.ToString();

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(Invariant, $",\"Element\":\"{Element}\"");
        return true;
    }

    /// <summary>
    /// An id without item data is unavailable, since null == true is false; AllowUnreleased skips
    /// that lookup.
    /// </summary>
    protected override bool IsAvailable(int id, Member member, long date) =>
        AllowUnreleased || ItemDataManager.Get(id)?.IsReleased(date) == true;

    protected override ResourceChange[] Describe(RNGoddess rng)
    {
        RandomItemGenerator.CreateRandomItemWithChanges(
            ItemId, rng, out var changes, Level, (RarityType)Rarity, Element, CollectableUtility.FlagTypes.New,
            ignoreMaxLevel: false);
        return [.. changes];
    }
}
