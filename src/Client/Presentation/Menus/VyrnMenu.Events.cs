namespace Ostrevan.Client;

// Named messages: from a control to its menu, from there to the menu system and to the room controller.
public partial class VyrnMenu
{
    public const string ControllerEvent_Back = "Back";
    public const string ControllerEvent_Okay = "Okay";
    public const string ControllerEvent_Start = "StartButton";
    public const string ControllerEvent_Select = "SelectButton";
    public const string ControllerEvent_BumperLeft = "BumperLeft";
    public const string ControllerEvent_BumperRight = "BumperRight";
    public const string ControllerEvent_ButtonDown = "ButtonDown";
    public const string ControllerEvent_ButtonUp = "ButtonUp";
    public const string MenuEvent_OnPushComplete = "OnPushComplete";
    public const string MenuEvent_OnPopComplete = "OnPopComplete";
    public const string MenuEvent_OnHideBegin = "OnHideBegin";
    public const string MenuEvent_OnHideEnd = "OnHideEnd";
    public const string MenuEvent_ShowCheatsMenu = "ShowCheats";
    public const string MenuEvent_ShowFriendsMenu = "ShowFriends";
    public const string MenuEvent_ShowBattleFriendsMenu = "ShowFriendsBattle";
    public const string MenuEvent_ShowSettingsMenu = "ShowSettings";
    public const string MenuEvent_ShowSettingsBattleMenu = "ShowSettingsBattle";
    public const string MenuEvent_ShowMailMenu = "ShowMail";
    public const string MenuEvent_ShowChatMenu = "ShowChat";
    public const string MenuEvent_ShowChatBattleMenu = "ShowChatBattle";
    public const string MenuEvent_ShowNewsMenu = "ShowNews";
    public const string MenuEvent_ShowPauseMenu = "ShowPause";
    public const string MenuEvent_JoinedSecondaryRoom = "JoinedSecondaryRoom";
    public const string MenuEvent_ShowHelpCenterMenu = "ShowHelpCenter";
    public const string MenuEvent_ShowHelpCenterBattleMenu = "ShowHelpCenterBattle";
    public const string MenuEvent_AutoSignIn = "AutoSignIn";

    /// <summary>Answers whether the message has been handled; with several handlers the last answer counts.</summary>
    public Func<VyrnMenu, string, object?, bool>? OnMenuControllerRequest { get; set; }

    /// <summary>Asked first; true ends the message's way. Open drop-down lists catch the buttons here.</summary>
    public Func<VyrnMenu, string, object?, bool>? OnOverwriteMenuControllerRequest { get; set; }

    public Action<string, object?>? OnBroadcastMessageRequest { get; set; }

    /// <summary>Buttons of the gamepad that press those of this menu.</summary>
    public List<ControllerButtonHandler> ControllerButtonHandlers { get; } = [];

    /// <summary>Of a screen with pages: the shoulder buttons of a gamepad turn them, round the ends.</summary>
    public IReadOnlyList<Toggle> PageTabs { get; set; } = [];

    /// <summary>Whether "back" has nowhere to lead but out of the game. In a text that is being written it ends the writing.</summary>
    protected static bool IsBackTheWayOut =>
        SystemUtility.ShouldShowQuitPrompt(1, 0) && Engine.Events.Selected?.GetComponent<InputField>() == null;

    public virtual bool SendMenuControllerEvent(string message, object? data = null) =>
        OnOverwriteMenuControllerRequest?.Invoke(this, message, data) == true
        || OnMenuControllerRequest?.Invoke(this, message, data) == true;

    /// <summary>Tells the controller of the room.</summary>
    public bool Send(MenuMessage message) => SendMenuControllerEvent(message.Name);

    /// <inheritdoc cref="Send(MenuMessage)"/>
    public bool Send<T>(MenuMessage<T> message, T data) => SendMenuControllerEvent(message.Name, data);

    public void SendOkayButtonEvent() => SendMenuControllerEvent(ControllerEvent_Okay);
    public void SendBackButtonEvent() => SendMenuControllerEvent(ControllerEvent_Back);

    /// <summary>Whether it is one of the buttons that steer menus, not what lies on them.</summary>
    public static bool IsMenuButton(string message) => message is ControllerEvent_Back or ControllerEvent_Start or ControllerEvent_Select;

    /// <summary>To every menu of the same layer.</summary>
    public void BroadcastControllerEvent(string message, object? data = null) => OnBroadcastMessageRequest?.Invoke(message, data);

    /// <inheritdoc cref="BroadcastControllerEvent"/>
    public void Broadcast(MenuMessage message) => BroadcastControllerEvent(message.Name);

    /// <inheritdoc cref="BroadcastControllerEvent"/>
    public void Broadcast<T>(MenuMessage<T> message, T data) => BroadcastControllerEvent(message.Name, data);

    /// <summary>True ends the message's way. A blocked menu swallows everything, also the news that it has been pushed: who
    /// wants to hear of that tests for it before asking the base.</summary>
    public virtual bool OnControllerEvent(string message, object? data) =>
        ControllerButtonHandlers.Exists(handler => handler.Exists() && handler.HandleControllerEvent(message, data, InputBlocked))
        || InputBlocked || message == ControllerEvent_Back && (BlockControllerBackButton && MenuSystem.IsButtonPress(data) || PressClose())
        || message == ControllerEvent_BumperLeft && TurnPage(-1) || message == ControllerEvent_BumperRight && TurnPage(1);

    bool TurnPage(int direction)
    {
        Toggle[] tabs = [.. PageTabs.Where(static tab => tab.IsActiveAndEnabled && tab.IsInteractable)];
        if (tabs.Length < 2 || IsCovered) return false;
        tabs[(Array.FindIndex(tabs, static tab => tab.IsOn) + direction + tabs.Length) % tabs.Length].IsOn = true;
        return true;
    }

    bool PressClose()
    {
        if (CloseButton is not { Object.ActiveInHierarchy: true }) return false;
        OnCloseButton();
        return true;
    }

    public virtual void DropdownSetLoadoutIndex(int loadoutIndex, Action? onRefused = null) =>
        AskAndShow((ClientRoom room) => room.Do_SetLoadoutSlotIndex(loadoutIndex), _ => OnLoadoutChosen(), onRefused);

    /// <summary>The hero wears what this menu has asked for.</summary>
    protected virtual void OnLoadoutChosen()
    {
    }
}
