namespace Ostrevan.Client;

/// <summary>The kingdoms with the most crests, of the season and of all time.</summary>
public sealed class KingdomLeaderboardMenu : VyrnMenu
{
    const float PopupWidth = 1700, MostHeight = 1500;

    public required LeaderboardDisplay SeasonLeaderboardDisplay { get; init; }
    public required LeaderboardDisplay AllTimeLeaderboardDisplay { get; init; }
    public required SceneObject SeasonTimeGroup { get; init; }
    public required Label SeasonTimeRemaining { get; init; }

    KingdomRoomInfo Room => Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo;

    [Template(AssetAddressConstants.Menu_KingdomLeaderboards)]
    static SceneObject Build()
    {
        var time = Kit.Note("");
        var hourglass = Kit.Hourglass(time);
        var menu = new KingdomLeaderboardMenu
        {
            SeasonLeaderboardDisplay = new("[KINGDOM_LEADERBOARD_SEASON]", hourglass),
            AllTimeLeaderboardDisplay = new("[KINGDOM_LEADERBOARD_ALL_TIME]"), SeasonTimeGroup = hourglass, SeasonTimeRemaining = time,
            MenuRoomRequest = (int)RoomType.Social,
        };
        var popup = Kit.Popup("[KINGDOM_RANKINGS]", menu, PopupWidth,
            Kit.Halves(menu.SeasonLeaderboardDisplay.Object, menu.AllTimeLeaderboardDisplay.Object));
        popup.GetComponentsInChildren<WindowFitter>(includeInactive: true).Single().GrownHeight = MostHeight;
        return popup;
    }

    public override void LoadData(MenuData? menuData)
    {
        ShowSeasonTime();
        base.LoadData(menuData);
    }

    /// <summary>The lists come when the menu is there. Nobody has to wait for them.</summary>
    public override void OnPush()
    {
        base.OnPush();
        Owner!.GetCurrentRoomController()!.OnControllerEvent(this, MenuMessages.GetKingdomLeaderboards.Name, null);
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.GetKingdomLeaderboards)) SetData((KingdomLeaderboards)sync.GetResult()!);
    }

    void ShowSeasonTime()
    {
        var season = SeasonDataManager.GetActiveSeason(NetMember!.GetDate());
        SeasonTimeGroup.SetActive(season != null);
        if (season != null) MecUtility.BeginUpdateCountdownLabel(
            SeasonTimeRemaining, season.EndDate, NetMember.GetDateOffset(), () => SeasonTimeRemaining.SetLocalizedText("[COMPLETE!]"));
    }

    void SetData(KingdomLeaderboards lists)
    {
        var room = Room;
        Show(SeasonLeaderboardDisplay, lists.SeasonLeaderboardEntries, room.Kingdom?.GetTotalSeasonCrests(lists.SeasonId) ?? 0,
            room.CurrentSeasonRank, entry => FindSeasonReward(entry.Rank));
        Show(AllTimeLeaderboardDisplay, lists.AllTimeLeaderboardEntries, room.Kingdom?.Crests ?? 0, room.CurrentAllTimeRank, _ => null);
    }

    /// <param name="points">Of the player's own kingdom, which stands below when it is not on the list.</param>
    void Show(LeaderboardDisplay display, KingdomLeaderboardEntry[] entries, int points, int rank,
        Func<KingdomLeaderboardEntry, ResourceChange[]?> findReward)
    {
        var own = Room.Kingdom;
        var place = own == null ? -1 : Array.FindIndex(entries, entry => entry.KingdomId == own.KingdomId);
        var below = own == null || place >= 0 ? null : new KingdomLeaderboardEntry
        {
            KingdomId = own.KingdomId, KingdomName = LocalizationCodesUtility.CreateKingdomNameUgcString(own), Points = points, Rank = rank,
        };
        display.Show([.. entries.Select((entry, index) => new LeaderboardList.Data(entry, findReward(entry), index == place))],
            place, below, this);
    }

    ResourceChange[]? FindSeasonReward(int rank) =>
        Room.SeasonLeaderboardRewards.GetValueOrDefault(GameVariables.Inst.GetKingdomSeasonLeaderboardRewardRecipeId(rank))?.Changes;
}
