using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>Everything that the shop has of one kind.</summary>
public sealed partial class ShopItemListMenu : VyrnMenu, IShopItemListMenu
{
    public required ShopItemListPanel ShopItemListPanel { get; init; }
    public bool SellsCrowns => ShopItemListPanel.SellsCrowns;

    /// <summary>Leads to a category, in a list that is open already or in a new one over the counter.</summary>
    /// <param name="popOver">The menu below stays in sight, and the player comes back to it.</param>
    public static void PushWithCategory(
        MenuSystem? menuSystem, ShopMinorCategory startOnCategory, ShopMinorCategory[]? displayedMinorCategories = null,
        bool popOver = false,
        string focusedProductId = "")
    {
        var major = GameVariables.Inst.GetMajorCategoryForMinorCategory(startOnCategory);
        if (menuSystem == null || major == ShopMajorCategory.Count) return;
        if (menuSystem.CurrentMenu is ShopItemListMenu open)
        {
            open.ShopItemListPanel.ChangeToCategories(major, startOnCategory);
            return;
        }
        if (!popOver && menuSystem.HasMenuOfType<ShopMenu>()) menuSystem.BeginPopToMenuOfType<ShopMenu>();
        menuSystem.BeginPushChildMenu(
            popOver ? AssetAddressConstants.Menu_ShopItemListPopOver : AssetAddressConstants.Menu_ShopItemList,
            new IShopItemListMenu.InitData(major, startOnCategory, displayedMinorCategories, focusedProductId));
    }

    /// <summary>The tabs say where one is.</summary>
    public void SetHeaderText(string text)
    {
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData as IShopItemListMenu.InitData ?? new(ShopMajorCategory.Currency);
        ShopItemListPanel.Initialise(this, data.MajorCategory, data.DisplayedMinorCategories, data.StartOnCategory);
        ShopItemListPanel.BeginLoadDataAsync(() => base.LoadData(menuData), data.FocusedProductId);
    }

    public override bool OnControllerEvent(string message, object? data) =>
        ShopItemListPanel.OnControllerEvent(message, data, InputBlocked) || base.OnControllerEvent(message, data);
}
