using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Screens that show single items, spells and minions.</summary>
static class InventoryScreenEvents
{
    const string ItemUpgrade = Menu_ItemUpgrade, SpellUpgrade = Menu_SpellUpgrade;
    const string MinionUpgrade = Menu_MinionUpgrade, MinionVault = Menu_MinionVault;
    const string SpellDetails = Menu_SpellDetails;

    public static readonly ControllerEventTable Table = new()
    {
        { Item.ShowDetails, ShowDetails },
        { Spell.ShowDetails, ShowDetails },
        { Minion.ShowDetails, ShowDetails },
        { ShowSpell, Open<(long Id, int Slot)>(Primary, SpellDetails, DescribeSpell), WrongData.FullyTypedForMessage },
        { Item.ShowUpgrade, ShowUpgrade<ItemDataProgress>(ItemUpgrade), WrongData.FullyTypedForMessage },
        { Spell.ShowUpgrade, ShowUpgrade<SpellDataProgress>(SpellUpgrade), WrongData.FullyTypedForMessage },
        { Minion.ShowUpgrade, ShowUpgrade<MinionDataProgress>(MinionUpgrade), WrongData.FullyTypedForMessage },
        { Item.HideUpgrade, Close(Primary, ItemUpgrade) },
        { Spell.HideUpgrade, Close(Primary, SpellUpgrade) },
        { Minion.HideUpgrade, Close(Primary, MinionUpgrade) },
        { MenuMessages.ShowMinionVault, ShowMinionVault },
        {
            ShowChest,
            Open<long>(Primary, MinionVault, chest => new MinionVaultMenu.MinionVaultInitData(
                chest, onVaultModeSwitched: null, equipMinionSlot: -1, elementFilterFlags: 0) { BeginsWithMinions = true })
        },
        { ShowGearSet, Open<string>(Popup, Menu_GearSetDetails, set => new GearSetDetailsMenu.InitData(set)) },
        { ShowSpellSet, Open<int>(Popup, Menu_SpellSetDetails, element => new SpellSetDetailsMenu.InitData(element)) },

        // What the inventory has done already, and who hears that a menu has gone.
        { SwapDisplayMode, WrongData.Ignored },
        { FilterBySlot, WrongData.Ignored },
        { ClearFilter, WrongData.Ignored },
        { StartSalvage, WrongData.Ignored },
        { CancelSalvage, WrongData.Ignored },
        { Item.UpgradeClosed, WrongData.Ignored },
        { Spell.UpgradeClosed, WrongData.Ignored },
        { Minion.UpgradeClosed, WrongData.Ignored },
    };

    /// <summary>Only for what a screen shows, not for what the account has.</summary>
    static bool ShowDetails(ControllerEvent call)
    {
        var address = call.Data switch
        {
            ItemDataProgress => Menu_CollectableCompareItem,
            SpellDataProgress => Menu_CollectableCompareSpell,
            MinionDataProgress => Menu_CollectableCompareMinion,
            _ => null,
        };
        if (address == null) return false;
        var collectable = (ICollectable)call.Data!;
        ControllerEvent.Open(Primary, address, call.Menu is ICompareListOwner inventory
            ? new CollectableCompareMenu.InitData(collectable, inventory.CompareList, inventory.SelectedEquipSlot)
            : new CollectableCompareMenu.InitData(collectable));
        return true;
    }

    static VyrnMenu.MenuData DescribeSpell((long Id, int Slot) spell) =>
        new AnchorCollectableDetailsMenu<SpellDataProgress>.InitData(spell.Id, spell.Slot);

    static Action<ControllerEvent, CollectableUpgradeData> ShowUpgrade<T>(string address)
        where T : class, ICollectable => (call, upgrade) =>
    {
        // What has been taken apart can be pressed until it has fallen to dust.
        if (call.Account is { } account && account.GetCollectable(upgrade.ResourceId) == null) return;
        ControllerEvent.Open(Primary, address, new AnchorCollectableUpgradeMenu<T>.InitData(
            upgrade, call.Menu, GameVariables.Inst.CollectableUpgradeMenuDefaultToHighest));
    };

    static void ShowMinionVault(ControllerEvent call)
    {
        if (call.Data is true) ControllerEvent.FindOpen(Primary, MinionVault)?.CloseMenu();
        ControllerEvent.Open(Primary, MinionVault);
    }
}
