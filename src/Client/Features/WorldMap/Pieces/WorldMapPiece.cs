namespace Ostrevan.Client;

/// <summary>Stands for a piece of a large map, which is a scene of its own. It is there while a camera sees this object or the sweeper is
/// near.</summary>
public sealed class WorldMapPiece : VyrnBehaviour, ISeen, ITriggerVolume
{
    const string Sweeper = "Sweeper";
    const float SweeperLingers = 1;

    /// <summary>How many reasons there are to show the piece.</summary>
    int visibleRef;
    /// <summary>Until the piece has heard how it ended.</summary>
    bool isEnvironmentSceneLoading;
    Scene? environmentScene;

    public bool SceneNameIsObjectName { get; set; } = true;
    public string SceneName { get; set; } = "";
    public SceneLoad? SceneHandle { get; private set; }
    public bool IsEnvironmentSceneLoaded { get; private set; }

    public bool IsSceneLoading() => isEnvironmentSceneLoading;

    public void LoadScene()
    {
        if (IsEnvironmentSceneLoaded || IsSceneLoading()) return;
        var name = SceneNameIsObjectName || SceneName == "" ? Object.Name : SceneName;
        isEnvironmentSceneLoading = true;
        SceneHandle = ClientAssetManager.Inst.BeginLoadScene(name, OnSceneLoaded, SceneLoadMode.Add);
    }

    /// <summary>A scene that is still on its way goes when it has come.</summary>
    public void CleanUpScene()
    {
        IsEnvironmentSceneLoaded = false;
        if (environmentScene is { IsLoaded: true } scene) ClientAssetManager.Inst.BeginUnloadSceneInstance(scene);
        environmentScene = null;
    }

    public void Refresh()
    {
        if (visibleRef < 1 && IsEnvironmentSceneLoaded) CleanUpScene();
    }

    void ISeen.OnSeen() => Want();
    void ISeen.OnUnseen() => Leave();

    void ITriggerVolume.OnTriggerEntered(Body body)
    {
        if (body.Object.Name == Sweeper) Want();
    }

    void ITriggerVolume.OnTriggerLeft(Body body)
    {
        if (body.Object.Name == Sweeper) MecUtility.DoActionAfterDelay(this, SweeperLingers, Leave);
    }

    protected override void OnDestroyed()
    {
        visibleRef = 0;
        CleanUpScene();
        base.OnDestroyed();
    }

    void Want()
    {
        visibleRef++;
        LoadScene();
    }

    void Leave()
    {
        visibleRef--;
        Refresh();
    }

    void OnSceneLoaded(Scene? scene)
    {
        isEnvironmentSceneLoading = false;
        if (scene == null) return;
        environmentScene = scene;
        IsEnvironmentSceneLoaded = true;
        if (visibleRef < 1) CleanUpScene();
    }
}
