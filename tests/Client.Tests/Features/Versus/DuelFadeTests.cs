using Ostrevan.Client.Tests.Features.Events;

namespace Ostrevan.Client.Tests.Features.Versus;

/// <summary>What stands in the same place comes one after the other.</summary>
public sealed class DuelFadeTests(ServerContentFixture fixture)
{
    [Fact]
    public void TheOpponentFadesIntoWhatIsKnownOfThem()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusTourneyPlayer, _ => []);
        var menu = (VersusPlayerMenu)bench.Menu;
        var fighter = menu.OpponentSummaryPanel.Group;
        var details = menu.OpponentDetails;
        bench.Frames(15);
        AssertShown(fighter, details);
        menu.ToggleViewOpponentDetails();
        bench.Frames(3);
        Assert.All([fighter, details], group => Assert.InRange(group.Alpha, 0.1f, 0.9f));
        bench.Frames(5);
        AssertShown(details, fighter);

        // Whoever comes back from another menu sees both fighters again.
        menu.OnEnter();
        bench.Frames(15);
        AssertShown(fighter, details);

        static void AssertShown(CanvasGroupController shown, CanvasGroupController hidden) => Assert.Equal(
            (1f, true, 0f, false), (shown.Alpha, shown.CanvasGroup!.BlocksRaycasts, hidden.Alpha, hidden.CanvasGroup!.BlocksRaycasts));
    }

    [Fact]
    public void BackLeavesTheDetailsBeforeTheDuel()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_VersusPlayer, _ => []);
        var menu = (VersusPlayerMenu)bench.Menu;
        menu.ToggleViewOpponentDetails();
        menu.SendBackButtonEvent();
        bench.Frames(15);
        Assert.Equal((false, menu), (menu.AreDetailsShown, bench.Menu));
        Assert.False(menu.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null));
    }

    [Fact]
    public void TheBestBattlesGoBeforeTheLastOnesCome()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyHistory, _ => []);
        var menu = (TourneyHistoryMenu)bench.Menu;
        var list = menu.HistoryScoreList.View;
        list.Position = list.ScrollLength;
        menu.BeginSetScoreDisplayMode(TourneyHistoryMenu.ScoreDisplayModeType.History);
        bench.Frames(2);
        Assert.Equal(TourneyHistoryMenu.ScoreDisplayModeType.TopScores, menu.ScoreDisplayMode);
        Assert.InRange(menu.HistoryGroup.Alpha, 0.1f, 0.9f);
        bench.Frames(15);
        Assert.Equal(
            (TourneyHistoryMenu.ScoreDisplayModeType.History, 1, 0), (menu.ScoreDisplayMode, menu.HistoryGroup.Alpha, list.Position));
    }

    /// <summary>With the other battles, which are on their way.</summary>
    [Fact]
    public void TheHistoryMayBeLeftForAnotherRoomWhileItFades()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyHistory, _ => []);
        var menu = (TourneyHistoryMenu)bench.Menu;
        var room = bench.Menu.Owner!.OnRequestCurrentRoom;
        menu.BeginSetScoreDisplayMode(TourneyHistoryMenu.ScoreDisplayModeType.History);
        menu.Owner!.OnRequestCurrentRoom = () => null;
        bench.Frames(15);
        menu.Owner.OnRequestCurrentRoom = room;
        menu.RefreshData();
        Assert.False(menu.TopScoresToggle.IsOn);
    }

    [Fact]
    public void TheLastRankingTellsWhatCountedThen()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_TourneyRewards,
            _ => [new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.TourneyRewards)]);
        var menu = (TourneyRewardsMenu)bench.Menu;
        Assert.False(menu.TourneyLeaderboardElementImage.Object.ActiveSelf);
        menu.ToggleShowPreviousLeaderboard(isOn: true);
        bench.Frames(15);
        Assert.True(menu.TourneyLeaderboardElementImage.Object.ActiveSelf);
        Assert.True(menu.TourneyLeaderboardElementImage.IsSetAddress(AssetAddressUtility.MasteryIcon((int)ElementType.Ice)));
    }
}
