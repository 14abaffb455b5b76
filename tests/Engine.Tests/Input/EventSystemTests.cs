using System.Numerics;

namespace Tabletop.Tests.Input;

public sealed class EventSystemTests : IDisposable
{
    readonly Bench bench = new();
    readonly Player player;
    readonly List<string> diary = [];

    public EventSystemTests() => player = new Player(bench);

    public void Dispose() => bench.Dispose();

    /// <summary>A box whose lower left corner lies at a canvas point.</summary>
    SceneObject Box(string name, float x, float y, float width, float height, params Component[] more)
    {
        var place = new RectTransform
        {
            AnchorMin = default, AnchorMax = default, Pivot = default, AnchoredPosition = new(x, y), SizeDelta = new(width, height),
        };
        var box = new SceneObject(name, place) { new Image() };
        foreach (var component in more) box.Add(component);
        return box;
    }

    SceneObject Canvas(int order, params SceneObject[] children) =>
        new SceneObject("canvas", new RectTransform()) { new Canvas { Order = order }, children }.Awaken();

    Button Button(string name) => new() { Clicked = () => diary.Add(name) };

    string Diary()
    {
        var text = string.Join(" ", diary);
        diary.Clear();
        return text;
    }

    [Fact]
    public void TheTopmostThingTakesTheClick()
    {
        Canvas(1, Box("low", 0, 0, 100, 100, Button("low")));
        var over = Canvas(2, Box("high", 50, 0, 100, 100, Button("high")), Box("last", 100, 0, 100, 100, Button("last")));
        player.Click(20, 20);
        player.Click(70, 20);
        player.Click(120, 20);
        Assert.Equal("low high last", Diary());

        over.AddComponent(new CanvasGroup { BlocksRaycasts = false });
        player.Click(70, 20);
        Assert.Equal("low", Diary());
    }

    [Fact]
    public void AGroupCanBeDeadAndStillSwallowClicks()
    {
        Canvas(1, Box("low", 0, 0, 100, 100, Button("low")));
        var group = new CanvasGroup { Interactable = false, Alpha = 0 };
        Canvas(2, Box("high", 0, 0, 100, 100, Button("high"))).AddComponent(group);
        player.Click(20, 20);
        Assert.Equal("", Diary());
        group.Interactable = true;
        player.Click(20, 20);
        Assert.Equal("high", Diary());
    }

    [Fact]
    public void MasksLetClicksOutsidePass()
    {
        var inner = Box("inner", 50, 0, 200, 100, Button("inner"));
        var mask = Box("mask", 0, 0, 100, 100, new ClipMask());
        mask.Add(inner);
        Canvas(1, Box("low", 0, 0, 400, 100, Button("low")), mask);
        player.Click(80, 20);
        player.Click(150, 20);
        Assert.Equal("inner low", Diary());
    }

    [Fact]
    public void EnterAndExitReachAllAboveWhatIsHovered()
    {
        var panel = Box("panel", 0, 0, 200, 100, new HoverWitness("panel", diary));
        panel.Add(Box("button", 0, 0, 100, 100, new HoverWitness("button", diary)));
        Canvas(1, panel);
        player.MoveTo(150, 50);
        player.MoveTo(50, 50);
        player.MoveTo(150, 50);
        player.MoveTo(500, 500);
        Assert.Equal("panel+ button+ button- panel-", Diary());
    }

    [Fact]
    public void AListThatIsDraggedTakesThePressFromItsButtons()
    {
        var content = Box("content", 0, 0, 100, 300);
        var x = new ScrollView();
        var button = Box("button", 0, 0, 100, 300, Button("row"));
        content.Add(button);
        x.Content = (RectTransform)content.Transform;
        var view = Box("view", 0, 0, 100, 100, x);
        view.Add(content);
        Canvas(1, view);
        player.Drag(50, 20, 50, 60);
        Assert.Equal("", Diary());
        Assert.True(x.Offset.Y != 0);
        player.Click(50, 50);
        Assert.Equal("row", Diary());
    }

    /// <summary>As that of a fast hand that has gone back by a right click.</summary>
    [Fact]
    public void AClickCountsWhileAnotherButtonIsStillHeld()
    {
        Canvas(1, Box("button", 0, 0, 100, 100, Button("button")));
        player.Press(20, 20, button: 1);
        player.Press(20, 20);
        player.Release(20, 20, button: 1);
        player.Release(20, 20);
        Assert.Equal("button", Diary());
    }

    [Fact]
    public void APressSelectsBeforeTheClickAndAPressElsewhereClears()
    {
        var button = Box("button", 0, 0, 100, 100, new Button());
        button.GetComponent<Button>()!.Clicked = () => diary.Add(bench.Engine.Events.Selected?.Name ?? "none");
        Canvas(1, button);
        player.Click(20, 20);
        Assert.Equal("button", Diary());
        player.Click(500, 500);
        Assert.Null(bench.Engine.Events.Selected);
    }

