namespace Ostrevan.Client;

/// <summary>Leads to a follower who sells something on the way.</summary>
public sealed class AnchorFollowerButton : VyrnBehaviour
{
    Action? onSelected;

    public required TWImage FollowerImage { get; init; }
    public required Label FollowerLabel { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    /// <param name="shouldShow">False when nothing is left that could ever be bought.</param>
    public void SetData(
        string followerFileBase, Member member, IReadOnlyList<PurchasableItem> products, out bool shouldShow, Action? onSelected)
    {
        var date = member.GetDate();
        var states = products.Select(product => (Product: product, Status: product.IsPurchaseRestricted(member, date))).ToArray();
        shouldShow = states.Any(state => state.Status != ShopProductData.RestrictedStatus.Unavaliable);
        this.onSelected = onSelected;
        NotificationIcon.SetData(states.Count(
            state => state.Status == ShopProductData.RestrictedStatus.None && state.Product.ShowNotificationIcon(member)));
        FollowerImage.SetImageAddress(AssetAddressUtility.CitadelFollowerPortrait(followerFileBase));
        FollowerLabel.SetLocalizedText(
            LocalizationCodesUtility.CitadelFollowerName(followerFileBase, locked: false, header: true, list: false));
    }

    public void ButtonOnSelected() => onSelected?.Invoke();
}
