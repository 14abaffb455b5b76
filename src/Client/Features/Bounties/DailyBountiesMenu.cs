using System.Numerics;
using static Ostrevan.Client.TutorialMenu;

namespace Ostrevan.Client;

/// <summary>The bounties that the player has taken on, and room for more.</summary>
public sealed partial class DailyBountiesMenu : BountyListMenu
{
    TaskHandle moreTokensUpdate, tutorial;
    bool playsEntry;

    public required TWButton CollectTaskRewardsButton { get; init; }
    public required TWResourceIcon BountyTokenIcon { get; init; }
    public required Label BountyTokenLabel { get; init; }
    public required Label MoreBountyTokensInLabel { get; init; }
    public required Label HeaderText { get; init; }
    public required SceneObject BountyTokensGroup { get; init; }
    /// <summary>What the tokens are written on: dark letters need it lit.</summary>
    public required SceneObject BountyTokensPaper { get; init; }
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
            var entry = HoldEntry();
            MecUtility.DoActionWhenDone(this, ShowContentTransition.BeginTransition(), entry.Dispose);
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
        SelectedTaskIndex = -1;
        moreTokensUpdate.Kill();
        // They are given out at home, where each day begins.
        moreTokensUpdate = MecUtility.BeginUpdateCountdownLabel(
            MoreBountyTokensInLabel, GameVariables.GetNextDailyReset(member.LastResetDate), member.GetDateOffset(), null,
            "[MORE_BOUNTY_TOKENS_IN]");
        ShowPrices(() =>
        {
            BountyTokenIcon.SetImage(new ChangeIntAdd("BountyToken", member.BountyTokens));
            BountyTokenLabel.Text = LocalizationUtility.MinOfMaxStyled(member.BountyTokens, GameVariables.Inst.DailyBountyTokens);
            // A new day only fills the purse up.
            MoreBountyTokensInLabel.Object.SetActive(member.BountyTokens < GameVariables.Inst.DailyBountyTokens);
        });
        ShowBounties();
    }

    /// <summary>What is done in an offer that lies over the menu may be a bounty.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        ShowBounties();
    }

    void ShowBounties()
    {
        var bounties = Enumerable.Range(0, GameVariables.Inst.MaxActiveDailyBounties).Select(NetMember!.GetDailyBounty).ToArray();
        ActiveTasks = Array.ConvertAll(bounties, bounty => bounty?.GetTaskData());
        UncollectedRewardsCount = bounties.Count(bounty => bounty?.IsReadyToCollect == true);
        CollectTaskRewardsButton.SetInteratable(UncollectedRewardsCount > 0);
        Scroller.Source = this;
    }

    public override int GetNumberOfCells(ListView list) => ActiveTasks.Length;

    protected override void Bind(PanelTaskData card)
    {
        base.Bind(card);
        card.OnItemSelected = SetSelectedTask;
        card.OnTryAbandon = OnTryAbandonDailyBounty;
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

    public void OnTryAbandonDailyBounty(string taskId) => AskToEnd(taskId, "[ABANDON_HEADER]", () =>
        AskAndShow((ClientRoom_Tavern room) => room.Do_AbandonDailyBounty(taskId), _ => RefreshData()));

    public void ButtonCollectRewards() =>
        Ask((ClientRoom_Tavern room) =>
            room.Do_CollectDailyBountyRewards(UncollectedRewardsCount), ShowRewards, Scroller.RefreshActiveCells);

    static void ShowRewards(List<ResourceChange> rewards) => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, RewardListMenu.PopOverAddress,
        new RewardListData(RewardUtility.GetDisplayResourceChangeRewards(rewards)));

    // The first bounty is taken together.

    /// <summary>The words stand beside a card, on the side that has room.</summary>
    const int FirstSlotOnTheRight = 2;

    void TryRunTutorial()
    {
        if (NetMember?.HasCompletedTutorial(Tutorials.Id.Bounties) != false) return;
        var slot = Array.FindIndex(ActiveTasks, task => task == null);
        if (slot >= 0) tutorial = Engine.Tasks.StartSingle(ExplainAsync(slot), tutorial, SingleRule.Keep, under: Object);
        else Send(MenuMessages.CompleteTutorial, Tutorials.Id.Bounties);
    }

    IEnumerator<Wait> ExplainAsync(int slot)
    {
        yield return Wait.While(() => Owner!.Transitioning || InputBlocked);
        Scroller.IsFrozen = true;
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties1, this, [CardAt(slot).ItemToggle], BesideCard(slot), hAlign: SideOf(slot),
            vAlign: BelowRows, mandatory: true));
        Scroller.IsFrozen = false;

        // Who went back, or turned the window, looks at the cards for as long as they like.
        yield return Wait.While(
            () => Owner!.Transitioning || Owner.CurrentMenu is not SelectDailyBountyMenu { InputBlocked: false }, mayLast: true);
        var choice = (SelectDailyBountyMenu)Owner!.CurrentMenu!;
        choice.BountyScroller.IsFrozen = true;
        Selectable[] offers = [.. choice.BountyScroller.ActiveCells.Select(cell => ((PanelTaskData)cell).ItemToggle)];
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties2, this, offers, new Vector3(0, -Engine.Screen.Height * 0.5f, 0), hAlign: HorizontalAlignments.Center,
            vAlign: VerticalAlignments.Below, showArrow: false,
            mandatory: true));
        choice.BountyScroller.IsFrozen = false;
        // Until an offer is chosen there is nothing to press.
        yield return Wait.While(() => choice.Exists() && !choice.SelectButton!.IsInteractable, mayLast: true);
        if (!choice.Exists()) yield break;
        var button = choice.SelectButton!.Rectangle!;
        // On its left stands the way back.
        yield return Wait.For(InteractTutorial(
            Tutorials.StepId.Bounties3, choice, [choice.SelectButton],
            choice.Rectangle!.TransformWorldPositionToLocalSpace(button.Position) + new Vector3(button.Width * 0.5f, button.Height, 0),
            hAlign: HorizontalAlignments.Right, mandatory: true));

        yield return Wait.While(() => Owner!.Transitioning || Owner.CurrentMenu != this || InputBlocked, mayLast: true);
        if (ActiveTasks[slot] == null) yield break;
        var tokens = BountyTokensGroup.Transform as RectTransform;
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties4, PlaceOf(tokens!) - new Vector3(tokens!.Width, tokens.Height, 0), this, [BountyTokensPaper],
            showArrow: true, mandatory: true));
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties5, PlaceOf(CardAt(slot).Rectangle!) - new Vector3(0, CardAt(slot).Rectangle!.Height * 0.5f, 0), this,
            [CardAt(slot).BountyMedalIconGroup], showArrow: true, mandatory: true));
        Scroller.IsFrozen = true;
        yield return Wait.For(HighlightTutorial(
            Tutorials.StepId.Bounties6, BesideCard(slot), this, [CardAt(slot).Object], SideOf(slot), BelowRows, enableInputBlocker: true,
            tutorialCompleteId: Tutorials.Id.Bounties, mandatory: true));
        Scroller.IsFrozen = false;
    }

    PanelTaskData CardAt(int slot) =>
        Scroller.GetCellAt(slot) as PanelTaskData ?? throw new InvalidOperationException($"Could not get the task details at index {slot}");

    HorizontalAlignments SideOf(int slot) =>
        !Scroller.Horizontal ? HorizontalAlignments.Center : slot < FirstSlotOnTheRight
            ? HorizontalAlignments.Right : HorizontalAlignments.Left;

    /// <summary>A card that is as wide as the window has no room beside it.</summary>
    VerticalAlignments BelowRows => Scroller.Horizontal ? VerticalAlignments.Automatic : VerticalAlignments.Below;

    Vector3 BesideCard(int slot)
    {
        var card = CardAt(slot).Rectangle!;
        if (!Scroller.Horizontal) return PlaceOf(card) - new Vector3(0, card.Height, 0);
        return PlaceOf(card) + new Vector3(slot < FirstSlotOnTheRight ? card.Width : -card.Width, 0, 0);
    }

    Vector3 PlaceOf(RectTransform thing) => Rectangle!.TransformWorldPositionToLocalSpace(thing.Position);
}
