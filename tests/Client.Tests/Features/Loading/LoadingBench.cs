/*
 * Gives the loading tests an engine with the requested menu layers, which they advance by hand.
 * Frames moves time, Push opens a screen and returns it typed, and Dispose clears the static
 * loading state before the layers and assets go.
 */
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Loading;

/// <summary>Menu layers on which screens are pushed by their addresses.</summary>
sealed class LoadingBench : IDisposable
{
    readonly AssetBench assets = new();
    readonly List<MenuSystem> layers = [];

    public LoadingBench(params MenuSystem.LayerType[] layers)
    {
        Screens.Register(assets.Engine);
        foreach (var layer in layers) this.layers.Add(Add(layer));
        Frames(1);
    }

    public Engine Engine => assets.Engine;

    public void Frames(int count = 1, float delta = 0.1f)
    {
        for (var i = 0; i < count; i++) Engine.Frame(delta);
    }

    public T Push<T>(string address, VyrnMenu.MenuData? data = null) where T : VyrnMenu
    {
        // Screens go to the layer named last in the constructor, so the order of its arguments
        // matters.
        var layer = layers[^1];
        layer.BeginPushChildMenu(address, data);
        // Six frames let the screen load, but move time by only 0.006 seconds, so fades have
        // hardly begun when a test takes over.
        Frames(6, 0.001f);
        return Assert.IsAssignableFrom<T>(layer.CurrentMenu);
    }

    public void Dispose()
    {
        LoadingScreenUtility.CleanUpLoadingSystem();
        foreach (var layer in layers) layer.Object.Destroy();
        Frames(1);
        assets.Dispose();
    }

    static MenuSystem Add(MenuSystem.LayerType type)
    {
        var layer = new MenuSystem { Layer = type };
        new SceneObject($"{type}", new RectTransform()) { layer }.Awaken();
        return layer;
    }
}
