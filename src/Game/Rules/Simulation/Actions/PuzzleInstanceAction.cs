using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Text;

namespace Ostrevan;

/// <summary>One step of an encounter: the only way in which it changes. Its packed members and the name of its class
/// are what client and server exchange.</summary>
[BlobPack]
public abstract class PuzzleInstanceAction
{
    static readonly ConcurrentDictionary<Type, int> ActionTypeCache = [];

    protected PuzzleInstanceAction() => ActionType = ActionTypeCache.GetOrAdd(GetType(), Crypto.DumbHash);

    /// <summary>An action that happens in an encounter, in contrast to one that is read from the wire.</summary>
    protected PuzzleInstanceAction(PuzzleInstance instance) : this() => ExecuteTimeMs = Utc.GetDateMs();

    /// <summary>Drawn at random; no rule reads it.</summary>
    [BlobPack] public int UniqueId { get; private set; } = Random.Shared.Next();

    /// <summary>When it was made; 0 for one that was read from the wire.</summary>
    public long ExecuteTimeMs { get; }

    /// <summary>The hash of the name of its class.</summary>
    public int ActionType { get; }

    public virtual bool IsCheat => false;

    /// <summary>Releases what the action holds, when the encounter has ended.</summary>
    public virtual void Cleanup() { }

    public abstract void Execute(PuzzleInstance instance);

    /// <summary>What the log says about it.</summary>
    public virtual string Stringify(int indent) => Stringify(indent, "{0}", "[?]", "");

    protected string Stringify(int indent, string game, string number, string draws)
    {
        var text = new StringBuilder()
            .Append('\t', indent)
            .Append(game.PadLeft(5)).Append(' ')
            .Append(number.PadLeft(5)).Append(' ')
            .Append(GetType().Name.PadRight(35))
            .Append(draws);
        StringifyInner(indent + 1, text);
        return text.ToString();
    }

    /// <summary>Adds what only this kind of action can tell, and the end of the line.</summary>
    public virtual void StringifyInner(int indent, StringBuilder text) => text.Append('\n');

    /// <summary>The name of a kind of which there has been an action, otherwise "UNKNOWN".</summary>
    public static string GetActionTypeFromHash(int hash) =>
        ActionTypeCache.FirstOrDefault(kind => kind.Value == hash).Key?.Name ?? "UNKNOWN";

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
