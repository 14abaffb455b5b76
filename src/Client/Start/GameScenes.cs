namespace Ostrevan.Client;

/// <summary>The scenes that the game is made of. The first one starts it.</summary>
public static class GameScenes
{
    public static void Register(SceneManager scenes)
    {
        scenes.Register(new SceneFile("Scenes/SCN_Entry", BuildEntry));
        scenes.Register(MainScene.File);
    }

    /// <summary>The settings are opened before anything reads them.</summary>
    static IEnumerable<SceneObject> BuildEntry()
    {
        yield return new SceneObject("PlatformManager") { new PlatformManager() };
        yield return new SceneObject("CrashReporterManager") { new CrashReporterManager() };
        yield return new SceneObject("ThermalReporterManager") { new ThermalReporterManager() };
        yield return new SceneObject("EntryMenu", new RectTransform()) { new Canvas(), new EntryMenu() };
    }
}
