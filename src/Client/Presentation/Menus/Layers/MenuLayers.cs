namespace Ostrevan.Client;

static class MenuLayers
{
    /// <summary>From the lowest to the highest, with the order of their canvases. Popups lie over the system bar, whose buttons
    /// belong to the screen below them.</summary>
    static readonly (MenuSystem.LayerType Layer, int Order)[] layers =
    [
        (MenuSystem.LayerType.Primary, 0), (MenuSystem.LayerType.Utility, 2000), (MenuSystem.LayerType.Popup, 3000),
        (MenuSystem.LayerType.Notification, 4000), (MenuSystem.LayerType.Loading, 5000), (MenuSystem.LayerType.Overlay, 6000),
    ];

    /// <summary>The stacks of menus, each on its canvas.</summary>
    public static MenuSystem[] Build() => [.. layers.Select(static layer =>
    {
        var system = new MenuSystem { Layer = layer.Layer, RefreshSystemBarWhenEmpty = layer.Layer == MenuSystem.LayerType.Popup };
        _ = new SceneObject($"{layer.Layer}", new RectTransform()) { new Canvas { Order = layer.Order }, system };
        return system;
    })];
}
