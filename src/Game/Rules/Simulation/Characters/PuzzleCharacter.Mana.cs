namespace Ostrevan;

public partial class PuzzleCharacter
{
    /// <summary>Adds mana by spell and returns what was applied.</summary>
    public int[]? ApplyMana(int[] manaGainedPerSource) => throw new NotImplementedException();

    public void ApplyManaToAllSpells(int manaGained) => throw new NotImplementedException();

    public void ApplyManaToIndividualSpells(int[] spellIndicies, int[] manaGainedPerSpell) =>
        throw new NotImplementedException();

    public void AdjustManaPercentageForIndividualSpells(int[] spellIndicies, float[] adjustManaPerSpell) =>
        throw new NotImplementedException();

    public float GetCurrentSpellManaPoolValue() => throw new NotImplementedException();

    public float GetManaPoolValue(int spellIndex) => throw new NotImplementedException();

    public float GetManaPoolCurrent(int spellIndex) => throw new NotImplementedException();

    public float GetManaPoolMax(int spellIndex) => throw new NotImplementedException();

    public void DrainMana(int spellIndex, int manaDrained, bool drainAll) => throw new NotImplementedException();

    public void SetAllManaPools(int mana) => throw new NotImplementedException();

    public void FillAllManaPools() => throw new NotImplementedException();
}
