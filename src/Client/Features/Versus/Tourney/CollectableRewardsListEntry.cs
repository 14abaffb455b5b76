using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>One tier: its name, what it asks for, and what it gives.</summary>
public sealed class CollectableRewardsListEntry : VyrnBehaviour
{
    const float TintStrength = 0.25f;

    static readonly Color outOfReach = new(0.5f, 0.5f, 0.5f);

    public required Label TierLabel { get; init; }
    public required Label PointsLabel { get; init; }
    public required TWImage CollectStatusImage { get; init; }
    /// <summary>Takes the colour of the tier's state.</summary>
    public required Image Tile { get; init; }
    public required ResourceList RewardsList { get; init; }

    public void SetData(CollectableRewardsList.Data tier)
    {
        TierLabel.Text = tier.RewardLevelName;
        PointsLabel.SetLocalizedText(tier.RewardLevelRequirement);
        var (sprite, tint, theme) = tier.CollectStatus switch
        {
            CollectStatusType.Collected =>
                (AssetAddressUtility.LocalAtlasedSpriteAddress(SA_LocalCommon, "tick"), Color.White, ShopColorScheme.Gray),
            CollectStatusType.Collectable =>
                (AssetAddressUtility.AtlasedSpriteAddress(SA_ButtonIcons, "upgrade"), Color.White, ShopColorScheme.Teal),
            _ => (AssetAddressUtility.AtlasedSpriteAddress(SA_ConversationIcons, "locked"), outOfReach, ShopColorScheme.Blue),
        };
        CollectStatusImage.SetImageAddress(sprite, tint);
        Tile.Color = ColorPaletteManager.GetColorForShop(theme, text: false).WithAlpha(TintStrength);
        RewardsList.SetResources(tier.Rewards);
    }
}
