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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
