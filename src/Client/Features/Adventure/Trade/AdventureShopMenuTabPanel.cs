using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>What the shop of an adventure has of one kind.</summary>
public sealed class AdventureShopMenuTabPanel : VyrnTabPanel
{
    public required AdventureShopCategory TabType { get; init; }
    public required ItemList<PurchasableAdventureProduct> ProductItemList { get; init; }

    public override int TabIndex => (int)TabType;
    public bool HasProducts => ProductItemList.Items.Count > 0;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete: false);
        var member = NetMember!;
        ProductItemList.Items = Array.FindAll(
            ((AdventureShopMenu)parent).ShopProducts, product => product.Data.ShopCategory == TabType && product.IsOnShelf(member));
        RefreshNotificationCount();
        InitComplete();
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    /// <summary>What is sold out stays in sight.</summary>
    public override void RefreshData()
    {
        RefreshNotificationCount();
        ProductItemList.View.RefreshActiveCells();
        base.RefreshData();
    }

    void RefreshNotificationCount()
    {
        var member = NetMember!;
        var now = NetMember!.GetDate();
        var count = ProductItemList.Items.Count(
            product => product.IsPurchaseRestricted(member, now) == RestrictedStatus.None && product.ShowNotificationIcon(member));
        ParentTabbedMenu!.TabButtons[TabIndex]!.SetNotificationData(count > 0, count);
    }
}
