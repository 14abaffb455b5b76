namespace Ostrevan.Client;

/// <summary>The hero has fallen, and may get up again for a price.</summary>
public sealed class RevivePlayerConfirmationMenu : VyrnMenu
{
    const float ChestSize = 120, PricedWidth = 300;

    readonly Image chest = Kit.Icon("SA_MenuIcons[chest]", ChestSize);
    readonly Label score = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly Label again = Kit.Text("[REVIVE_OR_TRY_AGAIN]", alignment: Anchor.MiddleCenter);
    readonly Button decline;
    Action<MessageDialog.Result>? onResult;
    ResourceChange[] reviveCost = [];
    bool acceptedRevive, isAgainFree;

    RevivePlayerConfirmationMenu()
    {
        var accept = (VyrnButton)Kit.Button("[REVIVE_ACCEPT]", ButtonAcceptReviveCost);
        AcceptReviveButton = new TWButton { Button = accept, Label = accept.Object.GetComponentInChildren<Label>(includeInactive: true) };
        accept.Object.Sized(PricedWidth).Add(AcceptReviveButton);
        // A question follows there, while whoever stays down has lost.
        InitialSelection = accept.Rectangle;
        decline = Kit.Button("[REVIVE_DECLINE]", CloseMenu);
    }

    /// <summary>Tells what it costs.</summary>
    public TWButton AcceptReviveButton { get; }

    public override bool ComesByItself => true;

    [Template(AssetAddressConstants.Menu_RevivePlayerDialog)]
    static SceneObject Build()
    {
        var menu = new RevivePlayerConfirmationMenu();
        return Kit.Popup(
            "[REVIVE_HEADER]", menu, Kit.Text("[REVIVE_DESCRIPTION]", alignment: Anchor.MiddleCenter), menu.again, menu.score,
            menu.chest, Kit.Row(menu.decline, menu.AcceptReviveButton));
    }

    [Sample]
    static MenuData Sample() => new InitData(_ => { });

    public override void LoadData(MenuData? menuData)
    {
        onResult = menuData!.As<InitData>().OnResult;
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.TryGetMenu<BattleGameController>(out var battle);
        RefreshChestDisplay(battle);
        score.Object.SetActive(battle?.GetCurrentBattleData is { BattleType: BattleData.Type.LiveEvent });
        score.SetLocalizedText("[REVIVE_COSTS_SCORE]", GameVariables.Inst.LiveEvent.ScoreModifierPerRevive.Localize());
        isAgainFree = battle != null && DefeatCost.IsNothing(battle.InstanceMenuController?.ClientGameRoom);
        again.Object.SetActive(isAgainFree);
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

    public void ButtonAcceptReviveCost() =>
        ShowResourceSpendConfirmationOrUpsellMenu(reviveCost, AcceptRevive, "[SHOP_GEMS_REQUIRED_REVIVE]");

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
    void RefreshChestDisplay(BattleGameController? battle)
    {
        var stars = battle?.UI.ChestStars.CurrentTotalChestStars ?? -1;
        var tier = GameVariables.GetBattleChestTierFromStarValue(stars);
        chest.Object.SetActive(tier >= 0);
        if (tier >= 0) chest.Sprite = Kit.Sprite(RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestRegular"], tier));
    }

    void RefreshButtonDisplay()
    {
        reviveCost = [.. GameVariables.Inst.SinglePlayerReviveCost.ToCostResourceChanges(collectable: null)];
        AcceptReviveButton.Label!.Text =
            $"{"[REVIVE_ACCEPT]".Localize()}  {RewardUtility.GetDisplayResourceCosts(reviveCost, member: NetMember)}";
        AcceptReviveButton.Button!.SetCallToAction(IsAffordable && !isAgainFree);
        decline.SetCallToAction(isAgainFree);
    }

    public sealed class InitData(Action<MessageDialog.Result> onResult) : MenuData
    {
        public Action<MessageDialog.Result> OnResult { get; } = onResult;
    }
}
