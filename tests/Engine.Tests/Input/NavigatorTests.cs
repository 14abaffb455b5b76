using System.Numerics;

namespace Tabletop.Tests.Input;

public sealed class NavigatorTests : IDisposable
{
    readonly Bench bench = new();
    readonly Player player;
    readonly List<string> clicked = [];

    public NavigatorTests() => player = new Player(bench);

    public void Dispose() => bench.Dispose();

    string Selected => bench.Engine.Events.Selected?.Name ?? "";

    SceneObject Box(string name, float x, float y, float width, float height, params Component[] more) =>
        new SceneObject(name, new RectTransform
        {
            AnchorMin = default, AnchorMax = default, Pivot = default, AnchoredPosition = new(x, y), SizeDelta = new(width, height),
        }) { new Image() }.With(more);

    SceneObject Button(string name, float x, float y, float width = 100, float height = 100) =>
        Box(name, x, y, width, height, new Button { Clicked = () => clicked.Add(name) });

    static SceneObject Canvas(int order, params SceneObject[] children) =>
        new SceneObject("canvas", new RectTransform()) { new Canvas { Order = order }, children }.Awaken();

    [Theory]
    [InlineData("bar", Key.Down, "middle")]
    [InlineData("left", Key.Up, "bar")]
    [InlineData("left", Key.Right, "middle")]
    [InlineData("middle", Key.Left, "left")]
    [InlineData("corner", Key.Up, "left")]
    [InlineData("right", Key.Down, "corner")]
    [InlineData("right", Key.Right, "right")]
    [InlineData("right", Key.Tab, "corner")]
    public void DirectionsLeadToWhatLiesThere(string from, Key key, string to)
    {
        var controls = Canvas(1,
            Button("bar", 0, 900, 1900), Button("left", 0, 500), Button("middle", 900, 500),
            Button("right", 1800, 500), Button("corner", 0, 0));
        controls.Transform.Children.First(child => child.Object.Name == from).Object.GetComponent<Selectable>()!.Select();
        player.Hit(key);
        Assert.Equal(to, Selected);
    }

    [Fact]
    public void TheWayLeadsOverTheButtonOnACellBeforeItGoesToTheNextCell()
    {
        Canvas(1, Button("first", 0, 0, 400), Button("help", 340, 25, 50, 50),
            Button("second", 408, 0, 400)).Transform.Children[0].Object.GetComponent<Selectable>()!.Select();
        foreach (var next in (string[])["help", "second"])
        {
            player.Hit(Key.Right);
            Assert.Equal(next, Selected);
        }
    }

    /// <summary>As from the gear on one side of a hero to that on the other, however near the button above is.</summary>
    [Fact]
    public void TheWayToTheSideStaysInItsRow()
    {
        Canvas(1, Button("above", 500, 110), Button("opposite", 900, 0), Button("start", 0, 0))
            .Transform.Children[2].Object.GetComponent<Selectable>()!.Select();
        player.Hit(Key.Right);
        Assert.Equal("opposite", Selected);
    }

    [Fact]
    public void TheWayThatLedToAButtonOnACardLeadsBackFromIt()
    {
        Canvas(1, Button("other help", 300, 340, 50, 50), Button("card", 500, 0, 400, 400), Button("help", 840, 340, 50, 50))
            .Transform.Children[1].Object.GetComponent<Selectable>()!.Select();
        foreach (var (key, next) in ((Key, string)[])[(Key.Right, "help"), (Key.Left, "card")])
        {
            player.Hit(key);
            Assert.Equal(next, Selected);
        }
    }

    [Fact]
    public void APreferredControlWinsOverANearerOneButOnlyInItsDirection()
    {
        Canvas(1, Button("here", 500, 0), Button("near", 700, 0), Button("far", 850, 0), Button("behind", 0, 0));
        bench.Engine.Navigator.PriorityOf = control => control.Object.Name switch { "far" or "behind" => 4, "near" => 1, _ => 0 };
        Selectable.All.First(control => control.Object.Name == "here").Select();
        player.Hit(Key.Right);
        Assert.Equal("far", Selected);
    }

