using System.Numerics;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Menus;

public sealed class MenuFrameTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void BackPressesTheCrossOfAFrameUnlessThereMustBeAnAnswer()
    {
        var free = new Asking();
        var bound = new Asking { BlockControllerBackButton = true };
        Push(free);
        Assert.True(free.CloseButton!.Object.ActiveInHierarchy);
        Push(bound);
        Assert.Null(bound.CloseButton);

        PressBack(bound);
        Assert.True(bound.Exists());
        bound.CloseMenu();
        bench.Frames();
        PressBack(free);
        Assert.Equal((1, false), (free.ClosedTimes, free.Exists()));
    }

    /// <summary>Where frames are slow, one sees it with the first.</summary>
    [Theory]
    [InlineData(1 / 60f, 1, 200)]
    [InlineData(0.2f, 255, 255)]
    public void APopupFadesInAndCanBeUsedMeanwhile(float frame, uint faintest, uint strongest)
    {
        var layer = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var seen = new List<uint>();
        Push(new Asking(), frames: 0);
        while (seen.Count < 10)
        {
            bench.Engine.Frame(frame);
            // What lies on top was drawn last.
            if (!layer.InputBlocked) seen.Add(bench.Engine.Picture.Interface.Vertices[^1].Rgba >> 24);
        }
        Assert.InRange(seen[0], faintest, strongest);
        Assert.Equal(seen.Order(), seen);
        Assert.Equal(255u, seen[^1]);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(720, 1280)]
    public void FramesFitEveryWindow(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        var menu = new Asking();
        var list = Kit.List("Nothing.", () => new Row());
        var popup = Kit.Popup("Title", menu, list, Kit.Row(Kit.CallToAction("Go on"))).Awaken();
        popup.SetActive(true);
        bench.Frames(2);
        var panel = ((RectTransform)popup.GetComponentInChildren<WindowFitter>()!.Transform).Rect;
        Assert.True(panel.Width < bench.Engine.Screen.Width && panel.Height < bench.Engine.Screen.Height);
        Assert.True(list.View.ViewLength > 200);
        popup.Destroy();
    }

    [Fact]
    public void AListDoesNotCutTheFrameThatShowsWhereKeysAre()
    {
        const float frame = 8;
        var view = Kit.List("Nothing.", () => new Row()).View;
        var root = view.Object.Awaken();
        bench.Frames(2);
        var rect = view.Rectangle!.Rect;
        foreach (var x in (float[])[rect.X - frame, rect.Right + frame])
        {
            var point = view.Transform.ToWorldPoint(new Vector3(x, rect.Center.Y, 0));
            Assert.True(view.Object.GetComponent<ClipMask>()!.LetsHit(new Vector2(point.X, point.Y)));
        }
        root.Destroy();
    }

    [Fact]
    public void AnEmptyListSaysSoUntilSomethingComes()
    {
        var list = Kit.List("Nothing.", () => new Row());
        var root = list.Object.Awaken();
        list.Items = [];
        bench.Frames(2);
        Assert.True(list.View.WhenEmpty!.ActiveSelf);
        list.Items = ["a", "b"];
        bench.Frames(2);
        Assert.False(list.View.WhenEmpty.ActiveSelf);
        Assert.Equal(["a", "b"], list.View.ActiveCells.ToArray().Cast<Row>().Select(row => row.Text.Text));
        root.Destroy();
    }

    void Push(Asking menu, int frames = 8)
    {
        Kit.Popup("Title", menu).Awaken();
        var layer = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        layer.BeginPushChildMenu(menu, layer);
        bench.Frames(frames);
    }

    void PressBack(VyrnMenu menu)
    {
        menu.SendMenuControllerEvent(VyrnMenu.ControllerEvent_Back, new InputActionEvent());
        bench.Frames();
    }

    sealed class Asking : VyrnMenu
    {
        public int ClosedTimes { get; private set; }

        public override void CloseMenu()
        {
            ClosedTimes++;
            base.CloseMenu();
        }
    }

    sealed class Row : ItemRow<string>
    {
        public Label Text { get; } = Kit.Text("");

        public Row() => Kit.ListRow(this, Text);

        protected override void Show(string item) => Text.Text = item;
    }
}
