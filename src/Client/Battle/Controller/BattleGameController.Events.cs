namespace Ostrevan.Client;

// What buttons of devices and other menus ask of the battle, and what its mode allows.
public sealed partial class BattleGameController
{
    public const string RETREAT_MESSAGE_DIALOG_TAG = "RetreatBattle";

    public override bool OnControllerEvent(string message, object? data)
    {
        if (SpellButtons.OnControllerEvent(message, data)) return true;
        switch (message)
        {
            case "BattleComplete":
                return false;
            case ControllerEvent_Back when CurrentState == BaseGameState.TargetSelect:
                CancelSpellCast();
                return true;
            case ControllerEvent_Back when PutGemDown():
                return true;
            case ControllerEvent_Back:
                OfferRetreat();
                return true;
            case ControllerEvent_Select:
                SendMenuControllerEvent(MenuEvent_ShowChatBattleMenu);
                return true;
            case ControllerEvent_Start:
                ShowBattleGameCharacterSummary();
                return true;
            default:
                return base.OnControllerEvent(message, data);
        }
    }

    void ShowBattleGameCharacterSummary()
    {
        if (CurrentState != BaseGameState.GameComplete)
            Owner!.BeginPushChildMenu(
                AssetAddressConstants.Menu_BattleCharacterSummary,
                new BattleGameCharacterSummaryMenu.InitData(GameInstance, IsPrologueBattle, this));
    }

    // What the mode of the battle allows.

    protected override bool CanGameModeShowAutoPlayToggle() => base.CanGameModeShowAutoPlayToggle()
        && (GetCurrentBattleData is not { } battle
            || Variables.BattleAI.CanEnableAutoPlay(battle.BattleType, IsCoOp || NetClient?.InParty == true));

    protected override bool CanGameModeShowUndoButton() => base.CanGameModeShowUndoButton() && !IsPrologueBattle;

    /// <summary>Some dungeons of the story give a chest of their own.</summary>
    internal int? GetStoryChestRarity() => InstanceMenuController?.ClientGameRoom is ClientRoom_InstanceStoryDungeon
        && GetCurrentBattleData is { } battle
        && Variables.Tutorial.BattleChestRarity.TryGetValue(battle.Id, out var rarity) ? (int)rarity : null;

    /// <summary>Empty but for the last fight before such a chest.</summary>
    internal string GetStoryCacheIconAddress() => GameInstance.GetNumEnemiesRemaining() <= 1 && GetStoryChestRarity() is { } rarity
        ? RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["ChestStory"], rarity) : "";

    protected override void SubscribeToLuaEvents(TWScript luaVM) => Poses.Follow(luaVM);
    protected override void UnsubscribeFromLuaEvents() => Poses.Stop();
}
