namespace Ostrevan.Client;

/// <summary>The quest pass: what brings horns, what they have brought, and what a better pass adds.</summary>
public sealed partial class QuestPassMenu : EnvironmentMenu
{
    public required Label RemainingTimeText { get; init; }
    /// <summary>How far the tasks still lead.</summary>
    public required Label ReachText { get; init; }
    public required QuestPassTaskPanel TaskPanel { get; init; }
    public required QuestPassRewardPanel RewardPanel { get; init; }

    /// <summary>The pass that the player could have next, and the one before it.</summary>
    public required IReadOnlyList<MetroTile> PurchaseButtons { get; init; }

    /// <summary>The same as long as the menu is open.</summary>
    public BattlePassResource ActiveQuestPass { get; private set; } = null!;

    /// <summary>A list may still glide when the player has gone elsewhere.</summary>
    /// <exception cref="InvalidOperationException">The pass is known in its own room only.</exception>
    public ClientRoom_QuestPass Room => field = Owner?.GetCurrentRoomController<QuestPassRoomController>()?.QuestPassRoom ?? field
        ?? throw new InvalidOperationException("Unknown room, expected Quest pass room");

    public override bool AwaitsNewDay => true;
    public override bool AwaitsReturn => true;

    public override void LoadData(MenuData? menuData)
    {
        ActiveQuestPass = NetMember!.GetBattlePass(NetMember.LastResetDate)
            ?? throw new InvalidOperationException("The player has no quest pass.");
        TaskPanel.Initialise(this);
        RewardPanel.Initialise(this);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<IHomeMenu>(out var hub) == true)
            hub.HeroPortrait.SetCharacterActive(false);
        base.OnEnter();
        RefreshData();
    }

    /// <summary>Coins from a reward, or from an offer that lies over this menu, may complete a task.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshData();

    public void RefreshData()
    {
        RefreshPurchaseTiles();
        RewardPanel.ShowNextLevelPrice();
        TaskPanel.RefreshData();
        RewardPanel.RefreshData();
        MecUtility.BeginUpdateCountdownLabel(
            RemainingTimeText, GameVariables.GetNextBattlePassReset(ActiveQuestPass.Date), NetMember!.GetDateOffset(),
            () => RemainingTimeText.SetLocalizedText("[RESET_QUEST_PASS_SOON]"), "[RESET_QUEST_PASS_IN_N]");
        ShowReach();
    }

    void ShowReach()
    {
        var level = PassReach.FindLevel(ActiveQuestPass, Room.NetRoomInfo.QuestPassTasksData, NetMember!);
        ReachText.SetLocalizedText(ActiveQuestPass.IsFull ? "[PASS_IS_FULL]"
            : level < GameVariables.Inst.MaxBattlePassLevel ? "[PASS_REACHES_N]" : "[PASS_REACHES_ALL]", level);
    }

    public void OnButtonShowInfo() => Send(MenuMessages.ShowPagesOf, Tutorials.Id.QuestPass);

    // A better pass.

    public void RefreshPurchaseTiles()
    {
        var next = ActiveQuestPass.BattlePassType == BattlePassType.Free ? BattlePassType.Premium : BattlePassType.PremiumPlus;
        Show(PurchaseButtons[0], next);
        Show(PurchaseButtons[1], next - 1);
    }

    void Show(MetroTile tile, BattlePassType type)
    {
        var isOwned = ActiveQuestPass.BattlePassType >= type;
        var number = (int)type;
        tile.SetText($"[QUEST_PASS_TYPE_{number:00}_HEADER]", $"[QUEST_PASS_TYPE_{number:00}_SUBTITLE{(isOwned ? "_UNLOCKED" : "")}]");
        tile.SetIconImage(AssetAddressUtility.BattlePassIcon(number));
        tile.ShowLight(isOwned);
        tile.Button!.Object.GetComponent<ControlLook>()!.KeepsColors = isOwned;
        tile.Interactable = !isOwned;
        tile.Button.Clicked = isOwned ? null : () => PurchasePass(type);
        if (isOwned) tile.SetCostText("[PURCHASED]".Localize());
        else tile.SetCostText(GameVariables.Inst.GetBattlePassUpgradeCost(ActiveQuestPass, type, out _), NetMember, iconFirst: true);
    }

    public void PurchasePass(BattlePassType type)
    {
        if (InputBlocked || GameVariables.Inst.GetBattlePassUpgradeCost(ActiveQuestPass, type, out _) is not { } cost) return;
        // It is sold until the player comes home, and pays everything after that, too.
        var timeLeft = Math.Max(0, GameVariables.GetNextBattlePassReset(ActiveQuestPass.Date) - NetMember!.GetDate());
        AskToBuy(cost, new PurchaseConfirmationBaseMenu.InitData
        {
            ShopItem = new PurchasableQuestPass(type, ActiveQuestPass),
            ColorScheme = (ShopColorScheme)GameVariables.GetBattlePassColorScheme(type),
            IconOverrideAddress = AssetAddressUtility.BattlePassIcon((int)type), ProductNameText = $"[QUEST_PASS_TYPE_{(int)type:00}]",
            DescriptionText = LocalizationManager.GetText(
                $"[QUEST_PASS_TYPE_{(int)type:00}_SUBTITLE_PURCHASE]", LocalizationUtility.GetTimeSpan(timeLeft)),
        });
    }

    /// <summary>Who has too little is led to where there is more.</summary>
    void AskToBuy(ResourceChange[] cost, PurchaseConfirmationBaseMenu.InitData offer)
    {
        offer.MenuStyle = PurchaseConfirmationBaseMenu.Style.SingleItem;
        if (NetMember!.EvaluateChanges(CrownDistribution.DistributeCrownExpenses(NetMember, cost), NetMember.GetDate(), out var showUpsell))
            Send(MenuMessages.AskToBuy, offer);
        else if (showUpsell) Send(MenuMessages.ShowWhatIsMissing, cost);
    }

    // Levels and their rewards.

    public void UnlockLevel(ResourceChange cost)
    {
        var level = new PurchasableItemGeneric(MenuMessages.UnlockPassLevel.Name) { DataObject = ActiveQuestPass };
        level.SetResourceChanges(cost);
        AskToBuy([cost], new PurchaseConfirmationBaseMenu.InitData
        {
            ShopItem = level, ColorScheme = ShopColorScheme.Blue, IconOverrideAddress = AssetAddressUtility.ResourceIcon("Horns"),
            ProductNameText = "[UNLOCK_QUEST_PASS_LEVEL]", DescriptionText = "[UNLOCK_QUEST_PASS_LEVEL_DESC]",
        });
    }

    public void Collect(int level, bool isPremium) =>
        AskAndShow((ClientRoom_QuestPass room) => room.Do_CollectBattlePassReward(ActiveQuestPass.ResourceId, level, isPremium), ShowGains);

    public void OnCollectAllPressed() =>
        AskAndShow((ClientRoom_QuestPass room) => room.Do_CollectAllBattlePassRewards(ActiveQuestPass.ResourceId), ShowGains);

    void ShowGains(List<ResourceChange> gains)
    {
        StructureController.UpdateDisplayedCurrenciesWithRewards(gains, RewardPanel.RewardEffectSource);
        CollectedNotice.Tell(gains, RewardPanel.RewardEffectSource);
    }
}
