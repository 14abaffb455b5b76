namespace Ostrevan.Client;

public sealed partial class MinionVaultPanel
{
    const float FadeTime = 0.15f;

    /// <summary>The list, with what steers it above. The details stand wherever their menu puts them.</summary>
    public static MinionVaultPanel Create(PanelMinionData details, bool levelSync = false)
    {
        var list = Kit.List(whenEmpty: "[MINION_LIST_EMPTY]");
        var capacity = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
        var filter = Kit.Note("");
        var unique = Kit.Note("");
        var order = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleRight);
        var sort = InventoryCollectableList.IconToggle("filter");
        var salvage = InventoryCollectableList.IconToggle("hammer");
        var worn = MinionVaultCellView.Create();
        var wornGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var slot = Kit.Column(12, Kit.Note("[IN_THIS_SLOT]"), worn.Object.Sized(height: MinionVaultCellView.RowHeight));
        var panel = new MinionVaultPanel
        {
            SelectedMinionPanel = details, LevelSyncMinions = levelSync, VaultRowPrefab = MinionVaultCellView.Row,
            CollectableScroller = list, TextHeader = Kit.Text("", FontSizes.Heading, bold: true), TextVaultCapacity = capacity,
            SortOrderText = order, FilterText = filter, UniqueMinionsOwnedText = unique,
            FilterOptionsToggle = sort, MassSalvageModeToggle = salvage,
            EquippedItemContainer = slot, EquippedItemDisplay = worn, EquippedChangedTransitionOut = Fade(1, 0),
            EquippedChangedTransitionIn = Fade(0, 1),
        };
        foreach (var part in (Component[])[wornGroup, wornGroup.CanvasGroup!, panel.EquippedChangedTransitionOut,
            panel.EquippedChangedTransitionIn]) slot.Add(part);
        list.Padding = new Padding(8);
        sort.SwitchedOn = panel.ShowSortFilterMenu;
        salvage.ValueChanged = panel.ToggleMassSalvageModeActive;
        var head = Kit.Row(12, panel.TextHeader.Object.Sized(flexible: 1), Kit.Column(0, capacity, order), sort.Object, salvage.Object);
        Kit.Panel(head, Kit.Divider(), Kit.Row(12, unique, filter.Object.Sized(flexible: 1)), slot, list.Object.Growing()).Add(panel);
        return panel;

        FadeMenuTransition Fade(float from, float to) =>
            new() { MenuCanvasController = wornGroup, StartAlpha = from, EndAlpha = to, Duration = FadeTime };
    }
}
