using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The way from any menu to what the hero has.</summary>
public static class InventoryAccess
{
    /// <summary>Over the menu.</summary>
    public static void OpenInventory(this VyrnMenu menu, InventoryMenu.DisplayModeType displayMode)
    {
        if (menu.InputBlocked) return;
        if (menu is IOwnInventory own) own.OpenInventory(displayMode);
        else if (menu.Owner is { } owner)
            MenuSystem.BeginOpenMenu(owner.Layer, Menu_InventoryPopOver, new InventoryMenu.InitData(displayMode, 0));
    }

    public static void ButtonOpenInventoryGear(this VyrnMenu menu) => menu.OpenInventory(InventoryMenu.DisplayModeType.Gear);
    public static void ButtonOpenInventorySpells(this VyrnMenu menu) => menu.OpenInventory(InventoryMenu.DisplayModeType.Spell);
}
