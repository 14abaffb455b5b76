using System.Collections.Frozen;

namespace Ostrevan;

public abstract partial class PuzzleInstanceAction
{
    public delegate PuzzleInstanceAction CreateCallback();

    /// <summary>The kinds that may come from the wire, by the hash of their names. All others are only made while
    /// an action is executed, on either side alike.</summary>
    public static IReadOnlyDictionary<int, CreateCallback> CreateCallbacks { get; } = new[]
    {
        Kind<PuzzleInstanceAction_Reset>(),
        Kind<PuzzleInstanceAction_GameResult>(),
        Kind<PuzzleGameAction_SequencedExecute>(),
        Kind<PuzzleBoardActionSwapGems>(),
        Kind<PuzzleBoardActionSwapGemsUndo>(),
        Kind<PuzzleBoardActionStartTurn>(),
        Kind<PuzzleBoardActionEndTurn>(),
        Kind<PuzzleBoardActionActivateGem>(),
        Kind<BattleInstanceAction_CreateBattleGame>(),
        Kind<BattleInstanceAction_DestroyBattleGame>(),
        Kind<BattleInstanceAction_CreateCharacter>(),
        Kind<BattleInstanceAction_ReinitialiseInstanceCharacter>(),
        Kind<BattleActionAddPlayerRevive>(),
        Kind<BattleActionRevivePlayer>(),
        Kind<BattleActionCastSpell>(),
        Kind<PuzzleBoardCheatTransformGems>(),
        Kind<PuzzleBoardCheatShuffleBoard>(),
        Kind<PuzzleBoardCheatChangeBigGemLevel>(),
        Kind<PuzzleBoardCheatDestroyGems>(),
        Kind<PuzzleBoardCheatAddExtraMoves>(),
        Kind<BattleCheatHeal>(),
        Kind<BattleCheatDealDamage>(),
        Kind<BattleCheatKill>(),
        Kind<BattleActionCauseStatusEffect>(),
        Kind<BattleCheatCauseStatusEffect>(),
        Kind<BattleCheatGiveSpellsMana>(),
        Kind<BattleCheatRemoveStatusEffect>(),
        Kind<BattleActionQueuePlayerEnemy>(),
        Kind<BattleActionSetPlayerEnemy>(),
        Kind<BattleActionSetPlayerEnemyComplete>(),
        Kind<BattleActionDealDamage>(),
        Kind<BattleActionHeal>(),
        Kind<BattleActionSetCharacterLife>(),
        Kind<BattleActionKill>(),
        Kind<BattleActionSetPlayerAltarChoice>(),
        Kind<BattleActionAltarPowerSelected>(),
        Kind<BattleActionUseConsumablesLiveEvent>(),
        Kind<BattleActionShowConsumables>(),
        Kind<MinigameInstanceAction_CreateMinigameGame>(),
        Kind<MinigameInstanceAction_DestroyMinigameGame>(),
    }.ToFrozenDictionary();

    /// <summary>Makes the action that a packed one is read into.</summary>
    public static PuzzleInstanceAction BlobPackCreate(int typeHash) =>
        CreateCallbacks.TryGetValue(typeHash, out var create)
            ? create()
            : throw new InvalidOperationException(
                $"Unknown PuzzleInstanceAction TypeHash: {typeHash} Is your client out of date? "
                + "(or maybe server, but probably client)");

    static KeyValuePair<int, CreateCallback> Kind<T>() where T : PuzzleInstanceAction, new() =>
        new(Crypto.DumbHash(typeof(T)), () => new T());
}
