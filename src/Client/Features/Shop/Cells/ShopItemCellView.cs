using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>Shows one entry of a shop's list.</summary>
public abstract class ShopItemCellView : VyrnScrollListCellView
{
    /// <summary>None while the cell shows several products, or none.</summary>
    public PurchasableItem? Product { get; protected set; }
    public Member? Member { get; private set; }

    /// <summary>The player wants to buy the product.</summary>
    public Action<PurchaseConfirmationMenu.InitData>? OnConfirmPurchase { get; private set; }

    public void Initialise(Member? member, Action<PurchaseConfirmationMenu.InitData>? confirmPurchaseCallback) =>
        (Member, OnConfirmPurchase) = (member, confirmPurchaseCallback);

    public virtual void SetData(ShopItemCellViewData entry)
    {
        if (!string.IsNullOrEmpty(entry.StringData)) SetData(entry.StringData);
        else if (entry.IntData is { } number) SetData(number);
        else if (entry.ShopItemDataArray is [var only]) SetData(only);
        else if (entry.ShopItemDataArray is { } products) SetData(products);
    }

    public virtual void SetData(PurchasableItem product) => Product = product;
    public virtual void SetData(PurchasableItem[] products) => Product = null;
    public virtual void SetData(string text) => Product = null;
    public virtual void SetData(int number) => Product = null;

    private protected void Refresh()
    {
        if (Product != null) SetData(Product);
    }

    /// <summary>What the product brings, unless there is none of it now.</summary>
    private protected void ShowContents(ResourceList contents)
    {
        var isThere = Product?.IsPurchaseRestricted(Member!, Member!.GetDate()) is RestrictedStatus.None or RestrictedStatus.RequiresVIP;
        contents.Object.SetActive(isThere);
        if (isThere) contents.SetResources(RewardUtility.GetDisplayResourceChangeRewards(Product!.GetResourceChanges() ?? []));
    }
}
