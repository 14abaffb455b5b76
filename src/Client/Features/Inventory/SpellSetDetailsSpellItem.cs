namespace Ostrevan.Client;

/// <summary>A spell of a set, its slot, and what the set does for it.</summary>
public sealed class SpellSetDetailsSpellItem : VyrnBehaviour
{
    public required TWImage SpellIcon { get; init; }
    public TWImage? EquipSlotIcon { get; init; }
    public required Label SpellNameLabel { get; init; }
    public required Label BonusDetailsLabel { get; init; }

    public static SpellSetDetailsSpellItem Create()
    {
        var picture = Kit.Icon("SA_Spells[spell]", 52);
        var slot = Kit.Icon("SA_Gear[icon_spell0_small]", 40);
        var spell = new SpellSetDetailsSpellItem
        {
            SpellIcon = new TWImage { Image = picture }, EquipSlotIcon = new TWImage { Image = slot }, SpellNameLabel = Kit.Text(""),
            BonusDetailsLabel = Kit.Note(""),
        };
        var row = Kit.Row(14, picture, Kit.Column(0, spell.SpellNameLabel, spell.BonusDetailsLabel).Sized(flexible: 1), slot);
        foreach (var part in new Component[] { spell, spell.SpellIcon, spell.EquipSlotIcon }) row.Add(part);
        return spell;
    }

    /// <param name="bonuses">More mana, and more damage by it, in percent.</param>
    public void SetData(SpellData spell, int equipSlot, float[]? bonuses)
    {
        var mana = bonuses?.ElementAtOrDefault(0) ?? 0;
        var damage = spell.DealsDamage ? bonuses?.ElementAtOrDefault(1) ?? 0 : 0;
        SpellIcon.SetImageAddress(AssetAddressUtility.SpellIcon(spell.Id));
        EquipSlotIcon?.SetImageAddress(AssetAddressUtility.SpellLoadoutIcon(equipSlot, small: true));
        SpellNameLabel.SetLocalizedText(LocalizationCodesUtility.SpellName(spell.Id));
        BonusDetailsLabel.Object.SetActive(mana != 0);
        BonusDetailsLabel.SetLocalizedText(
            damage == 0 ? "[SPELLSET_BONUS_MANA]" : LocalizationCodesUtility.SpellSetBonusSpellItem((int)spell.ManaSource), mana, damage,
            GameVariables.Inst.CharacterStats.StartManaCap);
    }
}
