namespace Ostrevan.Client;

/// <summary>Prepares the stored settings, then opens the main scene. Developers who may cheat can choose server and display
/// first.</summary>
public sealed partial class EntryMenu : VyrnBehaviour
{
    /// <summary>Settings from before this mark were of no use any more.</summary>
    const string ClearSaveDataKey = "DeleteAllSaveData_20191023";
    const int MainSceneIndex = 1;

    /// <summary>Whether the game has been started since the program began.</summary>
    public static bool HasRunThroughEntryScene { get; private set; }

    protected override void OnStarted()
    {
        AutoClearSaveData();
        UpdateSettingsOnLoad();
        GameManager.IsInPlayground = true;
        if (!IsDeveloperScreenWanted)
        {
            LoadNextScene();
            return;
        }
        ShowDeveloperScreen();
        UpdateEnvironmentKeys();
    }

    static bool IsDeveloperScreenWanted => UserPreferences.Application.AllowGameCheats
        && (HasRunThroughEntryScene || Engine.Keys.IsDown(Key.Space) || UserPreferences.Connection.OnlineServerEnvironment == "" || Debug.isDebugBuild);

    /// <summary>Settings that another program keeps from being read are left alone until the next start.</summary>
    public static void AutoClearSaveData()
    {
        if (!SaveDataManager.Inst.Initialised) return;
        if (!SaveDataManager.HasKey(ClearSaveDataKey)) SaveDataManager.DeleteAll();
        SaveDataManager.SetString(ClearSaveDataKey, "");
        SaveDataManager.Inst.SaveCoroutineImmediate();
    }

    /// <summary>Goes on when the main scene has replaced this one.</summary>
    public static TaskHandle UpdateSettingsOnLoad() =>
        MecUtility.DoActionWhenTrue(() => PlatformManager.Inst.Exists() && SaveDataManager.Inst.Initialised, SystemUtility.InitGraphicsSettings);

    public void LoadNextScene()
    {
        HasRunThroughEntryScene = true;
        Engine.Scenes.Load(MainSceneIndex);
    }
}
