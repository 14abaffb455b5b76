using System.Numerics;

namespace Ostrevan.Client;

public partial class PurchaseConfirmationChapterPackInterstitialMenu
{
    const int Panels = 5;
    const float CloseSize = 64;

    [Template(TemplateBase + nameof(Style.ChapterPackInterstitial))]
    static SceneObject Build()
    {
        var (place, follower, value) =
            (new Image { RaycastTarget = true }, new Image { KeepsAspect = true, RaycastTarget = false }, Kit.Text("", bold: true));
        var menu = new PurchaseConfirmationChapterPackInterstitialMenu
        {
            FollowerImage = new TWImage { Image = follower }, BackgroundImage = new TWImage { Image = place },
            ItemPanels = [.. Enumerable.Range(0, Panels).Select(_ => new ChapterPackPanel())],
            VIPAmountText = Kit.Text("", FontSizes.Note, Palette.Light, alignment: Anchor.MiddleCenter), ValueLabel = value,
            ValueGroup = Kit.Ribbon(value), SystemBarMode = SystemBarModeType.None,
            TitleText = Kit.Text("", color: Palette.Light, bold: true), SubTitleText = Kit.Text("", FontSizes.Title, bold: true),
            DescriptionText = Kit.Text(""),
        };
        var end = End(menu);
        var words = Kit.Bubble(menu.TitleText, menu.SubTitleText, menu.DescriptionText);
        foreach (var label in new[] { menu.TitleText, menu.SubTitleText, menu.DescriptionText }) label.Color = Palette.Ink;
        var things = Kit.Row(18, [.. menu.ItemPanels.Select(panel => panel.Object.Sized(1).Growing())]);
        var shade = new SceneObject("Shade", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_Common[shade]"), RaycastTarget = false },
        }.Within(Vector2.Zero, new Vector2(1, 0.9f));
        var price = Kit.Column(10, [menu.VIPAmountText, .. end]);
        var close = Kit.IconButton("SA_MenuIcons[close]", menu.OnCloseButton, CloseSize);
        menu.CloseButton = close;
        var screen = Kit.Menu(
            menu, MetroTile.Covering(place), shade, new SceneObject("Follower", new RectTransform()) { follower }, words, things, price,
            menu.ValueGroup.Placed(Vector2.UnitY, new Vector2(40, -40)), close.Object.Placed(Vector2.One, new Vector2(-30, -30)));
        screen.Add(new ChapterPackLayout { Follower = follower, Words = words, Things = things, Price = price });
        screen.Add(menu.FollowerImage);
        screen.Add(menu.BackgroundImage!);
        return screen;
    }

    [Sample]
    static MenuData Sample(Member member) =>
        ShopOffers.CreatePack(member.GetActiveChapterPack(member.GetDate())?.Id ?? GameVariables.GetChapterPackGuid(1)!)!;

    sealed class ChapterPackLayout : WindowLayout
    {
        public required SceneObject Follower { get; init; }
        public required SceneObject Words { get; init; }
        public required SceneObject Things { get; init; }
        public required SceneObject Price { get; init; }

        protected override void Arrange()
        {
            const float edge = 40, priceHeight = 130, wordsHeight = 230;
            var (width, height) = ((float)Engine.Screen.Width, (float)Engine.Screen.Height);
            var things = IsNarrow ? 380f : 310f;
            var top = height - priceHeight - things - edge;
            var follower = IsNarrow ? 420f : 620f;
            Follower.At(0, top - follower * 0.75f, follower, follower * 0.75f);
            Words.At(follower + edge, top - wordsHeight - 60, MathF.Min(900, width - follower - 2 * edge), wordsHeight);
            Things.At(edge, top, width - 2 * edge, things);
            Price.At(edge, height - priceHeight - 16, width - 2 * edge, priceHeight);
        }
    }
}
