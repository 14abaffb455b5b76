namespace Ostrevan.Client;

/// <summary>Says what an amount is of on the cell, and how much on a banner.</summary>
public sealed class SimpleListItemBanneredReward : SimpleListItem
{
    public required SceneObject BannerGroup { get; init; }
    public Label? BannerLabel { get; set; }

    /// <param name="additionalBannerText">Follows the amount.</param>
    public void SetData(ResourceChange? change, bool setSubLabelActive = false, bool useSmallBackgrounds = false, Member? member = null,
        string? overrideSpriteName = null, string? additionalBannerText = null)
    {
        BannerGroup.SetActive(false);
        RarityLabelGroup?.SetActive(false);
        if (change is not ChangeIntAdd add)
        {
            base.SetData(change, setSubLabelActive, useSmallBackgrounds, member);
            return;
        }
        SetData(add.Hash, LocalizationManager.GetText(LocalizationCodesUtility.GetResourceName(add.Hash, plural: add.Value != 1)), -1,
            setSubLabelActive, useSmallBackgrounds, overrideSpriteName);
        var banner = add.Value.Localize();
        if (BannerLabel.Exists())
            BannerLabel.Text = string.IsNullOrEmpty(additionalBannerText) ? banner : $"{banner} {additionalBannerText}";
        BannerGroup.SetActive(true);
        // Between the banner and the words.
        Icon.Object.Within(new(0.15f, 0.27f), new(0.85f, 0.78f));
    }
}
