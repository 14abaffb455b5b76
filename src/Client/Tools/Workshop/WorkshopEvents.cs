/*
 * Maps messages that developers' tools send to what answers them. Some entries turn the message
 * directly into a request to the ClientRoom, while others run a handler that asks the server
 * itself, opens a menu or loads a scene.
 */
using Ostrevan.Playground;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>What only developers ask for.</summary>
static class WorkshopEvents
{
    public static readonly RequestTable<ClientRoom> Table = new()
    {
        {
            UploadBenchmark,
            (room, file) => room.Do_UploadBenchmark(
                file.Type, file.Name, file.Extension, GameManager.Platform.ToString(), file.Data, BenchmarkDevice.Title)
        },
        { GetBenchmarkList, KeepBenchmarkList },
        { GetAccountTemplates, room => room.Do_GetAccountTemplates() },
        { ShowAccountTemplates, ShowTemplates },
        { LeavePlayground, _ => LoadScene.LoadSceneByName(PuzzleGamePlaygroundInitParams.SetupScene, SceneLoadMode.Replace) },
    };

    /// <summary>Whoever wants to runs it.</summary>
    static void KeepBenchmarkList(ControllerEvent call) => call.Controller.Ask(
        (ClientRoom room) => room.Do_GetBenchmarkList(), json => BenchmarkManager.GetOrCreateInst().SetServerBenchmarkDataFromJson(json),
        static () => { });

    /// <summary>
    /// Only data that is the boolean true opens the menu for a new account. Anything else, null
    /// included, opens it for the one being played.
    /// </summary>
    static void ShowTemplates(ControllerEvent call) => ControllerEvent.Open(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AccountTemplate,
        new AccountTemplateMenu.AccountTemplateData(call.Data is true));
}
