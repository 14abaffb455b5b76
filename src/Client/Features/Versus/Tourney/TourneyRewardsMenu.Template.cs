namespace Ostrevan.Client;

public sealed partial class TourneyRewardsMenu
{
    const float ElementSize = 60, TabHeight = 64;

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
        var element = Kit.Icon("", ElementSize);
        var tabs = Kit.Row(10, current.Object.Growing(), previous.Object.Growing(), element).Tall(TabHeight);
        tabs.Add(group);
        current.SetWithoutNotify(true);
        menu = new TourneyRewardsMenu
        {
            PageTabs = [current, previous],
            TourneyLabel = Kit.Text("", color: Palette.QuietInk, bold: true),
            HeaderLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), PointsLabel = Kit.Text("", color: Palette.Ink),
            TourneyLeaderboardElementImage = new TWImage { Image = element }, RewardsList = CollectableRewardsList.Create(),
            CollectTierRewardsButton = Kit.CallToAction("[COLLECT]", () => menu.ButtonCollectRewards()),
            TourneyLeaderboard = LeaderboardList.Create(), UnrankedPlayerEntry = LeaderboardListEntry.Template.Build()
                .GetComponent<LeaderboardListEntry>()!,
            LeaderboardCanvasGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup() },
            LeaderboardHelpLabel = Kit.Note(""),
            NoLeaderboardEntriesGroup =
                Kit.Text("[NO_LEADERBOARD_ENTRIES]", color: Palette.Quiet, alignment: Anchor.MiddleCenter).Object.Growing(),
        };
        (menu.HeaderLabel.Wraps, menu.HeaderLabel.Shrinks) = (false, true);
        if (isPopup) menu.MenuReplaceType = ReplaceType.PopOver;
        else menu.MenuRoomRequest = (int)RoomType.PvPTourney;
        element.Object.Add(menu.TourneyLeaderboardElementImage);
        var tiers = Kit.Panel(menu.RewardsList);
        if (isPopup) tiers.AddClose(menu);
        var ranking =
            Kit.Column(18, menu.TourneyLeaderboard, menu.NoLeaderboardEntriesGroup, menu.UnrankedPlayerEntry, menu.LeaderboardHelpLabel);
        ranking.Add(menu.LeaderboardCanvasGroup.CanvasGroup!);
        ranking.Add(menu.LeaderboardCanvasGroup);
        var card = Kit.Parchment(menu.TourneyLabel, menu.HeaderLabel, menu.PointsLabel, menu.CollectTierRewardsButton);
        card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var screen = SpeakerHalves.Build(
            menu, menu.place, menu.umpire, card, tiers, Kit.Panel(tabs, ranking.Growing()), isOverSecond: true);
        menu.umpire.SetImageAddress(AssetAddressUtility.ConversationPortrait("Guard"));
        return screen;
    }
}
