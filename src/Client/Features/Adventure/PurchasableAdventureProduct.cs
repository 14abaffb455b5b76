namespace Ostrevan.Client;

/// <summary>Something that is for sale on an adventure.</summary>
public abstract class PurchasableAdventureProduct
{
    public abstract ShopProductData.RestrictedStatus IsPurchaseRestricted(Member member, long date);
    public abstract bool ShowNotificationIcon(Member member);
}
