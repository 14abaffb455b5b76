using System.Numerics;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class PointerTests : IDisposable
{
    readonly DeviceBench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(200, 0, 1, 0, 50, 40000)]
    [InlineData(150, 300, 1, 0, 50, -1)]
    [InlineData(3, 0, 1, 0, 50, -1)]
    [InlineData(3, 0, 0, 0, 50, 9)]
    [InlineData(250, 50, 1, 0, 50, 65000)]
    [InlineData(250, 51, 1, 0, 50, 108976)]
    [InlineData(200, 100, 1, 0, 50, 111140)]
    [InlineData(-200, 0, 1, 0, 50, -1)]
    [InlineData(0, -80, 0, -1, 50, 6400)]
    public void WhatLiesAheadCostsLessThanWhatLiesAside(float x, float y, float right, float up, float preferred, float expected)
    {
        var isAhead = ControllerManager.CalculateDistanceFromPosition(
            out var score, new Vector2(500, 400), new Vector2(500 + x, 400 + y), new Vector2(right, up), xPreferredPixels: preferred,
            yPreferredPixes: preferred);
        Assert.Equal(expected >= 0, isAhead);
        if (isAhead) Assert.Equal(expected, score, expected * 0.00002f);
    }

    [Fact]
    public void DirectionsStepASliderAndLeaveItFromItsEnd()
    {
        var slider = Kit.Slider(0.8f);
        bench.Push(Primary, "Settings", slider.Object, Button("Next"));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        for (var i = 0; i < 2; i++) bench.Press(GamepadButton.DPadRight);
        Assert.Equal((1, ""), (slider.Value, bench.Selected));
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("Next", bench.Selected);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MenusLeadThePointerOnlyForWhoeverWantsThat(bool isWanted)
    {
        UserPreferences.Settings.ControllerOverrideCursorPositionsEnabled = isWanted;
        bench.Push(Primary, "Home", Button("First"), Button("Second"));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Press(GamepadButton.DPadRight);
        var place = bench.Manager.PlayerMouse.ScreenPosition;
        var no = Button("No");
        var others = Kit.Dropdown(["Perhaps", "Later"]);
        var question = bench.Push(Popup, "Question", Button("Yes"), no, others.Object);
        bench.Frames();
        Assert.Equal(isWanted, place != bench.Manager.PlayerMouse.ScreenPosition);
        place = bench.Manager.PlayerMouse.ScreenPosition;
        bench.Manager.LeadTo(question, () => no.GetComponent<Button>()!);
        bench.Frames();
        Assert.Equal(isWanted, place != bench.Manager.PlayerMouse.ScreenPosition);
        place = bench.Manager.PlayerMouse.ScreenPosition;
        others.Open();
        bench.Frames();
        Assert.Equal(isWanted, place != bench.Manager.PlayerMouse.ScreenPosition);
    }

    /// <summary>A page may have been left before its button could be pressed.</summary>
    [Fact]
    public void NobodyIsLedToWhatIsHiddenByThen()
    {
        var faults = new List<string>();
        Log.Written += Note;
        bench.Manager.LeadTo(bench.Push(Primary, "Page", Button("First")), () => null);
        bench.Frames(60);
        Log.Written -= Note;
        Assert.Empty(faults);

        void Note(LogLevel level, string message, Exception? cause) => faults.Add(message);
    }

    [Fact]
    public void WhereAButtonGoesAsItIsPressedThePointerFindsAnother()
    {
        var gift = Button("Take it");
        gift.GetComponent<Button>()!.Clicked = () => gift.SetActive(false);
        bench.Push(Primary, "Page", Button("First"), gift);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("Take it", bench.Selected);
        bench.Press(GamepadButton.South);
        bench.Frames();
        Assert.False(gift.ActiveSelf);
        Assert.Equal("First", bench.Selected);
    }

    /// <summary>A grey button wears no frame, so the pointer itself has to be seen on it.</summary>
    [Fact]
    public void OnAButtonThatTurnsGreyThePointerIsSeenAgain()
    {
        var button = Button("Once");
        bench.Push(Primary, "Page", button);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        var pointer = bench.Manager.CurrentMousePointer!.Image.CanvasGroup;
        var onFrame = pointer.Alpha;
        Assert.True(onFrame < 1);
        button.GetComponent<Button>()!.Interactable = false;
        bench.Frames(20);
        Assert.Equal(1, pointer.Alpha);
        button.GetComponent<Button>()!.Interactable = true;
        bench.Frames(20);
        Assert.Equal(onFrame, pointer.Alpha);
    }

    [Fact]
    public void ToTheSideThePointerNeverComesToABarAbove()
    {
        bench.Push(MenuSystem.LayerType.Utility, "Bar", [.. Enumerable.Range(1, 7).Select(i => Button($"Bar {i}"))]);
        bench.Push(Primary, "Page", Button("Page"));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("Page", bench.Selected);
        bench.Press(GamepadButton.DPadUp);
        bench.Press(GamepadButton.DPadRight);
        Assert.StartsWith("Bar", bench.Selected);
    }

    /// <summary>As a map that goes on behind a question.</summary>
    [Fact]
    public void ThePointerStaysWhereWhatIsCoveredGoesOnBeyondTheScreen()
    {
        var far = Button("Far");
        bench.Push(Primary, "Map", far);
        bench.Push(Popup, "Question", Button("Yes"));
        bench.Frames();
        ((RectTransform)far.Parent!.Transform).AnchoredPosition = new Vector2(0, 900);
        bench.Press(GamepadButton.LeftStick);
        bench.Press(GamepadButton.DPadUp);
        Assert.Equal("Yes", bench.Selected);
    }

    /// <summary>What it was on lies elsewhere then, and the next press is for that.</summary>
    [Fact]
    public void ThePointerIsFoundInAWindowThatHasBeenTurned()
    {
        bench.Push(Primary, "Page", Button("First"), Button("Second"));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("Second", bench.Selected);
        bench.Engine.Screen.Resize(1080, 1920);
        bench.Frames();
        Assert.NotEqual("", bench.Selected);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DirectionsScrollWhatLiesOutOfSight(bool isInRows)
    {
        var page = Kit.Scroll([.. Enumerable.Range(1, 8).Select(i => isInRows ? Row($"{i}") : Button($"{i}"))]);
        bench.Push(Primary, "Page", page.Object.Sized(300, 200));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        for (var i = 1; i <= 8; i++)
        {
            Assert.Equal($"{i}", bench.Selected);
            bench.Press(GamepadButton.DPadDown);
        }
        for (var i = 0; i < 7; i++) bench.Press(GamepadButton.DPadUp);
        Assert.Equal("1", bench.Selected);
    }

    /// <summary>It has only the rows that are seen. Each fifth is a heading.</summary>
    [Theory]
    [InlineData(110)]
    [InlineData(200)]
    [InlineData(260)]
    public void DirectionsLeadThroughALongListBeforeTheyLeadOutOfIt(float height)
    {
        var list = Kit.List<int>("", static () => new NumberRow());
        list.Items = [.. Enumerable.Range(1, 12)];
        bench.Push(Primary, "Vault", Kit.Column(20, Button("Above"), list.Object.Sized(300, height), Button("Below")));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        string[] way = ["Above", "1", "2", "3", "4", "6", "7", "8", "9", "11", "12", "Below"];
        Assert.Equal(way, Walk(GamepadButton.DPadDown));
        Assert.Equal(way.Reverse(), Walk(GamepadButton.DPadUp));

        string[] Walk(GamepadButton button)
        {
            List<string> seen = [bench.Selected];
            while (seen.Count < way.Length)
            {
                bench.Press(button);
                seen.Add(bench.Selected);
            }
            return [.. seen];
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoPointsAtARowOfRewardsScrollsThePage(bool isByWheel)
    {
        var page = Kit.Scroll([.. Enumerable.Range(1, 8).Select(static i => Row($"{i}"))]);
        bench.Push(Primary, "Page", page.Object.Sized(300, 200));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        if (isByWheel) bench.Engine.Events.Scroll(bench.Engine.Events.Mouse, -Vector2.UnitY);
        else bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, 0, (int)GamepadAxis.RightY, new Vector2(-1, 0)));
        bench.Frames(1);
        Assert.InRange(page.Offset.Y, 50, 150);
    }

    [Theory]
    [InlineData(0.05f, 6)]
    [InlineData(0.01f, 30)]
    public void TheOtherStickScrollsAsFarInSlowFramesAsInFastOnes(float frame, int frames)
    {
        var page = Kit.Scroll([.. Enumerable.Range(1, 30).Select(static i => Button($"{i}"))]);
        bench.Push(Primary, "Page", page.Object.Sized(300, 200));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, 0, (int)GamepadAxis.RightY, new Vector2(-1, 0)));
        for (var i = 0; i < frames; i++) bench.Engine.Frame(frame);
        Assert.Equal(450, page.Offset.Y, 1f);
    }

    [Fact]
    public void ThePointerComesBackInItsOwnSize()
    {
        bench.Push(Primary, "Home", Button("Only"));
        bench.Frames();
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.South);
        Assert.Equal(0.8f, bench.Manager.CurrentMousePointer!.Image.Transform.LocalScale.X, 0.01f);
        bench.Press(Key.Right);
        bench.Post(DeviceEventKind.GamepadButtonUp, (int)GamepadButton.South);
        bench.Press(GamepadButton.LeftStick);
        Assert.Equal(1, bench.Manager.CurrentMousePointer.Image.Transform.LocalScale.X, 0.01f);
        Assert.False(bench.Engine.Events.Mouse.IsDown);
    }

    [Fact]
    public void ThePointerStaysFaintOnWhatItPointsAtInANewMenu()
    {
        var only = Button("Only");
        bench.Push(Primary, "Home", only);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Manager.SetVirtualMousePointerToPosition(Vector2.Zero, checkSelectableHighlight: true);
        bench.Frames();
        var pointer = bench.Manager.CurrentMousePointer!.Image.CanvasGroup;
        Assert.Equal(1, pointer.Alpha);
        bench.Manager.EnableVirtualPointerVisibility(true);
        bench.Manager.SetVirtualMousePointerToRectTransform((RectTransform)only.Transform, checkSelectableHighlight: true);
        bench.Frames(20);
        Assert.Equal(0.25f, pointer.Alpha, 0.01f);
    }

    /// <summary>Whoever has had a gamepad in hand from the beginning plays at once.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void ThePressThatBringsThePointerBackFromTheMouseOnlyShowsIt(bool wasMouseUsed, bool isMouseOnIt)
    {
        var bought = 0;
        var buy = Button("Buy");
        buy.GetComponent<Button>()!.Clicked += () => bought++;
        bench.Push(Primary, "Shop", buy);
        bench.Frames();
        if (wasMouseUsed) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, -1, 0, Vector2.One));
        bench.Frames();
        if (isMouseOnIt) bench.Manager.SetVirtualMousePointerToRectTransform((RectTransform)buy.Transform);
        bench.Press(GamepadButton.South);
        Assert.Equal((wasMouseUsed ? 0 : 1, "Buy"), (bought, bench.Selected));
        bench.Press(GamepadButton.South);
        Assert.Equal(wasMouseUsed ? 1 : 2, bought);
    }

    [Fact]
    public void ADirectionWithoutAControlOnlyBumps()
    {
        bench.Push(Primary, "Home", Button("Only"));
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        var place = bench.Engine.VirtualMouse.ScreenPosition;
        var pointer = bench.Manager.CurrentMousePointer!.Transform;
        bench.Frames(20);
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadUp, frames: 1);
        Assert.InRange(pointer.Position.Y - place.Y, 5, 30);
        bench.Post(DeviceEventKind.GamepadButtonUp, (int)GamepadButton.DPadUp, frames: 30);
        Assert.Equal((place, "Only"), (bench.Engine.VirtualMouse.ScreenPosition, bench.Selected));
        Assert.Equal(place.Y, pointer.Position.Y, 0.01f);
    }

    [Fact]
    public void HeldDirectionsGoOnAndOn()
    {
        bench.Push(Primary, "Home", [.. Enumerable.Range(1, 6).Select(static i => Button($"{i}"))]);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadRight, frames: 7);
        Assert.Equal("2", bench.Selected);
        bench.Frames(40);
        Assert.Equal("6", bench.Selected);
    }

    /// <summary>A thumb that lies aslant on the pad presses both in one frame.</summary>
    [Fact]
    public void TwoDirectionsPressedAtOnceGoOnNoSoonerThanOne()
    {
        bench.Push(Primary, "Home", [.. Enumerable.Range(1, 6).Select(static i => Button($"{i}"))]);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadUp, frames: 0);
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadRight, frames: 7);
        Assert.Equal("2", bench.Selected);
    }

    [Theory]
    [InlineData(true, "Near")]
    [InlineData(false, "")]
    public void TheStickSnapsToWhatItWasLetGoBeside(bool isWanted, string expected)
    {
        UserPreferences.Settings.ControllerJoystickSnappingEnabled = isWanted;
        var near = Button("Near");
        bench.Push(Primary, "Home", near);
        bench.Frames();
        bench.Press(GamepadButton.LeftStick);
        bench.Manager.SetVirtualMousePointerToPosition(
            ((RectTransform)near.Transform).GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter) + new Vector2(0, 20));
        bench.Frames(2);
        bench.Post(DeviceEventKind.GamepadAxis, (int)GamepadAxis.LeftX, 0.6f, frames: 1);
        bench.Post(DeviceEventKind.GamepadAxis, (int)GamepadAxis.LeftX, 0);
        Assert.Equal(expected, bench.Selected);
    }

    /// <summary>Many look there for a way to paste.</summary>
    [Fact]
    public void ARightClickIntoWhatIsBeingWrittenDoesNotCloseThePage()
    {
        var field = Kit.InputField();
        var ready = Button("Ready");
        var page = bench.Push(Popup, "Letter", field.Object.Sized(300, 60), ready);
        bench.Frames();
        Click(field, button: 0);
        bench.Post(DeviceEventKind.Text, 'A');
        Click(field, button: 1);
        Assert.Equal((true, "A", true), (page.Exists(), field.Text, field.IsEditing));
        Click(ready.GetComponent<Button>()!, button: 1);
        Assert.False(page.Exists());
    }

    void Click(Selectable control, int button)
    {
        var place = Pointer.PlaceOf(control);
        var pixel = new Vector2(place.X, bench.Engine.Screen.Height - place.Y) * bench.Engine.Screen.PixelsPerUnit;
        foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
        {
            bench.Engine.Devices.Post(new DeviceEvent(kind, Code: button, Value: pixel));
            bench.Frames();
        }
    }

    static SceneObject Button(string name) => Kit.Button(name).Object.Sized(120, 60);

    /// <summary>It would scroll to the side, but all of it fits.</summary>
    static SceneObject Row(string name) => new SceneObject("Row", new RectTransform())
    {
        new Image { Color = Color.Clear }, new ScrollView { Horizontal = true, Vertical = false }, new HorizontalGroup(), Button(name),
    }.Sized(300, 60);

    sealed class NumberRow : ItemRow<int>
    {
        readonly Label number = Kit.Text("");

        public NumberRow() => Kit.ListRow(this, static () => { }, number.Object);

        protected override void Show(int item)
        {
            number.Text = $"{item}";
            Object.GetComponent<Button>()!.Enabled = item % 5 != 0;
        }
    }
}
