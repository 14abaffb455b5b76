namespace Ostrevan.Client;

public partial class InventoryMenu
{
    const string Address = "Inventory/PF_Menu_Inventory", PopOverAddress = "Inventory/PF_Menu_Inventory_PopOver";

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = Create();
        var table = Kit.Halves(menu.LoadoutDisplay, menu.VaultList);
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, table);
    }

    /// <summary>Over another menu, which comes back afterwards.</summary>
    [Template(PopOverAddress)]
    static SceneObject BuildPopOver()
    {
        var menu = Create();
        menu.MenuReplaceType = ReplaceType.PopOver;
        // Over a popup there is no bar with a way back.
        menu.VaultList.Object.AddClose(menu);
        return Kit.PanelScreen(menu, menu.LoadoutDisplay, menu.VaultList);
    }

    static InventoryMenu Create()
    {
        var (list, loadouts) = (InventoryCollectableList.Create(), LoadoutSelection.Create());
        var display = HeroLoadoutDisplay.Create(list, loadouts);
        return new InventoryMenu
        {
            LoadoutDisplay = display, VaultList = list, LoadoutSelectionComponent = loadouts, SystemBarMode = SystemBarModeType.Full,
            GearDisplayControllers = [display.ModeGroups[0]], SpellDisplayControllers = [display.ModeGroups[1]], MinionDisplayControllers = [display.ModeGroups[2]],
        };
    }
}
