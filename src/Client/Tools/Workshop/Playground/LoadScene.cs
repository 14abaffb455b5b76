using Ostrevan.Client;

namespace Ostrevan.Playground;

/// <summary>Loads scenes, also for the buttons of developer scenes. Scene 0 is the one that the game starts with.</summary>
public sealed class LoadScene : VyrnBehaviour
{
    static SceneManager Scenes => Engine.Scenes;

    public static void LoadSceneByName(string sceneName, SceneLoadMode mode) => Scenes.Load(sceneName, mode);
    public static void LoadSceneByIndex(int index, SceneLoadMode mode) => Scenes.Load(index, mode);
    public static SceneLoad LoadSceneByIndexAsync(int index, SceneLoadMode mode) => Scenes.Load(index, mode);

    public static void GoToPlaygroundMenu()
    {
        GameManager.IsInPlayground = false;
        Scenes.Load(0);
    }

    public static void GoToMainMenu() => Scenes.Load(0);

    /// <summary>Whether the path of some scene ends with the name.</summary>
    public static bool DoesSceneExist(string sceneName) =>
        sceneName != "" && Scenes.Files.Any(file => file.Path.EndsWith(sceneName, StringComparison.Ordinal));

    public static bool DoesSceneExist(int sceneIndex) => sceneIndex >= 0 && sceneIndex < Scenes.Files.Count;

    public void LoadMainMenu(bool isPlayground) => Scenes.Load(0);
    public void LoadSingleSceneByIndex(int index) => Scenes.Load(index);
    public void LoadSingleScene(string sceneName) => Scenes.Load(sceneName);
    public void LoadAdditiveScene(string sceneName) => Scenes.Load(sceneName, SceneLoadMode.Add);
}