    /// <summary>With Enter it changes the size of many games' windows, with Space it opens a window's menu.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    public void WhatIsPressedWithAltIsForTheSystem(Key key)
    {
        Canvas(1, Button("buy", 0, 0)).Transform.Children[0].Object.GetComponent<Selectable>()!.Select();
        player.Hit(Key.LeftAlt, key);
        Assert.Empty(clicked);
        player.Hit(key);
        Assert.Equal(["buy"], clicked);
    }

    [Fact]
    public void WhatADialogCoversIsNeitherGoneToNorPressed()
    {
        Canvas(1, Button("below", 0, 0), Button("beside", 200, 0));
        player.Click(50, 50);
        var dialog = Canvas(2, Box("blocker", 0, 0, 1920, 1080), Button("yes", 0, 600), Button("no", 200, 600));

        player.Hit(Key.Enter);
        Assert.Equal("yes", Selected);
        player.Hit(Key.Right, Key.Down, Key.Enter);

        Assert.Equal(["below", "no"], clicked);
        dialog.Destroy();
        bench.Frames();
        Assert.Equal("below", Selected);
    }

    /// <summary>As a hero's name in a window that has just opened.</summary>
    [Fact]
    public void EnterSendsAtOnceWhatWasWritten()
    {
        var sent = new List<string>();
        var field = new InputField { Submitted = (text, _) => sent.Add(text) };
        var window = Canvas(1, Box("name", 0, 0, 300, 100, field));
        field.Select();
        bench.Engine.Navigator.IgnorePresses(window, until: bench.Engine.Clock.RealTime);
        foreach (var letter in "PI")
        {
            player.Hit((Key)letter);
            player.Type($"{letter}");
        }
        player.Hit(Key.Enter);
        Assert.Equal(["PI"], sent);
    }

    [Fact]
    public void EnterPressesWhatWasClickedLastAlsoAfterAClickBesideAllControls()
    {
        Canvas(1, Button("first", 0, 600), Button("second", 200, 600));
        player.Click(250, 650);
        player.Click(1000, 100);
        player.Click(1000, 200);
        Assert.Equal("", Selected);
        player.Hit(Key.Enter);
        Assert.Equal(["second", "second"], clicked);

        bench.Engine.Events.Selected!.SetActive(false);
        player.Hit(Key.Enter);
        Assert.Equal(("first", 2), (Selected, clicked.Count));
    }

    [Fact]
    public void WhatWasPressedNoLongerLooksPointedAtOnceThePointerHasLeft()
    {
        var rim = new Image();
        Canvas(1, Box("only", 0, 0, 100, 100, new Button(), new ControlLook { Body = new Image(), Hover = rim }));
        player.Click(50, 50);
        Assert.True(rim.Enabled);
        player.MoveTo(300, 300);
        bench.Frames();
        Assert.False(rim.Enabled);
    }

    [Fact]
    public void OnlyPlayersWithKeysSeeAFrameAroundTheSelectedControl()
    {
        var focus = new Image();
        Canvas(1, Box("only", 0, 0, 100, 100, new Button(), new ControlLook { Body = new Image(), Focus = focus }));
        player.Click(50, 50);
        Assert.Equal(("only", false), (Selected, focus.Enabled));
        player.Hit(Key.Right);
        Assert.True(focus.Enabled);
        player.MoveTo(60, 60);
        bench.Frames();
        Assert.False(focus.Enabled);
    }

    /// <summary>Whoever presses a locked one may want to hear why.</summary>
    [Fact]
    public void TheFrameAroundAGreyControlIsNotGrey()
    {
        var focus = new Image();
        var button = Box("locked", 0, 0, 100, 100, new Button(), new ControlLook { Body = new Image(), Focus = focus, LooksOff = true });
        button.Add(new SceneObject("frame", new RectTransform().Stretch()) { focus });
        Canvas(1, button);
        player.Hit(Key.Tab);
        bench.Frames();
        Assert.Equal([0.9f, 0], bench.Engine.Picture.Interface.Runs.Select(run => run.Style.Grey));
    }

