namespace Ostrevan.Client;

/// <summary>The way from a duel's menu to what the hero could wear there.</summary>
static class DuelInventory
{
    public static void Open(VyrnMenu menu, InventoryMenu.DisplayModeType mode)
    {
        if (menu.Owner is not { } owner || owner.CurrentMenu != menu) return;
        var filter = owner.GetCurrentRoomController<PvPRoomController>()?.GearFilter ?? 0;
        owner.BeginPushChildMenu(AssetAddressConstants.Menu_InventoryPopOver, new InventoryMenu.InitData(mode, filter));
    }
}
