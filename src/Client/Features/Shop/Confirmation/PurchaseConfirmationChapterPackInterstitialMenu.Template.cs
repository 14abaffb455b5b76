namespace Ostrevan.Client;

public partial class PurchaseConfirmationChapterPackInterstitialMenu
{
    const int Panels = 5;

    [Template(TemplateBase + nameof(Style.ChapterPackInterstitial))]
    static SceneObject Build()
    {
        var value = Kit.Text("", bold: true);
        var menu = new PurchaseConfirmationChapterPackInterstitialMenu
        {
            FollowerImage = new TWImage(), BackgroundImage = new TWImage(),
            ItemPanels = [.. Enumerable.Range(0, Panels).Select(_ => new ChapterPackPanel())],
            VIPAmountText = Kit.Text("", FontSizes.Note, Palette.Light, alignment: Anchor.MiddleCenter), ValueLabel = value,
            ValueGroup = Kit.Ribbon(value),
            TitleText = Kit.Text("", color: Palette.Ink, bold: true), SubTitleText = Kit.Text("", FontSizes.Title, Palette.Ink, bold: true),
            DescriptionText = Kit.Text("", color: Palette.Ink), TimerText = Kit.Note("", Palette.QuietInk),
        };
        menu.TimerGroup = Kit.Hourglass(menu.TimerText, onParchment: true);
        var things = Kit.Row(18, [.. menu.ItemPanels.Select(panel => panel.Object.Sized(1).Growing())]);
        things.Add(new TableLayout(isNarrow =>
        {
            foreach (var panel in menu.ItemPanels) panel.Cramp(isNarrow);
        }));
        return SpeakerScreen.Build(
            menu, menu.BackgroundImage, menu.FollowerImage,
            [menu.TitleText, menu.SubTitleText, menu.DescriptionText, Kit.Row(0, menu.TimerGroup, Kit.Spacer()).Tall(30)], things,
            Kit.Column(10, [menu.VIPAmountText, .. End(menu)]), menu.ValueGroup, areGoods: true);
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.ChapterPack(member, chapter: 1);
}
