using System.Numerics;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Presentation.Input;

public sealed class ControllerManagerTests : IDisposable
{
    readonly DeviceBench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public void GamepadOrKeysAloneLeadThroughMenusAndBack(InputType device)
    {
        var answers = new List<MessageDialog.Result>();
        bench.Push(Primary, "Home", Kit.Button("News"), Kit.Button("Shop", OpenShop));
        bench.Frames();
        Assert.Equal("", bench.Selected);

        Right();
        Assert.Equal("News", bench.Selected);
        Assert.Equal(device, bench.Manager.CurrentInputType);
        Right();
        Use();
        Assert.Equal("Sell", bench.Selected);
        Use();
        Assert.Equal("Yes", bench.Selected);
        Back();
        Assert.Equal([MessageDialog.Result.Back], answers);
        Assert.Equal("Sell", bench.Selected);
        Back();
        Assert.Equal("Shop", bench.Selected);
        Back();
        Assert.Single(MenuSystem.Get(Primary)!.CurrentMenus);

        void OpenShop()
        {
            var sell = Kit.Button("Sell", () => MessageDialog.ShowMessage("Sell it?", "For good.", "No", "Yes", answers.Add));
            bench.Push(Popup, "Shop", Kit.Button("Buy"), sell).InitialSelection = sell.Rectangle;
        }

        void Right() => Press(GamepadButton.DPadRight, Key.Right);
        void Use() => Press(GamepadButton.South, Key.Enter);
        void Back() => Press(GamepadButton.East, Key.Escape);

        void Press(GamepadButton button, Key key)
        {
            if (device == InputType.Controller) bench.Press(button);
            else bench.Press(key);
        }
    }

    /// <summary>As in a house of the citadel, where the way to its neighbour stands first.</summary>
    [Fact]
    public void KeysBeginWithTheFirstThatCanBeUsedInTheWantedPart()
    {
        var favour = Kit.Button("Favour");
        favour.Interactable = false;
        var deeds = Kit.Row(favour, Kit.Button("Improve"));
        bench.Push(Primary, "House", Kit.Button("Neighbour"), deeds).InitialSelection = (RectTransform)deeds.Transform;
        bench.Frames();
        bench.Press(Key.Right);
        Assert.Equal("Improve", bench.Selected);
    }

    /// <summary>The bar above them was used before, and the next press would go there.</summary>
    [Fact]
    public void KeysStayInTheirMenuWhenWhatTheyPressedHasGone()
    {
        var crowns = Kit.Button("Crowns");
        bench.Push(MenuSystem.LayerType.Utility, "Bar", crowns);
        var look = Vanishing("Look");
        var spells = Enumerable.Range(1, 3).Select(static i => Vanishing($"{i}")).ToArray();
        bench.Push(Primary, "Kingdom", look, Kit.Button("Chair"));
        bench.Frames();
        bench.Press(Key.Right);
        PressAfterCrowns(look);
        Assert.Equal("Chair", bench.Selected);
        bench.Push(Popup, "Spells", Kit.Scroll([.. spells.Select(static row => row.Object.Sized(120, 60))]).Object.Sized(300, 240));
        bench.Frames();
        PressAfterCrowns(spells[1]);
        Assert.Equal("3", bench.Selected);

        void PressAfterCrowns(Button button)
        {
            foreach (var control in new[] { crowns, button })
            {
                control.Select();
                bench.Frames();
            }
            bench.Press(Key.Enter);
        }

        static Button Vanishing(string name)
        {
            var button = Kit.Button(name);
            button.Clicked += () => button.Object.SetActive(false);
            return button;
        }
    }

    /// <summary>They find what they chose there, not what they used in the bar since.</summary>
    [Theory]
    [InlineData(false, true, "Play")]
    [InlineData(true, false, "Crowns")]
    [InlineData(true, true, "Crowns")]
    public void KeysComeBackToTheBarOnlyWhereTheyLeftFromIt(bool isLeftFromBar, bool isBarUsedThere, string expected)
    {
        var crowns = Kit.Button("Crowns");
        var play = Kit.Button("Play");
        bench.Push(MenuSystem.LayerType.Utility, "Bar", crowns);
        bench.Push(Primary, "Home", Kit.Button("News"), play);
        bench.Frames();
        bench.Press(Key.Right);
        Select(play);
        if (isLeftFromBar) Select(crowns);
        bench.Push(Primary, "Settings", Kit.Button("Sound"));
        bench.Frames();
        if (isBarUsedThere) Select(crowns);
        bench.Press(Key.Escape);
        Assert.Equal(expected, bench.Selected);

        void Select(Button button)
        {
            button.Select();
            bench.Frames();
        }
    }

