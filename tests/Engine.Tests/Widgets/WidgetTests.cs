using System.Numerics;

namespace Tabletop.Tests.Widgets;

public sealed class WidgetTests : IDisposable
{
    readonly Bench bench = new();
    readonly Player player;
    readonly SceneObject canvas = new("canvas", new RectTransform()) { new Canvas() };

    public WidgetTests() => player = new Player(bench);

    public void Dispose() => bench.Dispose();

    T Put<T>(T widget, float x = 0) where T : Component
    {
        canvas.Add(
            new SceneObject("widget",
                new RectTransform { AnchorMin = default, AnchorMax = default, Pivot = default, AnchoredPosition = new(x, 0) })
                {
                    new Image(), widget,
                });
        return widget;
    }

    [Fact]
    public void InAGroupTheNewToggleReadsOnWhenTheOldOneReportsOff()
    {
        var group = new ToggleGroup();
        canvas.Add(group);
        var diary = new List<string>();
        Toggle old = null!, next = null!;
        old = Put(new Toggle { Group = group, ValueChanged = value => diary.Add($"old {value}, next reads {next.IsOn}") });
        next = Put(new Toggle { Group = group, ValueChanged = value => diary.Add($"next {value}, any {group.AnyOn}") }, 200);
        canvas.Awaken();
        old.SetWithoutNotify(true);
        player.Click(next);
        Assert.Equal(["old False, next reads True", "next True, any True"], diary);
        player.Click(next);
        Assert.True(next.IsOn);
    }

    [Fact]
    public void ASliderFollowsThePointerAndTheKeys()
    {
        var values = new List<float>();
        var room = new RectTransform();
        var slider = Put(new Slider { Maximum = 10, WholeSteps = true, Handle = new RectTransform(), ValueChanged = values.Add });
        slider.Object.Add(new SceneObject("room", room.Stretch()) { new SceneObject("handle", slider.Handle) });
        canvas.Awaken();
        player.Drag(50, 50, 96, 50, steps: 1);
        Assert.Equal([5, 10], values);
        Assert.Equal(1, slider.Handle!.AnchorMin.X);
        Assert.False(slider.OnMove(MoveDirection.Right));
        Assert.True(slider.OnMove(MoveDirection.Left));
        Assert.False(slider.OnMove(MoveDirection.Up));
        Assert.Equal(9, slider.Value);
    }

    [Fact]
    public void APlayerWritesMarksCopiesAndCancels()
    {
        var field = Put(new InputField { CharacterLimit = 8, Look = { Label = new Label() } });
        field.Object.Add(new SceneObject("label", new RectTransform().Stretch()) { field.Look.Label! });
        canvas.Awaken();
        player.Click(field);
        player.Type("<b>Pim😀");
        Assert.Equal("<b>Pim😀", field.Text);
        player.Hit(Key.Backspace);
        Assert.Equal("<b>Pim", field.Text);
        player.Type("123456");
        Assert.Equal("<b>Pim12", field.Text);
        player.Hit(Key.Backspace);
        player.Type("😀");
        Assert.Equal("<b>Pim1", field.Text);
        player.Type("2");

        player.Hit(Key.LeftControl, Key.A);
        player.Hit(Key.LeftControl, Key.X);
        Assert.Equal(("", "<b>Pim12"), (field.Text, bench.Engine.Host.Clipboard));
        player.Hit(Key.LeftControl, Key.V);
        player.Hit(Key.Home);
        player.Hit(Key.Delete);
        Assert.Equal("b>Pim12", field.Text);
        field.OnCancel();
        Assert.Equal("", field.Text);
        Assert.Empty(bench.Errors);
    }

