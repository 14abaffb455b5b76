namespace Ostrevan.Client;

/// <summary>The pieces of gear that a choice can give.</summary>
public sealed class ChooseItemResultView : VyrnBehaviour, IListSource
{
    static readonly Template<VaultCollectableCellView> entry = new("ChooseItemResult", () =>
    {
        var cell = VaultCollectableCellView.CreateRow();
        var help = new ResourceToolTipButton();
        cell.Object.Add(help);
        cell.OnPrimaryClicked = _ => help.ShowTooltip();
        cell.Object.Sized(height: VaultRowCellView.RowHeight);
        return cell;
    });

    readonly List<ItemDataProgress> items = [];
    Member? netMember;
    ChangeItemObjectAddWithChoice? itemChoiceChange;

    public required ListView Scroller { get; init; }
    /// <summary>Says why the list is empty.</summary>
    public required Label NoItemsText { get; init; }
    public IReadOnlyList<ItemDataProgress> Items => items;
    public int ItemCount => items.Count;

    public static ChooseItemResultView Create()
    {
        var list = Kit.List();
        var note = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter);
        var view = new ChooseItemResultView { Scroller = list, NoItemsText = note };
        _ = new SceneObject("Results", new RectTransform()) { view, Kit.Stretched(list), Kit.Stretched(note, 20) };
        return view;
    }

    public void Initialise(Member member, ChangeItemObjectAddWithChoice change) => (netMember, itemChoiceChange) = (member, change);

    public void SetData(GearType[] gearTypes, ElementType[] elements, string[] gearSets, bool allowNonCraftables)
    {
        var hasSelections = (gearTypes, elements, gearSets) is not ([GearType.None, ..], [ElementType.None, ..], ["", ..]);
        var matching = CollectableUtility.GetMatchingItemData(gearSets, gearTypes, netMember!.GetDate(), allowNonCraftables);
        items.Clear();
        if (hasSelections) items.AddRange(matching.SelectMany(item => GetElements(elements).Select(element => Create(item, element))));
        // As long as something is still to be chosen, nothing can be said to be missing.
        var isOpen = gearTypes is [GearType.None] || gearSets is [""]
            || (elements is [ElementType.None] && itemChoiceChange!.CanChooseElementOption);
        NoItemsText.SetLocalizedText(items.Count > 0 ? "" : isOpen ? "[NO_ITEMS_SELECTED]" : "[NO_MATCHING_ITEMS]");
        Scroller.Source = this;
    }

    public int GetNumberOfCells(ListView list) => ItemCount;
    public float GetCellViewSize(ListView list, int dataIndex) => VaultRowCellView.RowHeight;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(entry);
        var item = items[dataIndex];
        cell.SetData(item, netMember, CollectableVaultMode.View);
        cell.Object.GetComponent<ResourceToolTipButton>()!.SetData(
            ResourceCache.TypeHash["Item"], item.ItemId, item.CurrentRarity, item.ElementIndex);
        cell.RefreshCellView();
        // Cells hide the names of what nobody owns.
        cell.NameGroup?.SetActive(true);
        return cell;
    }

    /// <summary>One that is still to be chosen gives nothing yet. Plain pieces have none.</summary>
    IEnumerable<ElementType> GetElements(ElementType[] elements)
    {
        var canChoose = itemChoiceChange!.CanChooseElementOption;
        var isPlain = !canChoose && itemChoiceChange.Rarity < (int)GameVariables.Inst.ItemElementUnlockRarity;
        return elements.Length == 0 || isPlain
            ? [ElementType.None] : elements.Where(element => element != ElementType.None || !canChoose);
    }

    ItemDataProgress Create(ItemData item, ElementType element) => new(
        item.Id, Math.Max(1, itemChoiceChange!.Level), element, (RarityType)Math.Max(0, itemChoiceChange.Rarity),
        addDefaultUniqueAbility: false, attributes: null);
}
