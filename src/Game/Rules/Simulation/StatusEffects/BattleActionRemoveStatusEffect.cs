namespace Ostrevan;

public class BattleActionRemoveStatusEffect : BattleAction
{
    public enum RemovalType
    {
        Normal = 0,
        Cleanse = 1,
        Dispel = 2,
    }

    [BlobPack] public int CharacterId;
    [BlobPack] public string StatusEffectId = "";

    /// <summary>Which application of the effect; below 0 for all.</summary>
    [BlobPack] public int StatusEffectInstanceId;

    /// <summary>Whether only what has run out is removed.</summary>
    [BlobPack] public bool CheckDuration;

    [BlobPack] public RemovalType RemovalMethod;

    public int RemainingStackCount;

    public BattleActionRemoveStatusEffect()
    {
    }

    public BattleActionRemoveStatusEffect(
        int characterId, string statusEffectId, int statusEffectInstanceId, bool checkDuration, BattleGame battleGame,
        RemovalType removalMethod)
        : base(battleGame)
    {
        CharacterId = characterId;
        StatusEffectId = statusEffectId;
        StatusEffectInstanceId = statusEffectInstanceId;
        CheckDuration = checkDuration;
        RemovalMethod = removalMethod;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var character = GetCharacter(battleGame);
        if (IsGone(character) || (CheckDuration && HasTurnsLeft(character))) return;
        Debug.Log($"Removing {StatusEffectId} from character {CharacterId}");
        RemainingStackCount = character.RemoveStatusEffect(
            battleGame.LoadedStatusEffectLuaObjects[StatusEffectId], StatusEffectInstanceId, RemovalMethod);
        OpponentOf(character, battleGame).RecalculateStats();
    }

    protected PuzzleCharacter GetCharacter(BattleGame battleGame) =>
        battleGame.GetCharacter(CharacterId)
        ?? throw new InvalidOperationException($"Unknown character id {CharacterId}");

    /// <summary>A hero may get up again, and would keep for ever what ends meanwhile.</summary>
    protected static bool IsGone(PuzzleCharacter character) => character is { IsDead: true, IsPlayer: false };

    bool HasTurnsLeft(PuzzleCharacter character)
    {
        if (!character.CurrentStatusEffects.TryGetValue(StatusEffectId, out var trackers)) return false;
        return StatusEffectInstanceId < 0
            ? trackers.Exists(tracker => tracker.Duration > 0)
            : StatusEffectInstanceId < trackers.Count && trackers[StatusEffectInstanceId].Duration > 0;
    }
}
