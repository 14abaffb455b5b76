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
        : base(battleGame)
    {
        if (spellIndicies == null || manaToGivePerSpell == null)
        {
            Debug.LogError($"Error: spellIndicies is {spellIndicies} and manaToGivePerSpell is {manaToGivePerSpell}");
            return;
        }
        if (spellIndicies.Length != manaToGivePerSpell.Length)
            throw new ArgumentException(
                $"spellIndicies length ({spellIndicies.Length}) does no match manaToGivePerSpell length "
                + $"({manaToGivePerSpell.Length})!");
        TargetCharacterId = targetCharacterId;
        SpellIndicies = spellIndicies;
        ManaToGivePerSpell = manaToGivePerSpell;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = battleGame.GetCharacter(TargetCharacterId)
            ?? throw new InvalidOperationException($"Unknown character id {TargetCharacterId}");
        target.ApplyManaToIndividualSpells(SpellIndicies!, ManaToGivePerSpell!);
    }
}
