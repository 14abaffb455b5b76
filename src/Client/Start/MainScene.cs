namespace Ostrevan.Client;

/// <summary>The scene that the whole game is played in: the menu layers, lowest first, and the shell.</summary>
public static class MainScene
{
    public const string Name = "SCN_Main";

    /// <summary>Above the loading screens.</summary>
    const int LoadingIconOrder = 5900;

    /// <summary>From the lowest to the highest, with the order of their canvases. Popups lie over the system bar, whose buttons
    /// belong to the screen below them.</summary>
    static readonly (MenuSystem.LayerType Layer, int Order)[] layers =
    [
        (MenuSystem.LayerType.Primary, 0), (MenuSystem.LayerType.Utility, 2000), (MenuSystem.LayerType.Popup, 3000),
        (MenuSystem.LayerType.Notification, 4000), (MenuSystem.LayerType.Loading, 5000), (MenuSystem.LayerType.Overlay, 6000),
    ];

    public static SceneFile File => new("Scenes/" + Name, Build);

    /// <summary>The stacks of menus, each on its canvas.</summary>
    internal static MenuSystem[] BuildLayers() => [.. layers.Select(static layer =>
    {
        var system = new MenuSystem { Layer = layer.Layer, RefreshSystemBarWhenEmpty = layer.Layer == MenuSystem.LayerType.Popup };
        _ = new SceneObject($"{layer.Layer}", new RectTransform()) { new Canvas { Order = layer.Order }, system };
        return system;
    })];

    static IEnumerable<SceneObject> Build()
    {
        foreach (var root in WorldView.Build()) yield return root;
        var systems = BuildLayers();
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
