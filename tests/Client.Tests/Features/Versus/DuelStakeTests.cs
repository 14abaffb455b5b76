using Ostrevan.Client.Tests.Features.Events;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Versus;

/// <summary>Before a duel one reads what it is about.</summary>
public sealed class DuelStakeTests(ServerContentFixture fixture)
{
    /// <summary>The weaker one comes, the more a victory pays.</summary>
    [Fact]
    public void WhatAVictoryIsWorthFollowsTheGear()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer, _ => []);
        var menu = (VersusPlayerMenu)bench.Menu;
        var member = bench.Member;
        var hero = member.GetActiveHero()!;
        var dressed = menu.OpponentMember!.GetPointValue(member);
        Assert.Contains($" {dressed} ", menu.StakeLabel.Text);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(hero.ActiveLoadout!.ResourceId,
            new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon), 0)))));
        menu.RefreshData();
        var undressed = menu.OpponentMember.GetPointValue(member);
        Assert.True(undressed > dressed, $"{undressed} after {dressed}");
        Assert.Contains($" {undressed} ", menu.StakeLabel.Text);
    }

    /// <summary>A newcomer read of a loss that did not come.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void NobodyIsToldToLoseTrophiesThatTheyDoNotHave(int owned)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer,
            _ => [new ChangeIntSet(ResourceCache.TourneyTrophies(PvPTourneyData.TourneyType.Open), owned)]);
        Assert.EndsWith($" {(-owned).Localize()}", ((VersusPlayerMenu)bench.Menu).StakeLabel.Text);
    }

    /// <summary>It said who the player's first hero is, whoever went to fight.</summary>
    [Theory]
    [InlineData(AssetAddressConstants.Menu_VersusPlayer)]
    [InlineData(AssetAddressConstants.Menu_TourneyHistory)]
    public void TheHeroWhoFightsIsCalledByName(string address)
    {
        using var bench = new ListBench(fixture, address,
            member => [new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeStringSet("Name", "Mira"))]);
        var header = (bench.Menu as VersusPlayerMenu)?.PlayerSummaryPanel.Header ?? ((TourneyHistoryMenu)bench.Menu).PlayerHeroSummary;
        Assert.Equal("Mira", header.HeroNameLabel.PlainText);
    }

    [Theory]
    [InlineData(45, 1, "45 / 60")]
    [InlineData(398, 0, "398")]
    [InlineData(5, 1, "5")]
    [InlineData(5_120, 5, "5,120")]
    public void OnlyWhoStaysInTheirLeagueReadsOfTheNextOne(int owned, int league, string told)
    {
        var tourney = new PvPTourneyData { TourneyId = 7, Name = "[TOURNEY_COLD_CUTS]", RewardTierPointRequirement = [10] };
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer, member =>
        {
            var joined = TourneyProgressResource.Create(tourney.TourneyId, tourney.Type, league, 0, owned, member.GetDate());
            joined.ResourceId = 90_000;
            return [joined, new ChangeIntSet(ResourceCache.TourneyTrophies(tourney.Type), owned),
                new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.OpenTourneyUnlocked)];
        });
        var tile = TourneyButton.Create(static () => { });
        Assert.True(tile.SetData(bench.Member, tourney, bench.Member.GetTourneyProgress(tourney.TourneyId)));
        var texts = tile.Object.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text);
        Assert.Contains("[DUEL_TROPHIES]".Localize(told), texts);
    }

    /// <summary>Whoever loses points by a goal reads why.</summary>
    [Theory]
    [InlineData(-15, "-15%")]
    [InlineData(5, "+5%")]
    public void TheListOfBattlesNamesEachBonus(int bonus, string told)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyHistory, member =>
        [
            .. member.Tourneys.Select(tourney => new ChangeNavigate(tourney.ResourceId, TourneyBattleResultResource.Create(
                TourneyBattleResultResource.TourneyBattleResultType.Top, "Mira", 5, "", PlatformType.PC, 100, 99_000, 99_000, bonus, 1,
                isVictory: true, isDefense: false, 1, member.GetDate()))),
        ]);
        bench.Frames(8);
        Assert.Contains(bench.Menu.Object.GetComponentsInChildren<Label>(), label => label.Text.Contains($"{told}<"));
    }

    /// <summary>An empty row stood for the trophies that were gone.</summary>
    [Fact]
    public void ADefeatWithoutPointsStandsAmongTheLastBattles()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyHistory, member =>
        [
            .. member.Tourneys.Select(tourney => new ChangeNavigate(tourney.ResourceId, TourneyBattleResultResource.Create(
                TourneyBattleResultResource.TourneyBattleResultType.History, "Mira", 5, "", PlatformType.PC, 100, 0, 300, 0, -17,
                isVictory: false, isDefense: false, 1, member.GetDate()))),
        ]);
        ((TourneyHistoryMenu)bench.Menu).SetScoreDisplayMode(TourneyHistoryMenu.ScoreDisplayModeType.History);
        bench.Frames(8);
        var texts = bench.Menu.Object.GetComponentsInChildren<Label>().Select(label => label.PlainText).ToArray();
        Assert.Contains("Mira", texts);
        Assert.Contains(texts, text => text.Contains($">{(-17).Localize(true)}<"));
    }

    [Theory]
    [InlineData(false, 60, "[TOURNEYS_LOCKED]")]
    [InlineData(true, 60, "[FEATURE_UNLOCKS_AT_LEVEL_N]")]
    [InlineData(false, 10, "[TOURNEYS_LOCKED_TILL_DUEL]")]
    public void ALockedTourneyAsksForNothingThatWasDone(bool hasFought, int level, string told)
    {
        const int duel = (int)AccountFlag.VersusBattleFought;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer,
            _ =>
            [
                hasFought ? new ChangeBitArrayFlagAdd("AccountFlags", duel) : new ChangeBitArrayFlagRemove("AccountFlags", duel),
                new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.OpenTourneyUnlocked),
            ]);
        var tile = TourneyButton.Create(static () => { });
        Assert.False(tile.SetData(
            bench.Member, new PvPTourneyData { Name = "[TOURNEY_COLD_CUTS]", LevelRequirement = level }, progress: null));
        var texts = tile.Object.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text);
        Assert.Contains(told.Localize(level), texts);
    }

    /// <summary>It was called "Every element", and that was all its card told whoever had joined.</summary>
    [Fact]
    public void ATourneyOfOneWeaponIsCalledByIt()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneySummary, _ => []);
        var menu = (VersusTourneyMenu)bench.Menu;
        menu.TourneyData.Type = PvPTourneyData.TourneyType.Elite;
        menu.TourneyData.TourneyWeapon = "Dagger";
        menu.RefreshData();
        Assert.Contains("[TOURNEY_WEAPON_DAGGER]".Localize(), menu.HeaderLabel.Text);
    }

    /// <summary>The bar of the last step stood there, full, whatever was won after it.</summary>
    [Fact]
    public void WhoHasTakenAllStepsOfATourneyStillReadsTheirPoints()
    {
        const int points = 3_100;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneySummary, member => member.Tourneys.Select(
            tourney => new ChangeNavigate(
                tourney.ResourceId, new ChangeIntSet("TotalPoints", points), new ChangeIntSet("CollectedRewardTier", 4))));
        var menu = (VersusTourneyMenu)bench.Menu;
        Assert.Equal(("[N_PTS]".Localize(points.Localize()), false),
            (menu.RewardTierLabel.Text, menu.ScoreProgressBar.Object.ActiveSelf));
    }

    /// <summary>Whoever has lost had a few points for it.</summary>
    [Theory]
    [InlineData(true, "[DUEL_STAKE]")]
    [InlineData(false, "[DUEL_STAKE_BETTER]")]
    public void ARematchAfterADefeatIsWorthMore(bool isVictory, string told)
    {
        const int worth = 300;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer, member => member.Tourneys.Select(
            tourney => new ChangeNavigate(tourney.ResourceId, TourneyBattleResultResource.Create(
                TourneyBattleResultResource.TourneyBattleResultType.Top, "Mira", 1, "", PlatformType.PC, 100, isVictory ? worth : 30, worth,
                0, 1, isVictory, isDefense: false, 1, member.GetDate()))));
        var menu = (VersusPlayerMenu)bench.Menu;
        var changes = GameVariables.Inst.PvP.GetTrophyChanges(
            bench.Member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open), menu.OpponentMember!.TrophyCount);
        Assert.Equal(told.Localize(menu.OpponentMember.GetPointValue(bench.Member).Localize(), changes.IfWon.Localize(true),
            changes.IfLost.Localize(true)), menu.StakeLabel.Text);
    }

    /// <summary>The list called to a fight that was refused, while the badge that leads there was gone.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheListOfBattlesCallsToARematchWhileThereCanBeOne(bool isOver)
    {
        const int rival = 5;
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyHistory, member =>
        [
            .. member.Tourneys.Select(tourney => new ChangeNavigate(tourney.ResourceId, new ChangeIntSet("Energy", 1),
                TourneyBattleResultResource.Create(TourneyBattleResultResource.TourneyBattleResultType.Top, "Mira", rival, "",
                    PlatformType.PC, 100, 30, 300, 0, 1, isVictory: false, isDefense: false, rival, member.GetDate()))),
        ]);
        var menu = (TourneyHistoryMenu)bench.Menu;
        var room = menu.Owner!.GetCurrentRoomController<PvPTourneyRoomController>()!.PvPRoom!.NetTourneyRoomInfo;
        room.PreviousTopScoresMemberIdsWithHigherBasePoints = [rival];
        if (isOver) room.TourneyData!.EndDate = bench.Member.GetDate();
        menu.RefreshData();
        bench.Frames(8);
        var buttons = menu.HistoryScoreList.View.Object.GetComponentsInChildren<Button>();
        Assert.Equal(!isOver, buttons.Any(button => button.IsCallToAction()));
    }

    [Theory]
    [InlineData(false, 1, true)]
    [InlineData(true, 1, false)]
    [InlineData(false, 0, false)]
    public void ABadgeAsksForARematchWhileThereCanBeOne(bool isOver, int tokens, bool isAsking)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneySummary, member => member.Tourneys.Select(
            tourney => new ChangeNavigate(
                tourney.ResourceId, new ChangeIntSet("Energy", tokens), new ChangeLongSet("LastResetDate", member.GetDate()),
                new ChangeIntSet("TotalPoints", 0))));
        var menu = (VersusTourneyMenu)bench.Menu;
        menu.Owner!.GetCurrentRoomController<PvPTourneyRoomController>()!.PvPRoom!.NetTourneyRoomInfo
            .PreviousTopScoresMemberIdsWithHigherBasePoints = [1];
        if (isOver) menu.TourneyData.EndDate = bench.Member.GetDate();
        menu.RefreshData();
        bench.Frames(2);
        Assert.Equal(isAsking, menu.BetterScoreAvailableThroughRematchNotification.Object.ActiveSelf);
        Assert.Equal(tokens > 0, menu.FindOpponentButton.IsCallToAction());
    }

    [Fact]
    public void BothSidesTellTheirTrophies()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer, _ => []);
        var menu = (VersusPlayerMenu)bench.Menu;
        var member = bench.Member;
        AssertTells(menu.PlayerSummaryPanel, member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open));
        AssertTells(menu.OpponentSummaryPanel, menu.OpponentMember!.TrophyCount);

        static void AssertTells(VersusPlayerSummaryPanel panel, int trophies) =>
            Assert.Equal("[DUEL_TROPHIES]".Localize(trophies.Localize()), panel.TrophiesLabel.Text);
    }
}
