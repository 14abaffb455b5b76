using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

public partial class SalvageMenu
{
    public const string Address = Menu_Salvage, MassAddress = Menu_MassSalvage, MassAnchorAddress = Menu_MassSalvage_Anchor;
    const float PictureSize = 150;

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new SalvageMenu();
        menu.BuildContent(Anchor.MiddleCenter);
        return Kit.Popup(
            "[SALVAGE_HEADER]", menu, Kit.Row(menu.HeaderIcon!.Object), menu.TextSubHeader!.Object, menu.TextSalvageHelp!.Object,
            menu.SalvageRewardsList.Object,
            Kit.Row(Kit.Button("[CANCEL_HEADER]", menu.Cancel), menu.BuildConfirm()));
    }

    [Template(MassAddress)]
    [Template(MassAnchorAddress)]
    static SceneObject BuildMass()
    {
        var menu = new SalvageMenu { MenuReplaceType = ReplaceType.PopOver, BlockerGroup = MenuBlocker.Build() };
        menu.LiftedList = new LiftedParts();
        menu.ClearButton = Wrap(Kit.Button("[CLEAR_HEADER]", menu.ButtonClearSelected));
        menu.RarityQuickSelectionButtons = [.. Enumerable.Range(0, (int)RarityType.Count).Select(menu.BuildRarityButton)];
        var rarities = menu.RarityQuickSelectionButtons.Select(button => button.Object).Chunk(3).Select(row => Kit.Row(12, row)).ToArray();
        menu.BuildContent(Anchor.MiddleLeft);
        var panel = Kit.Panel(
            Kit.Heading("[MASS_SALVAGE_HEADER]"), Kit.Divider(),
            Kit.Row(menu.HeaderIcon!.Object, Kit.Column(6, menu.TextSubHeader!, menu.TextSalvageHelp!).Growing()),
            menu.SalvageRewardsList.Object, Kit.Spacer(), Kit.Note("[MASS_SALVAGE_RARITY_HELP]"), Kit.Column(12, rarities),
            Kit.Row(Kit.Button("[CANCEL_HEADER]", menu.Cancel), menu.ClearButton.Object, menu.BuildConfirm()));
        // The list to choose from stays in the other half.
        var halves = Kit.Halves(panel.Half(), Kit.Box("Room").Half());
        halves.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, menu.BlockerGroup, new SceneObject("Lifted", new RectTransform().Stretch()) { menu.LiftedList }, halves);
    }

    [Sample]
    static MenuData Sample(Member member, Template template) => template.Name == Address
    ? InitData.BuildSalvageMenuData(member.GetItem(Samples.WornItem(member))!, null)
    : InitData.BuildSalvageMenuData(
        [.. member.Items.Take(4).Select(item => item.ResourceId)], member, null, null, null, _ => true, "Item", "", null);

    void BuildContent(Anchor alignment)
    {
        TextSubHeader = Kit.Text("", bold: true, alignment: alignment);
        TextSalvageHelp = Kit.Text("", color: Palette.Quiet, alignment: alignment);
        (HeaderIcon, SalvageRewardsList) = (TWResourceIcon.CreateExplained(PictureSize), ResourceList.Create());
        HeaderEffectColor = HeaderIcon.Object.AddComponent(new PopupMenuEffectColor { HeaderText = TextSubHeader });
    }

    SceneObject BuildConfirm() => (ConfirmButton = Wrap(Kit.CallToAction("[SALVAGE_HEADER]", Confirm))).Object;

    TWButton BuildRarityButton(int rarity)
    {
        var button = Wrap(Kit.Button(((RarityType)rarity).Localize(), () => ButtonSelectAll(rarity)));
        button.SetTextColor(ColorPaletteManager.GetColorForRarity(rarity));
        button.Object.Sized(1, flexible: 1);
        return button;
    }

    static TWButton Wrap(Button button) =>
        button.Object.AddComponent(
            new TWButton { Button = (VyrnButton)button, Label = button.Object.GetComponentInChildren<Label>(includeInactive: true) });
}
