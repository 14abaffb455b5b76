namespace Ostrevan.Client;

/// <summary>Who learns faster on an adventure, and how much.</summary>
public sealed class AdventureProfessionXPEntry : VyrnBehaviour
{
    const float IconSize = 44;

    public required TWImage ClassIcon { get; init; }
    public required Label Label { get; init; }

    public static AdventureProfessionXPEntry Create()
    {
        var icon = Kit.Icon("SA_MenuIcons[star_full]", IconSize);
        var text = Kit.Text("");
        text.Wraps = false;
        var entry = new AdventureProfessionXPEntry { ClassIcon = new TWImage { Image = icon }, Label = text };
        icon.Object.Add(entry.ClassIcon);
        Kit.Row(10, icon, text).Add(entry);
        return entry;
    }

    public void SetData(int professionId, float xpMultiplier)
    {
        ClassIcon.SetImageAddress(AssetAddressUtility.ProfessionIcon(professionId));
        Label.SetLocalizedText(
            "[PROFESSION_XP_MULTIPLIER_ENTRY]", LocalizationCodesUtility.GetProfessionName(professionId).Localize(),
            xpMultiplier.Localize(1));
    }
}
