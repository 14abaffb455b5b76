using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>Several things in one cloth.</summary>
public class ShopItemCellViewMetroBundle : ShopItemCellViewMetro
{
    static readonly Dictionary<string, ShopColorScheme> colors = new()
    {
        ["DungeonMark0"] = ShopColorScheme.Green, ["DungeonMark1"] = ShopColorScheme.Green, ["DungeonMark2"] = ShopColorScheme.Green,
        ["DungeonMark3"] = ShopColorScheme.Green, ["DungeonMark4"] = ShopColorScheme.Green, ["ChestRegular"] = ShopColorScheme.Green,
        ["Coin"] = ShopColorScheme.Green, ["Gem"] = ShopColorScheme.Blue, ["Crown"] = ShopColorScheme.Red,
    };

    public IReadOnlyList<BundleResourceIcon> RewardIcons { get; set; } = [];
    /// <summary>There is more in it than there are icons.</summary>
    public SceneObject? AndMoreText { get; set; }

    /// <summary>Where the picture is that of the main reward, it is not told twice.</summary>
    private protected override ShopItemFace Describe(PurchasableItem product)
    {
        var face = base.Describe(product);
        var main = Layout.ResourceIcon != null && product.ShowsMainReward ? face.Config.MainResource : null;
        face.Config.Contents =
            [.. RewardUtility.GetDisplayResourceChangeRewards(product.GetResourceChanges() ?? []).Where(reward => reward != main)];
        return face;
    }

    /// <summary>In the showcase a chest can lie in the place of a pack.</summary>
    private protected override InitData? Confirm(PurchasableItem product, ShopItemUILayout.Config config) =>
        product.GetShopLayout() == ShopProductData.ShopLayoutValues.BundleChest
            ? ShopItemCellViewMetroBundleChest.Ask(product, config) : new(product, config) { MenuStyle = Style.Bundle };

    private protected override void Show(PurchasableItem? product, ShopItemFace face)
    {
        base.Show(product, face);
        var contents = face.Config.Contents;
        for (var i = 0; i < RewardIcons.Count; i++) ShowContent(RewardIcons[i], i < contents.Count ? contents[i] : null);
        AndMoreText?.SetActive(contents.Count > RewardIcons.Count);
    }

    /// <returns>False for what is no plain amount.</returns>
    public static bool GetMainRewardHashAndCount(ResourceChange? change, out int resourceHash, out int amount)
    {
        (resourceHash, amount) = change is ChangeIntAdd gain ? (gain.Hash, gain.Value) : (0, 0);
        return change is ChangeIntAdd;
    }

    /// <summary>The colour of what is bought; of honour, when that pays.</summary>
    /// <param name="productName">For the log, when nothing decides.</param>
    public static ShopColorScheme GetColorSchemeForResource(
        IEnumerable<ResourceChange> costs, IEnumerable<ResourceChange> rewards, string productName)
    {
        if (costs.Any(cost => NameOf(cost) == "Honor")) return ShopColorScheme.Blue;
        foreach (var reward in rewards.Select(NameOf))
            if (colors.TryGetValue(reward, out var color)) return color;
            else Debug.LogError("Unhandled color scheme for resource " + reward);
        Debug.LogError("Unknown color scheme for resource: " + productName);
        return ShopColorScheme.None;
    }

    static string NameOf(ResourceChange change) => ResourceCache.HashType.GetValueOrDefault(change.GetResourceHash(), "");

    private protected virtual void ShowContent(BundleResourceIcon icon, ResourceChange? content) => icon.SetData(content);
}
