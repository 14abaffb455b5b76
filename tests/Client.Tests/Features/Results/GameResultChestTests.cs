using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class GameResultChestTests(ServerContentFixture fixture)
{
    [Fact]
    public void WhereNoChestWasWonNothingStandsInItsPlace()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Primary.BeginPushChildMenu(
            "PuzzleGame/PF_Menu_GameResults_RewardsDisplay", new RewardListGameResultMenu.InitData([new ChangeIntAdd("Gem", 5)]));
        bench.Frames(20);
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        Assert.False(result.ChestImage.Image!.Object.ActiveSelf);
    }

    [Fact]
    public void AChestIsOpenedByAPressOnIt()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        var chest = ChestResource.Create((int)ChestType.Regular, tier: 1, level: 5, "", 1);
        chest.ResourceId = 99_000;
        member.ApplyChangeSet(ChangeSet.Of(0, [chest]));
        using var bench = new MenuBench(member);
        bench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_GameResults_RewardsDisplay,
            new RewardListGameResultMenu.InitData([new ChangeIntAdd("Gem", 5), chest]));
        bench.Frames(90);
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        result.ChestImage.Image!.Object.GetComponent<Button>()!.OnSubmit();
        bench.Frames(20);
        Assert.Equal(chest.ResourceId, Assert.IsType<ChestActionSingleMenu>(bench.Primary.CurrentMenu).Chest.ResourceId);
    }

    [Fact]
    public void AChestIsHeardAmongTheRewards()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var heard = new List<string?>();
        bench.Engine.Audio.Posted += (name, _) =>
        {
            if (name == "PlayNextDrop") heard.Add(bench.Engine.Audio.GetState("RewardRarity"));
        };
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
            [new ChangeIntAdd("Coin", 5), ChestResource.Create((int)ChestType.Regular, tier: 4, level: 5, "", 1)]));
        bench.Frames(90);
        Assert.Equal(["RewardRarity_00", "RewardRarity_05"], heard);
    }

    [Fact]
    public void WhoPressesAtOnceStillSeesTheGoalsAndTheVault()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
            [new ChangeIntAdd("Coin", 5)], merchantVaultRewards: [new ChangeIntAdd("Gem", 3)],
            goalRewards: [new(PuzzleGoal.RowMatches, 3, 3)]));
        for (var frame = 0; frame < 20; frame++)
        {
            bench.Frames(1);
            bench.Primary.CurrentMenu?.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        }
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        Assert.Equal((true, true), (result.GoalRewardsPanel.IsShowing, result.MerchantVaultDisplay.IsShowing));
    }

    /// <summary>The press was meant to hurry what was still on its way.</summary>
    [Fact]
    public void WhatHasJustLandedIsNotClosedByTheNextPress()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var closed = 0;
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Coin", 5)]) { OnCloseOverride = () => closed++ });
        bench.Frames(4);
        var list = Assert.IsType<RewardListMenu>(bench.Primary.CurrentMenu);
        for (var frames = 0; (list.IsAnimatingRewards || !list.ContinueButton.Object.ActiveSelf) && frames < 200; frames++) bench.Frames(1);
        for (var presses = 0; presses < 2; presses++)
        {
            list.ContinueButton.Select();
            bench.Engine.Navigator.Submit();
            bench.Frames(20);
            Assert.Equal(presses, closed);
        }
    }

    [Fact]
    public void HoweverMuchWasWonTheWayOnStaysInSight()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        string[] won = ["Coin", "Gem", "Ore", "Food", "ChestKey2", "ShardSpell"];
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
            [.. won.Select(type => new ChangeIntAdd(type, 5))], goalRewards: [new(PuzzleGoal.RowMatches, 3, 3)],
            scoreChange: new ChangeIntAdd("TourneyScore", 240)));
        bench.Frames(30);
        var result = bench.Primary.CurrentMenu!;
        var screen = bench.Primary.CurrentMenu!.Rectangle!.GetWorldArea();
        var goOn = result.InitialSelection!.GetWorldArea();
        Assert.True(goOn.Y >= screen.Y, $"{goOn} leaves {screen}.");
    }

    [Fact]
    public void WhatLostLifeHasCostIsToldWithTheScore()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData(
            [new ChangeIntAdd("Coin", 5)], goalRewards: [new(PuzzleGoal.LifeRemaining, 40, -6), new(PuzzleGoal.RowMatches, 1, 1)],
            scoreChange: new ChangeIntAdd("TourneyScore", 95)));
        bench.Frames(20);
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        var score = Assert.IsType<SimpleListItemBanneredReward>(result.ScoreEntry);
        Assert.Equal((-5, "95 ([PERCENT_N%])"), (result.TotalGoalPercentBonus, score.BannerLabel!.Text));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasLearntEverythingSeesThatTheCitadelGetsTheExperience(bool isHighest)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        var hero = member.GetActiveHero()!.ResourceId;
        var reward = new ChangeExperienceAdd(40);
        if (isHighest) member.ApplyChangeSet(ChangeSet.Of(0, [
            new ChangeNavigate(hero, new ChangeLongSet("Experience", GameVariables.Inst.MaxHeroExperience))]));
        member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeNavigate(hero, reward)]));
        using var bench = new MenuBench(member);
        bench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_GameResults_RewardsDisplay, new RewardListGameResultMenu.InitData([reward]));
        bench.Frames(20);
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        var tower = AssetAddressUtility.CitadelFollowerPortrait("Citadel");
        Assert.Equal(isHighest, Assert.Single(result.RewardEntries).Icon.MainIcon!.IsSetAddress(tower));

        var elsewhere = SimpleListItem.Template.Instantiate(result.Transform);
        elsewhere.SetData(reward);
        Assert.Equal(isHighest, elsewhere.Icon.MainIcon!.IsSetAddress(tower));
    }
}
