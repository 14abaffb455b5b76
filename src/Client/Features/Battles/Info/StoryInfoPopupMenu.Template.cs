namespace Ostrevan.Client;

public sealed partial class StoryInfoPopupMenu
{
    const float Width = 980, RewardHeight = 176;

    [Template(AssetAddressConstants.Menu_StoryInfo)]
    static SceneObject Build()
    {
        Label title = Kit.Heading(""), chapter = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
            mode = Kit.Text("", FontSizes.Note, Palette.Light, bold: true, alignment: Anchor.MiddleCenter);
        Label score = Kit.Text("", bold: true), danger = Kit.Note("", Palette.Light);
        var gear = new EnemyGearScoreDisplay { ScoreText = score, DifficultyText = danger };
        var scores = Kit.Row(10, Kit.Note("[GEAR_SCORE]"), score, danger);
        scores.Add(gear);
        var enemies = EnemyStackedDisplay.Create(Width - 120);
        var common = Rewards("[REWARDS]");
        var first = Rewards("[FIRST_TIME_REWARDS]");
        var hero = ResourceListHeroClassDivider.CreateRow();
        var rewards = new StoryInfoRewardPanel { HeroClassObject = hero, CommonRewardsScroller = common, FirstTimeRewardsScroller = first };
        var panel = Kit.Column(12, hero.Object, common.Group, first.Group);
        panel.Add(rewards);
        var menu = new StoryInfoPopupMenu
        {
            BackgroundImage = new TWImage { Image = new Image { RaycastTarget = false } },
            EnemyGearScore = gear, EnemyGearScoreGroup = scores, HeadingLabel = title, HeadingSubtitleLabel = chapter,
            HeadingDifficultyLabel = mode, RewardsPanel = rewards, EnemyPanelGroup = enemies, EnemiesPanel = enemies,
        };
        return Kit.Popup(title, menu, Width, chapter, mode, Scene(menu.BackgroundImage, scores, enemies), panel);
    }

    /// <summary>Those who wait stand before a picture of the place.</summary>
    static SceneObject Scene(TWImage picture, params SceneObject[] waiting)
    {
        var place = MetroTile.Covering(picture.Image!);
        var shade = new Image { Color = Palette.Night.WithAlpha(0.6f), RaycastTarget = false };
        place.Add(picture);
        var behind = new SceneObject("Place", new RectTransform().Stretch())
        {
            new ClipMask(), new LayoutElement { IgnoresLayout = true }, place, Kit.Stretched(shade).Object,
        };
        return new SceneObject("Scene", new RectTransform())
        {
            behind, new VerticalGroup { Padding = new Padding(16, 14), Spacing = 12, ChildAlignment = Anchor.MiddleCenter }, waiting,
        };
    }

    static StoryRewardScroller Rewards(string heading)
    {
        var list = Kit.List(horizontal: true);
        var scroller = new StoryRewardScroller
        {
            Group = Kit.Column(6, Kit.Note(heading), list.Object.Sized(height: RewardHeight)), Scroller = list,
            ResourceListItemPrefab = SimpleListItem.Template,
        };
        scroller.Group.Add(scroller);
        return scroller;
    }
}
