using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class MapRewardsMenu
{
    internal const string EntryAddress = "StoryMap/PF_StoryReward";
    const float Width = 1040, TitleHeight = 132, RowHeight = 214;

    [Template(EntryAddress)]
    static SceneObject BuildEntry() => SimpleListItem.Template.Build();

    /// <summary>All of them look alike.</summary>
    protected static SceneObject Build(MapRewardsMenu menu)
    {
        Label chapter = Kit.Text("", FontSizes.Note, Palette.Quiet, bold: true, alignment: Anchor.MiddleCenter), part = Kit.Heading("");
        var row = new HorizontalGroup { Padding = new Padding(36, 24), ChildAlignment = Anchor.MiddleCenter };
        var (title, rewards, go) = (Group(Kit.Panel(chapter, part)), Group(new SceneObject("Rewards", new RectTransform()) { Kit.Ornament("panel"), row }), Group(Kit.Row(Kit.CallToAction("[CONTINUE]", () => menu.SendBackButtonEvent()))));
        var flying = row.Object.AddComponent(new FlyingRewards { Row = row });
        // The map lives as long as the menu below is switched on.
        (menu.MenuReplaceType, menu.SystemBarMode) = (ReplaceType.PopOver, SystemBarModeType.None);
        (menu.Rewards, menu.RewardCanvasGroup, menu.ChapterNameLabel, menu.PartCompleteLabel, menu.PartCompleteLabelCanvasGroupController) = (flying, rewards, chapter, part, Group(part));
        (menu.ShowTitleTransition, menu.ShowRewardsLabelGroup, menu.PopRewardsLabelGroup, menu.ContinueTextShowTransition) = (Show(title), Show(rewards), Show(rewards, from: -1), Show(go));
        var hurry = new VyrnButton { Clicked = () => menu.SendBackButtonEvent() };
        var frame = Kit.Column(28, rewards.Object.Sized(height: RowHeight), go).StandOn(new Vector2(0.5f, 0), new Vector2(0, 60));
        frame.Add(new WindowFitter { Width = Width });
        var root = Kit.Menu(menu, new SceneObject("Hurry", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry }, title, frame);
        root.Add(new MapRewardsLayout { Title = title });
        foreach (var transition in (MenuTransition[])[menu.ShowTitleTransition, menu.ShowRewardsLabelGroup, menu.PopRewardsLabelGroup, menu.ContinueTextShowTransition]) root.Add(transition);
        return root;
    }

    static CanvasGroupController Group(SceneObject part)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        part.Add(group.CanvasGroup);
        return part.AddComponent(group);
    }

    static FadeMenuTransition Show(CanvasGroupController part, float from = 0) => new() { MenuCanvasController = part, StartAlpha = from };

    sealed class MapRewardsLayout : WindowLayout
    {
        public required SceneObject Title { get; init; }

        protected override void Arrange() => Title.Place(new Vector2(0.5f, 1), 0, -40, MathF.Min(Engine.Screen.Width - 48, Width), TitleHeight);
    }
}
