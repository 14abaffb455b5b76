namespace Ostrevan.Client;

/// <summary>A spell of an enemy with its name, what it does, and its picture.</summary>
public sealed class MonsterSpellDetails : VyrnBehaviour
{
    static readonly Color unseen = new(0, 0, 0, 0);

    public required Image SpellIcon { get; init; }
    public required Label SpellNameText { get; init; }
    public required Label SpellDescriptionText { get; init; }

    public void SetSpell(SpellData spellData, bool loadIcon) =>
        SetText(spellData.Name, spellData.Description, loadIcon ? spellData.IconAddress() : "");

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
