using System.Numerics;

namespace Ostrevan.Client;

public partial class PurchaseConfirmationSideBySideMenu
{
    const int MostProducts = 2, Contents = 3;
    const float ContentSize = 44, ButtonHeight = 76;

    [Template(TemplateBase + nameof(Style.SideBySide))]
    static SceneObject Build()
    {
        PurchaseConfirmationSideBySideMenu menu = null!;
        ShopItemCellViewMetro[] cells = [.. Enumerable.Range(0, MostProducts).Select(_ => CreateCell())];
        TWButton[] buttons = [.. cells.Select((_, i) => TWButton.On(Kit.Button("", () => menu.OnConfirmPurchaseEvent(i))))];
        foreach (var button in buttons) (button.Label!.Wraps, button.Label.FontSize) = (false, FontSizes.Heading);
        menu = new PurchaseConfirmationSideBySideMenu { ProductCells = cells, PurchaseButtons = buttons };
        menu.TitleText = Kit.Heading("");
        menu.SubTitleText = Kit.Text("", color: Palette.Ink);
        menu.DescriptionText = Kit.Text("", color: Palette.Ink, bold: true);
        var purchasing = End(menu)[^1];
        menu.PurchaseButtonGroup = Kit.EvenRow([.. buttons.Select(button => button.Object)]).Tall(ButtonHeight);
        menu.InitialSelection = buttons[0].Rectangle;
        var counter = Kit.Served(
            "Merchant", [menu.DescriptionText, menu.SubTitleText], Kit.Row(20, [.. cells.Select(cell => cell.Object)]));
        return Kit.Popup(menu.TitleText, menu, Width, counter, menu.PurchaseButtonGroup, purchasing);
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
        var thing = layout.ResourceIcon.Object;
        thing.Add(layout.MainResourceAmountGroup.Placed(Vector2.One, new Vector2(20, 0)));
        var offer = Kit.Laid(thing, layout.TitleText, layout.SubTitleText, Kit.Row(16, [.. cell.RewardIcons.Select(icon => icon.Object)]))
            .Sized(1, flexible: 1);
        foreach (var part in new Component[] { cell, layout }) offer.Add(part);
        return cell;
    }

    [Sample]
    static MenuData Sample() => new InitData
    {
        MenuStyle = Style.SideBySide, ShopItems = [.. Samples.Products(ShopMinorCategory.OtherBundles).Skip(1).Take(MostProducts)],
        HeaderText = "[PROVISIONS_OFFER_HEADER]", ProductNameText = "[SELECT_AN_OPTION]", DescriptionText = "[PROVISIONS_OFFER_DESC]",
    };
}
