/*
 * Builds the surroundings a room controller needs and lets a test move time by hand. The
 * constructor lays out the menu layers and the shell before the room enters its client room. After
 * that nothing proceeds until Frames runs the engine, and the server answers only when a test
 * replies or refuses. Blocks sums up the room's events, and ReadDialog steps through dialogs one
 * at a time.
 */
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Net.RoomControllers;

/// <summary>A hub's room controller below a client's shell, with the layers that menus and dialogs need, and a server that
/// answers by hand.</summary>
sealed class RoomBench : IDisposable
{
    readonly AssetBench assets;
    readonly List<MenuSystem> layers = [];

    public RoomBench(ServerContentFixture fixture)
    {
        // The dialog's static state would otherwise carry over from an earlier test.
        MessageDialog.ResetStaticVariables();
        Server = new FakeServer(fixture);
        assets = new AssetBench();
        Screens.Register(assets.Engine);
        // Dialogs and menus look up their layer by type, so the layers have to be awake before a
        // room can show anything.
        foreach (var type in new[] { MenuSystem.LayerType.Primary, MenuSystem.LayerType.Overlay, MenuSystem.LayerType.Popup })
        {
            var layer = new MenuSystem { Layer = type };
            new SceneObject($"{type}", new RectTransform()) { layer }.Awaken();
            layers.Add(layer);
        }
        Shell = SceneObject.Create("Shell");
        Room = AddRoom();
        Room.EnterRoom(Server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())));
        Frames(1);
    }

    public FakeServer Server { get; }
    public TemplateSource Templates => assets.Engine.Templates;
    public SceneObject Shell { get; }
    public PlainRoom Room { get; }
    public ClientRoom_Anchor NetRoom => (ClientRoom_Anchor)Room.NetClientRoom!;

    /// <summary>How often input is off, and how often the player waits for the server.</summary>
    public (int Input, int Waiting) Blocks { get; private set; }

    /// <summary>
    /// Null when the overlay's current menu is missing or of another type.
    /// </summary>
    public MessageDialog? Dialog => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu as MessageDialog;

    /// <summary>
    /// Rooms hang below the shell and are destroyed with it. They all feed the same Blocks, so
    /// input that one room turns off may be turned on by its successor and the sum still returns to
    /// (0, 0).
    /// </summary>
    public PlainRoom AddRoom()
    {
        var room = SceneObject.Create("Room", Shell.Transform).AddComponent<PlainRoom>();
        room.OnInactiveMenu += () => Blocks = (Blocks.Input + 1, Blocks.Waiting);
        room.OnActiveMenu += () => Blocks = (Blocks.Input - 1, Blocks.Waiting);
        room.OnSyncInfoStarted += () => Blocks = (Blocks.Input, Blocks.Waiting + 1);
        room.OnSyncInfoFinished += () => Blocks = (Blocks.Input, Blocks.Waiting - 1);
        return room;
    }

    /// <summary>
    /// The usual 8 frames make 0.8 seconds of game time.
    /// </summary>
    public void Frames(int count = 8)
    {
        for (var i = 0; i < count; i++) assets.Engine.Frame(0.1f);
    }

    /// <summary>The text of the dialog that is up; it is closed.</summary>
    public string ReadDialog()
    {
        // The first frames let a dialog come up; the later ones let it close and the next appear.
        // Fails when no message dialog is showing.
        Frames();
        var dialog = Assert.IsType<MessageDialog>(Dialog);
        var text = dialog.Message.Text;
        dialog.OnButtonCancel();
        Frames();
        return text;
    }

    public void Dispose()
    {
        Shell.Destroy();
        foreach (var layer in layers) layer.Object.Destroy();
        // One more frame runs after the objects are destroyed, while the engine still exists; the
        // assets go last.
        Frames(1);
        assets.Dispose();
    }
}
