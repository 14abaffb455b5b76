namespace Ostrevan;

public class BattleActionCleanse : BattleAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int Amount;

    public int RemainingStackCount;

    public BattleActionCleanse()
    {
    }

    public BattleActionCleanse(int characterId, int amount, BattleGame battleGame) : base(battleGame)
    {
        CharacterId = characterId;
        Amount = amount;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        Debug.Log($"Cleansing character {CharacterId}");
        battleGame.GetCharacter(CharacterId)!.RemoveStatusEffects(
            battleInstance, battleGame, Amount, debuffs: true, BattleActionRemoveStatusEffect.RemovalType.Cleanse);
    }
}
