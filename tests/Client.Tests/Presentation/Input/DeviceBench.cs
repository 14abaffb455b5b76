using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Layers of menus as in the game, a player's devices, and the gate that closes while menus move.</summary>
sealed class DeviceBench : IDisposable
{
    static readonly MenuSystem.LayerType[] layers = [MenuSystem.LayerType.Primary, MenuSystem.LayerType.Popup,
        MenuSystem.LayerType.Loading, MenuSystem.LayerType.Overlay, MenuSystem.LayerType.Utility];

    readonly AssetBench assets = new();
    readonly List<SceneObject> roots = [];
    int blocks;

    public DeviceBench()
    {
        MessageDialog.ResetStaticVariables();
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());
        Screens.Register(Engine);
        foreach (var layer in layers)
        {
            var system = new MenuSystem { Layer = layer };
            system.OnInactiveMenu += () => CountBlocks(1);
            system.OnActiveMenu += () => CountBlocks(-1);
            roots.Add(new SceneObject($"{layer}", new RectTransform()) { new Canvas { Order = roots.Count * 1000 }, system }.Awaken());
        }
        Manager = new ControllerManager();
        roots.Add(new SceneObject("ControllerManager") { Manager }.Awaken());
        Frames();
    }

    public Engine Engine => assets.Engine;
    public ControllerManager Manager { get; }

    /// <summary>What the picture behind the next menus is called.</summary>
    public string BackdropName { get; set; } = "InputBlocker";

    /// <summary>The text of the control that keys go to, or that a gamepad points at.</summary>
    public string Selected =>
        (Manager.CurrentInputType == InputType.Controller
            ? Manager.LastSelectedSelectable : Engine.Navigator.Current)?.Object.GetComponentInChildren<Label>()?.Text ?? "";

    public void Dispose()
    {
        foreach (var root in roots) root.Destroy();
        Frames(1);
        assets.Dispose();
    }

    public void Frames(int count = 8)
    {
        for (var i = 0; i < count; i++) Engine.Frame(0.05f);
    }

    public TestMenu Push(MenuSystem.LayerType layer, string name, params SceneObject[] controls)
    {
        var system = MenuSystem.Get(layer)!;
        var menu = new TestMenu { MenuReplaceType = ReplaceType.PopOver };
        var blocker = Kit.Stretched(new Image { Color = Color.Clear });
        blocker.Object.Name = BackdropName;
        var root = new SceneObject(name, new RectTransform().Stretch()) { menu, blocker, Kit.Row(24, controls) };
        root.Transform.SetParent(system.Transform, keepWorldPlacement: false);
        // A bar lies above the others and covers none of them.
        if (layer == MenuSystem.LayerType.Utility)
        {
            blocker.RaycastTarget = false;
            ((RectTransform)root.Transform).AnchoredPosition = new Vector2(0, 300);
        }
        system.BeginPushChildMenu(menu, system);
        return menu;
    }

    public void Post(DeviceEventKind kind, int code = 0, float value = 0, int frames = 8)
    {
        Engine.Devices.Post(new DeviceEvent(kind, 0, code, new Vector2(value, 0), "Test pad"));
        Frames(frames);
    }

    public void Press(GamepadButton button)
    {
        Post(DeviceEventKind.GamepadButtonDown, (int)button, frames: 1);
        Post(DeviceEventKind.GamepadButtonUp, (int)button);
    }

    public void Press(Key key)
    {
        Post(DeviceEventKind.KeyDown, (int)key, frames: 1);
        Post(DeviceEventKind.KeyUp, (int)key);
    }

    void CountBlocks(int change)
    {
        blocks += change;
        Engine.Events.AcceptsMouse = blocks == 0;
    }

    public sealed class TestMenu : VyrnMenu
    {
        public List<string> Heard { get; } = [];
        public Func<string, bool>? Takes { get; set; }

        public override bool OnControllerEvent(string message, object? data)
        {
            if (MenuSystem.IsButtonPress(data)) Heard.Add(message);
            return base.OnControllerEvent(message, data) || Takes?.Invoke(message) == true;
        }
    }
}
