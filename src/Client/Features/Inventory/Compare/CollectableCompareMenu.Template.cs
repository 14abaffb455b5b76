namespace Ostrevan.Client;

public partial class CollectableCompareMenu
{
    [Template("Inventory/PF_Menu_CollectableCompareItem")]
    static SceneObject BuildForItems() => Build(PanelItemData.Create);

    [Template("Inventory/PF_Menu_CollectableCompareSpell")]
    static SceneObject BuildForSpells() => Build(PanelSpellData.Create);

    [Template("Inventory/PF_Menu_CollectableCompareMinion")]
    static SceneObject BuildForMinions() => Build(PanelMinionData.Create);

    static SceneObject Build(Func<PanelParts, Action?, PanelCollectableData> create)
    {
        CollectableCompareMenu menu = null!;
        var (lifted, worn, chosen) = (new RectTransform().Stretch(), new RectTransform(), new RectTransform());
        var equipped = create(PanelParts.Worn, () => menu.OnCloseButton());
        var selected = create(PanelParts.Chosen, () => menu.ButtonCloseSelectedPanel());
        var frame = new ScreenFrame { Menu = menu = new CollectableCompareMenu
        {
            EquippedPanel = equipped, SelectedPanel = selected, EquippedArea = worn, HighlightListParentTransform = lifted, MenuReplaceType = ReplaceType.PopOver,
        } };
        menu.layout = CompareLayout.Build(frame, (worn, equipped), (chosen, selected));
        return Kit.Menu(menu, MenuBlocker.Build(), menu.layout.Object.Parent!, new SceneObject("List", lifted));
    }
}
