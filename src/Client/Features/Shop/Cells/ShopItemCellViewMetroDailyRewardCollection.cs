using static Ostrevan.Client.PurchaseConfirmationBaseMenu;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>All gifts of the day, which are taken together.</summary>
public sealed class ShopItemCellViewMetroDailyRewardCollection : ShopItemCellViewMetro
{
    /// <summary>What can be taken now, or could be.</summary>
    public IReadOnlyList<BundleResourceIcon> RewardIcons { get; init; } = [];
    /// <summary>There is more than there are icons, as for VIPs.</summary>
    public required SceneObject AndMoreText { get; init; }

    public override void SetData(PurchasableItem product) => SetData([product]);

    public override void SetData(PurchasableItem[] products)
    {
        var now = Member!.GetDate();
        var gifts = products.ToLookup(product => product.IsPurchaseRestricted(Member, now));
        var isThere = gifts[RestrictedStatus.None].Any();
        var config = new ShopItemUILayout.Config
        {
            ColorScheme = isThere ? ShopColorScheme.Green : ShopColorScheme.Gray, TitleText = "[SHOP_CATEGORY_MINOR_FREEDAILY_HEADER]",
            PriceText = "[COLLECT]", ShowNotificationIcon = isThere,
            MaxStockAmount = 1, AvailableStock = isThere ? 1 : 0, ResetTimer = GameVariables.GetNextDailyReset(now),
        };
        Show(null, new(config, new InitData
        {
            MenuStyle = Style.DailyRewards, ShopItems = products, ColorScheme = ShopColorScheme.Green,
            ProductNameText = "[DAILY_REWARDS_HEADER]", Locked = !isThere,
        }));
        // What is taken can still be looked at: the menu tells when there is more, and for whom.
        SelectableButton!.Interactable = true;
        SelectableButton.SetCallToAction(isThere);
        ResourceChange[] rewards =
            [.. gifts[isThere ? RestrictedStatus.None : RestrictedStatus.OutOfStock].SelectMany(product =>
                RewardUtility.GetDisplayResourceChangeRewards(product.GetResourceChanges() ?? []))];
        for (var i = 0; i < RewardIcons.Count; i++) RewardIcons[i].SetData(rewards.ElementAtOrDefault(i));
        AndMoreText.SetActive(rewards.Length > RewardIcons.Count);
    }
}
