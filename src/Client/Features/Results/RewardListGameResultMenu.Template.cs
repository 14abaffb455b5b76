using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class RewardListGameResultMenu
{
    const int EntriesOfRow = 5;
    const float EntryWidth = 150, EntryHeight = 184, MiddleSize = 230, BarRoom = 72, MedalSize = 48;

    static Template<SimpleListItemBanneredReward> BanneredEntry { get; } = new("BanneredReward", () =>
    {
        var text = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        var banner = Kit.Ornament("pill");
        text.Wraps = false;
        text.MinimumSize = 12;
        var group = new SceneObject("Banner",
            new RectTransform()) { banner, text.Object.Within(new(0.04f, 0), new(0.96f, 1)) }.Within(new(0, 0.8f), new(1, 1));
        return SimpleListItem.OnTile(
            new SimpleListItemBanneredReward { Icon = TWResourceIcon.Create(), BannerGroup = group, BannerLabel = text }, group);
    });

    [Template(AssetAddressConstants.Menu_GameResults_RewardsDisplay)]
    static SceneObject Build()
    {
        RewardListGameResultMenu menu = null!;
        var chest = new Image { KeepsAspect = true };
        var middle = Group();
        var rewards = Group();
        // The button below does the same for whoever has no mouse.
        var openChest = new VyrnButton { Clicked = () => menu.ButtonOpenChestActionMenu(), Navigation = NavigationMode.None };
        var bar = ProgressBar.Create("bar_brass", isTold: true);
        var level = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        var experience = new ExperienceRewardBar
        {
            XPProgressBar = bar, LevelLabel = level, XPProgressBarLocalPosition = new Vector3(MedalSize / 3, -EntryHeight / 2 - 26, 0),
        };
        bar.Object.Add(experience);
        bar.Object.Add(new SceneObject("Level", new RectTransform { SizeDelta = new Vector2(MedalSize) })
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring]"), RaycastTarget = false }, Kit.Stretched(level).Object,
        }.Placed(new Vector2(0, 0.5f), new Vector2(-MedalSize / 2, 0)));
        bar.Object.Add(new LayoutElement { IgnoresLayout = true, LayoutPriority = 2 });
        bar.Object.SetActive(false);
        menu = new RewardListGameResultMenu
        {
            MenuReplaceType = ReplaceType.PopOver, RewardGroups = [Row(), Row()], RewardCanvasGroup = rewards,
            ChestImage = new TWImage { Image = chest }, ChestCanvasGroupController = middle,
            GoalRewardsPanel = GameGoalRewardsPanel.Create(), GoalsPlace = new SceneObject("Goals", new RectTransform()),
            MerchantVaultDisplay = MerchantVaultContributionDisplay.Create(), Experience = experience, LevelUp = LevelUpBanner.Create(),
        };
        var chestPlace = new SceneObject("Middle", new RectTransform())
        {
            middle, middle.CanvasGroup!, menu.ChestImage, new SceneObject("Chest", new RectTransform().Stretch()) { chest, openChest },
        }.Sized(MiddleSize, MiddleSize);
        // Without a picture it would be white, and a score stands there alone.
        chest.Object.SetActive(false);
        menu.GoalsPlace.Sized(height: MiddleSize, flexible: 1).Add(Kit.Stretched(menu.GoalRewardsPanel).Object);
        var table = Kit.Column(10, [Kit.Row(18, chestPlace, menu.GoalsPlace), .. menu.RewardGroups.Select(row => row.Object)]);
        table.Add(rewards);
        table.Add(rewards.CanvasGroup!);
        table.Add(bar.Object);
        var hurry = new VyrnButton { Clicked = menu.SendOkayButtonEvent, IgnoreBlockedInput = true };
        // Pressed too early, it hurries like the rest of the screen.
        var goOn = (VyrnButton)Kit.CallToAction("[CONTINUE]", menu.SendBackButtonEvent);
        goOn.IgnoreBlockedInput = true;
        menu.InitialSelection = goOn.Rectangle;
        var panel = ResultFrame.Build(table, menu.MerchantVaultDisplay, Kit.Row(goOn));
        panel.Add(menu.LevelUp.Object);
        return Kit.Menu(menu, new SceneObject("Hurry", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry }, panel);
    }

    /// <summary>After a duel, which has the most to tell.</summary>
    [Sample]
    static MenuData Sample() => new InitData(
        [new ChangeExperienceAdd(900), new ChangeIntAdd("Coin", 120), new ChangeIntAdd("Gem", 5)],
        goalRewards:
        [
            new(PuzzleGoal.LifeRemaining, 75, -2), new(PuzzleGoal.NinePlusGemMatches, 3, 3), new(PuzzleGoal.HeroicEfforts, 2, 2),
            new(PuzzleGoal.ColumnMatches, 1, 1), new(PuzzleGoal.WinStreak, 2, 5),
        ],
        merchantVaultRewards: [new ChangeIntAdd("Gem", 3)],
        scoreChange: new ChangeIntAdd("TourneyScoreRecorded", 240),
        scoreIconAddress: AssetAddressUtility.PvPTourneyIcon(PvPTourneyData.TourneyType.Elite));

    static CanvasGroupController Group() => new() { CanvasGroup = new CanvasGroup() };

    static HorizontalGroup Row()
    {
        var row = Kit.Row(18).Sized(height: EntryHeight + BarRoom);
        row.SetActive(false);
        return row.GetComponent<HorizontalGroup>()!;
    }
}
