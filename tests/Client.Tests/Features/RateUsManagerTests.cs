using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class RateUsManagerTests : IDisposable
{
    readonly IPlatform before = GameServices.Platform;
    readonly Member member;
    readonly MenuBench bench;
    readonly RateUsManager manager = new();

    public RateUsManagerTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        new SceneObject("RateUs") { manager }.Awaken();
        GameServices.Platform = new Store();
    }

    public void Dispose()
    {
        GameServices.Platform = before;
        manager.Object.Destroy();
        bench.Dispose();
    }

    [Fact]
    public void ANewWeaponIsAskedAboutAfterAVictory()
    {
        manager.CheckWeaponEquipTrigger(RarityType.Mythic, member);
        Assert.False(manager.HasPendingRateUsPrompt());
        manager.BattleCompleted(victory: false);
        manager.BattleCompleted(victory: true);
        Assert.False(manager.HasPendingRateUsPrompt());

        manager.CheckWeaponEquipTrigger(RarityType.Mythic, member);
        manager.BattleCompleted(victory: true);
        manager.BattleCompleted(victory: true);
        Assert.True(manager.HasPendingRateUsPrompt());
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void NobodyIsAskedTwiceOrAgainstTheirWill(bool isUsed, bool isRefused, bool expected)
    {
        var (index, moment) = GameVariables.Inst.RateUsTriggers.Index().First(entry => entry.Item.Trigger == RateUsTrigger.HeroLevel);
        if (isUsed) member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeIntSet("RateUsFlags0", 1 << index)));
        if (isRefused) member.ApplyChangeSet(
            ChangeSet.Of(member.GetDate(), new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SkipRateUsConversation)));
        manager.CheckHeroLevelTrigger(moment.Level - 2, moment.Level - 1, member);
        Assert.False(manager.HasPendingRateUsPrompt());
        manager.CheckHeroLevelTrigger(moment.Level - 1, moment.Level + 1, member);
        Assert.Equal(expected, manager.HasPendingRateUsPrompt());
    }

    /// <summary>Also when the reward leads past the level.</summary>
    [Fact]
    public void LevelsGainedInABattleCount()
    {
        var hero = member.GetActiveHero()!;
        var moment = GameVariables.Inst.RateUsTriggers.First(entry => entry.Trigger == RateUsTrigger.HeroLevel);
        var gain = new ChangeExperienceAdd(ProgressionUtility.Hero.LevelToTotalXp(moment.Level + 1) - hero.Experience);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeNavigate(hero.ResourceId, gain)));
        bench.Primary.BeginPushChildMenu("PuzzleGame/PF_Menu_GameResults_RewardsDisplay", new RewardListGameResultMenu.InitData([gain]));
        bench.Frames(20);
        Assert.True(manager.HasPendingRateUsPrompt());
    }

    internal sealed class Store : PlainPlatform
    {
        public override bool CanShowRatePopup => true;
    }
}
