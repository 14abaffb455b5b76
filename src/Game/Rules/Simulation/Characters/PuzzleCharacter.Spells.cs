namespace Ostrevan;

public partial class PuzzleCharacter
{
    public bool HasSpells => SpellManaPools.Length > 0;

    /// <summary>The next spell when they are cast in turn.</summary>
    public int CastSpellIndex => SpellsCast % Math.Max(1, SpellManaPools.Length);

    /// <param name="manaSource">None for a spell of any colour.</param>
    public bool CanCastSpell(ManaSourceType manaSource)
    {
        for (var i = 0; i < SpellManaPools.Length; i++)
            if (SpellManaPools[i].Value >= 1
                && (manaSource == ManaSourceType.None || SpellAt(i).SpellData!.ManaSource == manaSource))
                return true;
        return false;
    }

    public bool CanCastNextSpell() => HasSpells && SpellManaPools[CastSpellIndex].Value >= 1;

    /// <summary>Pays for a spell and begins it. All full charges go into it at once.</summary>
    /// <param name="spellCoroutine">The steps of a spell that acts over several actions.</param>
    public bool CastSpell(
        int spellIndex, int targetCharacterId, int[]? targetPoints, out LuaCoroutine? spellCoroutine, out int charges,
        out SpellDataProgress? spell)
    {
        if (!spellIndex.IsInRange(SpellManaPools))
            throw new ArgumentException($"Invalid spell index {spellIndex} for caster characterId {CharacterId}");
        spell = SpellAt(spellIndex);
        var target = targetPoints.ToLuaTable();
        spellCoroutine = null;
        CastingSpellIndex = -1;
        charges = 1;
        if (!spell.InvokeIsSpellCastLegal(CharacterId, targetCharacterId, target)) return false;

        Debug.Log($"Casting Spell {spell.SpellId} for characterId {CharacterId}");
        CastingSpellIndex = spellIndex;
        var pool = SpellManaPools[spellIndex];
        charges = Math.Max(1, (int)MathF.Floor(pool.Value));
        DrainMana(spellIndex, GetManaOfCharges(pool, charges), drainAll: false);
        spellCoroutine = spell.InvokeOnCastSpell(CharacterId, targetCharacterId, target, charges, spellIndex);
        SpellsCast++;
        return true;
    }

    public void ResetSpellCastIndex() => CastingSpellIndex = -1;

    public int GetNumSpellsOfColor(int colorIndex) => GetSpellIndiciesOfColor(colorIndex).Length;

    public int[] GetSpellIndiciesOfColor(int colorIndex)
    {
        var spells = CharacterProgress!.Spells ?? [];
        var indices = new List<int>();
        for (var i = 0; i < spells.Length; i++)
            if ((int?)spells[i]?.SpellData?.ManaSource == colorIndex) indices.Add(i);
        return [.. indices];
    }

    public List<int> GetSpellManaTypes() =>
        [.. (CharacterProgress!.Spells ?? []).Select(spell => (int)spell.SpellData!.ManaSource).Distinct()];

    public int GetSpellDamage(int spellIndex) =>
        GetBaseSpellDamage(SpellAt(spellIndex), Variables.ScalingSpellLevelMultiplier);

    public int GetBaseSpellDamage(SpellDataProgress spell, int levelMultiplier) =>
        Stats.GetBaseSpellDamage(spell, levelMultiplier);

    public int GetSpellHealValue(int spellIndex) => GetSpellHealValue(SpellAt(spellIndex));

    public int GetSpellHealValue(SpellDataProgress spell) => Stats.GetSpellHealValue(spell);

    public int GetSpellHealArmorValue(int spellIndex) => GetSpellHealArmorValue(SpellAt(spellIndex));

    public int GetSpellHealArmorValue(SpellDataProgress spell) => Stats.GetSpellHealArmorValue(spell);

    public int GetSpellHealResistanceValue(int spellIndex) => GetSpellHealResistanceValue(SpellAt(spellIndex));

    public int GetSpellHealResistanceValue(SpellDataProgress spell) => Stats.GetSpellHealResistanceValue(spell);

    public int GetSpellPowerValue(int spellIndex) => GetSpellPowerValue(SpellAt(spellIndex));

    public int GetSpellPowerValue(SpellDataProgress spell) => Stats.GetSpellPowerValue(spell);

    public int StrengthenSpell(int spellIndex, int amount) => SpellAt(spellIndex).Strengthen(amount);

    /// <summary>Never leaves enough for another charge.</summary>
    static int GetManaOfCharges(ProgressMaxValue pool, int charges)
    {
        if (pool.MaxValues is not { } costs || charges >= costs.Length) return pool.TotalMax;
        var mana = costs.Take(charges).Sum();
        return pool.Current - mana >= costs[0] ? pool.Current - (costs[0] - 1) : mana;
    }

    SpellDataProgress SpellAt(int spellIndex) =>
        CharacterProgress!.Spells is { } spells && spellIndex.IsInRange(spells)
            ? spells[spellIndex]
            : throw new IndexOutOfRangeException($"{GetName()} has no spell at {spellIndex}.");
}
