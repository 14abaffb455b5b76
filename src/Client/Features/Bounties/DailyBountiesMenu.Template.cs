using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DailyBountiesMenu
{
    const float Rise = 40, MostStage = 1800, MostFigure = 620, WordsWidth = 760, WordsHeight = 176;
    const int Orchard = 2;

    [Template(AssetAddressConstants.Menu_DailyBounties)]
    static SceneObject Build()
    {
        DailyBountiesMenu menu = null!;
        var header = Kit.Text("[DAILY_BOUNTIES_HEADER]", FontSizes.Heading, Palette.Ink, bold: true);
        var tokens = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        var more = Kit.Note("", Palette.QuietInk);
        var list = BountyListLayout.CreateList();
        var group = new ToggleGroup { AllowsNone = true };
        var collect = Kit.CallToAction("[BOUNTY_COLLECT]", () => menu.ButtonCollectRewards());
        var token = TWResourceIcon.CreateExplained(56);
        var purse = Kit.Row(14, token, tokens, more);
        var words = Kit.Bubble(header.Object, Kit.Row(0, purse, Kit.Spacer()));
        var content = new SceneObject("Content", new RectTransform().Stretch())
        {
            new VerticalGroup { Spacing = 18, ChildAlignment = Anchor.UpperCenter }, group,
            list.Object.Growing(), Kit.Row(collect),
        };
        // The bounties make room for the choice, and come back from the same side.
        var (show, hide) = SlideAndFadeMenuTransition.AddTo(content, new Vector2(-0.25f, 0));
        menu = new DailyBountiesMenu
        {
            MenuRoomRequest = (int)RoomType.Tavern, Scroller = list, ButtonsGroup = group, HeaderText = header, BountyTokenIcon = token,
            BountyTokenLabel = tokens, MoreBountyTokensInLabel = more, BountyTokensGroup = purse, BountyTokensPaper = words,
            CollectTaskRewardsButton = TWButton.On(collect),
            ShowContentTransition = show, HideContentTransition = hide,
        };
        var room = Kit.Box("Room");
        room.Add(content);
        var stage = new CounterStage(new TWImage(), new TWImage());
        var screen = stage.Build(menu, new TableLayout(isNarrow => Arrange(stage, words, room, isNarrow)), words, room);
        stage.Show(Orchard, "Hunter");
        return screen;
    }

    /// <summary>The bounties lie on the counter of who pays for them.</summary>
    static void Arrange(CounterStage stage, SceneObject words, SceneObject room, bool isNarrow)
    {
        var place = BountyListLayout.GetPlace(isNarrow);
        var top = SystemBarLook.GetBottom(isNarrow);
        var table = place.Y - Rise;
        var figure = Math.Min(MostFigure, table + CounterStage.Foot - top);
        var start = place.X + Math.Max(0, (place.Width - MostStage) / 2);
        stage.Arrange(start, table, figure);
        var left = start + figure * CounterStage.FigureShape * 0.95f;
        words.At(left, table - (figure + WordsHeight) / 2, Math.Min(WordsWidth, place.X + place.Width - left), WordsHeight);
        room.At(place);
    }
}
