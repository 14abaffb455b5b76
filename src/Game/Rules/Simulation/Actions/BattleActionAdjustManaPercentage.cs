namespace Ostrevan;

public class BattleActionAdjustManaPercentage : BattleAction
{
    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int[]? SpellIndicies;

    /// <summary>The factor for each of the spells.</summary>
    [BlobPack] public float[]? AdjustManaPercentagePerSpell;

    public BattleActionAdjustManaPercentage()
    {
    }

    public BattleActionAdjustManaPercentage(BattleGame battleGame) : base(battleGame)
    {
    }

    public BattleActionAdjustManaPercentage(
        int targetCharacterId, int[]? spellIndicies, float[]? adjustManaPercentagePerSpell, BattleGame battleGame)
        : base(battleGame) =>
        SetData(targetCharacterId, spellIndicies, adjustManaPercentagePerSpell);

    public void SetData(int targetCharacterId, int[]? spellIndicies, float[]? adjustManaPercentagePerSpell) =>
        throw new NotImplementedException();

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
