namespace Ostrevan.Client;

public sealed partial class TourneyRewardsMenu
{
    [Template(AssetAddressConstants.Menu_TourneyRewards)]
    static SceneObject Build() => Build(isPopup: false);

    /// <summary>For players who have not joined.</summary>
    [Template(AssetAddressConstants.Menu_TourneyRewards_PopOver)]
    static SceneObject BuildPopOver() => Build(isPopup: true);

    [Sample]
    static MenuData Sample(Member member) => new InitData(Tools.SampleDuels.DescribeTourney(member));

    static SceneObject Build(bool isPopup)
    {
        TourneyRewardsMenu menu = null!;
        var group = new ToggleGroup();
        var current = Kit.Tab("[CURRENT_TOURNEY_HEADER]", group, () => menu.ToggleShowPreviousLeaderboard(isOn: false));
        var previous = Kit.Tab("[PREVIOUS_TOURNEY_HEADER]", group, () => menu.ToggleShowPreviousLeaderboard(isOn: true));
        var tabs = Kit.Row(10, current, previous);
        tabs.Add(group);
        current.SetWithoutNotify(true);
        menu = new TourneyRewardsMenu
        {
            HeaderLabel = Kit.Heading(""), RewardsList = CollectableRewardsList.Create(),
            CollectTierRewardsButton = Kit.CallToAction("[COLLECT]", () => menu.ButtonCollectRewards()),
            TourneyLeaderboard = LeaderboardList.Create(), UnrankedPlayerEntry = LeaderboardListEntry.Template.Build()
                .GetComponent<LeaderboardListEntry>()!,
            LeaderboardCanvasGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup() },
            LeaderboardHelpLabel = Kit.Note(""), NoLeaderboardEntriesGroup = Kit.Text("[NO_LEADERBOARD_ENTRIES]").Object.Growing(),
        };
        if (isPopup) menu.MenuReplaceType = ReplaceType.PopOver;
        else menu.MenuRoomRequest = (int)RoomType.PvPTourney;
        var tiers = Kit.Panel(menu.HeaderLabel, menu.RewardsList, Kit.Row(menu.CollectTierRewardsButton));
        if (isPopup) tiers.AddClose(menu);
        var ranking =
            Kit.Column(18, menu.TourneyLeaderboard, menu.NoLeaderboardEntriesGroup, menu.UnrankedPlayerEntry, menu.LeaderboardHelpLabel);
        ranking.Add(menu.LeaderboardCanvasGroup.CanvasGroup!);
        ranking.Add(menu.LeaderboardCanvasGroup);
        return Kit.PanelScreen(menu, tiers, Kit.Panel(tabs, ranking.Growing()));
    }
}
