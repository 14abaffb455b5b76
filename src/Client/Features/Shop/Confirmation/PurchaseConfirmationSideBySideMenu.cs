using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>One of several, each with a price of its own.</summary>
public sealed partial class PurchaseConfirmationSideBySideMenu : PurchaseConfirmationBaseMenu
{
    public required ShopItemCellViewMetro[] ProductCells { get; init; }
    /// <summary>In the order of the cells.</summary>
    public required TWButton[] PurchaseButtons { get; init; }

    protected override void LoadDataInherited(InitData initData)
    {
        for (var i = 0; i < ProductCells.Length; i++)
        {
            var isOffered = i < ShopItemsList.Length;
            new[] { ProductCells[i].Object, PurchaseButtons[i].Object }.SetActive(isOffered);
            if (!isOffered) continue;
            ProductCells[i].Initialise(NetMember, confirmPurchaseCallbackNew: null, shopFrontDisplay: false);
            ProductCells[i].SetData(ShopItemsList[i]);
        }
    }

    protected override void RefreshCost(out bool hasCost, bool initMultiPurchaseOptions)
    {
        hasCost = false;
        foreach (var (button, item) in PurchaseButtons.Zip(ShopItemsList))
        {
            SetCostOnButton(item, button, out var costs, initMultiPurchaseOptions: false);
            if (item.IsPurchaseRestricted(NetMember!, NetMember!.GetDate()) != RestrictedStatus.None) button.SetInteratable(false);
            hasCost |= costs;
        }
    }

    protected override void RefreshPassRequirement() => PassRequirementGroup?.SetActive(false);

    /// <summary>What the player lacks for one says nothing about the others.</summary>
    public void OnConfirmPurchaseEvent(int productIndex)
    {
        SelectedShopItem = ShopItemsList[productIndex];
        SetCostOnButton(SelectedShopItem, PurchaseButtons[productIndex], out _, initMultiPurchaseOptions: false);
        OnConfirmPurchaseEvent();
    }
}
