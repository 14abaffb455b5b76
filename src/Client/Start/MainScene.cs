namespace Ostrevan.Client;

/// <summary>The scene that the whole game is played in: the menu layers, lowest first, and the shell.</summary>
public static class MainScene
{
    /// <summary>Above the loading screens.</summary>
    const int LoadingIconOrder = 5900;

    public static SceneFile File => new("Scenes/" + StructureController.MainScene, Build);

    static IEnumerable<SceneObject> Build()
    {
        foreach (var root in WorldView.Build()) yield return root;
        var systems = MenuLayers.Build();
        foreach (var system in systems) yield return system;
        yield return LoadingIconOverlay.Build(LoadingIconOrder);
        yield return new SceneObject("ControllerManager") { new ControllerManager() };
        yield return new SceneObject("RateUsManager") { new RateUsManager() };
        yield return new SceneObject("ShopManager") { new ShopManager() };
        yield return new SceneObject("DynamicResolution") { new DynamicResolution() };
        yield return new SceneObject("AudioManager") { new AudioManager() };
        var overlay = OverlayMenu.Create();
        yield return overlay;
        yield return new SceneObject("StructureController") { new StructureController { MenuSystems = systems, OverlayMenu = overlay } };
    }
}
