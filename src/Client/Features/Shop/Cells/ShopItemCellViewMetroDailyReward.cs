using static Ostrevan.Client.PurchaseConfirmationBaseMenu;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>One of the gifts of the day.</summary>
public sealed class ShopItemCellViewMetroDailyReward : ShopItemCellViewMetroResourceList
{
    public enum State { Free, VIP, Collected }

    /// <summary>Tells whom the gift is for.</summary>
    public SceneObject? MissingVIPIndicator { get; init; }
    public State CurrentState { get; private set; }

    string GroundAddress => AssetAddressUtility.GetShopIcon(CurrentState switch
    {
        State.VIP => "object_vip", State.Collected => "object_unavailable", _ => "object_free",
    });

    /// <summary>The ground behind a thing says for whom it is, and whether it is still there.</summary>
    public void ShowGround(ListCell thing) => (thing as SimpleListItemCheckered)?.BackgroundIcon?.SetImageAddress(GroundAddress);

    /// <summary>Gifts are taken together; only live events sell theirs one by one.</summary>
    private protected override InitData? Confirm(PurchasableItem product, ShopItemUILayout.Config config) =>
        product is PurchasableLiveEventProduct
        ? new(product, config) { MenuStyle = Style.Bundle, DescriptionText = config.SubTitleText }
        : null;

    private protected override void Show(PurchasableItem? product, ShopItemFace face)
    {
        CurrentState = face.Config.Status == RestrictedStatus.OutOfStock ? State.Collected : product!.IsVIPOnly ? State.VIP : State.Free;
        if (CurrentState == State.Collected) face.Config.SubTitleText = "[COLLECTED!]";
        base.Show(product, face);
        MissingVIPIndicator?.SetActive(product!.IsVIPOnly && Member is { IsVIP: false, VIPCollectionDaysAvailable: < 1 });
    }
}
