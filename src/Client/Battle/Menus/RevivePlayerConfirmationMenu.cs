namespace Ostrevan.Client;

/// <summary>The hero has fallen, and may get up again for a price.</summary>
public sealed class RevivePlayerConfirmationMenu : VyrnMenu
{
    const float ChestSize = 120;

    readonly Image chest = Kit.Icon("SA_MenuIcons[chest]", ChestSize);
    readonly Label price = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
    Action<MessageDialog.Result>? onResult;
    ResourceChange[] reviveCost = [];
    bool acceptedRevive;

    [Template("PuzzleBattleGame/PF_Menu_RevivePlayerConfirmation")]
    static SceneObject Build()
    {
        var menu = new RevivePlayerConfirmationMenu();
        return Kit.Popup(
            "[REVIVE_HEADER]", menu, Kit.Text("[REVIVE_DESCRIPTION]", alignment: Anchor.MiddleCenter), menu.chest, menu.price,
            Kit.Row(Kit.Button("[REVIVE_DECLINE]", menu.CloseMenu), Kit.CallToAction("[REVIVE_ACCEPT]", menu.ButtonAcceptReviveCost)));
    }

    public override void LoadData(MenuData? menuData)
    {
        onResult = menuData!.As<InitData>().OnResult;
        RefreshChestDisplay();
        RefreshButtonDisplay();
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        MessageDialog.DismissDialog(tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
        if (Owner!.TryGetMenu<BattleGameCharacterSummaryMenu>(out var summary)) Owner.BeginRemoveMenu(summary, waitForTransition: true);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        switch (message)
        {
            case "PurchaseCompleted":
                RefreshButtonDisplay();
                return true;
            case ControllerEvent_Back:
                CloseMenu();
                return true;
            default:
                return base.OnControllerEvent(message, data);
        }
    }

    public bool IsAffordable =>
        reviveCost.Length > 0 && RewardUtility.CanAfford([new ChangeIntAdd("Gem", NetMember?.Gems ?? 0)], reviveCost);

    public void ButtonAcceptReviveCost() => ShowResourceSpendConfirmationOrUpsellMenu(reviveCost, AcceptRevive);

    /// <summary>Whoever comes here knows the price.</summary>
    public void AcceptRevive()
    {
        acceptedRevive = true;
        CloseMenu();
    }

    /// <summary>However it closes, it answers once.</summary>
    public override void CloseMenu()
    {
        var answer = onResult;
        onResult = null;
        answer?.Invoke(acceptedRevive ? MessageDialog.Result.Accept : MessageDialog.Result.Cancel);
        base.CloseMenu();
    }

    /// <summary>What is lost when the hero stays down.</summary>
    void RefreshChestDisplay()
    {
        var stars = MenuSystem.Get(MenuSystem.LayerType.Primary)!.TryGetMenu<BattleGameController>(out var battle) ? battle.UI.ChestStars.CurrentTotalChestStars : -1;
        var tier = GameVariables.GetBattleChestTierFromStarValue(stars);
        chest.Object.SetActive(tier >= 0);
        if (tier >= 0) chest.Sprite = Kit.Sprite(RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestRegular"], tier));
    }

    void RefreshButtonDisplay()
    {
        reviveCost = [.. GameVariables.Inst.SinglePlayerReviveCost.ToCostResourceChanges(collectable: null)];
        price.Text = RewardUtility.GetDisplayResourceCosts(reviveCost, member: NetMember);
    }

    public sealed class InitData(Action<MessageDialog.Result> onResult) : MenuData
    {
        public Action<MessageDialog.Result> OnResult { get; } = onResult;
    }
}
