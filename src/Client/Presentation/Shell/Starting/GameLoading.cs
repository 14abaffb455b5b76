using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MessageDialog;

namespace Ostrevan.Client;

/// <summary>Loads what the game needs between the login and the first room, behind a bar that tells how far it is.</summary>
sealed class GameLoading(ClientRoom_Login room)
{
    const string GameVariablesAddress = VariableDataJsonAddress;
    const float StepTime = 0.4f, EndTime = 0.15f;

    LoadingBarMenu bar = null!;

    static ClientAssetManager Assets => ClientAssetManager.Inst;

    public IEnumerator<Wait> RunAsync()
    {
        if (room.Client.GetUpdateAvailable()) yield return Wait.For(StructureController.AskForUpdateAsync(isForced: false));
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Loading, Menu_LoadingBar, new LoadingBarMenu.InitData("[LOADING_ASSETS...]"), menu =>
                bar = (LoadingBarMenu)menu));
        var opening = Assets.InitAssetManager(room.NetRoomInfo?.AssetManifestFileName ?? "");
        bar.BeginSetProgress(0.1f, StepTime);
        yield return Wait.For(opening);
        yield return Wait.For(LoadVariablesAsync());
        var tables = GameDataUtility.BeginLoadDataManagers();
        bar.BeginSetProgress(0.3f, StepTime);
        yield return Wait.For(tables);
        yield return Wait.For(LoadLanguageAsync());
        yield return Wait.For(AskForConsentAsync());
        GameManager.Inst!.InitPushNotifications();
        yield return Wait.For(LoadScriptsAsync());
        var controller = StructureController.Inst!.CurrentRoomController!;
        yield return Wait.For(new ContentDownload(bar, controller, Assets, UserPreferences.Connection.DidStartNewAccount).RunAsync());
        yield return Wait.For(FinishAsync());
    }

    /// <summary>A file that cannot be used leaves the built-in values, and is fetched anew at the next login.</summary>
    IEnumerator<Wait> LoadVariablesAsync()
    {
        var version = Assets.GetAssetHashName(GameVariablesAddress);
        if (GameVariables.Inst is { } known && known.VariableHash == version) yield break;
        string? json = null;
        Assets.BeginLoadTextAsset(GameVariablesAddress, text => json = text);
        yield return Wait.While(() => json == null);
        if (GameVariables.Load(json, version)) Assets.UnloadLoadedAsset(GameVariablesAddress);
        else Assets.DeleteDamagedFile(GameVariablesAddress);
    }

    IEnumerator<Wait> LoadLanguageAsync()
    {
        var update = LocalizationManager.Inst!.BeginUpdateLanguage();
        if (!update.IsRunning) yield break;
        bar.SetText("[LOADING_LANGUAGE]", 0.35f);
        yield return Wait.For(update);
        bar.BeginSetProgress(0.4f, StepTime);
    }

    IEnumerator<Wait> LoadScriptsAsync()
    {
        bar.SetText("[LOADING_LUA_SCRIPTS]", 0.45f);
        Dictionary<string, string> scripts = [];
        yield return Wait.For(Assets.BeginLoadTextAssetsFromLabel(found => scripts = found, "baselua"));
        bar.BeginSetProgress(0.5f, StepTime);
        LuaManager.LoadLuaScripts(scripts);
        foreach (var address in scripts.Keys) Assets.UnloadLoadedAsset(address);
    }

    IEnumerator<Wait> FinishAsync()
    {
        bar.SetText("[DOWNLOAD_DATA_COMPLETING]", -1);
        bar.BeginSetProgress(1, EndTime);
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Notification, Menu_GameNotifications));
        bar.CloseMenu();
    }

    // What the player has to agree to before playing.

    const float ConsentStart = 0.4f, ConsentEnd = 0.45f;

    IEnumerator<Wait> AskForConsentAsync()
    {
        var messages = GameVariables.Inst.GetConsentMessagesForPlatform(checkSavedAnswers: true);
        if (messages is not { Count: > 0 } || !UserPreferences.ConsentOptions.ShouldShowConsentMessages(messages)) yield break;
        for (var i = 0; i < messages.Count; i++)
        {
            bar.SetTextImmediate(
                LocalizationManager.GetText("[LOADING_LEGAL_N/N]", i + 1, messages.Count),
                ConsentStart + i * ((ConsentEnd - ConsentStart) / messages.Count));
            yield return Wait.For(AskAsync(messages[i]));
        }
        UserPreferences.ConsentOptions.HasSeenConsent = true;
    }

    IEnumerator<Wait> AskAsync(GameVariables.ConsentMessages message)
    {
        var answer = Result.Back;
        while (answer != Result.Accept)
        {
            yield return Wait.For(
                ShowMessage(message.Heading, message.Message, message.Button0Name, message.Button1Name, given => answer = given));
            if (answer == Result.Cancel) yield return Wait.For(GameLinks.ReadTermsAsync(message));
        }
        message.SetSaveDataResult(true);
    }
}
