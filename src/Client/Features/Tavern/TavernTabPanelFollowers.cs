namespace Ostrevan.Client;

/// <summary>The town where the followers live. Whoever presses a building goes there; all that is ready comes with one press.</summary>
public sealed partial class TavernTabPanelFollowers() : TavernTabPanel(TavernMenu.TavernTabType.Followers)
{
    TaskHandle collectResourcesHandle;

    public required TWButton CollectAllResourcesButton { get; init; }
    public required TavernCitadelButton CitadelButton { get; init; }
    /// <summary>For newcomers, whom a lesson may have led here: when there is nothing left to do, the story goes on.</summary>
    public required VyrnButton StoryButton { get; init; }
    public required TownRounds Rounds { get; init; }
    public required IReadOnlyDictionary<string, TavernFollowerDisplay> Displays { get; init; }

    /// <summary>Null for who has no building.</summary>
    public TavernFollowerDisplay? GetTavernFollowerDisplay(string role) => Displays.GetValueOrDefault(role);

    public override void Activate()
    {
        RefreshData();
        base.Activate();
    }

    public override void SetPanelVisibility(bool enable, bool instant)
    {
        base.SetPanelVisibility(enable, instant);
        if (enable) RefreshData();
    }

    public override void RefreshData()
    {
        if (NetMember is not { } member) return;
        if (CitadelTown.Inst is { } town) FollowerWork.ShowIn(town, member);
        var quests = member.GetActiveHero()?.GetActiveSideQuestChapterIndex() ?? -1;
        foreach (var (role, display) in Displays)
            display.SetData(
                member.FindFollower(role), member.GetActiveHero()?.IsFollowerSideQuestActive(role, quests) == true,
                FollowerWork.Describe(member, role).CanGrow);
        CitadelButton.SetData(member);
        var ready = CountReady(member);
        var full = LocalizationUtility.CreateLocalizedEnumeration(
            FollowerWork.FindFull(member).Select(hash => LocalizationCodesUtility.GetResourceName(hash, plural: true).Localize()));
        if (ready > 0) CollectAllResourcesButton.SetText(ready == 1 ? "[BOUNTY_COLLECT]" : "[COLLECT_ALL_N]", ready.Localize());
        else if (full != "") CollectAllResourcesButton.SetText("[COLLECT_ALL_FULL]", full);
        else CollectAllResourcesButton.SetText("[COLLECT_ALL]");
        CollectAllResourcesButton.SetInteratable(ready > 0);
        StoryButton.Object.SetActive(ready == 0 && IsNewcomer(member));
        LookAgainWhenNextIsReady(member);
    }

    /// <summary>The town stays open below others, and what is spent there makes room for what waits to be collected.</summary>
    public override void OnAccountChanged() => RefreshData();

    internal static bool IsNewcomer(Member member) => member.GetHighestCompletedChapterIndex() < 1;

    static int CountReady(Member member) =>
        member.FollowerRetinue.Count(FollowerWork.CanCollect) + member.GetNumMinionMissionsToCollect(member.GetDate());

    void LookAgainWhenNextIsReady(Member member)
    {
        var now = member.GetDate();
        var ends = member.FollowerRetinue.Select(building => now + building.GetWait())
            .Concat(member.MinionMissions.Select(mission => mission.Timer?.EndDate ?? 0));
        collectResourcesHandle = MecUtility.DoActionAtNextDate(this, collectResourcesHandle, ends, now, RefreshData);
    }

    /// <summary>Whoever isn't there yet has at least something to say about it.</summary>
    public void SelectFollower(string role)
    {
        if (Menu!.InputBlocked || !ResourceCache.IsFollowerRole(role)) return;
        var isCitadel = role == Constants.Followers.Citadel;
        var building = NetMember!.FindFollower(role);
        if (building == null || building.Level == 0 && !isCitadel)
        {
            MessageDialog.ShowMessage(
                LocalizationCodesUtility.CitadelTitle(role, locked: true), LocalizationCodesUtility.CitadelDescription(role, locked: true));
            return;
        }
        Menu.Send(MenuMessages.SeeFollower, building.Hash);
        if (isCitadel) Menu.Send(MenuMessages.ShowCitadelReport);
        else Menu.Send(MenuMessages.ShowBuilding, role);
    }

    /// <summary>Also what minions have brought home.</summary>
    public void OnCollectAllEvent()
    {
        var ready = NetMember!.FollowerRetinue.Where(FollowerWork.IsReady).Select(building => building.Hash);
        Menu!.AskAndShow((ClientRoom_Tavern room) => room.Do_FollowerCollectAll([.. ready, Constants.Followers.CitadelHash]), changes =>
        {
            RefreshData();
            FollowerRewards.Show(changes, CollectAllResourcesButton.Button!.Rectangle);
        });
    }
}
