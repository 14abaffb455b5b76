namespace Ostrevan;

public class BattleActionGiveSpellsMana : BattleAction
{
    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int[]? SpellIndicies;
    [BlobPack] public int[]? ManaToGivePerSpell;

    public BattleActionGiveSpellsMana()
    {
    }

    public BattleActionGiveSpellsMana(
        int targetCharacterId, int[]? spellIndicies, int[]? manaToGivePerSpell, BattleGame battleGame)
        : base(battleGame) =>
        throw new NotImplementedException();

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
