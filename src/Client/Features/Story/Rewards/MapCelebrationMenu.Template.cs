using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class MapCelebrationMenu
{
    internal const string EntryAddress = "StoryMap/PF_StoryReward";
    const float Width = 1040, TitleHeight = 132, RowHeight = 214, ButtonWidth = 360, ButtonHeight = 76;

    [Template(EntryAddress)]
    static SceneObject BuildEntry() => SimpleListItem.Template.Build();

    /// <summary>All of them look alike.</summary>
    protected static SceneObject Build(MapCelebrationMenu menu)
    {
        Label chapter = Kit.Text("", FontSizes.Note, Palette.QuietInk, bold: true, alignment: Anchor.MiddleCenter),
            part = Kit.Heading("", Palette.Ink);
        var row = new HorizontalGroup { Padding = new Padding(36, 24), ChildAlignment = Anchor.MiddleCenter };
        var title = Group(Kit.Parchment(chapter, part));
        var rewards = Group(new SceneObject("Rewards", new RectTransform()) { Kit.Ornament("panel"), row });
        var go = Group(Kit.CallToAction("[CONTINUE]", () => menu.SendBackButtonEvent()).Object);
        menu.InitialSelection = go.Rectangle;
        var flying = row.Object.AddComponent(new FlyingRewards { Row = row });
        // The map lives as long as the menu below is switched on.
        menu.MenuReplaceType = ReplaceType.PopOver;
        menu.SystemBarMode = SystemBarModeType.None;
        (menu.Rewards, menu.RewardCanvasGroup, menu.ChapterNameLabel, menu.PartCompleteLabel,
            menu.PartCompleteLabelCanvasGroupController) = (flying, rewards, chapter, part, Group(part));
        (menu.ShowTitleTransition, menu.ShowRewardsLabelGroup, menu.PopRewardsLabelGroup, menu.ContinueTextShowTransition) = (Show(title),
            Show(rewards), Show(rewards, from: -1), Show(go, isOffWhenHidden: true));
        var hurry = new VyrnButton { Clicked = () => menu.SendBackButtonEvent(), IgnoreBlockedInput = true };
        hurry.Cursor.ButtonPriority = CursorRules.BehindOthers;
        var root = Kit.Menu(
            menu, new SceneObject("Hurry", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry }, title, rewards, go);
        root.Add(new MapRewardsLayout { Title = title, Rewards = rewards, Go = go });
        foreach (var transition in (MenuTransition[])[menu.ShowTitleTransition, menu.ShowRewardsLabelGroup, menu.PopRewardsLabelGroup,
            menu.ContinueTextShowTransition]) root.Add(transition);
        return root;
    }

    static CanvasGroupController Group(SceneObject part)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        part.Add(group.CanvasGroup);
        return part.AddComponent(group);
    }

    /// <param name="isOffWhenHidden">So that a press which is to hurry things doesn't go to it.</param>
    static FadeMenuTransition Show(CanvasGroupController part, float from = 0, bool isOffWhenHidden = false) =>
        new() { MenuCanvasController = part, StartAlpha = from, CanDisableIfNoAlpha = isOffWhenHidden };

    /// <summary>The map's own controls come back when this screen goes. The button stands where they have none, so that one press too many
    /// does nothing.</summary>
    sealed class MapRewardsLayout : WindowLayout
    {
        const float Margin = 40, ButtonFloor = 166;

        public required SceneObject Title { get; init; }
        public required SceneObject Rewards { get; init; }
        public required SceneObject Go { get; init; }

        protected override void Arrange()
        {
            var window = Engine.Screen.Width;
            var beside = IsNarrow ? 0 : ButtonWidth + Margin;
            var width = MathF.Min(window - beside - 2 * Margin, Width);
            Title.Place(new Vector2(0.5f, 1), 0, -Margin, MathF.Min(window - 2 * Margin, Width), TitleHeight);
            Go.Place(new Vector2(0.5f, 0), IsNarrow ? 0 : (Width + ButtonWidth) / 2 + Margin, ButtonFloor, ButtonWidth, ButtonHeight);
            Rewards.Place(new Vector2(0.5f, 0), MathF.Min(0, (window - width) / 2 - beside - Margin),
                IsNarrow ? ButtonFloor + ButtonHeight + Margin : ButtonFloor - (RowHeight - ButtonHeight) / 2, width, RowHeight);
        }
    }
}
