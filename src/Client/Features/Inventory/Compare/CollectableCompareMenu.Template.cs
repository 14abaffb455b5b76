namespace Ostrevan.Client;

public partial class CollectableCompareMenu
{
    /// <summary>So that it hides the word on the tab that it lies over.</summary>
    const float ToggleWidth = 300;

    [Template(AssetAddressConstants.Menu_CollectableCompareItem)]
    static SceneObject BuildForItems() => Build(PanelItemData.Create);

    [Template(AssetAddressConstants.Menu_CollectableCompareSpell)]
    static SceneObject BuildForSpells() => Build(PanelSpellData.Create);

    [Template(AssetAddressConstants.Menu_CollectableCompareMinion)]
    static SceneObject BuildForMinions() => Build(PanelMinionData.Create);

    [Sample]
    static MenuData Sample(Member member, CollectableCompareMenu menu) => new InitData(Samples.Spare(member, menu.SelectedPanel));

    static SceneObject Build(Func<PanelParts, Action?, PanelCollectableData> create)
    {
        CollectableCompareMenu menu = null!;
        var lifted = new LiftedParts();
        var worn = new RectTransform();
        var chosen = new RectTransform();
        var equipped = create(PanelParts.Worn, () => menu.OnCloseButton());
        var selected = create(PanelParts.Chosen, () => menu.ButtonCloseSelectedPanel());
        var ready = Kit.CallToAction("[READY]", () => menu.OnCloseButton());
        equipped.Footer!.Add(ready.Object.Growing());
        var plain = CollectableFace.Picture();
        var active = CollectableFace.Picture();
        var slots = new VyrnToggle { Mark = active.Image, SwitchedOn = () => menu.ShowEquipSlotFilterMenu(), SwitchedOff = () =>
            menu.HideEquipSlotFilterMenu() };
        var frame = new ScreenFrame { Menu = menu = new CollectableCompareMenu
        {
            EquipSlotToggle = slots, ToggleBase = plain, ToggleActive = active,
            EquippedPanel = equipped, SelectedPanel = selected, ReadyButton = ready, EquippedArea = worn,
            LiftedList = lifted, MenuReplaceType = ReplaceType.PopOver, CanSwapHero = false,
            InitialSelection = selected.ButtonEquip!.Rectangle,
        } };
        BuildToggle(slots, plain, active);
        menu.layout = CompareLayout.Build(frame, slots, (worn, equipped), (chosen, selected));
        return Kit.Menu(menu, MenuBlocker.Build(), menu.layout.Object.Parent!,
            new SceneObject("List", new RectTransform().Stretch()) { lifted });
    }

    static void BuildToggle(VyrnToggle toggle, params TWImage[] icons) =>
        Kit.Pressable("Slots", toggle, "button", new SceneObject("Content", new RectTransform().Stretch(18, 8, 14, 8))
        {
            new HorizontalGroup { Spacing = 8 },
            new SceneObject("Icon", new RectTransform()) { icons.Select(icon => icon.Object) }.Growing(),
            Kit.Icon("SA_MenuIcons[down]", 34),
        }).Sized(ToggleWidth, CompareLayout.HeadHeight);
}
