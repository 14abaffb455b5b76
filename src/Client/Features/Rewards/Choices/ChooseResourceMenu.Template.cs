using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ChooseResourceMenu
{
    const float Width = 1180, ShelfHeight = 564, Gap = 16, RoomForFocus = 8;

    [Template(AssetAddressConstants.Menu_ChooseResource)]
    static SceneObject Build()
    {
        ChooseResourceMenu menu = null!;
        var gradient = new Image { RaycastTarget = false };
        menu = new ChooseResourceMenu
        {
            TitleLabel = Kit.Heading(""), SubtitleLabel = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
            FooterLabel = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
            SelectionCountLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            HeaderImage = new TWImage { Image = gradient }, ConfirmSelectionButton = Kit.CallToAction(
                "[CONTINUE]", () => menu.ButtonContinue()), Shelf = new SceneObject("Shelf", new RectTransform()),
        };
        menu.Shelf.Add(
            new GridGroup
            {
                CellSize = ChooseResourceItem.Size, Spacing = new Vector2(Gap), Padding = new Padding(0, RoomForFocus),
                ChildAlignment = Anchor.UpperCenter,
            });
        var header = new SceneObject("Header",
            new RectTransform()) { menu.HeaderImage, Kit.Stretched(gradient), Kit.Stretched(menu.SubtitleLabel) }.Sized(height: 56);
        return Kit.Popup(
            menu.TitleLabel, menu, Width, header, Kit.Scroll(menu.Shelf).Object.Sized(height: ShelfHeight),
            menu.SelectionCountLabel, menu.FooterLabel,
            Kit.Row(menu.ConfirmSelectionButton));
    }

    [Sample]
    static MenuData Sample() => new InitData(
        "Something for the road", "It is packed as you like it.", "", null,
        new ChangeIntAddWithChoice("Ore", 5, 0, ["Ore", "Food", "Gem", "Coin", "EssenceDark", "PotionHealth"]),
        null, ShopColorScheme.Purple);
}
