namespace Ostrevan;

public partial class CharacterDataProgress
{
    public SpellDataProgress? GetSpell(int index) =>
        index >= 0 && index < Spells?.Length ? Spells[index] : null;

    public SpellDataProgress? GetSpellById(int spellId) => Array.Find(Spells!, spell => spell.SpellId == spellId);

    public int GetItemId(int equipIndex) => GetItem(equipIndex)?.BaseItemData?.Id ?? -1;

    public int GetItemId(EquipSlotType equipSlot) => GetItemId((int)equipSlot);

    public ItemDataProgress? GetItem(int typeIndex) =>
        typeIndex >= 0 && typeIndex < Items?.Length ? Items[typeIndex] : null;

    public ItemDataProgress? GetItem(EquipSlotType equipSlot) => GetItem((int)equipSlot);

    public ItemDataProgress? GetWeapon() => GetItem(EquipSlotType.Weapon);

    public WeaponData? GetWeaponData()
    {
        var id = GetItemId(EquipSlotType.Weapon);
        return id < 1 ? null : DataManager<ItemData>.Get<WeaponData>(id);
    }

    public DamageType GetWeaponDamageType()
    {
        if (GetWeaponData() is { } weapon)
            return weapon.DamageTypes | DamageType.Physical;
        return DamageType.Physical | (AttackDamageType == DamageType.None ? DamageType.Melee : AttackDamageType);
    }

    public WeaponType GetWeaponType() => GetWeaponData()?.WeaponType ?? WeaponType.None;

    /// <summary>How far the character has come on the way to the highest level, from 0 to 1.</summary>
    public float GetNormalisedProgressValue()
    {
        float maxLevel = IsInEnemyCharacterIdRange(Id)
            ? GameVariables.Inst.MaxEnemyLevel
            : GameVariables.Inst.MaxHeroLevel;
        return Math.Clamp((Level - 1) / (maxLevel - 1), 0, 1);
    }

    public string GetSpellName(int spellIndex) => GetSpell(spellIndex)?.SpellData?.Name ?? "NONE";

    public int GetSpellDamage(int spellId) =>
        GetSpellDamage(GetSpellById(spellId)!, GameVariables.Inst.ScalingSpellLevelMultiplier);

    public int GetSpellDamage(SpellDataProgress spell, int levelMultiplier) =>
        CurrentStats!.GetBaseSpellDamage(spell, levelMultiplier);

    public int GetSpellHealValue(int spellId) => GetSpellHealValue(GetSpellById(spellId)!);

    public int GetSpellHealValue(SpellDataProgress spell) => CurrentStats!.GetSpellHealValue(spell);

    public int GetSpellHealArmorValue(int spellId) => GetSpellHealArmorValue(GetSpellById(spellId)!);

    public int GetSpellHealArmorValue(SpellDataProgress spell) => CurrentStats!.GetSpellHealArmorValue(spell);

    public int GetSpellHealResistanceValue(int spellId) => GetSpellHealResistanceValue(GetSpellById(spellId)!);

    public int GetSpellHealResistanceValue(SpellDataProgress spell) =>
        CurrentStats!.GetSpellHealResistanceValue(spell);

    public int GetSpellPowerValue(int spellId) => GetSpellPowerValue(GetSpellById(spellId)!);

    public int GetSpellPowerValue(SpellDataProgress spell) => CurrentStats!.GetSpellPowerValue(spell);
}
