namespace Ostrevan.Client;

/// <summary>What is on offer today for one of the player's slots.</summary>
public sealed partial class SelectDailyBountyMenu : BountyListMenu
{
    TaskResource? before;

    public required TWButtonCost SelectTaskButton { get; init; }

    /// <summary>The slot.</summary>
    public int TaskGroupIndex { get; private set; } = -1;
    /// <summary>It costs gems, not a token.</summary>
    public bool ReplacementHasCost => TaskGroupIndex >= 0 && (Replaced != null || NetMember!.BountyTokens < 1);
    /// <summary>The player has too few gems, and can buy some.</summary>
    public bool ShowGemShop { get; private set; }
    public TaskData[] AvailableTasks { get; private set; } = [];

    public Selectable? SelectButton => SelectTaskButton.Button;
    public ListView BountyScroller => Scroller;

    /// <summary>The bounty that runs in the slot, and ends when another one takes its place.</summary>
    TaskResource? Replaced => NetMember!.GetDailyBounty(TaskGroupIndex) is { Completed: false } running ? running : null;

    /// <summary>The next one costs more; the last price stays.</summary>
    int PriceIndex => Math.Clamp(NetMember!.DailyBountyPurchaseCount, 0, GameVariables.Inst.DailyBountyResetGemCosts.Length - 1);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (TaskGroupIndex, AvailableTasks) = (data.TaskGroupIndex, data.AvailableTasks);
        before = NetMember!.GetDailyBounty(TaskGroupIndex);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        ShowPrices(() =>
        {
            // Whoever has taken one leaves, and must not read what yet another would cost.
            if (NetMember!.GetDailyBounty(TaskGroupIndex) == before) SetSelectedTask(SelectedTaskIndex);
        });
        base.OnEnter();
    }

    public override int GetNumberOfCells(ListView list) => AvailableTasks.Length;

    protected override void Bind(PanelTaskData card)
    {
        base.Bind(card);
        card.OnItemSelected = SetSelectedTask;
        card.OnItemDeselected = () =>
        {
            if (!ButtonsGroup.AnyOn) SetSelectedTask(-1);
        };
    }

    protected override void Fill(PanelTaskData card) =>
        card.SetTaskData(AvailableTasks[card.DataIndex], completed: false, collected: false, showProgressBar: false,
            showAbandonButton: false);

    public void SetSelectedTask(int dataIndex)
    {
        SelectedTaskIndex = dataIndex;
        var canAfford = ReplacementHasCost ? ShowGemPrice() : ShowTokenPrice();
        SelectTaskButton.SetInteratable((ShowGemShop || canAfford) && dataIndex >= 0 && dataIndex < AvailableTasks.Length);
    }

    bool ShowTokenPrice()
    {
        ShowGemShop = false;
        return SelectTaskButton.SetCostText(NetMember!, GameVariables.Inst.DailyBountyCost, out _, showAmounts: false);
    }

    bool ShowGemPrice()
    {
        var variables = GameVariables.Inst;
        var cannotBuy = GameVariables.Inst.AreIAPsDisabled();
        ShopManager.Inst?.SetShopContext(variables.DailyBountyResetGemCosts[PriceIndex], "[SHOP_GEMS_REQUIRED]", "Gem");
        var canAfford = SelectTaskButton.SetCostText(
            NetMember!, variables.DailyBountyResetResourceChangeCosts[PriceIndex], out _, useCantAffordColor: cannotBuy);
        ShowGemShop = !cannotBuy && !canAfford;
        return canAfford;
    }

    /// <summary>Whoever lacks gems is led to where they can be had. Who has them is asked before they go, and a bounty with them.
    /// </summary>
    public void ButtonSelect()
    {
        var price = GameVariables.Inst.DailyBountyResetResourceChangeCosts[PriceIndex];
        var gems = GameVariables.Inst.DailyBountyResetGemCosts[PriceIndex];
        if (ShowGemShop) Send(MenuMessages.ShowMissingResource, price);
        else if (!ReplacementHasCost) Take(gems: 0);
        else if (Replaced is { } running)
            AskToEnd(running.TaskId, "[BOUNTY_TAKE]", () => Take(gems), MessageDialog.TellPrice([price]));
        else ShowResourceSpendConfirmationOrUpsellMenu(price, () => Take(gems));
    }

    void Take(int gems) => Ask((ClientRoom_Tavern room) => room.Do_SelectDailyBounty(
        TaskGroupIndex, SelectedTaskIndex, AvailableTasks[SelectedTaskIndex].Id!, NetMember!.BountyTokens, gems), _ => CloseMenu());

    public override bool OnControllerEvent(string message, object? data) => InputBlocked || base.OnControllerEvent(message, data);

    public sealed class InitData(int taskGroupIndex, TaskData[] availableTasks) : MenuData
    {
        public int TaskGroupIndex { get; } = taskGroupIndex;
        public TaskData[] AvailableTasks { get; } = availableTasks;
    }
}
