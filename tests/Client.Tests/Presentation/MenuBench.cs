using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>The main scene's menu layers and world, in a room with an account, stepped by hand.</summary>
public sealed class MenuBench : IDisposable
{
    readonly AssetBench assets = new();
    readonly SaveDataManager preferences = SaveDataManager.Inst;
    readonly List<SceneObject> roots = [];

    public MenuBench(Member member)
    {
        MessageDialog.ResetStaticVariables();
        SaveDataManager.Inst = new SaveDataManager(new PreferenceStore(null));
        Screens.Register(assets.Engine);
        Room = new StandingRoom { Account = member };
        roots.Add(new SceneObject("Room") { Room });
        roots.AddRange(WorldView.Build());
        foreach (var system in MenuLayers.Build())
        {
            system.OnRequestCurrentRoom = () => Room;
            roots.Add(system.Object);
        }
        foreach (var root in roots) root.Awaken();
        Frames(1);
    }

    public Engine Engine => assets.Engine;
    public StandingRoom Room { get; }
    public MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;
    public MenuSystem Bars => MenuSystem.Get(MenuSystem.LayerType.Utility)!;
    public MenuSystem Dialogs => MenuSystem.Get(MenuSystem.LayerType.Overlay)!;

    public T Push<T>(T menu, MenuSystem? layer = null, int frames = 8) where T : VyrnMenu
    {
        new SceneObject(menu.GetType().Name, new RectTransform()) { menu }.Awaken();
        layer ??= Primary;
        layer.BeginPushChildMenu(menu, layer);
        Frames(frames);
        return menu;
    }

    public void Frames(int count = 8) => assets.Frames(count);

    public void Dispose()
    {
        foreach (var root in roots) root.Destroy();
        // It survives every change of scene, and the next game would wait for a place that this one has begun to load.
        MenuEnvironmentController.Inst.IfExists()?.Object.Destroy();
        Frames(1);
        assets.Dispose();
        SaveDataManager.Inst = preferences;
    }

    /// <summary>Notes what menus ask of it.</summary>
    public sealed class StandingRoom : RoomController
    {
        public required Member Account { get; init; }
        public List<string> Messages { get; } = [];
        public override int RoomType => (int)Ostrevan.RoomType.Anchor;
        public override Member NetMember => Account;

        public override void EnterRoom(ReltorClientRoom clientRoom) => NetClientRoom = clientRoom;
        public override TaskHandle PushBaseMenu() => default;
        public override void OnControllerEvent(VyrnMenu? menu, string message, object? data) => Messages.Add(message);
    }
}
