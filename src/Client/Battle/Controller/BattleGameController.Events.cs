namespace Ostrevan.Client;

// What buttons of devices, menus and the scripts of the rules ask of the battle.
public sealed partial class BattleGameController
{
    public const string RETREAT_MESSAGE_DIALOG_TAG = "RetreatBattle";

    /// <summary>Poses that scripts have asked for before the figure was there.</summary>
    readonly List<(int CharacterId, Action<BattleCharacterController> Apply)> poses = [];
    TWScript? script;

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case "BattleComplete":
                return false;
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight when SelectSpell(message == ControllerEvent_BumperLeft ? -1 : 1):
            case ControllerEvent_ButtonDown when UseSpellButton(data):
                return true;
            case ControllerEvent_Back when CurrentState == BaseGameState.TargetSelect:
                CancelSpellCast();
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
                new BattleGameCharacterSummaryMenu.InitData(GameInstance, IsPrologueBattle, () => CanRetreat, this));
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

    // The scripts of the rules run in the middle of an action, so what fails here must not stop them.

    protected override void SubscribeToLuaEvents(TWScript luaVM)
    {
        script = luaVM;
        luaVM.Callback_SetAnimationBool += Callback_SetAnimationBool;
        luaVM.Callback_SetAnimationTrigger += Callback_SetAnimationTrigger;
        luaVM.Callback_SetAnimationInt += Callback_SetAnimationInt;
        luaVM.Callback_CharacterPassiveActivates_Enemy += ShowPassive;
        luaVM.Callback_CharacterPassiveActivates_Board += ShowPassive;
        luaVM.Callback_CharacterPassiveActivates_Player += ShowPassive;
    }

    protected override void UnsubscribeFromLuaEvents()
    {
        if (script == null) return;
        script.Callback_SetAnimationBool -= Callback_SetAnimationBool;
        script.Callback_SetAnimationTrigger -= Callback_SetAnimationTrigger;
        script.Callback_SetAnimationInt -= Callback_SetAnimationInt;
        script.Callback_CharacterPassiveActivates_Enemy -= ShowPassive;
        script.Callback_CharacterPassiveActivates_Board -= ShowPassive;
        script.Callback_CharacterPassiveActivates_Player -= ShowPassive;
        script = null;
    }

    void Callback_SetAnimationBool(int characterId, string propertyName, bool value) =>
        Pose(characterId, figure => figure.SetAnimatorBool(propertyName, value));

    void Callback_SetAnimationTrigger(int characterId, string propertyName) =>
        Pose(characterId, figure => figure.SetAnimatorTrigger(propertyName));

    void Callback_SetAnimationInt(int characterId, string propertyName, int value) =>
        Pose(characterId, figure => figure.SetAnimatorInt(propertyName, value));

    void ShowPassive(int characterId)
    {
        if (Game.GetCharacter(characterId) is { } character)
            UI.PlayEnemyPassiveActivatedEffect(character.CharacterProgress!.MonsterAbilityFileBase ?? "");
        else Debug.LogError($"Could not get character for id {characterId}?!");
    }

    void Pose(int characterId, Action<BattleCharacterController> apply)
    {
        if (GetBattleCharacter(characterId) is { } figure && figure.BattleCharacterId == characterId) apply(figure);
        else if (IsKnown(characterId)) poses.Add((characterId, apply));
    }

    internal void ApplyPoses(BattleCharacterController figure)
    {
        foreach (var (_, apply) in poses.Where(pose => pose.CharacterId == figure.BattleCharacterId)) apply(figure);
        poses.RemoveAll(pose => pose.CharacterId == figure.BattleCharacterId);
    }
}
