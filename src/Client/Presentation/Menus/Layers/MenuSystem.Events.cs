namespace Ostrevan.Client;

// The road of a menu's messages: first here, then to the sender itself, then to the room.
public partial class MenuSystem
{
    /// <summary>Screens that open from everywhere, by the message that asks for them.</summary>
    static readonly Dictionary<string, SystemScreen> screens = new()
    {
        ["ShowHelpCenter"] = new(AssetAddressConstants.Menu_HelpCenter, AssetAddressConstants.Menu_HelpCenter_Battle),
        ["ShowHelpCenterBattle"] = new(AssetAddressConstants.Menu_HelpCenter_Battle, AssetAddressConstants.Menu_HelpCenter),
        ["ShowNews"] = new(AssetAddressConstants.Menu_News) { Describe = news => new VyrnMenu.EntryData(news) },
        ["ShowPause"] = new(AssetAddressConstants.Menu_PausePopup) { Layer = LayerType.Popup },
        ["ShowFriends"] = new(AssetAddressConstants.Menu_Friends, AssetAddressConstants.Menu_Friends_Battle),
        ["ShowFriendsBattle"] = new(AssetAddressConstants.Menu_Friends_Battle, AssetAddressConstants.Menu_Friends),
        ["ShowMail"] = new(AssetAddressConstants.Menu_Mail),
        ["ShowSettings"] = new(AssetAddressConstants.Menu_Settings, AssetAddressConstants.Menu_Settings_Battle),
        ["ShowSettingsBattle"] = new(AssetAddressConstants.Menu_Settings_Battle, AssetAddressConstants.Menu_Settings),
        ["ShowChat"] = new(AssetAddressConstants.Menu_Chat, AssetAddressConstants.Menu_ChatBattle) { NeedsHero = true },
        ["ShowChatBattle"] = new(AssetAddressConstants.Menu_ChatBattle, AssetAddressConstants.Menu_Chat) { NeedsHero = true },
    };

    /// <summary>Whether a message comes from a pressed button of a device, not from the interface.</summary>
    public static bool IsButtonPress(object? data) => data is InputActionEvent;

    public void SendControllerEvent(string message, VyrnMenu? menu, object? data = null) => OnRequestControllerEvent(menu, message, data);
    public void BroadcastControllerEvent(string message, object? data = null) => OnBroadcastControllerEvent(message, data);

    /// <summary>From the top down, until one takes it.</summary>
    public void SendControllerEventToCurrentMenus(string message, object? data = null)
    {
        foreach (var menu in CurrentMenus.ToArray())
            if (menu.Exists() && menu.OnControllerEvent(message, data)) return;
    }

    protected virtual void OnBroadcastControllerEvent(string message, object? data)
    {
        foreach (var menu in CurrentMenus.ToArray())
            // One may close others, and whoever begins the game anew closes all.
            if (menu.Exists()) menu.OnControllerEvent(message, data);
    }

    /// <summary>True when the message has been handled here.</summary>
    protected virtual bool OnRequestControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        var isHandled = ActFirst(menu, message, data);
        if (menu != null && menu.OnControllerEvent(message, data)) return true;
        switch (message)
        {
            case VyrnMenu.ControllerEvent_Back: return GoBack(menu, data, isHandled);
            case VyrnMenu.ControllerEvent_Start when CanOpenFromButton(menu) && !HasScreen("ShowSettings"):
                OnRequestControllerEvent(menu, VyrnMenu.MenuEvent_ShowPauseMenu, data);
                return true;
            case VyrnMenu.ControllerEvent_Select when CanOpenFromButton(menu):
                OnRequestControllerEvent(menu, VyrnMenu.MenuEvent_ShowChatMenu, data);
                return true;
        }
        if (message == MenuMessages.CompleteTutorial.Name) return isHandled;
        GetCurrentRoomController()?.OnControllerEvent(menu, message, data);
        RequestSendControllerEventToSecondaryRoomControllers?.Invoke(menu, message, data);
        return isHandled;
    }

    bool ActFirst(VyrnMenu? menu, string message, object? data)
    {
        switch (message)
        {
            case VyrnMenu.MenuEvent_OnPushComplete:
                menu?.Activate(initial: true);
                ReleaseInputOfTransition();
                return false;
            case VyrnMenu.MenuEvent_OnPopComplete:
                CurrentMenu?.Activate(initial: true);
                return false;
            default:
                if (IsForRoomFirst(message)) GetCurrentRoomController()?.OnControllerEvent(menu, message, data);
                return screens.TryGetValue(message, out var screen) && Open(screen, data);
        }
    }

    /// <summary>Also while the menu is blocked, which swallows everything.</summary>
    bool IsForRoomFirst(string message) => message == MenuMessages.CompleteTutorial.Name
        || message == MenuMessages.RefreshStoreLogo.Name
            && GetCurrentRoomController()?.RoomType is (int)RoomType.Shop or (int)RoomType.Anchor;

    /// <summary>Brings the screen forward, or pushes it. True for a push.</summary>
    bool Open(SystemScreen screen, object? data)
    {
        if (Get(LayerType.Primary) is not { InputBlocked: false }) return false;
        if (Get(screen.Layer) is { } home && home.Find(screen) is { } open)
        {
            home.BringForward(open);
            if (data is VyrnMenu.MenuData wanted) (open as IReusableMenu)?.TryReuse(wanted);
            return false;
        }
        if (Get(LayerType.Popup) is not { InputBlocked: false }) return false;
        if (screen.NeedsHero && GetCurrentRoomController()?.NetMember?.GetActiveHero() == null) return false;
        BeginOpenMenu(screen.Layer, screen.Address, data is int number ? screen.Describe?.Invoke(number) : data as VyrnMenu.MenuData);
        return true;
    }

    /// <summary>What lies below a game stays there: the way back to it would lead out of the game.</summary>
    VyrnMenu? Find(SystemScreen screen) =>
        CurrentMenus.TakeWhile(menu => menu is not IGameController).FirstOrDefault(menu =>
            menu.Object.Source is { } template && (template.Name == screen.Address || template.Name == screen.OtherAddress));

    static bool HasScreen(string message) => Get(LayerType.Primary)?.Find(screens[message]) != null;

    bool GoBack(VyrnMenu? menu, object? data, bool isHandled)
    {
        var isLast = CurrentMenus.Count < 2;
        if (!IsButtonPress(data) || Layer == LayerType.Popup)
        {
            BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: isLast);
            return true;
        }
        if (isLast) return isHandled;
        menu?.CloseMenu();
        return true;
    }

    /// <summary>The buttons for pause and chat work where the full system bar shows and nothing lies above.</summary>
    static bool CanOpenFromButton(VyrnMenu? menu) =>
        menu?.CanAcceptOverrideControllerMessages() != false
        && Get(LayerType.Utility)?.CurrentMenu is SystemBarMenuFull && !LoadingScreenUtility.IsAnyLoadingScreenActive
        && Get(LayerType.Popup)?.CurrentMenu is not { Object.ActiveInHierarchy: true }
        && Get(LayerType.Overlay)?.CurrentMenu is not { Object.ActiveInHierarchy: true };

    /// <param name="OtherAddress">The same screen as another place shows it.</param>
    sealed record SystemScreen(string Address, string? OtherAddress = null)
    {
        public LayerType Layer { get; init; } = LayerType.Primary;
        public bool NeedsHero { get; init; }

        /// <summary>For messages that name one of its entries.</summary>
        public Func<int, VyrnMenu.MenuData>? Describe { get; init; }
    }
}
