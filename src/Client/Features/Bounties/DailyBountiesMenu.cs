namespace Ostrevan.Client;

/// <summary>The bounties that the player has taken on, and room for more.</summary>
public sealed partial class DailyBountiesMenu : BountyListMenu
{
    TaskHandle moreTokensUpdate, tutorial;
    bool playsEntry;

    public required TWButton CollectTaskRewardsButton { get; init; }
    public required Label BountyTokenLabel { get; init; }
    public required Label MoreBountyTokensInLabel { get; init; }
    public required Label HeaderText { get; init; }
    public required SceneObject BountyTokensGroup { get; init; }
    public required MenuTransition ShowContentTransition { get; init; }
    public required MenuTransition HideContentTransition { get; init; }

    /// <summary>By slot; none where there is room.</summary>
    public TaskData?[] ActiveTasks { get; private set; } = [];
    public int UncollectedRewardsCount { get; private set; }

    public override void OnEnter()
    {
        RefreshData();
        if (playsEntry)
        {
            playsEntry = false;
            HeaderText.SetLocalizedText("[DAILY_BOUNTIES_HEADER]");
            EnterBusyRef++;
            MecUtility.DoActionWhenDone(this, ShowContentTransition.BeginTransition(), RemoveEnterBusyRef);
        }
        base.OnEnter();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete) TryRunTutorial();
        return base.OnControllerEvent(message, data);
    }

    /// <summary>First the choice, where one is open.</summary>
    public override void CloseMenu()
    {
        if (Owner?.CurrentMenu is SelectDailyBountyMenu choice) choice.CloseMenu();
        else base.CloseMenu();
    }

    protected override void OnDestroyed()
    {
        moreTokensUpdate.Kill();
        base.OnDestroyed();
    }

    // What the player has.

    /// <exception cref="InvalidOperationException">Bounties are given out in the citadel only.</exception>
    public void RefreshData()
    {
        if (Room == null) throw new InvalidOperationException("Unknown room, expected Citadel room");
        var member = NetMember!;
        var bounties = Enumerable.Range(0, GameVariables.Inst.MaxActiveDailyBounties).Select(member.GetDailyBounty).ToArray();
        ActiveTasks = Array.ConvertAll(bounties, bounty => bounty?.GetTaskData());
        UncollectedRewardsCount = bounties.Count(bounty => bounty?.IsReadyToCollect == true);
        SelectedTaskIndex = -1;
        BountyTokenLabel.Text = LocalizationUtility.MinOfMaxStyled(member.BountyTokens, GameVariables.Inst.DailyBountyTokens);
        CollectTaskRewardsButton.SetInteratable(UncollectedRewardsCount > 0);
        moreTokensUpdate.Kill();
        moreTokensUpdate = MecUtility.BeginUpdateCountdownLabel(
            MoreBountyTokensInLabel, GameVariables.GetNextDailyReset(member.GetDate()), member.GetDateOffset(), RefreshData,
            "[MORE_BOUNTY_TOKENS_IN]");
        MecUtility.DoActionWhenTrue(this, () => Scroller.Object.ActiveInHierarchy, () => Scroller.Reload(), mayLast: true);
    }

    public override int GetNumberOfCells(ListView list) => ActiveTasks.Length;

    protected override void Bind(PanelTaskData card)
    {
        base.Bind(card);
        (card.OnItemSelected, card.OnTryAbandon) = (SetSelectedTask, OnTryAbandonDailyBounty);
    }

    protected override void Fill(PanelTaskData card)
    {
        if (ActiveTasks[card.DataIndex] is { } task && NetMember!.GetDailyBounty(card.DataIndex) is { } progress)
            card.SetTaskProgress(progress, task);
        else card.SetEmpty(true);
    }

    // What the player does about it.

    /// <summary>Pays what is done, and lets the player choose another bounty in place of any other.</summary>
    public void SetSelectedTask(int dataIndex)
    {
        // The cards stay within reach below a choice that is open, and are no buttons.
        if (InputBlocked || !IsOwnersActiveMenu()) return;
        if (NetMember!.GetDailyBounty(dataIndex) is { IsReadyToCollect: true }) ButtonCollectRewards();
        else Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_SelectDailyBounty,
            new SelectDailyBountyMenu.InitData(dataIndex, FindOffers()), _ => OnSelectDailyBountyMenuPushed());
    }

    TaskData[] FindOffers() => NetMember!.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES) is { } offers
        ? [.. Enumerable.Range(0, offers.Count).Select(choice => TaskDataManager.GetTask(offers.GetTaskId(choice))!)] : [];

    void OnSelectDailyBountyMenuPushed()
    {
        HeaderText.SetLocalizedText("[DAILY_BOUNTIES_SELECT_HEADER]");
        HideContentTransition.BeginTransition();
        playsEntry = true;
    }

    public void OnTryAbandonDailyBounty(string taskId)
    {
        BusyRef++;
        MessageDialog.ShowMessage(
            "[ARE_YOU_SURE_HEADER]", LocalizationManager.GetText("[ABANDON_DAILY_BOUNTY_CONFIRM]", TaskData.GetTaskName(taskId).Localize()),
            "[CANCEL_HEADER]", "[ABANDON_HEADER]", answer =>
            {
                RemoveBusyRef();
                if (answer == MessageDialog.Result.Accept)
                    Ask((ClientRoom_Tavern room) => room.Do_AbandonDailyBounty(taskId), _ => RefreshData());
            });
    }

    public void ButtonCollectRewards() =>
        Ask((ClientRoom_Tavern room) =>
            room.Do_CollectDailyBountyRewards(UncollectedRewardsCount), ShowRewards, Scroller.RefreshActiveCells);

    static void ShowRewards(List<ResourceChange> rewards) => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, RewardListMenu.PopOverAddress,
        new RewardListMenu.InitData(RewardUtility.GetDisplayResourceChangeRewards(rewards)));
}