    [Theory]
    [InlineData(InputContent.Number, "－１２三٣a３", "-123")]
    [InlineData(InputContent.Email, "ｐｉｍ　＠ｉｎｎ．ｊｐ", "pim@inn.jp")]
    // What copying from some documents makes of a hyphen.
    [InlineData(InputContent.Email, "pim\uFFFE@inn.jp", "pim\uFFFE@inn.jp")]
    [InlineData(InputContent.Any, "１２ａ", "１２ａ")]
    public void WideDigitsAndLettersBecomeUsualOnesWhereOnlyThoseAreRead(InputContent content, string typed, string expected)
    {
        var field = Put(new InputField { Content = content });
        canvas.Awaken();
        field.Focus();
        player.Type(typed);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void AWordThatAnInputMethodMakesIsSeenAtTheCaretAndWrittenOnceItIsFinished()
    {
        var underline = new RectTransform();
        var marking = new RectTransform();
        var field = Put(new InputField { Look = { Label = new Label(), Underline = underline, Marking = marking } });
        field.Object.Add(new SceneObject("label", new RectTransform().Stretch()) { field.Look.Label! });
        field.Object.Add(new SceneObject("marking", marking));
        field.Object.Add(new SceneObject("underline", underline));
        canvas.Awaken();
        field.Focus();
        player.Type("xy");
        player.Hit(Key.Left);
        Compose("にほん");
        Assert.Equal(("xy", "xにほんy", true), (field.Text, field.Look.Label!.Text, underline.Object.ActiveSelf));
        // Of a sentence, one word after the other is chosen.
        Compose("今日は晴れ", start: 3, length: 2);
        Assert.Equal(field.Look.Label.CaretX(6) - field.Look.Label.CaretX(4), marking.Rect.Width);
        Compose("にほん", start: 0, length: 3);
        Assert.False(marking.Object.ActiveSelf);
        player.Type("日本");
        Compose("");
        Assert.Equal(("x日本y", "x日本y", false), (field.Text, field.Look.Label!.Text, underline.Object.ActiveSelf));
        // In Korean the last syllable isn't finished when one clicks elsewhere.
        Compose("수");
        bench.Engine.Events.Selected = null;
        Assert.Equal(("x日本수y", false), (field.Text, field.IsComposing));

        void Compose(string unfinished, int start = 0, int length = 0)
        {
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Composition, Name: unfinished, Value: new Vector2(start, length)));
            bench.Frames();
        }
    }

    [Fact]
    public void OfATextLongerThanItsFieldThatPartIsSeenWhereThePlayerWrites()
    {
        var field = Put(new InputField { Look = { Label = new Label { Wraps = false, Shrinks = false } } });
        field.Object.Add(new SceneObject("label", new RectTransform().Stretch()) { field.Look.Label! });
        canvas.Awaken();
        field.Focus();
        player.Type("Dinner is at eight, and the bailiffs are at the door.");
        var room = field.Look.Label!.Rectangle!.Rect;
        Assert.InRange(field.Look.Label.CaretX(field.Text.Length), room.X, room.X + room.Width);
        player.Hit(Key.Home);
        Assert.Equal(room.X, field.Look.Label.CaretX(0));
        player.Hit(Key.End);
        bench.Engine.Events.Selected = null;
        Assert.Equal(room.X, field.Look.Label.CaretX(0));
    }

    /// <summary>Polish writes "ą" with AltGr and A.</summary>
    [Fact]
    public void AltGrWritesAndDoesNothingElse()
    {
        var field = Put(new InputField());
        canvas.Awaken();
        field.Focus();
        player.Type("ks");
        player.Hit(Key.LeftControl, Key.RightAlt, Key.A);
        player.Type("ą");
        Assert.Equal("ksą", field.Text);
    }

    [Fact]
    public void WithCtrlOneStepsOverWords()
    {
        var field = Put(new InputField());
        canvas.Awaken();
        field.Focus();
        player.Type("old soup  pot");
        player.Hit(Key.LeftControl, Key.Left);
        Assert.Equal(10, field.CaretPosition);
        player.Hit(Key.LeftControl, Key.Backspace);
        Assert.Equal("old pot", field.Text);
        player.Hit(Key.LeftControl, Key.Right);
        Assert.Equal(7, field.CaretPosition);
    }

    [Fact]
    public void AFieldThatKeysHaveLedToTakesWhatIsPastedAndDeleted()
    {
        var field = Put(new InputField { Text = "Pi" });
        canvas.Awaken();
        field.Select();
        bench.Engine.Host.Clipboard = "m\r\nPott\n";
        player.Hit(Key.LeftControl, Key.V);
        Assert.Equal("Pim Pott", field.Text);
        field.OnSubmit();
        player.Hit(Key.Backspace);
        Assert.Equal("Pim Pot", field.Text);
    }

    [Fact]
    public void ARefusedPasswordIsWrittenAnew()
    {
        var field = Put(new InputField { Content = InputContent.Password });
        canvas.Awaken();
        field.Focus();
        player.Type("wrong");
        field.OnSubmit();
        player.Type("right");
        Assert.Equal("right", field.Text);
        field.OnSubmit();
        // Whoever means the whole of it clicks twice, and a hand may shake.
        player.Click(field);
        player.Click(field);
        player.Drag(50, 50, 70, 50);
        player.Type("another");
        Assert.Equal("another", field.Text);
    }

    /// <summary>A field of three digits would take no fourth.</summary>
    [Fact]
    public void WhoPressesANumberWritesAnotherInItsPlace()
    {
        var field = Put(new InputField { Content = InputContent.Number, CharacterLimit = 3, Text = "007" });
        canvas.Awaken();
        player.Click(field);
        player.Type("25");
        Assert.Equal("25", field.Text);
    }

    [Theory]
    [InlineData(Key.Left, "!soup")]
    [InlineData(Key.Right, "soup!")]
    public void AnArrowLeadsToTheEndOfWhatIsMarked(Key arrow, string expected)
    {
        var field = Put(new InputField());
        canvas.Awaken();
        field.Focus();
        player.Type("soup");
        player.Hit(Key.LeftControl, Key.A);
        player.Hit(arrow);
        player.Type("!");
        Assert.Equal(expected, field.Text);
    }

    /// <summary>As a click doesn't, either.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void EnterPressesNoButtonWhoseGroupIsOff(bool isOn, int expected)
    {
        var presses = 0;
        var button = Put(new Button { Clicked = () => presses++ }, 200);
        button.Object.AddComponent(new CanvasGroup { Interactable = isOn });
        var field = Put(new InputField());
        field.SubmitBy(button);
        canvas.Awaken();
        field.Focus();
        field.OnSubmit();
        Assert.Equal(expected, presses);
    }

    /// <summary>Whoever has written nothing means the menu.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("Pim", true)]
    public void TheWayBackStopsAtAFieldOnlyToTakeBackWhatWasWritten(string written, bool stops)
    {
        var field = Put(new InputField());
        canvas.Awaken();
        field.Focus();
        player.Type(written);
        Assert.Equal((stops, false, ""), (field.OnCancel(), field.IsEditing, field.Text));
    }

    [Fact]
    public void TypingCanChangeTheTextWithoutLoopingOrLosingTheCaret()
    {
        var field = Put(new InputField());
        field.ValueChanged = value => field.Text = value.ToUpperInvariant();
        canvas.Awaken();
        field.Focus();
        player.Type("ac");
        player.Hit(Key.Left);
        player.Type("b");
        Assert.Equal(("ABC", 2), (field.Text, field.CaretPosition));
    }

    [Fact]
    public void ASwitchedOffControlHearsPointersAndDoesNothing()
    {
        var clicks = 0;
        var entered = 0;
        var button = Put(new Button { Clicked = () => clicks++, Interactable = false });
        button.StateChanged += (state, _) => entered += state == SelectionState.Disabled ? 1 : 100;
        canvas.Awaken();
        var presses = 0;
        button.Pressed = () => presses++;
        player.Click(button);
        Assert.Equal((0, 1, 1), (clicks, entered, presses));
        Assert.True(button.IsHovered);
    }

    [Fact]
    public void AScrollBarFollowsItsViewMovesItAndHidesWhenEverythingFits()
    {
        var content = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0, 1), SizeDelta = new(0, 400) };
        var view = new ScrollView { Content = content };
        var handle = new RectTransform();
        var bar = new Scrollbar { View = view, Handle = handle };
        canvas.Add(new SceneObject("view",
            new RectTransform { AnchorMin = default, AnchorMax = default, Pivot = default, SizeDelta = new(100, 100) })
        {
            view, new SceneObject("content", content),
            new SceneObject("bar", new RectTransform().Stretch(90))
            {
                bar, new SceneObject("track", new RectTransform().Stretch()) { new Image(), new SceneObject("handle", handle) },
            },
        });
        canvas.Awaken();
        Assert.False(handle.Parent!.Object.ActiveSelf);
        bench.Frames();
        Assert.True(handle.Parent.Object.ActiveSelf);
        Assert.Equal((0.25f, 0.75f, 1f), (bar.Size, handle.AnchorMin.Y, handle.AnchorMax.Y));

        player.Drag(95, 90, 95, 15);
        Assert.Equal((1f, 300f), (bar.Value, view.Offset.Y));

        content.SizeDelta = new(0, 50);
        bench.Frames();
        Assert.False(handle.Parent.Object.ActiveSelf);
    }

    [Fact]
    public void AListThatWasHiddenInMidDragSpringsBackWhenItIsSeenAgain()
    {
        var content = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), SizeDelta = new(100, 300) };
        var list = Put(new ScrollView { Content = content });
        list.Object.Add(new SceneObject("content", content));
        canvas.Awaken();
        player.Press(50, 80);
        player.MoveTo(50, 60);
        player.MoveTo(50, 20);
        Assert.True(list.Offset.Y < -1);
        list.Object.SetActive(false);
        player.Release(50, 20);
        list.Object.SetActive(true);
        bench.Frames(30);
        Assert.Equal(0, list.Offset.Y, 0.1f);
    }

    [Fact]
    public void TheOpenListOfADropdownIsAsWideAsTheControl()
    {
        var dropdown = Kit.Dropdown(["one", "two"]);
        canvas.Add(dropdown);
        canvas.Awaken();
        dropdown.Rectangle!.SetSize(new(400, 60));
        dropdown.Open();
        var list = (RectTransform)canvas.Transform.GetChild(canvas.Transform.ChildCount - 1);
        Assert.Equal(("Options(Clone)", 420), (list.Object.Name, list.Width));
        Assert.Equal(dropdown.Transform.Position.X, list.Position.X, 0.01f);
    }

    [Fact]
    public void AListNearTheLowerEdgeStaysOnTheScreen()
    {
        var dropdown = Kit.Dropdown(["one", "two", "three"]);
        canvas.Add(dropdown);
        canvas.Awaken();
        dropdown.Rectangle!.Position = new(960, 50, 0);
        dropdown.Open();
        bench.Frames();
        var list = (RectTransform)canvas.Transform.GetChild(canvas.Transform.ChildCount - 1);
        Assert.Equal(0, list.ToWorldPoint(new(list.Rect.Min, 0)).Y, 0.01f);
    }

    /// <summary>Near the lower edge the list lies over the dropdown, elsewhere beside it.</summary>
    [Theory]
    [InlineData(50)]
    [InlineData(800)]
    public void ADoubleClickOpensTheListAndChoosesNothing(float height)
    {
        var dropdown = Kit.Dropdown(["one", "two", "three"]);
        canvas.Add(dropdown);
        canvas.Awaken();
        dropdown.Rectangle!.Position = new(960, height, 0);
        player.Click(dropdown);
        player.Click(dropdown);
        Assert.Equal((true, 0), (dropdown.IsOpen, dropdown.Value));

        bench.Frames(5);
        player.Click(dropdown);
        Assert.False(dropdown.IsOpen);
    }

    [Fact]
    public void AListLongerThanTheWindowScrollsToTheChosenOption()
    {
        var dropdown = Kit.Dropdown(Enumerable.Range(0, 60).Select(number => $"{number}"), 59);
        canvas.Add(dropdown);
        canvas.Awaken();
        dropdown.Open();
        bench.Frames();
        var list = (RectTransform)canvas.Transform.GetChild(canvas.Transform.ChildCount - 1);
        var low = list.ToWorldPoint(new(list.Rect.Min, 0)).Y;
        var high = list.ToWorldPoint(new(list.Rect.Max, 0)).Y;
        Assert.True(low >= 0 && high <= bench.Engine.Screen.Height, $"{low} to {high}");
        var view = list.Object.GetComponentInChildren<ScrollView>()!;
        Assert.True(view.Overflow.Y > 0);
        Assert.Equal(view.Overflow.Y, view.Offset.Y, 0.01f);
    }

    [Fact]
    public void ALongListOpensAtTheChosenOptionAndAnEmptyOneNotAtAll()
    {
        ScrollView view = null!;
        var dropdown = Put(new Dropdown
        {
            OptionTemplate = new Template<Toggle>(
                "Option", () => new SceneObject("Option", new RectTransform()).Sized(height: 50).AddComponent<Toggle>()),
            ListTemplate = new Template("List", () =>
            {
                var rows = new RectTransform { Pivot = new(0.5f, 1), AnchorMin = new(0, 1), AnchorMax = new(1, 1) };
                view = new ScrollView { Content = rows };
                return new SceneObject("List", new RectTransform { SizeDelta = new(100, 200) })
                {
                    view, new SceneObject("Rows", rows) { new VerticalGroup(), new ContentFitter { Height = FitMode.Preferred } },
                };
            }),
        });
        canvas.Awaken();
        dropdown.Open();
        Assert.False(dropdown.IsOpen);

        dropdown.SetOptions(Enumerable.Range(0, 20).Select(number => $"{number}"));
        dropdown.SetWithoutNotify(19);
        dropdown.Open();
        Assert.True(view.Overflow.Y > 0);
        Assert.Equal(view.Overflow.Y, view.Offset.Y, 0.01f);

        // In a window of another shape it would lie elsewhere.
        bench.Engine.Screen.Resize(720, 1280);
        Assert.False(dropdown.IsOpen);
        dropdown.Open();

        dropdown.Object.SetActive(false);
        Assert.Equal((false, null), (dropdown.IsOpen, bench.Engine.Events.Selected));
    }
}
