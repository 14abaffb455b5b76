using static Ostrevan.Client.SystemUtility;
using static Ostrevan.Client.UserPreferences;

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
        && (HasRunThroughEntryScene || Engine.Keys.IsDown(Key.Space)
            || UserPreferences.Connection.OnlineServerEnvironment == "" || Debug.isDebugBuild);

    /// <summary>Settings that another program keeps from being read are left alone until the next start.</summary>
    public static void AutoClearSaveData()
    {
        if (!SaveDataManager.Inst.Initialised) return;
        if (!SaveDataManager.HasKey(ClearSaveDataKey)) SaveDataManager.DeleteLocalOnly();
        SaveDataManager.SetString(ClearSaveDataKey, "");
        SaveDataManager.Inst.SaveCoroutineImmediate();
    }

    /// <summary>Goes on when the main scene has replaced this one.</summary>
    public static TaskHandle UpdateSettingsOnLoad() =>
        MecUtility.DoActionWhenTrue(
            () => PlatformManager.Inst.Exists() && SaveDataManager.Inst.Initialised, SystemUtility.InitGraphicsSettings);

    public void LoadNextScene()
    {
        HasRunThroughEntryScene = true;
        Engine.Scenes.Load(MainSceneIndex);
    }

    // How developers want the game drawn.

    public void ToggleCurrentFramerate() =>
        SetCurrentFramerate((FrameRateState)(((int)GetCurrentFrameRate() + 1) % (int)FrameRateState.Count));

    public void SetCurrentFramerate(FrameRateState state)
    {
        SetFrameRate(state);
        CurrentFramerateText.Text = $"{state}".Replace('_', ' ');
    }

    public void SetFPSCounterSize(int size)
    {
        ProfilingTools.SetFPSCounterSize(size);
        FPSCounterSizeText.Text = $"{size}";
    }

    public void SetResolutionScaler(int percent)
    {
        ProfilingTools.SetResolutionScaler(percent);
        ResolutionScaleText.Text = $"{percent}%";
    }

    // Where developers choose the server. Its names and addresses stand in a file beside the program.

    const string NoEnvironment = "Not Set";

    readonly List<string> connectionKeys = [];

    public void UpdateEnvironmentKeys()
    {
        connectionKeys.Clear();
        CurrentEnvironmentText.SetOptions([]);
        Engine.Web.Get(new Uri(ClientConstants.ConnectionConfigFilePath), SetUpEnvironmentOptions);
    }

    /// <exception cref="IOException">There is no list.</exception>
    public void SetUpEnvironmentOptions(WebRequest request)
    {
        if (request.Error is { } error) throw new IOException(error);
        var addresses = JsonUtility.DeserializeObject<Dictionary<string, string>>(request.Text) ?? [];
        connectionKeys.AddRange([NoEnvironment, .. addresses.Keys]);
        CurrentEnvironmentText.SetOptions(connectionKeys);

        var saved = Connection.OnlineServerEnvironment;
        if (saved != "" && !addresses.ContainsKey(saved))
        {
            Debug.Log($"Saved Environment ({saved}) was not present in possible connections. Clearing...");
            saved = "";
        }
        if (addresses.Count == 1 || saved == "") SetEnvironment(Math.Min(1, addresses.Count));
        else SetEnvironment(connectionKeys.IndexOf(saved));
    }

    /// <param name="index">Within the list; 0 stands for none.</param>
    public void SetEnvironment(int index)
    {
        CurrentEnvironmentText.SetWithoutNotify(index);
        Connection.OnlineServerEnvironment = index == 0 ? "" : connectionKeys[index];
        UpdatePlayButtonState();
    }

    public void UpdatePlayButtonState()
    {
        var environment = Connection.OnlineServerEnvironment;
        PlayGameButton.Interactable = environment != "";
        PlayGameButtonText.Text = environment == "" ? "Select an Environment in Settings to continue" : "Play Game - " + environment;
    }
}