    [Theory]
    [InlineData(InputType.Controller, Popup)]
    [InlineData(InputType.Touch, Popup)]
    [InlineData(InputType.Controller, Primary)]
    [InlineData(InputType.Touch, Primary)]
    public void APopupThatIsNotReadyYetIsWaitedForAndNotTheBarBesideIt(InputType device, MenuSystem.LayerType layer)
    {
        bench.Push(MenuSystem.LayerType.Utility, "Bar", Kit.Button("Portrait"));
        bench.Push(Primary, "Home", Kit.Button("Play"));
        bench.Frames();
        if (device == InputType.Controller) bench.Press(GamepadButton.LeftStick);
        else bench.Press(Key.Down);
        var thanks = Kit.Button("Thank you");
        thanks.Interactable = false;
        bench.Push(layer, "Gift", thanks).InitialSelection = thanks.Rectangle;
        bench.Frames(15);
        Assert.NotEqual("Portrait", bench.Selected);
        thanks.Interactable = true;
        bench.Frames();
        Assert.Equal("Thank you", bench.Selected);
    }

    [Fact]
    public void KeysStayOnTheControlThatALessonAsksFor()
    {
        var spells = Kit.Button("Spells");
        var menu = bench.Push(Primary, "Gear", Kit.Button("Items"), Kit.Button("Minions"), spells);
        bench.Frames();
        bench.Press(Key.Right);
        TutorialMenu.ShowInteractionTutorial(Tutorials.StepId.Bounties1, menu, [spells], new Vector3(0, 300, 0));
        bench.Frames(40);
        foreach (var key in new[] { Key.Left, Key.Tab, Key.Down })
        {
            bench.Press(key);
            Assert.Equal("Spells", bench.Selected);
        }
        bench.Press(Key.Enter);
        bench.Frames(40);
        Assert.Equal((false, "Spells"), (TutorialMenu.TutorialActive, bench.Selected));
    }

    [Fact]
    public void AfterALessonAboutSeveralControlsKeysGoOnWithThePressedOne()
    {
        var minions = Kit.Button("Minions");
        var spells = Kit.Button("Spells");
        var menu = bench.Push(Primary, "Gear", minions, spells);
        bench.Frames();
        TutorialMenu.ShowInteractionTutorial(Tutorials.StepId.Bounties1, menu, [minions, spells], new Vector3(0, 300, 0));
        bench.Frames(40);
        bench.Press(Key.Right);
        bench.Press(Key.Enter);
        bench.Frames(40);
        Assert.Equal((false, "Spells"), (TutorialMenu.TutorialActive, bench.Selected));
    }

    [Theory]
    [InlineData("Backdrop", "ButtonUp")]
    [InlineData("InputBlocker", "")]
    public void PressesReachTheTopMenuFirstAndNothingBehindABlocker(string backdrop, string heardBelow)
    {
        bench.BackdropName = backdrop;
        var home = bench.Push(Primary, "Home", Kit.Button("Play"));
        bench.Frames();
        var popup = bench.Push(Popup, "Popup", Kit.Button("Okay"));
        popup.Takes = message => message == "BumperLeft";
        bench.Frames();

        bench.Press(GamepadButton.LeftBumper);

        Assert.Equal(["BumperLeft", "ButtonUp"], popup.Heard);
        Assert.Equal(heardBelow, string.Join(' ', home.Heard));
    }

    /// <summary>But nobody is locked in when it never goes.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyClosesWhatStillLiesBehindALoadingScreen(bool isForever)
    {
        var screens = MenuSystem.Get(Primary)!.CurrentMenus;
        bench.Push(Primary, "Home", Kit.Button("Play"));
        bench.Push(Primary, "Season", Kit.Button("Fight"));
        bench.Frames();
        MenuSystem.BeginPushChildMenu(Loading, AssetAddressConstants.Menu_BaseLoading);
        bench.Frames();
        var loading = MenuSystem.Get(Loading)!.CurrentMenu!;
        bench.Press(Key.Escape);
        Assert.Equal(2, screens.Count);

        if (isForever) bench.Frames(200);
        else loading.CloseMenu();
        bench.Frames(20);
        bench.Press(Key.Escape);
        Assert.Single(screens);
    }

