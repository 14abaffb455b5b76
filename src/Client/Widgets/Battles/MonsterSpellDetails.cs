namespace Ostrevan.Client;

/// <summary>A spell of an enemy with its name, what it does, and its picture.</summary>
public sealed class MonsterSpellDetails : VyrnBehaviour
{
    static readonly Color unseen = new(0, 0, 0, 0);

    public required Image SpellIcon { get; init; }
    public required Label SpellNameText { get; init; }
    public required Label SpellDescriptionText { get; init; }

    /// <param name="ownerStats">On which the numbers depend; without them they are those of somebody without any powers.</param>
    /// <param name="level">Of the owner, who is as good at it.</param>
    public void SetSpell(SpellData spellData, bool loadIcon, CharacterStats? ownerStats = null, int level = 1)
    {
        SetText(spellData.Name, "", loadIcon ? spellData.IconAddress() : "");
        SpellDescriptionText.Text = LocalizationUtility.SpellDescription(
            spellData.Id, rarityIndex: 0, level, ownerStats ?? new CharacterStats(), level, isOfEnemy: true);
    }

    /// <param name="iconAddress">Empty for none.</param>
    public void SetText(string name, string description, string iconAddress)
    {
        SpellNameText.SetLocalizedText(name);
        SpellDescriptionText.SetLocalizedText(description);
        SpellIcon.Color = unseen;
        if (iconAddress != "") ClientAssetManager.Inst.BeginLoadAsset<Sprite>(iconAddress, SetSpellIcon, this);
    }

    public void SetSpellIcon(Sprite? icon)
    {
        if (icon == null) return;
        (SpellIcon.Sprite, SpellIcon.Color) = (icon, Color.White);
    }
}
