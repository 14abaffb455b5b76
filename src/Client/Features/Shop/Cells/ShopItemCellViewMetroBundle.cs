using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>Several things in one cloth.</summary>
public class ShopItemCellViewMetroBundle : ShopItemCellViewMetro
{
    public IReadOnlyList<BundleResourceIcon> RewardIcons { get; set; } = [];
    /// <summary>There is more in it than there are icons.</summary>
    public SceneObject? AndMoreText { get; set; }

    /// <summary>Without an icon of its own the tile shows the main reward, which is then not told twice.</summary>
    private protected override ShopItemFace Describe(PurchasableItem product)
    {
        var face = base.Describe(product);
        var main = Layout.ResourceIcon != null && string.IsNullOrEmpty(face.Config.IconOverrideAddress) ? face.Config.MainResource : null;
        face.Config.Contents =
            [.. RewardUtility.GetDisplayResourceChangeRewards(product.GetResourceChanges() ?? []).Where(reward => reward != main)];
        return face;
    }

    private protected override InitData? Confirm(PurchasableItem product, ShopItemUILayout.Config config) =>
        new(product, config) { MenuStyle = Style.Bundle };

    private protected override void Show(PurchasableItem? product, ShopItemFace face)
    {
        base.Show(product, face);
        var contents = face.Config.Contents;
        for (var i = 0; i < RewardIcons.Count; i++) ShowContent(RewardIcons[i], i < contents.Count ? contents[i] : null);
        AndMoreText?.SetActive(contents.Count > RewardIcons.Count);
    }

    private protected virtual void ShowContent(BundleResourceIcon icon, ResourceChange? content) => icon.SetData(content);
}
