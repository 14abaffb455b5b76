namespace Ostrevan.Client;

public partial class InventoryMenu
{
    const float SwapTime = 0.12f;
    const string Address = AssetAddressConstants.Menu_Inventory, PopOverAddress = AssetAddressConstants.Menu_InventoryPopOver;

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new InventoryMenu { HelpTutorialId = Tutorials.Id.Inventory };
        var table = Kit.Halves(menu.LoadoutDisplay, menu.VaultList);
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, table);
    }

    /// <summary>Over another menu, which comes back afterwards.</summary>
    [Template(PopOverAddress)]
    static SceneObject BuildPopOver()
    {
        var menu = new InventoryMenu { HelpTutorialId = Tutorials.Id.Inventory, MenuReplaceType = ReplaceType.PopOver };
        // Over a popup there is no bar with a way back.
        menu.VaultList.Object.AddClose(menu);
        return Kit.PanelScreen(menu, menu.LoadoutDisplay, menu.VaultList);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        Samples.LearnUltimateSpell(member);
        return new InitData(DisplayModeType.Gear, 0);
    }

    protected InventoryMenu()
    {
        _RelatedAdventurersGuides = [Tutorials.Id.Gear, Tutorials.Id.BasicSpells];
        (VaultList, LoadoutSelectionComponent, SystemBarMode) = (InventoryCollectableList.Create(),
            LoadoutSelection.Create(), SystemBarModeType.Full);
        LoadoutDisplay = HeroLoadoutDisplay.Create(VaultList, LoadoutSelectionComponent);
        PageTabs = LoadoutDisplay.ModeToggles;
        var table = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var away = new FadeMenuTransition { MenuCanvasController = table, Duration = SwapTime, StartAlpha = -1, EndAlpha = 0 };
        var back = new FadeMenuTransition { MenuCanvasController = table, Duration = SwapTime };
        foreach (var part in new Component[] { table.CanvasGroup, table, away, back }) LoadoutDisplay.Table.Add(part);
        ChangeModeTransitionOut = away;
        ChangeModeTransitionIn = back;
        LoadoutChangedTransitionOut = away;
        LoadoutChangedTransitionIn = back;
        var groups = LoadoutDisplay.ModeGroups;
        GearDisplayControllers = [groups[0]];
        SpellDisplayControllers = [groups[1]];
        MinionDisplayControllers = [groups[2]];
    }
}
