using static Ostrevan.Client.Answers;
using static Ostrevan.Client.MenuSystem.LayerType;
using UpgradeData = Ostrevan.Client.AnchorRoomController.CollectableUpgradeData;

namespace Ostrevan.Client;

/// <summary>Screens that show single items, spells and minions.</summary>
static class InventoryScreenEvents
{
    const string ItemUpgrade = "Inventory/PF_Menu_ItemUpgrade", SpellUpgrade = "Inventory/PF_Menu_SpellUpgrade";
    const string MinionUpgrade = "Inventory/PF_Menu_MinionUpgrade", MinionVault = "Inventory/PF_Menu_MinionVault";

    /// <summary>What the inventory has done already.</summary>
    static readonly Answer OfTheMenu = WrongData.Ignored;

    static readonly Answer[] details =
    [
        ShowDetails<ItemDataProgress>("Inventory/PF_Menu_CollectableCompareItem"),
        ShowDetails<SpellDataProgress>("Inventory/PF_Menu_CollectableCompareSpell"),
        ShowDetails<MinionDataProgress>("Inventory/PF_Menu_CollectableCompareMinion"),
    ];

    public static readonly ControllerEventTable Table = new()
    {
        { "ShowItemDetails", details },
        { "ShowSpellDetails", details },
        { "ShowMinionDetails", details },
        { "ShowSpellMenu", On<long, int>(ShowSpell), WrongData.FullyTypedForMessage },
        { "ShowItemUpgradeMenu", ShowUpgrade<ItemDataProgress>(ItemUpgrade), WrongData.FullyTypedForMessage },
        { "ShowSpellUpgradeMenu", ShowUpgrade<SpellDataProgress>(SpellUpgrade), WrongData.FullyTypedForMessage },
        { "ShowMinionUpgradeMenu", ShowUpgrade<MinionDataProgress>(MinionUpgrade), WrongData.FullyTypedForMessage },
        { "HideItemUpgradeMenu", Close(Primary, ItemUpgrade) },
        { "HideSpellUpgradeMenu", Close(Primary, SpellUpgrade) },
        { "HideMinionUpgradeMenu", Close(Primary, MinionUpgrade) },
        { InventoryMenu.Event_BeginSwapDisplayMode, OfTheMenu },
        { InventoryMenu.Event_Filter, OfTheMenu },
        { InventoryMenu.Event_ClearGearTypeFilter, OfTheMenu },
        { InventoryMenu.Event_StartSalvage, OfTheMenu },
        { InventoryMenu.Event_CancelSalvage, OfTheMenu },
        { "ShowMinionVault", Always(ShowMinionVault) },
        { "ShowChestMenu", Open<long>(Primary, MinionVault, chest => new MinionVaultMenu.MinionVaultInitData(chest, onVaultModeSwitched: null, equipMinionSlot: -1, elementFilterFlags: 0) { BeginsWithMinions = true }) },
        {
            "ShowGearSetDetails",
            Open<string>(Popup, "Inventory/PF_Menu_GearSetDetails", set => new GearSetDetailsMenu.InitData(set))
        },
        {
            "ShowSpellSetDetails",
            Open<int>(Popup, "Inventory/PF_Menu_SpellSetDetails", element => new SpellSetDetailsMenu.InitData(element))
        },
    };

    static Answer ShowDetails<T>(string address) where T : ICollectable =>
        On<T>((call, collectable) => ControllerEvent.Open(Primary, address, call.Menu is ICompareListOwner inventory
            ? new CollectableCompareMenu.InitData(collectable, inventory.CompareList, inventory.SelectedEquipSlot)
            : new CollectableCompareMenu.InitData(collectable)));

    static void ShowSpell(ControllerEvent call, long id, int slot) => ControllerEvent.Open(
        Primary, "Inventory/PF_Menu_SpellDetails", new AnchorCollectableDetailsMenu<SpellDataProgress>.InitData(id, slot));

    static Answer ShowUpgrade<T>(string address) where T : class, ICollectable =>
        On<UpgradeData>((call, upgrade) =>
        {
            // What has been taken apart can be pressed until it has fallen to dust.
            if (call.Account is { } account && account.GetCollectable(upgrade.ResourceId) == null) return;
            ControllerEvent.Open(
                Primary, address, new AnchorCollectableUpgradeMenu<T>.InitData(upgrade, call.Menu, GameVariables.Inst.CollectableUpgradeMenuDefaultToHighest));
        });

    static void ShowMinionVault(ControllerEvent call)
    {
        if (call.Data is true) FindOpen(Primary, MinionVault)?.CloseMenu();
        ControllerEvent.Open(Primary, MinionVault);
    }
}
