namespace Ostrevan.Client;

/// <summary>The scene that the whole game is played in: the menu layers, lowest first, and the shell.</summary>
public static class MainScene
{
    public const string Name = "SCN_Main";

    /// <summary>Above the loading screens.</summary>
    const int LoadingIconOrder = 5900;

    /// <summary>From the lowest to the highest, with the order of their canvases.</summary>
    static readonly (MenuSystem.LayerType Layer, int Order)[] layers =
    [
        (MenuSystem.LayerType.Primary, 0), (MenuSystem.LayerType.Popup, 2000), (MenuSystem.LayerType.Utility, 3000),
        (MenuSystem.LayerType.Notification, 4000), (MenuSystem.LayerType.Loading, 5000), (MenuSystem.LayerType.Overlay, 6000),
    ];

    public static SceneFile File => new("Scenes/" + Name, Build);

    static IEnumerable<SceneObject> Build()
    {
        var systems = layers.Select(layer => new MenuSystem { Layer = layer.Layer, RefreshSystemBarWhenEmpty = layer.Layer == MenuSystem.LayerType.Popup }).ToArray();
        foreach (var (system, (layer, order)) in systems.Zip(layers))
            yield return new SceneObject(layer.ToString(), new RectTransform()) { new Canvas { Order = order }, system };
        yield return LoadingIconOverlay.Build(LoadingIconOrder);
        yield return new SceneObject("ControllerManager") { new ControllerManager() };
        yield return new SceneObject("AudioManager") { new AudioManager() };
        yield return new SceneObject("StructureController") { new StructureController { MenuSystems = systems } };
    }
}
