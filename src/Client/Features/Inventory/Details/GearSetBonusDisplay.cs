namespace Ostrevan.Client;

/// <summary>What a hero gains by several pieces of one gear set.</summary>
public sealed partial class GearSetBonusDisplay : VyrnScrollListCellView
{
    public required Label GearSetNameLabel { get; init; }
    public SceneObject? BonusIconsGroup { get; init; }
    /// <summary>One for each bonus that a set can give.</summary>
    public IReadOnlyList<TWImage> BonusIcons { get; init; } = [];
    /// <summary>Behind the icons, in the colour of the rarity that the bonus has.</summary>
    public IReadOnlyList<Graphic> BonusIconGradients { get; init; } = [];
    public bool UseBrightRarityColours { get; init; } = true;
    public TWButton? ButtonComponent { get; init; }
    /// <summary>Is called with the gear set.</summary>
    public Action<string>? OnButtonClicked { get; set; }
    public string GearSetFileBase { get; private set; } = "";
    public Selectable? Selectable => ButtonComponent?.Button;

    public void SetData(string gearSet, IReadOnlyList<GearSetBonusData> bonuses)
    {
        if (bonuses.Count > BonusIcons.Count)
            throw new ArgumentException(
                $"Set Bonus Data length ({bonuses.Count}) is greater than we have support for ({BonusIcons.Count})!");
        if (gearSet == "") throw new ArgumentException("Empty gear set bonus?!");
        GearSetFileBase = gearSet;
        BonusIconsGroup?.SetActive(bonuses.Count > 0);
        if (bonuses.Count == 0)
        {
            GearSetNameLabel.SetLocalizedText("[NO_BONUS]");
            return;
        }
        GearSetNameLabel.SetLocalizedText(LocalizationCodesUtility.GetGearSetName(gearSet), bonuses.Count.ToNumeral());
        for (var i = 0; i < BonusIcons.Count; i++) ShowBonus(i, i < bonuses.Count ? bonuses[i] : null);
    }

    public void ButtonShowGearSetDetails() => OnButtonClicked?.Invoke(GearSetFileBase);

    void ShowBonus(int at, GearSetBonusData? bonus)
    {
        BonusIcons[at].SetImageAddress(bonus == null ? "" : AssetAddressUtility.GearSetIcon(GearSetFileBase));
        if (at >= BonusIconGradients.Count) return;
        BonusIconGradients[at].Object.SetActive(bonus != null);
        if (bonus is { } reached) BonusIconGradients[at].Color = ColorPaletteManager.GetColor(
            $"Rarity_{reached.RarityIndex:00}{(UseBrightRarityColours ? "_Bright" : "")}");
    }
}
