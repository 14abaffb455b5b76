namespace Ostrevan.Client;

public sealed partial class ChooseItemMenu
{
    const float Width = 1480, ResultsHeight = 420;

    [Template(AssetAddressConstants.Menu_ChooseItem)]
    static SceneObject Build()
    {
        ChooseItemMenu menu = null!;
        var gradient = new Image { RaycastTarget = false };
        menu = new ChooseItemMenu
        {
            TitleLabel = Kit.Heading(""), SubtitleLabel = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            Gradient = new TWImage { Image = gradient }, GearTypeGroup = ChooseCraftingAttributeGroup.Create(),
            ElementTypeGroup = ChooseCraftingAttributeGroup.Create(), ElementChoice = Kit.Column(6),
            GearSetGroup = ChooseCraftingAttributeGroup.Create(),
            PossibleItemsHelpText = Kit.Note(""), ItemResultView = ChooseItemResultView.Create(),
            ConfirmSelectionButton = Kit.CallToAction("[CHOOSE_ITEM_CONFIRM]", () => menu.ConfirmSelection()),
        };
        menu.ElementChoice.Add([Kit.Note("[CHOOSE_ITEM_ELEMENT]"), menu.ElementTypeGroup]);
        var choices = Kit.Column(6,
            Kit.Note("[CHOOSE_ITEM_TYPE]"), menu.GearTypeGroup, menu.ElementChoice, Kit.Note("[CHOOSE_ITEM_SET]"), menu.GearSetGroup);
        var results = new SceneObject("Results", new RectTransform())
        {
            menu.Gradient, Kit.Stretched(gradient, 5).Object, Kit.Stretched(Kit.Ornament("tile_frame")).Object,
            new SceneObject("Content", new RectTransform().Stretch(18, 14, 18, 14))
            {
                new VerticalGroup { Spacing = 8 }, menu.ItemResultView.Object.Growing(), menu.PossibleItemsHelpText,
            },
        }.Sized(height: ResultsHeight);
        return Kit.Popup(
            menu.TitleLabel, menu, Width, Kit.Row(menu.SubtitleLabel), Kit.Halves(choices, results), Kit.Row(menu.ConfirmSelectionButton));
    }

    [Sample]
    static MenuData Sample() => new InitData(
        "A blade for a friend", "It will be made as you like it.", null,
        new(12, (int)RarityType.Epic, 0, true, true, [GearType.Weapon, GearType.Shield, GearType.Helm], false,
            [ElementType.Fire, ElementType.Dark], true, ["Guard", "Royal", "Savior"]),
        new() { GearType = GearType.Weapon, GearSet = "Guard" });
}
