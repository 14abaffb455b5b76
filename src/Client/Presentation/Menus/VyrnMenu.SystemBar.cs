namespace Ostrevan.Client;

// The bars are menus of the layer Utility. Each menu that enters chooses the one it wants.
public partial class VyrnMenu
{
    const string BarAddress = "SystemBar/PF_Menu_SystemBar";

    /// <param name="menuData">For a bar that has to be pushed.</param>
    public virtual void UpdateSystemBar(MenuData? menuData)
    {
        switch (SystemBarMode)
        {
            // The choice is the menu's below.
            case SystemBarModeType.Ignore: Owner?.GetMenuBelow(this)?.UpdateSystemBar(menuData); break;
            case SystemBarModeType.Full when !IsOverGame:
                ShowSystemBar<SystemBarMenuFull>("Full", menuData, bar => bar.UpdateAdventurersGuide(this));
                break;
            case SystemBarModeType.Compact: ShowSystemBar<SystemBarMenuCompact>("Compact", menuData, _ => { }); break;
            case SystemBarModeType.Full or SystemBarModeType.Currency:
                var data = menuData as SystemBarMenuCurrency.InitData ?? new SystemBarMenuCurrency.InitData(
                    SystemBarCurrencies, SystemBarWalletButton, SystemBarShopButton, SystemBarCloseButtonSpacing);
                ShowSystemBar<SystemBarMenuCurrency>("Currency", data, bar => bar.UpdateDisplayedCurrencies(data));
                break;
            case SystemBarModeType.None: RemoveAllSystemBars(); break;
        }
    }

    /// <summary>Whoever goes elsewhere gives up a game that lies below. The full bar would lead out of it.</summary>
    protected static bool IsOverGame =>
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus.Exists(menu => menu.IsLostWhenLeft) == true;

    /// <summary>Each kind of battle tells what is lost with it.</summary>
    protected string QuestionBeforeLeavingGame =>
        (NetClient?.PrimaryRoom as ClientRoom_Instance)?.GetRetreatString() ?? "[RETREAT_CONFIRM]";

    /// <summary>Once, without changing what the menu wants.</summary>
    public virtual void SetSystemBarToType(SystemBarModeType type)
    {
        var own = SystemBarMode;
        SystemBarMode = type;
        UpdateSystemBar(null);
        SystemBarMode = own;
    }

    public TaskHandle RemoveAllSystemBars()
    {
        return MenuSystem.Get(MenuSystem.LayerType.Utility) is { } bars ? Engine.Tasks.Start(RemoveAsync(bars)) : default;

        static IEnumerator<Wait> RemoveAsync(MenuSystem bars)
        {
            while (bars.TryGetMenu<SystemBarMenu>(out var bar)) yield return Wait.For(bars.BeginRemoveMenu(bar, waitForTransition: true));
        }
    }

    void ShowSystemBar<T>(string kind, MenuData? menuData, Action<T> onShown) where T : SystemBarMenu
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Utility) is not { } bars) return;
        if (bars.TryGetMenu<T>(out var shown))
        {
            bars.BeginPopToMenu(shown);
            onShown(shown);
        }
        else if (!bars.LoadingMenuAddresses.Contains(BarAddress + kind)) PushSystemBar(bars, BarAddress + kind, menuData, onShown);
    }

    /// <summary>The menu has not entered before its bar is there, or has failed to come.</summary>
    void PushSystemBar<T>(MenuSystem bars, string address, MenuData? menuData, Action<T> onShown) where T : SystemBarMenu
    {
        var entry = HoldEntry();
        var push = bars.BeginPushChildMenu(address, menuData, bar =>
        {
            using (entry) onShown((T)bar);
        });
        MecUtility.DoActionWhenDone(push, entry.Dispose);
    }
}
