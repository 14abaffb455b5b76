namespace Ostrevan.Client;

/// <summary>The strip at the top of the screen. It lives on the layer <see cref="MenuSystem.LayerType.Utility"/>; every menu
/// names the one it wants by its <see cref="VyrnMenu.SystemBarMode"/>.</summary>
public abstract class SystemBarMenu : VyrnMenu
{
    static SystemBarMenu? Shown => MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu as SystemBarMenu;

    /// <summary>After every request that has changed currencies.</summary>
    public static void BeginUpdateResources(IEnumerable<ResourceChange> resourceChanges) => Shown?.UpdateCurrencies(resourceChanges);

    public static void RefreshDisplayedResources() => Shown?.RefreshResources();

    /// <summary>Nothing opens while something else does.</summary>
    protected bool IsWaiting => InputBlocked || MenuSystem.Get(MenuSystem.LayerType.Primary) is not { InputBlocked: false };

    /// <summary>Sells crowns, whatever the player was short of before. Who is looking at them already stays there.</summary>
    public void OpenShop()
    {
        if (IsWaiting || !CheckStoreIsAccessible(isForMoney: true)) return;
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is IShopItemListMenu { SellsCrowns: true }) return;
        IShop.Current?.ClearShopContext();
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_ShopItemListUpsell, new IShopItemListMenu.InitData(
                GameVariables.Inst.GetMajorCategoryForMinorCategory(ShopMinorCategory.Crowns), ShopMinorCategory.Crowns,
                [ShopMinorCategory.Crowns]));
    }

    public virtual void UpdateCurrencies(IEnumerable<ResourceChange> resourceChanges)
    {
    }

    public virtual void RefreshResources()
    {
    }

    public override void OnPush()
    {
        base.OnPush();
        ClientRoom.OnResourcesChanged -= BeginUpdateResources;
        ClientRoom.OnResourcesChanged += BeginUpdateResources;
        MoveWindowsBelow();
    }

    /// <summary>Without a bar they may have grown into its place.</summary>
    static void MoveWindowsBelow()
    {
        foreach (var menu in MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus ?? [])
            menu.Object.GetComponentInChildren<WindowFitter>()?.MarkLayoutDirty();
    }

    public SystemBarModeType GetSystemBarMenuFromType() => this switch
    {
        SystemBarMenuFull => SystemBarModeType.Full,
        SystemBarMenuCurrency => SystemBarModeType.Currency,
        SystemBarMenuCompact => SystemBarModeType.Compact,
        _ => SystemBarModeType.Ignore,
    };

    /// <summary>The bar's own back button means the menu below; buttons of a device find their way without the bar.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back || MenuSystem.IsButtonPress(data))
            return !IsMenuButton(message) && base.OnControllerEvent(message, data);
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu?.SendBackButtonEvent();
        return true;
    }
}
