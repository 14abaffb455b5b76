namespace Ostrevan;

/// <summary>Takes debuffs off the character and buffs off the target.</summary>
public class BattleActionDispel : BattleAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int Amount;

    public int RemainingStackCount;

    public BattleActionDispel()
    {
    }

    public BattleActionDispel(int characterId, int targetCharacterId, int amount, BattleGame battleGame)
        : base(battleGame)
    {
        CharacterId = characterId;
        TargetCharacterId = targetCharacterId;
        Amount = amount;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        Debug.Log($"Dispel status effects for {CharacterId}");
        var debuffCount = battleGame.GameRNGoddess.Range(0, Amount);
        battleGame.GetCharacter(CharacterId)!.RemoveStatusEffects(
            battleInstance, battleGame, debuffCount, debuffs: true,
            BattleActionRemoveStatusEffect.RemovalType.Dispel);
        battleGame.GetCharacter(TargetCharacterId)!.RemoveStatusEffects(
            battleInstance, battleGame, Amount - debuffCount, debuffs: false,
            BattleActionRemoveStatusEffect.RemovalType.Dispel);
    }
}
