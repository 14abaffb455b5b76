namespace Ostrevan.Client;

/// <summary>The week of gifts for turning up. When it comes up by itself, today's is taken before the player's eyes.</summary>
public sealed partial class DailyLoginRewardsMenu : VyrnMenu
{
    const float SecondsToMark = 0.2f, SecondsToGains = 0.35f;

    public required DoorShelf Doors { get; init; }
    public required Button ThanksButton { get; init; }

    public bool ShowAnimation { get; private set; } = true;
    /// <summary>The menu may close.</summary>
    public bool AnimationComplete { get; private set; }
    public IReadOnlyList<ResourceChange> WeeklyRewards { get; private set; } = [];

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) ShowAnimation = data.ShowAnimations;
        FindRewards();
        // Without a gift of today there is nothing to wait for.
        SetComplete(!ShowAnimation || NetMember!.DailyLoginRewardDayIndex is var today && (today < 0 || today >= WeeklyRewards.Count));
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        FindRewards();
        LoginWeek.Show(Doors, NetMember!, WeeklyRewards, isClaimed: AnimationComplete);
        base.OnEnter();
    }

    /// <summary>A new week may have begun.</summary>
    void FindRewards() => WeeklyRewards =
        Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo.DailyLoginWeeklyRewards ?? WeeklyRewards;

    public override void CloseMenu()
    {
        if (AnimationComplete) base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && ShowAnimation) Ask((ClientRoom_Anchor room) => room.Do_SetDailyLoginRewardsSeen());
        if (message == MenuEvent_OnPushComplete && !AnimationComplete) Engine.Tasks.Start(TakeAsync(), under: Object);
        return base.OnControllerEvent(message, data);
    }

    IEnumerator<Wait> TakeAsync()
    {
        var today = NetMember!.DailyLoginRewardDayIndex;
        yield return Wait.Seconds(SecondsToMark);
        Doors.Doors[today].AnimateClaimedIcon();
        yield return Wait.Seconds(SecondsToGains);
        ResourceChange[] gains =
            [.. RewardUtility.GetDisplayResourceChanges(LoginWeek.FindGiven(NetMember, WeeklyRewards[today])).OfType<ResourceChange>()];
        // A single gift is seen behind its door.
        StructureController.UpdateDisplayedCurrenciesWithRewards(
            gains, Doors.Doors[today].Rectangle!.GetWorldArea(), skipWallet: gains.Length < 2);
        SetComplete(true);
    }

    void SetComplete(bool isComplete)
    {
        AnimationComplete = isComplete;
        ThanksButton.Interactable = isComplete;
        CloseButton!.Object.SetActive(isComplete);
    }

    public sealed class InitData(bool showAnimations = false) : MenuData
    {
        public bool ShowAnimations { get; } = showAnimations;
    }
}
