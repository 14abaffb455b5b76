namespace Ostrevan.Client;

// What has to be there before the first connection. Managers that outlive a restart are taken over.
public sealed partial class StructureController
{
    const float OverlayFade = 0.2f;

    /// <summary>Lists the servers of this release.</summary>
    public string ServerConnectionURL { get; private set; } = "";

    IEnumerator<Wait> InitialiseAsync()
    {
        Debug.Log("Setting up...");
        GameManager.IsInPlayground = Engine.Scenes.Active.Name != MainScene;
        ShowOverlay();
        if (!GameManager.Inst.Exists()) SceneObject.Create("GameManager").AddComponent<GameManager>();
        yield return Wait.For(UseAssets());
        ChooseEnvironment();
        yield return Wait.For(UseLanguage());
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Engagement);

        StartUpdatingClient();
        Platform.StartMonitoring();
        BeginTryConnectToServer(UserPreferences.Connection.HasLocalServer);
        ControllerManager.OnPrimaryUserChanged += OnPrimaryUserChanged;
        ControllerManager.Inst?.StartControllerLighting();
    }

    void ShowOverlay()
    {
        if (OverlayMenu == null) return;
        OverlayMenu.Activate(initial: true);
        OverlayMenu.BeginShow(null);
        OverlayMenu.BeginFadeInByRate(OverlayFade);
    }

    /// <summary>The catalogue opens at once, so that dialogs have their pictures before the login.</summary>
    TaskHandle UseAssets()
    {
        if (ClientAssetManager.Inst == null) return new ClientAssetManager().Init(this, forceInitAssetManager: true);
        ClientAssetManager.Inst.SetCoroutineBehaviour(this);
        return default;
    }

    void ChooseEnvironment()
    {
        ServerConnectionURL = ClientConstants.OnlineConnectionProduction;
        UserPreferences.Connection.OnlineServerEnvironment = ClientConstants.ENVIRONMENT_PRODUCTION;
        ASSET_BUNDLE_ENVIRONMENT = ClientConstants.AssetBundleEnvironments.GetValueOrDefault(
            UserPreferences.Connection.OnlineServerEnvironment, ClientConstants.ENVIRONMENT_PRODUCTION);
    }

    static TaskHandle UseLanguage()
    {
        var language = UserPreferences.Settings.SelectedLanguage;
        return LocalizationManager.Inst.Exists()
            ? LocalizationManager.Inst.BeginSetLanguage(language)
            : SceneObject.Create("LocalizationManager").AddComponent<LocalizationManager>().Init(language);
    }
}
