namespace Ostrevan.Client;

/// <summary>Somebody to try battles with, without an account.</summary>
public sealed class SOCharacterTemplateData : DataAsset
{
    public SOCharacterData? CharacterData { get; set; }

    /// <summary>For whoever brings none.</summary>
    public SOSpellData?[]? DefaultSpells { get; set; }

    /// <summary>Of several items for one place the last is worn; a weapon that is given apart always is.</summary>
    /// <exception cref="NullReferenceException">Nobody has been chosen.</exception>
    public CharacterDataProgress Create(ItemData? weaponData, IEnumerable<ItemData?>? itemDatas, IEnumerable<SpellData?>? spellDatas)
    {
        spellDatas ??= DefaultSpells?.Select(static spell => spell.IfExists()?.Spell);
        if (!CharacterData.Exists()) throw new NullReferenceException("[SOCharacterTemplateData.CharacterData]");
        var character = new CharacterDataProgress(CharacterData.CharacterInfo)
        {
            Spells = [.. (spellDatas ?? []).Select(static spell => spell == null ? null! : new SpellDataProgress { SpellId = spell.Id })],
        };
        foreach (var item in itemDatas ?? [])
            if (item != null) character.Items![(int)item.Type] = Wear(item);
        if (weaponData != null) character.Items![(int)GearType.Weapon] = Wear(weaponData);
        character.CalculateStats(addSpellSetBonuses: false);
        return character;
    }

    static ItemDataProgress Wear(ItemData item) =>
        new(item.Id, 1, ElementType.None, RarityType.Count, addDefaultUniqueAbility: false, null);
}
