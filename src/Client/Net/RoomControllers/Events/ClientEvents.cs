using static Ostrevan.Client.Answers;

namespace Ostrevan.Client;

/// <summary>The client itself, its developers' tools, and what others answer.</summary>
static class ClientEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { "ReloadRoom", Always(call => call.Controller.ReloadCurrentRoom()) },
        { "UploadBenchmark", UploadBenchmark },
        { "GetBenchmarkList", Request(room => room.Do_GetBenchmarkList()) },
        { "GetAccountTemplates", Request(room => room.Do_GetAccountTemplates()) },

        { "StartSteamIAP", NotHere("Attempting to purchase Steam IAP on a Non-Steam platform") },
        { "InitGameCoreTokensIAP", NotHere("Attempting to run GameCore code on a Xbox platform") },
        { "SetGameCoreTokensIAP", NotHere("Attempting to run GameCore code on a Xbox platform") },
        { "CheckPlaystationAccessToken", NotHere("Attempting to run PS5/PS4 code on an incompatible platform") },
        { "SetPlaystationAccessToken", NotHere("Attempting to run PS5/PS4 code on an incompatible platform") },

        {
            [
                "BumperLeft", "BumperRight", "ButtonDown", "ButtonUp", "CheckSteamDLC", "ConfirmEmailCheat", "ItemUpgradeMenuClosed", "MinionUpgradeMenuClosed", "SpellUpgradeMenuClosed",
                "OnPopComplete", "OnPushComplete", "RefreshStoreLogo", "RestartGame", "SeenChatMessage", "SelectButton", "ShowChat",
                "ShowChatBattle", "ShowCheats", "ShowFriends", "ShowFriendsBattle", "ShowHelpCenter", "ShowMail", "ShowNews",
                "ShowPause", "ShowSettings", "StartButton",
            ],
            WrongData.Ignored
        },
    };

    static Answer NotHere(string message) => Always(_ => throw new PlatformNotSupportedException(message));

    static bool UploadBenchmark(ControllerEvent call)
    {
        if (call.Data is not (string type, string name, string extension, string data)) return false;
        var device = GameServices.Device.Model;
        call.Request(room => room.Do_UploadBenchmark(type, name, extension, GameManager.Platform.ToString(), data, device));
        return true;
    }
}
