/*
 * Maps messages to what the client itself does about them, as rows that a ControllerEventTable
 * looks up by name. Reloading goes to the room's controller, and a restart first stops the watch
 * on platform events. Requests that belong to another platform throw, and the remaining names go
 * to WrongData.Ignored.
 */
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>The client itself, and what others answer.</summary>
static class ClientEvents
{
    /// <summary>
    /// Each row becomes a call to a fitting Add. A row with a single message joins the answers
    /// already listed under its name, but the bracketed list adds its names as new keys, so a name
    /// that is already present throws while this class is initialised.
    /// </summary>
    public static readonly ControllerEventTable Table = new()
    {
        { ReloadRoom, call => call.Controller.ReloadCurrentRoom() },

        { BuyOnSteam, NotHere("Attempting to purchase Steam IAP on a Non-Steam platform") },
        { InitGameCoreTokens, NotHere("Attempting to run GameCore code on a Xbox platform") },
        { SetGameCoreTokens, NotHere("Attempting to run GameCore code on a Xbox platform") },
        { CheckPlaystationToken, NotHere("Attempting to run PS5/PS4 code on an incompatible platform") },
        { SetPlaystationToken, NotHere("Attempting to run PS5/PS4 code on an incompatible platform") },

        { CheckSteamContent, WrongData.Ignored },
        { ConfirmEmail, WrongData.Ignored },
        { RefreshStoreLogo, WrongData.Ignored },
        { RestartGame, _ => StructureController.Inst?.StopMonitoringPlatformEvents() },
        { SeeChatMessage, WrongData.Ignored },
        {
            [
                VyrnMenu.ControllerEvent_BumperLeft, VyrnMenu.ControllerEvent_BumperRight, VyrnMenu.ControllerEvent_ButtonDown,
                VyrnMenu.ControllerEvent_ButtonUp, VyrnMenu.ControllerEvent_Select, VyrnMenu.ControllerEvent_Start,
                VyrnMenu.MenuEvent_OnPopComplete, VyrnMenu.MenuEvent_OnPushComplete, VyrnMenu.MenuEvent_ShowBattleFriendsMenu,
                VyrnMenu.MenuEvent_ShowChatBattleMenu, VyrnMenu.MenuEvent_ShowChatMenu, VyrnMenu.MenuEvent_ShowCheatsMenu,
                VyrnMenu.MenuEvent_ShowFriendsMenu, VyrnMenu.MenuEvent_ShowHelpCenterMenu, VyrnMenu.MenuEvent_ShowMailMenu,
                VyrnMenu.MenuEvent_ShowNewsMenu, VyrnMenu.MenuEvent_ShowPauseMenu, VyrnMenu.MenuEvent_ShowSettingsMenu,
            ],
            WrongData.Ignored
        },
    };

    /// <summary>
    /// Only builds the handler: the exception comes when the message is answered, not while the
    /// table is filled, and it leaves TryAnswer before a later row is tried.
    /// </summary>
    static Action<ControllerEvent> NotHere(string message) => _ => throw new PlatformNotSupportedException(message);
}