    [Fact]
    public void AListIsScrolledToItsEndBeforeTheWayLeadsOut()
    {
        var content = Box("content", 0, 0, 100, 0);
        var list = new ListView { Content = (RectTransform)content.Transform, Source = new Rows(5, Button) };
        var view = Box("view", 0, 100, 100, 200, list, new ClipMask());
        view.Add(content);
        Canvas(1, view, Button("below", 0, 0, 100, 50), Button("corner", 130, 0, 100, 50));
        bench.Frames(2);

        List<string> way = [];
        for (var i = 0; i < 6; i++)
        {
            player.Hit(Key.Down);
            way.Add(Selected);
        }
        Assert.Equal(["0", "1", "2", "3", "4", "below"], way);
        player.Hit(Key.Up);
        player.Hit(Key.Right);
        Assert.Equal("4", Selected);
    }

    [Fact]
    public void TabLeadsPastAHeadingInAListAndBack()
    {
        var content = Box("content", 0, 0, 100, 0);
        var rows = new Rows(
            5, (name, x, y, width, height) => name == "1" ? Box(name, x, y, width, height) : Button(name, x, y, width, height));
        var list = new ListView { Content = (RectTransform)content.Transform, Source = rows };
        var view = Box("view", 0, 100, 100, 200, list, new ClipMask());
        view.Add(content);
        Canvas(1, Button("above", 0, 350, 100, 50), view);
        bench.Frames(2);

        List<string> way = [];
        for (var i = 0; i < 9; i++)
        {
            if (i == 5) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.LeftShift));
            player.Hit(Key.Tab);
            way.Add(Selected);
        }
        Assert.Equal(["above", "0", "2", "3", "4", "3", "2", "0", "above"], way);
    }

    [Fact]
    public void AHeadingAboveTheFirstRowCostsNoPressOfItsOwn()
    {
        var content = Box("content", 0, -200, 300, 400);
        content.Add(Button("first", 0, 250));
        var list = new ScrollView { Content = (RectTransform)content.Transform };
        var view = Box("view", 0, 100, 300, 200, list, new ClipMask());
        view.Add(content);
        Canvas(1, view, Button("tab", 0, 350));
        bench.Frames(2);
        foreach (var (key, next) in ((Key, string)[])[(Key.Down, "tab"), (Key.Down, "first"), (Key.Up, "tab")])
        {
            player.Hit(key);
            Assert.Equal(next, Selected);
            if (next == "first") list.Offset = new Vector2(0, 50);
        }
        Assert.Equal(0, list.Offset.Y);
    }

    [Fact]
    public void TheWayToTheSideDoesNotJumpToARowThatIsScrolledOutOfSight()
    {
        var content = Box("content", 0, -200, 300, 400);
        content.Add(Button("upper", 200, 300));
        content.Add(Button("lower", 0, 0));
        var view = Box("view", 0, 100, 300, 200, new ScrollView { Content = (RectTransform)content.Transform }, new ClipMask());
        view.Add(content);
        // Nor does it lead there from the end of the list.
        Canvas(1, view, Button("aside", 500, 0, 100, 50));
        bench.Frames(2);
        foreach (var (key, next) in ((Key, string)[])
            [(Key.Down, "upper"), (Key.Left, "upper"), (Key.Down, "lower"), (Key.Right, "lower"), (Key.Down, "lower")])
        {
            player.Hit(key);
            Assert.Equal(next, Selected);
        }
    }

    [Fact]
    public void TheWayDownLeadsIntoAListAlsoToButtonsAtItsOtherEnd()
    {
        var content = Box("content", 0, 0, 900, 200);
        content.Add(Button("row", 800, 50));
        var view = Box("view", 0, 200, 900, 200, new ScrollView { Content = (RectTransform)content.Transform }, new ClipMask());
        view.Add(content);
        Canvas(1, view, Button("tab", 0, 450), Button("footer", 0, 50));
        bench.Frames(2);
        foreach (var (key, next) in ((Key, string)[])[(Key.Down, "tab"), (Key.Down, "row"), (Key.Down, "footer"), (Key.Up, "row")])
        {
            player.Hit(key);
            Assert.Equal(next, Selected);
        }
    }

    /// <summary>Neither goes up to what is nearer there.</summary>
    [Fact]
    public void SidewaysTheWayStaysInItsRowAndBelowTheBar()
    {
        Canvas(2, Button("bar", 900, 640), Button("corner", -60, 640));
        Canvas(1, Button("left", 0, 500), Button("beside", 1100, 500), Button("above", 1430, 660), Button("start", 1500, 500))
            .GetComponentsInChildren<Selectable>()[^1].Select();
        foreach (var next in (string[])["beside", "left", "left"])
        {
            player.Hit(Key.Left);
            Assert.Equal(next, Selected);
        }
    }

    [Theory]
    [InlineData(0, "footer")]
    [InlineData(350, "tab")]
    public void ATextWithoutControlsIsReadToItsEndBeforeTheWayLeadsOn(float x, string last)
    {
        var content = Box("content", 0, -400, 300, 600);
        var text = new ScrollView { Content = (RectTransform)content.Transform };
        var view = Box("view", 0, 200, 300, 200, text, new ClipMask());
        view.Add(content);
        var canvas = Canvas(1, view, Button("tab", x, 450));
        if (last != "tab") canvas.Add(Button(last, x, 50));
        bench.Frames(2);
        player.Hit(Key.Down);
        foreach (var (key, end, next) in ((Key, float, string)[])[(Key.Down, 400, last), (Key.Up, 0, "tab")])
        {
            var start = Selected;
            for (var presses = 0; Selected == start && presses < 20; presses++) player.Hit(key);
            Assert.Equal((next, end), (Selected, text.Offset.Y));
        }
    }

    [Fact]
    public void TheWayToARowOfChoicesLeadsToWhatIsChosen()
    {
        var group = new ToggleGroup();
        Canvas(1, Button("above", 0, 500), Choice("first", 0, isOn: false), Choice("second", 200, isOn: true));
        foreach (var (key, next) in ((Key, string)[])[(Key.Down, "above"), (Key.Down, "second"), (Key.Left, "first")])
        {
            player.Hit(key);
            Assert.Equal(next, Selected);
        }

        SceneObject Choice(string name, float x, bool isOn) => Box(name, x, 0, 100, 100, new Toggle { Group = group, IsOn = isOn });
    }

    [Fact]
    public void AChosenNeighbourIsGoneToUnlessSomethingCoversIt()
    {
        Selectable[] controls =
            [.. Canvas(1, Button("start", 500, 0), Button("near", 700, 0), Button("chosen", 0, 500)).GetComponentsInChildren<Selectable>()];
        controls[0].SetNeighbour(MoveDirection.Right, controls[2]);
        Assert.Equal(controls[2], controls[0].FindNeighbour(MoveDirection.Right));
        Canvas(2, Box("cover", 0, 400, 1920, 600));
        Assert.Equal(controls[1], controls[0].FindNeighbour(MoveDirection.Right));
    }

    [Theory]
    [InlineData(DeviceEventKind.GamepadDisconnected)]
    [InlineData(DeviceEventKind.FocusLost)]
    public void AHeldDirectionGoesOnEverFasterUntilTheGamepadOrTheFocusIsLost(DeviceEventKind end)
    {
        Canvas(1, [.. Enumerable.Range(0, 15).Select(i => Button($"{i}", i * 120, 0))]);
        bench.Engine.Navigator.Repeat = new RepeatTiming(Delay: 0.45f, First: 0.25f, Last: 0.05f, Steps: 2);
        Pad(DeviceEventKind.GamepadConnected);
        Pad(DeviceEventKind.GamepadButtonDown, GamepadButton.South);
        Assert.Equal("0", Selected);

        Pad(DeviceEventKind.GamepadButtonDown, GamepadButton.DPadRight);
        List<string> places = [];
        for (var i = 0; i < 12; i++)
        {
            places.Add(Selected);
            bench.Frames();
        }
        Assert.Equal("1 1 1 1 1 2 2 2 3 3 4 5", string.Join(' ', places));

        Pad(end);
        var last = Selected;
        bench.Frames(5);
        Assert.Equal(last, Selected);
    }

    [Fact]
    public void WithTheGateClosedKeysDoNothing()
    {
        Canvas(1, Button("a", 0, 0), Button("b", 200, 0));
        player.Hit(Key.Right);
        bench.Engine.Events.AcceptsMouse = false;
        player.Hit(Key.Right, Key.Enter);
        Assert.Equal("a", Selected);
        Assert.Empty(clicked);
    }

    [Fact]
    public void EscapeFirstEndsTheWriting()
    {
        var field = new InputField();
        Canvas(1, Box("field", 0, 0, 100, 100, field));
        player.Hit(Key.Tab);
        player.Type("Ada");
        Assert.Equal("Ada", field.Text);

        Assert.True(IsBackUsed());
        Assert.Equal("", field.Text);
        Assert.False(IsBackUsed());
    }

    [Fact]
    public void EscapeFirstClosesAnOpenListOfOptions()
    {
        var dropdown = Kit.Dropdown(["One", "Two", "Three"]);
        Canvas(1, Box("room", 0, 500, 400, 100).With(dropdown));
        player.Hit(Key.Tab, Key.Enter);
        bench.Frames();
        player.Hit(Key.Down);
        Assert.True(dropdown.IsOpen);

        Assert.True(IsBackUsed());
        Assert.False(dropdown.IsOpen);
        Assert.Equal(dropdown.Object, bench.Engine.Events.Selected);
        player.Hit(Key.Enter, Key.Down, Key.Enter);
        Assert.Equal(1, dropdown.Value);
    }

    [Fact]
    public void TheStickMovesAnEnabledPointerOverTheScreenAndTheSouthButtonClicks()
    {
        Canvas(1, Button("target", 500, 0));
        var mouse = bench.Engine.VirtualMouse;
        mouse.IsEnabled = true;
        mouse.PointerSpeed = 1000;
        mouse.ScreenPosition = new Vector2(350, 50);
        Vector2? told = null;
        mouse.ScreenPositionChanged += place => told = place;

        Push(1, frames: 2);
        Push(0, frames: 1);
        Pad(DeviceEventKind.GamepadButtonDown, GamepadButton.South);
        Pad(DeviceEventKind.GamepadButtonUp, GamepadButton.South);

        Assert.Equal(["target"], clicked);
        Push(1, frames: 50);
        Assert.Equal(new Vector2(1920, 50), told);

        void Push(float value, int frames)
        {
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, 0, (int)GamepadAxis.LeftX, new Vector2(value, 0)));
            bench.Frames(frames);
        }
    }

    bool IsBackUsed()
    {
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Escape));
        bench.Frames();
        return bench.Engine.Navigator.WasBackUsed;
    }

    void Pad(DeviceEventKind kind, GamepadButton button = default)
    {
        bench.Engine.Devices.Post(new DeviceEvent(kind, 0, (int)button));
        bench.Frames();
    }

    sealed class Rows(int count, Func<string, float, float, float, float, SceneObject> create) : IListSource
    {
        public int GetNumberOfCells(ListView list) => count;
        public float GetCellViewSize(ListView list, int dataIndex) => 100;

        public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
        {
            var row = create($"{dataIndex}", 0, 0, 100, 100);
            return row.AddComponent<ListCell>();
        }
    }
}
