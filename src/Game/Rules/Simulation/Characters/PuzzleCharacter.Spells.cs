namespace Ostrevan;

public partial class PuzzleCharacter
{
    public bool HasSpells => SpellManaPools.Length > 0;

    /// <summary>The next spell when they are cast in turn.</summary>
    public int CastSpellIndex => SpellsCast % Math.Max(1, SpellManaPools.Length);

    public bool CanCastSpell(ManaSourceType manaSource) => throw new NotImplementedException();

    public bool CanCastNextSpell() => throw new NotImplementedException();

    /// <param name="spellCoroutine">The steps of a spell that acts over several actions.</param>
    public bool CastSpell(
        int spellIndex, int targetCharacterId, int[]? targetPoints, out LuaCoroutine? spellCoroutine, out int charges,
        out SpellDataProgress? spell) =>
        throw new NotImplementedException();

    public void ResetSpellCastIndex() => CastingSpellIndex = -1;

    public int GetNumSpellsOfColor(int colorIndex) => throw new NotImplementedException();

    public int[] GetSpellIndiciesOfColor(int colorIndex) => throw new NotImplementedException();

    public List<int> GetSpellManaTypes() => throw new NotImplementedException();

    public int GetSpellDamage(int spellIndex) => throw new NotImplementedException();

    public int GetBaseSpellDamage(SpellDataProgress spell, int levelMultiplier) =>
        Stats.GetBaseSpellDamage(spell, levelMultiplier);

    public int GetSpellHealValue(int spellIndex) => throw new NotImplementedException();

    public int GetSpellHealValue(SpellDataProgress spell) => Stats.GetSpellHealValue(spell);

    public int GetSpellHealArmorValue(int spellIndex) => throw new NotImplementedException();

    public int GetSpellHealArmorValue(SpellDataProgress spell) => Stats.GetSpellHealArmorValue(spell);

    public int GetSpellHealResistanceValue(int spellIndex) => throw new NotImplementedException();

    public int GetSpellHealResistanceValue(SpellDataProgress spell) => Stats.GetSpellHealResistanceValue(spell);

    public int GetSpellPowerValue(int spellIndex) => throw new NotImplementedException();

    public int GetSpellPowerValue(SpellDataProgress spell) => Stats.GetSpellPowerValue(spell);
}
