using System.Numerics;

namespace Ostrevan.Client;

public partial class PurchaseConfirmationSideBySideMenu
{
    const int MostProducts = 2, Contents = 3;
    const float ThingHeight = 150, ContentSize = 44, ChoiceHeight = 340;

    [Template(TemplateBase + nameof(Style.SideBySide))]
    static SceneObject Build()
    {
        PurchaseConfirmationSideBySideMenu menu = null!;
        ShopItemCellViewMetro[] cells = [.. Enumerable.Range(0, MostProducts).Select(_ => CreateCell())];
        TWButton[] buttons = [.. cells.Select((_, i) => TWButton.On(Kit.Button("", () => menu.OnConfirmPurchaseEvent(i))))];
        foreach (var button in buttons) (button.Label!.Wraps, button.Label.FontSize) = (false, FontSizes.Heading);
        menu = new PurchaseConfirmationSideBySideMenu { ProductCells = cells, PurchaseButtons = buttons };
        (menu.TitleText, menu.SubTitleText, menu.DescriptionText) =
            (Kit.Heading(""), Kit.Text("", alignment: Anchor.MiddleCenter), Kit.Note(""));
        menu.DescriptionText.Alignment = Anchor.MiddleCenter;
        var columns = cells.Zip(buttons, (cell, button) => Kit.Column(16, cell.Object.Tall(ChoiceHeight), button).Sized(1).Growing());
        var choices = Kit.Row(20, [.. columns]).Tall(ChoiceHeight + 92);
        menu.PurchaseButtonGroup = choices;
        var purchasing = End(menu)[^1];
        return Kit.Popup(menu.TitleText, menu, Width, menu.SubTitleText, menu.DescriptionText, choices, purchasing);
    }

    static ShopItemCellViewMetro CreateCell()
    {
        var amount = Kit.Text("", FontSizes.Note, bold: true);
        ShopItemUILayout layout = new()
        {
            TitleText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter), SubTitleText = Kit.Note(""),
            ResourceIcon = TWResourceIcon.Create(), MainResourceAmountText = amount, MainResourceAmountGroup = Kit.Count(amount),
            Ground = "field",
        };
        var cell = new ShopItemCellViewMetroBundle
        {
            Layout = layout,
            RewardIcons = [.. Enumerable.Range(0, Contents).Select(_ => BundleResourceIcon.Create(ContentSize, Palette.Cream))],
        };
        var thing = Kit.Standing(layout.ResourceIcon, ThingHeight);
        thing.Add(layout.MainResourceAmountGroup.Placed(Vector2.One, new Vector2(ThingHeight * 0.12f, 0)));
        _ = new SceneObject("Offer", new RectTransform())
        {
            Kit.Ornament("field"), cell, layout,
            new VerticalGroup { Padding = new Padding(20), Spacing = 10, ChildAlignment = Anchor.UpperCenter },
            Kit.Row(0, thing), layout.TitleText, layout.SubTitleText, Kit.Row(16, [.. cell.RewardIcons.Select(icon => icon.Object)]),
        };
        return cell;
    }

    [Sample]
    static MenuData Sample() => new InitData
    {
        MenuStyle = Style.SideBySide, ShopItems = [.. Samples.Products(ShopMinorCategory.OtherBundles).Skip(1).Take(MostProducts)],
        HeaderText = "[PROVISIONS_OFFER_HEADER]", ProductNameText = "[SELECT_AN_OPTION]", DescriptionText = "[PROVISIONS_OFFER_DESC]",
    };
}
