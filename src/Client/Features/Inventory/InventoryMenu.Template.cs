namespace Ostrevan.Client;

public partial class InventoryMenu
{
    const float SwapTime = 0.12f;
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
        var table = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var (away, back) = (new FadeMenuTransition { MenuCanvasController = table, Duration = SwapTime, StartAlpha = -1, EndAlpha = 0 },
            new FadeMenuTransition { MenuCanvasController = table, Duration = SwapTime });
        foreach (var part in new Component[] { table.CanvasGroup, table, away, back }) display.Table.Add(part);
        return new InventoryMenu
        {
            ChangeModeTransitionOut = away, ChangeModeTransitionIn = back, LoadoutChangedTransitionOut = away, LoadoutChangedTransitionIn = back,
            LoadoutDisplay = display, VaultList = list, LoadoutSelectionComponent = loadouts, SystemBarMode = SystemBarModeType.Full,
            GearDisplayControllers = [display.ModeGroups[0]], SpellDisplayControllers = [display.ModeGroups[1]], MinionDisplayControllers = [display.ModeGroups[2]],
        };
    }
}