    /// <summary>The page would turn, and the tooltip tell of one that has gone.</summary>
    [Fact]
    public void PressesReachNothingBehindATooltip()
    {
        var page = bench.Push(Primary, "Page", Kit.Button("Play"));
        bench.Frames();
        MenuSystem.BeginPushChildMenu(
            Popup, AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(default, ResourceCache.TypeHash["Coin"]));
        bench.Frames(20);
        Assert.IsType<TooltipMenu>(MenuSystem.Get(Popup)!.CurrentMenu);

        bench.Press(GamepadButton.RightBumper);
        Assert.Empty(page.Heard);

        bench.Press(GamepadButton.East);
        bench.Press(GamepadButton.RightBumper);
        Assert.Contains("BumperRight", page.Heard);
    }

    [Fact]
    public void ABusyMenuKeepsTheGateShutForPresses()
    {
        var menu = bench.Push(Primary, "Home", Kit.Button("Play"));
        bench.Frames();
        bench.Engine.Events.AcceptsMouse = false;
        bench.Press(GamepadButton.North);
        bench.Press(GamepadButton.DPadRight);
        Assert.Empty(menu.Heard);
        Assert.Equal("", bench.Selected);

        bench.Engine.Events.AcceptsMouse = true;
        bench.Press(GamepadButton.North);
        Assert.Equal(["ButtonDown", "ButtonUp"], menu.Heard);
        Assert.Equal("Play", bench.Selected);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void ABusyMenuHoldsItsButtonsBackButThoseThatHurryIt(string device)
    {
        var pressed = new List<string>();
        VyrnButton[] buttons = [(VyrnButton)Kit.Button("Buy", () => pressed.Add("Buy")),
            (VyrnButton)Kit.Button("Skip", () => pressed.Add("Skip"))];
        buttons[1].IgnoreBlockedInput = true;
        var menu = bench.Push(Primary, "Shop", buttons[0], buttons[1]);
        bench.Frames();
        foreach (var isBusy in (bool[])[true, false])
        {
            using (isBusy ? menu.HoldInput() : null)
                foreach (var button in buttons) Press(button);
        }
        Assert.Equal(["Skip", "Buy", "Skip"], pressed);

        void Press(VyrnButton button)
        {
            var isFirst = button == buttons[0];
            if (device == "mouse")
            {
                Pointer.Post(bench.Engine, DeviceEventKind.PointerDown, Pointer.PlaceOf(button));
                Pointer.Post(bench.Engine, DeviceEventKind.PointerUp, Pointer.PlaceOf(button));
                bench.Frames();
            }
            else if (device == "keyboard")
            {
                bench.Press(isFirst ? Key.Left : Key.Right);
                bench.Press(Key.Enter);
            }
            else
            {
                bench.Press(isFirst ? GamepadButton.DPadLeft : GamepadButton.DPadRight);
                bench.Press(GamepadButton.South);
            }
        }
    }

    [Fact]
    public void AGamepadThatIsLostAndComesBackGoesOnWhereItWas()
    {
        var told = new List<string>();
        Action<InputType> onType = type => told.Add($"{type}");
        for (var i = 0; i < 2; i++) bench.Manager.OnControlSchemeChangedEvent += onType;
        bench.Manager.OnControllerConnectionEvent += (pad, isThere) => told.Add($"{pad.Name} {isThere}");
        bench.Push(Primary, "Home", Kit.Button("1"), Kit.Button("2"), Kit.Button("3"), Kit.Button("4"));
        bench.Post(DeviceEventKind.GamepadConnected);
        bench.Press(GamepadButton.DPadRight);
        bench.Post(DeviceEventKind.GamepadButtonDown, (int)GamepadButton.DPadRight, frames: 1);

        bench.Post(DeviceEventKind.GamepadDisconnected, frames: 40);
        Assert.Equal("2", bench.Selected);
        bench.Press(Key.Right);
        bench.Post(DeviceEventKind.GamepadConnected);
        bench.Press(GamepadButton.DPadRight);

        Assert.Equal("4", bench.Selected);
        Assert.Equal(["Test pad True", "Controller", "Test pad False", "Touch", "Test pad True", "Controller"], told);
    }

    /// <summary>The lower button presses, whatever is written on it.</summary>
    [Fact]
    public void ButtonsLookAsOnThePadInUse()
    {
        var icon = ControllerIcon.Create(ControllerIconMapper.ControllerButton.Confirm);
        bench.Push(Primary, "Home", icon.Object);
        foreach (var (pad, name) in new[] { (1, "DualSense"), (2, "Nintendo Pro") })
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, pad, Name: name));
        bench.Frames();
        foreach (var (pad, expected, comesFromKeys) in new[]
            { (1, "ps5_x", true), (2, "switch_b", true), (1, "ps5_x", true), (2, "switch_b", false) })
        {
            if (comesFromKeys) bench.Press(Key.Right);
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, pad, (int)GamepadButton.LeftStick));
            bench.Frames();
            Assert.Contains(expected, icon.ControllerImage.Sprite!.Name, StringComparison.Ordinal);
        }
    }

    /// <summary>The player has come with the mouse, and takes up the pad only then.</summary>
    [Fact]
    public void ABattleToChooseShowsTheButtonOfThePadInUse()
    {
        var tile = MetroTileBattleMode.Create(isLarge: false);
        bench.Push(Primary, "Battles", tile.Object);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 1, Name: "DualSense"));
        bench.Frames();
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 1, (int)GamepadButton.LeftStick));
        bench.Frames();

        var sign = tile.ControllerIconCallout!.ControllerImage;
        Assert.True(sign.Object.ActiveInHierarchy);
        Assert.Contains("ps5_triangle", sign.Sprite!.Name, StringComparison.Ordinal);
    }

    [Fact]
    public void TheControlUnderThePointerIsToldOfAndTakesItsOwnButton()
    {
        var told = new List<string>();
        var used = 0;
        bench.Manager.OnSelectableObjectHighlightedEvent += (control, isOn) => told.Add($"{NameOf(control)} {isOn}");
        var second = (VyrnButton)Kit.Button("Second");
        second.Cursor.OnControllerContextualButtonPressed = () => used++;
        bench.Push(Primary, "Home", Kit.Button("First"), second);
        bench.Frames();

        bench.Press(GamepadButton.DPadRight);
        bench.Press(GamepadButton.North);
        bench.Press(GamepadButton.DPadRight);
        bench.Press(GamepadButton.North);

        Assert.Equal(["First True", "First False", "Second True"], told);
        Assert.Equal(1, used);

        static string NameOf(Selectable control) => control.Object.GetComponentInChildren<Label>()!.Text;
    }

    [Fact]
    public void ThePointerPassesOverWhatIsNotToBeChosen()
    {
        var between = Kit.Button("Scroll bar");
        between.Navigation = NavigationMode.None;
        bench.Push(Primary, "Home", Kit.Button("First"), between, Kit.Button("Last"));
        bench.Frames();

        bench.Press(GamepadButton.DPadRight);
        bench.Press(GamepadButton.DPadRight);

        Assert.Equal("Last", bench.Selected);
    }

    [Fact]
    public void TheRightStickScrollsTheTextBesideTheButtonThatThePointerRestsOn()
    {
        var page = Kit.Scroll(Kit.Text("A long page").Object.Sized(200, 900));
        bench.Push(Primary, "Letter", page.Object.Sized(240, 240), Kit.Button("Thank you").Object.Sized(240, 76));
        bench.Frames();
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("Thank you", bench.Selected);

        bench.Post(DeviceEventKind.GamepadAxis, (int)GamepadAxis.RightY, -1);

        Assert.True(page.Offset.Y > 0);
    }

    [Fact]
    public void AButtonOfTheGamepadPressesOneOfTheMenu()
    {
        var pressed = 0;
        var next = Kit.Button("Next page", () => pressed++);
        next.Object.Add(
            new ControllerButtonHandler { ControllerButton = ControllerIconMapper.ControllerButton.RightBumper, Button = next });
        var menu = bench.Push(Primary, "Home", next);
        bench.Frames();

        bench.Press(GamepadButton.RightBumper);
        bench.Press(GamepadButton.LeftBumper);
        Assert.Equal(1, pressed);

        using (menu.HoldInput()) bench.Press(GamepadButton.RightBumper);
        next.Interactable = false;
        bench.Press(GamepadButton.RightBumper);
        Assert.Equal(1, pressed);
    }
}
