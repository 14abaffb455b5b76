using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class SelectableTests
{
    readonly Engine engine = new();
    readonly PointerData pointer = new();

    [Fact]
    public void AHeldButtonRepeatsItsClickAndSpeedsUp()
    {
        var frames = new List<int>();
        var frame = 0;
        var button = new VyrnButton { RepeatOnClickWhileHeld = true, Clicked = () => frames.Add(frame) };
        new SceneObject("Button", new RectTransform()) { button }.Awaken();
        // The press comes with the first frame's input.
        engine.Frame(1 / 32f);
        frame = 1;
        button.OnPointerDown(pointer);
        while (frame < 128)
        {
            frame++;
            engine.Frame(1 / 32f);
        }
        Assert.Equal((30, 24, 12), (frames.Count, frames[0], frames.Count(at => at < 96)));

        button.OnPointerUp(pointer);
        button.OnPointerClick(pointer);
        engine.Frame(1);
        button.OnPointerDown(new PointerData { Button = 1 });
        engine.Frame(1);
        Assert.Equal(30, frames.Count);
        button.OnPointerDown(pointer);
        button.OnPointerUp(pointer);
        button.OnPointerClick(pointer);
        Assert.Equal(31, frames.Count);
    }

    [Fact]
    public void AButtonThatLooksSwitchedOffCanStillSayWhy()
    {
        var presses = 0;
        var body = new Image();
        var button = new VyrnButton { Clicked = () => presses++ };
        var look = new SceneObject("Button", new RectTransform()) { body, button, new ControlLook { Body = body } };
        look.Awaken();
        button.SetCustomVisualState(VisualStateFlagType.Disabled);
        button.RefreshState(instantly: true);
        button.Click();
        Assert.Equal((1, true), (presses, look.GetComponent<GroupEffect>()!.Grey > 0));
        button.SetCustomVisualState(VisualStateFlagType.None);
        Assert.Equal(0, look.GetComponent<GroupEffect>()!.Grey);
    }

    [Fact]
    public void AToggleLooksSelectedWhileItIsOnAndLockedWhileItIsShut()
    {
        var told = new List<bool>();
        var toggle = new VyrnToggle { ValueChanged = told.Add };
        var controller = new SelectableVisualController { Source = toggle };
        new SceneObject("Toggle", new RectTransform()) { toggle, controller }.Awaken();
        toggle.IsOn = true;
        Assert.Equal(VisualStateFlagType.PersistentSelected, controller.OverrideVisualState);
        toggle.SetIsOnWithoutNotify(false);
        Assert.Equal(VisualStateFlagType.None, controller.OverrideVisualState);
        toggle.SetIsOnWithoutNotify(true);
        toggle.Group = new ToggleGroup();
        new VyrnToggle { Group = toggle.Group }.SetWithoutNotify(true);
        Assert.Equal(VisualStateFlagType.None, controller.OverrideVisualState);
        toggle.Interactable = false;
        Assert.Equal("Locked", controller.CurrentThemeId);
        toggle.Interactable = true;
        Assert.Equal("", controller.CurrentThemeId);
        Assert.Equal([true], told);
    }

    [Fact]
    public void BackClosesAnOpenListAndNotItsMenu()
    {
        var drop = new VyrnDropDown
        {
            ListTemplate = new Template("List", () => new SceneObject("List", new RectTransform())),
            OptionTemplate = new Template<Toggle>("Option", () => new SceneObject("Option", new RectTransform()).AddComponent<Toggle>()),
        };
        var menu = new VyrnMenu();
        new SceneObject("Menu", new RectTransform()) { new Canvas(), menu, new SceneObject("Drop", new RectTransform()) { drop } }.Awaken();
        menu.SetAsLoaded();
        drop.SetOptions(["One", "Two"]);
        Assert.False(drop.OnRequestControllerEvent(menu, "Back", null));
        drop.Open();
        Assert.True(menu.OnOverwriteMenuControllerRequest!(menu, "BumperLeft", null));
        Assert.True(drop.IsOpen);
        Assert.True(menu.OnOverwriteMenuControllerRequest!(menu, "Back", null));
        Assert.False(drop.IsOpen);
        Assert.Null(menu.OnOverwriteMenuControllerRequest);
        drop.Open();
        menu.OnExit(true);
        Assert.False(drop.IsOpen);
    }

    [Fact]
    public void TheControlsOfEveryScreenSoundAlikeWhenTheyArePressed()
    {
        var sounds = new List<string>();
        engine.Audio.Posted += (name, _) => sounds.Add(name);
        Screens.Register(engine);
        Selectable[] controls = [Kit.Button("Go"), Kit.CheckBox("On"), Kit.Dropdown(["One", "Two"])];
        new SceneObject("Screen", new RectTransform()) { new Canvas(), controls.Select(control => control.Object) }.Awaken();
        engine.Frame(0.1f);
        foreach (var control in controls)
        {
            sounds.Clear();
            control.OnPointerDown(pointer);
            control.OnPointerUp(pointer);
            control.Interactable = false;
            control.OnPointerDown(pointer);
            control.OnPointerUp(pointer);
            Assert.Equal(["GenericButtonDown", "GenericButtonUp", "LockedButton"], sounds);
        }
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void AChildClicksForItsButtonUnlessItWasScrolled(bool isScrolled, int expected)
    {
        var clicks = 0;
        var button = new VyrnButton { Clicked = () => clicks++ };
        var child = new ChildSelectable { ParentSelectable = button, ChildScrollRect = new ScrollView() };
        new SceneObject("Button", new RectTransform())
        {
            button, new SceneObject("List", new RectTransform()) { child.ChildScrollRect, child },
        }.Awaken();
        child.OnPointerDown(pointer);
        Assert.Equal(SelectionState.Pressed, button.State);
        if (isScrolled) child.OnDrag(pointer);
        child.OnPointerUp(pointer);
        child.OnPointerClick(pointer);
        Assert.Equal((expected, SelectionState.Highlighted), (clicks, button.State));
    }

    [Fact]
    public void ThePointerShowsWhatElseAGamepadCanDoWithAButton()
    {
        Screens.Register(engine);
        var button = (VyrnButton)Kit.Button("Chest");
        var looks = 0;
        var input = ButtonControllerContextInput.OnCorner(button, ControllerIconMapper.ControllerButton.North, () => looks++);
        button.Object.Awaken();
        Assert.Equal(0, input.IconCanvasGroup!.Alpha);
        input.OnPointerEnter(pointer);
        Assert.Equal(1, input.IconCanvasGroup.Alpha);

        Assert.True(Press(InputAction.NorthButton));
        Assert.False(Press(InputAction.WestButton));
        Assert.Equal(1, looks);

        bool Press(InputAction action) => ControllerManager.OnCustomCurrentSelectableButtonEvent(
            new InputActionEvent(engine.Mapping.Player1, action, InputEventKind.ButtonDown, 1, GamepadButton.North), button);
    }
}
