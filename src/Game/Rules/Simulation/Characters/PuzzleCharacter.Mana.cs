namespace Ostrevan;

public partial class PuzzleCharacter
{
    /// <summary>Adds mana by spell and returns what was applied.</summary>
    public int[] ApplyMana(int[] manaGainedPerSource)
    {
        var mana = InvokeOnReceiveMana(manaGainedPerSource)
            ?? throw new InvalidOperationException("OnReceiveMana did not return a table!");
        for (var i = 0; i < SpellManaPools.Length; i++) AddMana(i, mana[i]);
        return mana;
    }

    public void ApplyManaToAllSpells(int manaGained)
    {
        for (var i = 0; i < SpellManaPools.Length; i++) AddMana(i, manaGained);
    }

    public void ApplyManaToIndividualSpells(int[] spellIndicies, int[] manaGainedPerSpell)
    {
        RequireSameLength(spellIndicies, manaGainedPerSpell, nameof(manaGainedPerSpell));
        for (var i = 0; i < spellIndicies.Length; i++) AddMana(spellIndicies[i], manaGainedPerSpell[i]);
    }

    public void AdjustManaPercentageForIndividualSpells(int[] spellIndicies, float[] adjustManaPerSpell)
    {
        RequireSameLength(spellIndicies, adjustManaPerSpell, nameof(adjustManaPerSpell));
        for (var i = 0; i < spellIndicies.Length; i++)
            if (GetSpellOfPool(spellIndicies[i]) != null) SpellManaPools[spellIndicies[i]] *= adjustManaPerSpell[i];
    }

    public float GetCurrentSpellManaPoolValue() => HasSpells ? GetManaPoolValue(CastSpellIndex) : 0;

    public float GetManaPoolValue(int spellIndex) => PoolAt(spellIndex, "Value").Value;

    public float GetManaPoolCurrent(int spellIndex) => PoolAt(spellIndex, "Current").Current;

    public float GetManaPoolMax(int spellIndex) => PoolAt(spellIndex, "Max").CurrentMax;

    public void DrainMana(int spellIndex, int manaDrained, bool drainAll)
    {
        ref var pool = ref SpellManaPools[spellIndex];
        pool.Current = drainAll ? 0 : Math.Max(pool.Current - manaDrained, 0);
    }

    public void SetAllManaPools(int mana)
    {
        foreach (ref var pool in SpellManaPools.AsSpan()) pool.Current = mana;
    }

    public void FillAllManaPools()
    {
        foreach (ref var pool in SpellManaPools.AsSpan()) pool.Current = pool.TotalMax;
    }

    void AddMana(int spellIndex, int mana)
    {
        if (GetSpellOfPool(spellIndex) != null) SpellManaPools[spellIndex] += mana;
    }

    SpellDataProgress? GetSpellOfPool(int spellIndex)
    {
        var spell = CharacterProgress!.GetSpell(spellIndex);
        if (spell == null) Debug.LogError($"Could not find index {spellIndex} spell");
        return spell;
    }

    ProgressMaxValue PoolAt(int spellIndex, string value) =>
        spellIndex.IsInRange(SpellManaPools)
            ? SpellManaPools[spellIndex]
            : throw new ArgumentOutOfRangeException(
                nameof(spellIndex),
                $"{CharacterId} - {value}: Found '{spellIndex}', Expected 0-{SpellManaPools.Length}");

    static void RequireSameLength(int[] spellIndicies, Array values, string name)
    {
        if (spellIndicies.Length != values.Length)
            throw new ArgumentException(
                $"spellIndicies length ({spellIndicies.Length}) does not match {name} length ({values.Length})!");
    }
}
