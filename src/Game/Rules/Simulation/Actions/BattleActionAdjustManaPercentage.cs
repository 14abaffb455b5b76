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

    public void SetData(int targetCharacterId, int[]? spellIndicies, float[]? adjustManaPercentagePerSpell)
    {
        if (spellIndicies == null || adjustManaPercentagePerSpell == null)
        {
            Debug.LogError(
                $"Error: spellIndicies is {spellIndicies} and adjustManaPercentagePerSpell is "
                + $"{adjustManaPercentagePerSpell}");
            return;
        }
        if (spellIndicies.Length != adjustManaPercentagePerSpell.Length)
            throw new ArgumentException(
                $"spellIndicies length ({spellIndicies.Length}) does no match adjustManaPercentagePerSpell length "
                + $"({adjustManaPercentagePerSpell.Length})!");
        TargetCharacterId = targetCharacterId;
        SpellIndicies = spellIndicies;
        AdjustManaPercentagePerSpell = adjustManaPercentagePerSpell;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        Adjust(GetTarget(battleGame));

    protected PuzzleCharacter GetTarget(BattleGame battleGame) =>
        battleGame.GetCharacter(TargetCharacterId)
        ?? throw new InvalidOperationException($"Unknown character id {TargetCharacterId}");

    protected void Adjust(PuzzleCharacter target) =>
        target.AdjustManaPercentageForIndividualSpells(SpellIndicies!, AdjustManaPercentagePerSpell!);
}
