namespace Ostrevan.Client;

/// <summary>The citadel: a town to walk about in, and a page each for the minions, the goals and the missions.</summary>
public sealed partial class TavernMenu : EnvironmentTabbedMenu, ILinkedMenu
{
    public const int EnvironmentId = 9;

    readonly TavernLessons lessons;
    TaskHandle nextEnd;

    public TavernMenu() => lessons = new TavernLessons(this);

    public enum TavernTabType { Followers, MinionVault, Goals, MinionMissions, Count }

    public required SceneObject TabRow { get; init; }
    public required MenuNotificationIcon BountiesNotification { get; init; }

    public override string ActiveTabTypeName => $"{(TavernTabType)ActiveTabIndex}";
    public override int GetEnvironmentId() => EnvironmentId;

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData { InitialTab: var tab }) InitialTabIndex = (int)tab;
        else if (StructureController.Inst is { TavernTabIndex: >= 0 and var last }) InitialTabIndex = last;
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        if (NetMember!.IsDeveloper) new TavernMenuCheats(this, () => NetClient).AddAll();
        base.OnPush();
    }

    /// <summary>What the player has seen is told also while the menu is busy.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        message != MenuMessages.Minion.See.Name && base.OnControllerEvent(message, data);

    protected override void OnEnabled() => MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(ShowTown);
    protected override void OnDisabled() => MenuEnvironmentController.UnregisterOnCurrentLoadedSceneActivatedEvent(ShowTown);

    /// <summary>It is seen behind every page.</summary>
    void ShowTown(string? scene)
    {
        if (CitadelTown.Inst is { } town && NetMember is { } member) FollowerWork.ShowIn(town, member);
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.CollectGoal)) lessons.TryTeachGoals();
    }

    /// <summary>Which goals and bounties a deed has finished is told only after the answer to it.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        (ActivePanel as TavernTabPanelMinionMissions)?.Chests.ShowNewMinions();
        RefreshBadges(hasSeenMinions: false);
    }

    public override void OnPop()
    {
        base.OnPop();
        TavernMenuCheats.RemoveAll();
        StructureController.Inst?.TavernTabIndex = ActiveTabIndex;
    }

    public override void OnEnter()
    {
        TabRow.SetActive(true);
        ActivePanel?.SetPanelVisibility(enable: true, instant: false);
        RefreshBadges(hasSeenMinions: false);
        AudioManager.SetGameState("Menu");
        base.OnEnter();
        lessons.TryBegin();
        if (ReforgeConfirmationMenu.InitData.Find(NetMember!) != null) MecUtility.DoActionWhenFalse(this, () => InputBlocked, LetChoose);
    }

    /// <summary>The game may have ended before the player had chosen between old and new.</summary>
    void LetChoose()
    {
        if (!TutorialMenu.TutorialActive && IsOwnersActiveMenu() && ReforgeConfirmationMenu.InitData.Find(NetMember!) is { } drawn)
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ReforgeComplete, drawn);
    }

    /// <summary>Who visits a building wants to see that, and its panel.</summary>
    public override void OnExit(bool willBePoppedOrReplaced)
    {
        base.OnExit(willBePoppedOrReplaced);
        TabRow.SetActive(false);
        ActivePanel?.SetPanelVisibility(ActivePanel is TavernTabPanelMinionVault { IsListInUse: true }, instant: false);
    }

    public override void OnActiveTabChanged(int index)
    {
        var before = (TavernTabType)ActiveTabIndex;
        base.OnActiveTabChanged(index);
        RefreshBadges(hasSeenMinions: before == TavernTabType.MinionVault);
    }

    /// <summary>The page that is open needs none.</summary>
    void RefreshBadges(bool hasSeenMinions)
    {
        if (NetMember is not { } member) return;
        ShowBadge(TavernTabType.MinionVault, hasSeenMinions ? 0 : member.GetNumNewMinions(uniqueOnly: true));
        ShowBadge(TavernTabType.Followers, member.GetNumTownAlerts());
        ShowBadge(TavernTabType.Goals, member.GetNumGoalsReadyToCollect("") + member.GetNumAchievementsReadyToCollect());
        ShowBadge(TavernTabType.MinionMissions, member.GetNumMinionMissionsToCollect(member.GetDate()));
        BountiesNotification.SetData(member.GetNumBountiesReadyToCollect());
        TabButtons[(int)TavernTabType.Followers]?.SetCollectionNotificationActive(
            ActiveTabIndex != (int)TavernTabType.Followers && FollowerWork.HasParcel(member));
        // Minions may come back, and followers get ready, while the player looks on.
        nextEnd = MecUtility.DoActionAtNextDate(
            this, nextEnd, FollowerWork.FindEnds(member), member.GetDate(), () => RefreshBadges(hasSeenMinions: false));
    }

    void ShowBadge(TavernTabType tab, int count) =>
        TabButtons[(int)tab]?.SetNotificationData(count > 0 && ActiveTabIndex != (int)tab, count);

    public void FollowLink(string data) => (ActivePanel as TavernTabPanelFollowers)?.SelectFollower(data);

    public sealed class InitData(TavernTabType initialTab) : MenuData
    {
        public TavernTabType InitialTab { get; } = initialTab;
    }
}