    [Fact]
    public void WithTheGateClosedNothingIsHeardAndHoverComesBackWithIt()
    {
        Canvas(1, Box("button", 0, 0, 100, 100, Button("button"), new HoverWitness("button", diary)));
        player.MoveTo(20, 20);
        bench.Engine.Events.AcceptsMouse = false;
        player.Click(20, 20);
        Assert.Equal("button+ button-", Diary());
        bench.Engine.Events.AcceptsMouse = true;
        bench.Frames();
        Assert.Equal("button+", Diary());
    }

    [Fact]
    public void APressThatTheGateCutsOffIsNoClickAndTheNextOneIsHeard()
    {
        Canvas(1, Box("left", 0, 0, 100, 100, Button("left")), Box("right", 100, 0, 100, 100, Button("right")));
        player.Press(20, 20);
        bench.Engine.Events.AcceptsMouse = false;
        player.MoveTo(120, 20);
        player.Release(120, 20);
        bench.Engine.Events.AcceptsMouse = true;
        bench.Frames();
        Assert.Equal("right", bench.Engine.Events.Mouse.Hit.Object?.Name);
        player.Click(120, 20);
        Assert.Equal("right", Diary());
    }

    /// <summary>The system then lets go of the button by itself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APressThatEndsWithAChangeToAnotherWindowIsNoClick(bool isByGamepad)
    {
        Canvas(1, Box("button", 0, 0, 100, 100, Button("button")));
        player.MoveTo(20, 20);
        bench.Engine.VirtualMouse.IsEnabled = isByGamepad;
        if (isByGamepad) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 0, (int)GamepadButton.South));
        else player.Press(20, 20);
        bench.Frames();
        Assert.True(bench.Engine.Events.Mouse.IsDown);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusLost));
        if (isByGamepad) bench.Frames();
        else player.Release(20, 20);
        Assert.Equal("", Diary());
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusGained));
        player.Click(20, 20);
        Assert.Equal("button", Diary());
    }

    [Fact]
    public void MappedActionsAreToldBeforeThePointerEventsOfTheSameFrame()
    {
        var button = Button("click");
        button.Pressed = () => diary.Add("down");
        Canvas(1, Box("button", 0, 0, 100, 100, button));
        bench.Engine.Mapping.Player1.Happened += happened =>
        {
            if (happened is { Action: InputAction.MouseLeftButton, Kind: InputEventKind.ButtonDown or InputEventKind.ButtonUp })
                diary.Add($"{happened.Kind}");
        };
        player.Click(20, 20);
        Assert.Equal("ButtonDown down ButtonUp click", Diary());
    }

    [Fact]
    public void AKeyThatIsLetGoWithinTheFrameWasPressed()
    {
        bench.Engine.Mapping.Player1.Happened += happened => diary.Add($"{happened.Kind}");
        foreach (var kind in new[] { DeviceEventKind.KeyDown, DeviceEventKind.KeyUp })
            bench.Engine.Devices.Post(new DeviceEvent(kind, Code: (int)Key.Escape));
        bench.Frames(3);
        Assert.Equal("ButtonDown Axis ButtonUp Axis", Diary());
    }

    [Fact]
    public void AScrolledContentMovesWithTheWheelToTheSideAndAgainstItUpwards()
    {
        var content = new RectTransform { Pivot = new(0, 1), SizeDelta = new(300, 300) };
        var scroll = new ScrollView { Content = content, Horizontal = true, Sensitivity = 10 };
        var view = Box("view", 0, 0, 100, 100, scroll);
        view.Add(new SceneObject("content", content));
        Canvas(1, view);
        scroll.Offset = new(100, 100);
        var before = content.AnchoredPosition;
        scroll.OnScroll(new PointerData { ScrollDelta = new(1, 1) });
        Assert.Equal(new Vector2(10, -10), content.AnchoredPosition - before);

        Assert.True(scroll.Scroll(Vector2.UnitX));
        scroll.IsFrozen = true;
        Assert.False(scroll.Scroll(Vector2.UnitX));
    }

    [Theory]
    [InlineData(false, 0, 10)]
    [InlineData(true, 10, 0)]
    public void OverALongRowTheWheelMovesThePageAndWithShiftTheRow(bool isShiftDown, float row, float page)
    {
        var things = new RectTransform { Pivot = new(0, 1), SizeDelta = new(900, 50) };
        var inner = new ScrollView { Content = things, Horizontal = true, Vertical = false, Sensitivity = 10 };
        var content = new RectTransform { Pivot = new(0, 1), SizeDelta = new(100, 300) };
        var outer = new ScrollView { Content = content, Sensitivity = 10 };
        var line = Box("row", 0, 0, 100, 50, inner);
        line.Add(new SceneObject("things", things));
        var view = Box("view", 0, 0, 100, 100, outer);
        view.Add(new SceneObject("content", content) { line });
        Canvas(1, view);
        inner.Offset = outer.Offset = default;
        if (isShiftDown) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.LeftShift));
        bench.Frames(1);
        inner.OnScroll(new PointerData { ScrollDelta = -Vector2.UnitY });
        Assert.Equal((row, page), (inner.Offset.X, outer.Offset.Y));
    }

    sealed class HoverWitness(string name, List<string> diary) : Component, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(PointerData pointer) => diary.Add(name + "+");
        public void OnPointerExit(PointerData pointer) => diary.Add(name + "-");
    }
}
