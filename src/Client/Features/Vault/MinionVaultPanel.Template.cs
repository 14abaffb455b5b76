using static Ostrevan.Client.VaultFilter;

namespace Ostrevan.Client;

public sealed partial class MinionVaultPanel
{
    const float ToggleSize = 60;

    /// <summary>The list, with what steers it above. The details stand wherever their menu puts them.</summary>
    public static MinionVaultPanel Create(PanelMinionData details)
    {
        var (list, group) = (Kit.List(whenEmpty: "[MINION_LIST_EMPTY]"), new CanvasGroup());
        var (capacity, filter, unique) = (Kit.Text("", bold: true, alignment: Anchor.MiddleRight), Kit.Note(""), Kit.Note(""));
        var (sort, salvage) = (NewToggle("SA_MenuIcons[search]"), NewToggle("SA_ButtonIcons[salvage]"));
        var panel = new MinionVaultPanel
        {
            SelectedMinionPanel = details, VaultRowPrefab = MinionVaultCellView.Row, CollectableScroller = list,
            CollectableScrollerCanvasController = new CanvasGroupController { CanvasGroup = group }, TextHeader = Kit.Text("", FontSizes.Heading, bold: true), TextVaultCapacity = capacity,
            FilterText = filter, UniqueMinionsOwnedText = unique, FilterOptionsToggle = sort, MassSalvageModeToggle = salvage,
        };
        list.Padding = new Padding(4);
        sort.SwitchedOn = panel.ShowSortFilterMenu;
        salvage.ValueChanged = panel.ToggleMassSalvageModeActive;
        foreach (var part in (Component[])[group, panel.CollectableScrollerCanvasController]) list.Object.Add(part);
        var head = Kit.Row(12, panel.TextHeader.Object.Sized(flexible: 1), capacity, sort.Object, salvage.Object);
        Kit.Panel(head, Kit.Divider(), Kit.Row(12, unique, filter.Object.Sized(flexible: 1)), list.Object.Growing()).Add(panel);
        return panel;
    }

    static VyrnToggle NewToggle(string icon)
    {
        var toggle = (VyrnToggle)Kit.NewToggle();
        Kit.Pressable("Toggle", toggle, "button", Kit.Stretched(new Image { Sprite = Kit.Sprite(icon), KeepsAspect = true, RaycastTarget = false }, 12).Object).Sized(ToggleSize, ToggleSize, flexible: 0);
        return toggle;
    }
}
