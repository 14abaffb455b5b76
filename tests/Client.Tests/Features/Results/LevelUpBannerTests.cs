using Ostrevan.Client.Tests.Features.Hub.Menu;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class LevelUpBannerTests(ServerContentFixture fixture)
{
    [Fact]
    public void ANewLevelTellsWhatItHasOpened()
    {
        using var hub = new HubBench(fixture);
        var banner = LevelUpBanner.Create();
        hub.Menu.Object.Add(banner.Object);
        banner.Play(
            7,
            [.. new[] { AccountFlag.HuntsUnlocked, AccountFlag.SeasonsUnlocked }.Select(flag =>
                new ChangeBitArrayFlagAdd("AccountFlags", (int)flag))]);
        hub.Frames(2);
        Assert.Equal(hub.Menu.Rectangle!.GetWorldArea(), ((RectTransform)banner.LevelUpGroup.Transform).GetWorldArea());
        Assert.Contains("[FEATURE_UNLOCKED_HUNTSUNLOCKED]".Localize(), banner.LevelUpLabel.Text);
        Assert.Contains("[FEATURE_UNLOCKED_SEASONSUNLOCKED]".Localize(), banner.LevelUpLabel.Text);
    }

    [Fact]
    public void TheCelebrationWaitsForItsHero()
    {
        using var hub = new HubBench(fixture);
        var banner = LevelUpBanner.Create();
        hub.Menu.Object.Add(banner.Object);
        banner.Play(7);
        for (var frame = 0; frame < 600 && banner.LevelUpCanvasGroup.Alpha == 0; frame++) hub.Frames(1);
        Assert.Equal((true, true), (banner.LevelUpCanvasGroup.Alpha > 0, banner.Figure.Initialised));
    }

    /// <summary>No level opens as much, in any language.</summary>
    [Fact]
    public void HoweverMuchOpensAtOnceTheWindowShowsAllOfIt()
    {
        using var hub = new HubBench(fixture);
        var banner = LevelUpBanner.Create();
        hub.Menu.Object.Add(banner.Object);
        banner.Play(5, Enum.GetValues<AccountFlag>().Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)).Take(12));
        hub.Frames(2);
        Assert.True(hub.Menu.Rectangle!.GetWorldArea().Contains(banner.Words.GetWorldArea().Min));
    }

    /// <summary>Quests have no results screen, and open as much.</summary>
    [Fact]
    public void ALevelFromAQuestTellsWhatItHasOpened()
    {
        using var hub = new HubBench(fixture);
        var gain = new ChangeExperienceAdd(hub.Member.GetActiveHero()!.Experience / 4);
        var opened = new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([gain]) { LevelUpRewards = [opened] });
        var text = "[FEATURE_UNLOCKED_HUNTSUNLOCKED]".Localize();
        for (var frame = 0; frame < 900; frame++)
        {
            hub.Frames(1);
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListMenu menu
                && menu.ExperienceDisplay.LevelUp.LevelUpLabel.Text.Contains(text)) return;
        }
        Assert.Fail("The banner says nothing of it.");
    }

    /// <summary>Nothing else can be pressed meanwhile.</summary>
    [Fact]
    public void APressHurriesTheCelebrationAlsoInAListOfRewards()
    {
        using var hub = new HubBench(fixture);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeExperienceAdd(hub.Member.GetActiveHero()!.Experience / 4), new ChangeIntAdd("Coin", 5)]));
        LevelUpBanner? banner = null;
        for (var frame = 0; frame < 900 && banner is not { IsPlaying: true }; frame++)
        {
            hub.Frames(1);
            banner = (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu as RewardListMenu)?.ExperienceDisplay.LevelUp;
        }
        ((RewardListMenu)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!).NextButton.OnSubmit();
        Assert.Equal((true, 2f), (banner!.IsPlaying, banner.LevelUpAnimator.Speed));
    }

    /// <summary>What is too much for a hero of the highest level fills the citadel's bar.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ExperienceIsHeardWhoeverGetsIt(bool isCitadels)
    {
        using var hub = new HubBench(fixture);
        if (isCitadels) hub.Change(new ChangeNavigate(
            hub.Member.GetActiveHero()!.ResourceId, new ChangeLongSet("Experience", GameVariables.Inst.MaxHeroExperience)));
        var heard = 0;
        hub.Engine.Audio.Posted += (name, _) => heard += name == "XPBarFill" ? 1 : 0;
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([new ChangeExperienceAdd(10)]));
        hub.Frames(300);
        Assert.Equal(1, heard);
    }

    /// <summary>The highest chair by the fire is reached once.</summary>
    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(1, 0, true)]
    [InlineData(1, 60, false)]
    public void OnlyANewRankIsCelebrated(int fromHighest, int beyond, bool isCelebrated)
    {
        const int gain = 60;
        using var hub = new HubBench(fixture);
        hub.Change(new ChangeIntSet("VipExperience", GameVariables.Inst.VIPSpendLevel[^fromHighest] + beyond));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("VipExperience", gain)]));
        var (wasShown, smallest) = (false, 1f);
        for (var frame = 0; frame < 600; frame++)
        {
            hub.Frames(1);
            var menu = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
            if (menu is not RewardListMenu { ExperienceDisplay.VipXpBar: var bar }) continue;
            wasShown |= bar.Alpha >= 1;
            smallest = Math.Min(smallest, bar.LevelFrame!.Transform.LocalScale.X);
        }
        Assert.Equal((true, isCelebrated), (wasShown, smallest < 1));
    }

    /// <summary>A second hero who wears the gear of the first can win against enemies far above.</summary>
    [Fact]
    public void EachOfSeveralLevelsFromOneBattleIsCelebratedAndTheLastStaysInSight()
    {
        using var hub = new HubBench(fixture);
        var gain = GameVariables.Inst.GetTotalHeroXPToLevel(4);
        hub.Change(new ChangeNavigate(hub.Member.GetActiveHero()!.ResourceId, new ChangeLongSet("Experience", gain)));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_GameResults_RewardsDisplay,
            new RewardListGameResultMenu.InitData([new ChangeExperienceAdd(gain)]));
        List<string> told = [];
        for (var frame = 0; frame < 1500; frame++)
        {
            hub.Frames(1);
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListGameResultMenu { LevelUp: var banner }
                && banner is { IsPlaying: true, LevelUpCanvasGroup.Alpha: 1 } && told.LastOrDefault() != banner.LevelUpNumberLabel.Text)
                told.Add(banner.LevelUpNumberLabel.Text);
        }
        Assert.Equal(["2", "3", "4"], told);
        var results = Assert.IsType<RewardListGameResultMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        Assert.Equal("4", results.Experience.LevelLabel.Text);
    }

    [Fact]
    public void AChestWaitsForTheCelebration()
    {
        using var hub = new HubBench(fixture);
        var gain = GameVariables.Inst.GetTotalHeroXPToLevel(2);
        var chest = ChestResource.Create((int)ChestType.Regular, tier: 1, level: 5, "", 1);
        chest.ResourceId = 99_000;
        hub.Change(chest);
        hub.Change(new ChangeNavigate(hub.Member.GetActiveHero()!.ResourceId, new ChangeLongSet("Experience", gain)));
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_GameResults_RewardsDisplay,
            new RewardListGameResultMenu.InitData([new ChangeExperienceAdd(gain), chest]));
        var hasCelebrated = false;
        for (var frame = 0; frame < 1500 && primary.CurrentMenu is not ChestActionSingleMenu; frame++)
        {
            hub.Frames(1);
            if (primary.CurrentMenu is not RewardListGameResultMenu result) continue;
            hasCelebrated |= result.LevelUp.IsPlaying;
            var open = result.ChestImage.Image!.Object.GetComponent<Button>()!;
            if (open.IsInteractable && result.RewardCanvasGroup.CanvasGroup!.BlocksRaycasts) open.OnSubmit();
        }
        Assert.IsType<ChestActionSingleMenu>(primary.CurrentMenu);
        Assert.True(hasCelebrated);
    }

    [Fact]
    public void TheBarOfWhoHasLearntEverythingStaysFull()
    {
        using var hub = new HubBench(fixture);
        var rules = GameVariables.Inst;
        var gain = new ChangeExperienceAdd(100);
        var before = new ChangeLongSet("Experience", rules.MaxHeroExperience - gain.Value);
        hub.Change(new ChangeNavigate(hub.Member.GetActiveHero()!.ResourceId, before, gain));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([gain]));
        hub.Frames(600);
        var menu = Assert.IsType<RewardListMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        var last = rules.HeroXPtoLevel(rules.MaxHeroLevel).Localize();
        Assert.Equal("[N_SLASH_N]".Localize(last, last), menu.ExperienceDisplay.Bar.TextValue!.Text);
    }

    /// <summary>What a grown hero wins goes to the citadel, whose new level shines without a banner.</summary>
    [Fact]
    public void TheCitadelIsCelebratedToo()
    {
        using var hub = new HubBench(fixture);
        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeLongSet("Experience", GameVariables.Inst.MaxHeroExperience)));
        Assert.True(hub.Member.TryGetFollower(Constants.Followers.CitadelHash, out var citadel));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeExperienceAdd(citadel.Experience)]));
        var hasShone = false;
        var display = (ExperienceDisplay?)null;
        for (var frame = 0; frame < 900 && display is not { IsPlaying: false }; frame++)
        {
            hub.Frames(1);
            var shown = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
            if (shown is not RewardListMenu { CurrentRewardDataIndex: 0 } menu) continue;
            if (menu.ExperienceDisplay.IsPlaying) display = menu.ExperienceDisplay;
            hasShone |= menu.ExperienceDisplay.LevelUpEffect.IsPlaying;
        }
        Assert.True(hasShone);
        Assert.Equal("[LEVEL_N]".Localize(ProgressionUtility.Citadel.GetLevelFromXP(citadel.Experience)), display!.LevelLabel.Text);
        Assert.False(display.LevelUp.LevelUpGroup.ActiveInHierarchy);
    }

    [Fact]
    public void BoughtStandingShowsTheRankThatItLeadsTo()
    {
        using var hub = new HubBench(fixture, _ => new ChangeIntSet("VipExperience", 330));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("VipExperience", 330)]));
        hub.Frames(300);
        var menu = Assert.IsType<RewardListMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        var rank = menu.ExperienceDisplay.VipXpBar.LevelLabel!;
        Assert.Equal((hub.Member.VIPDisplayRank.Localize(), 1f), (rank.Text, rank.Alpha));
    }
}
