using System.Globalization;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.SettingsMenu;
using static Ostrevan.Client.UserPreferences;
using static Ostrevan.LocalizationCodesUtility;
using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client.Tests.Features;

public sealed class SettingsMenuTests : IDisposable
{
    readonly MenuBench bench;
    readonly SceneObject texts;

    public SettingsMenuTests(ServerContentFixture fixture)
    {
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        texts = new SceneObject("Texts") { new LocalizationManager() }.Awaken();
        LocalizationManager.Inst!.Init(LanguageType.English);
        bench.Frames();
    }

    QuietHost Host => (QuietHost)bench.Engine.Host;

    public void Dispose()
    {
        texts.Destroy();
        bench.Dispose();
    }

    [Fact]
    public void VolumesAreHeardWhileTheyMoveAndKeptWhenThePlayerLeaves()
    {
        var (menu, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        var effects = Sliders(page)[0];
        var music = Sliders(page)[1];
        effects.Value = 0.25f;
        music.Value = 0;
        Assert.Equal((0.25f, 0), (bench.Engine.Audio.GetParameter("Volume_SFX"), bench.Engine.Audio.GetParameter("Volume_Music")));
        menu.CloseMenu();
        bench.Frames();
        Assert.Equal((0.25f, 0), (Settings.SFXValue, Settings.MusicValue));
        Assert.Contains("SettingsChangedAnalytics", bench.Room.Messages);
    }

    [Theory]
    [InlineData("[CONV_AUTO]", "[SETTINGS_AUTO_ADVANCE_WAIT]", TabType.General)]
    [InlineData("[SETTINGS_VIBRATION]", "[SETTINGS_VIBRATION_STRENGTH]", TabType.Controller)]
    public void WhatCountsOnlyUnderASwitchWaitsForIt(string name, string dependentName, TabType tab)
    {
        var (_, page) = Open<SettingsMenuTabPanel>(tab);
        var choice = FindRow(page, name)!.Object.GetComponentInChildren<SettingsToggleEntry>()!;
        var slider = FindRow(page, dependentName)!.Object.GetComponentInChildren<Slider>()!;
        foreach (var isOn in new[] { false, true, false })
        {
            choice.SetToggleActive(isOn ? 1 : 0);
            Assert.Equal(isOn, slider.Interactable);
        }
    }

    /// <summary>The window may go while the settings are open.</summary>
    [Fact]
    public void ClosingTheGameKeepsWhatWasMoved()
    {
        var (_, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        Sliders(page)[1].Value = 0.5f;
        bench.Engine.Application.End();
        Assert.Equal(0.5f, Settings.MusicValue);
    }

    [Fact]
    public void ThePictureChangesWhenItIsAppliedAndNotBefore()
    {
        const int before = (int)SystemUtility.FrameRateState.FPS_30, chosen = (int)SystemUtility.FrameRateState.FPS_60;
        SystemUtility.SetFrameRate((SystemUtility.FrameRateState)(Settings.TargetFps = before));
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[FPS_HEADER]", chosen);
        Assert.True(menu.FooterButton.IsInteractable());
        Assert.NotEqual(chosen, (int)SystemUtility.GetCurrentFrameRate());
        menu.FooterButton.Button!.Click();
        Assert.Equal((chosen, chosen), ((int)SystemUtility.GetCurrentFrameRate(), Settings.TargetFps));
        Assert.False(menu.FooterButton.IsInteractable());
    }

    [Fact]
    public void TheFrameRateInForceIsOfferedOnASlowerMonitorToo()
    {
        Host.Monitors = [new MonitorInfo("", new WindowSize(1920, 1080), 60)];
        Settings.TargetFps = (int)SystemUtility.FrameRateState.FPS_120;
        var (_, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Assert.True(FindChoice(page, "[FPS_HEADER]").OptionToggles.Single(option => option.IsOn).Object.ActiveInHierarchy);
    }

    /// <summary>It follows the quality only until the player has a word to say about it.</summary>
    [Fact]
    public void EdgesStayAsSmoothAsWasChosenWithAnotherQuality()
    {
        const int high = 3, medium = 2;
        Settings.GraphicsQualityIndex = high;
        var before = Settings.MsaaIndex;
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[GRAPHICS_QUALITY_HEADER]", medium);
        Choose(page, "[MSAA_HEADER]", before);
        menu.FooterButton.Button!.Click();
        Assert.Equal((medium, before), (Settings.GraphicsQualityIndex, Settings.MsaaIndex));
    }

    [Fact]
    public void WhoeverOnlyLooksAtAnotherQualityHasChangedNothing()
    {
        const int high = 3, medium = 2, plainEdges = 0;
        (Settings.GraphicsQualityIndex, Settings.MsaaIndex) = (high, plainEdges);
        var (_, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[GRAPHICS_QUALITY_HEADER]", medium);
        Choose(page, "[GRAPHICS_QUALITY_HEADER]", high);
        Assert.False(page.HasChanges());
    }

    /// <summary>Whoever can't see the question any more gets the old window back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANewWindowStaysOnlyIfThePlayerSaysSo(bool agrees)
    {
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[FULLSCREEN_HEADER]", 1);
        menu.FooterButton.Button!.Click();
        Assert.True(Host.IsFullScreen);
        bench.Frames(20);
        var question = Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
        // It asks whether the window stays, to which "never mind" could mean both.
        Assert.Equal(("[NO_HEADER]".Localize(), "[YES_HEADER]".Localize()), (question.Button0Label.Text, question.Button1Label.Text));
        if (agrees) question.OnButtonConfirm();
        bench.Frames(200);
        Assert.Null(bench.Dialogs.CurrentMenu);
        Assert.Equal((agrees, agrees ? 1 : 3), (Host.IsFullScreen, Settings.FullScreenMode));
        Assert.False(page.HasChanges());
    }

    /// <summary>Or the next start would be as hard to see.</summary>
    [Fact]
    public void WhoeverClosesTheGameInsteadOfAnsweringGetsTheOldWindowBack()
    {
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[FULLSCREEN_HEADER]", 1);
        menu.FooterButton.Button!.Click();
        bench.Frames(20);
        Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
        bench.Engine.Application.End();
        Assert.Equal((false, 3), (Host.IsFullScreen, Settings.FullScreenMode));
    }

    /// <summary>Whoever fills the screen by the system's own button can leave it here.</summary>
    [Fact]
    public void AScreenThatTheSystemFilledCanBeLeft()
    {
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Host.IsFullScreen = true;
        bench.Frames(2);
        Assert.Equal((true, false), (FindChoice(page, "[FULLSCREEN_HEADER]").OptionToggles[1].IsOn, page.HasChanges()));
        Choose(page, "[FULLSCREEN_HEADER]", 0);
        menu.FooterButton.Button!.Click();
        Assert.False(Host.IsFullScreen);
    }

    [Fact]
    public void AWindowThatWasDraggedCanGetItsSizeBack()
    {
        Host.Monitors = [new MonitorInfo("", new WindowSize(1920, 1080), 60)];
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        var row = page.CurrentDataObjects.Single(row => row.HeadingText == "[WINDOW_SIZE_HEADER]");
        var list = page.Object.GetComponentInChildren<Dropdown>()!;
        Host.WindowSize = new WindowSize(1003, 701);
        bench.Frames(2);
        Assert.Equal(("1003 × 701", false), (list.Caption!.Text, page.HasChanges()));
        list.Value = row.Options.ToList().IndexOf("1280 × 720");
        menu.FooterButton.Button!.Click();
        Assert.Equal(new WindowSize(1280, 720), Host.WindowSize);
        bench.Frames(200);
        Assert.Equal((new WindowSize(1003, 701), "1003 × 701", false), (Host.WindowSize, list.Caption.Text, page.HasChanges()));
    }

    /// <summary>Nothing of it is to be seen yet.</summary>
    [Fact]
    public void WhoeverChoosesAWindowSizeForLaterIsNotAskedHowItLooks()
    {
        Host.Monitors = [new MonitorInfo("", new WindowSize(1920, 1080), 60)];
        Host.IsFullScreen = true;
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        var list = page.Object.GetComponentInChildren<Dropdown>()!;
        list.Value = list.Options.ToList().IndexOf("1280 × 720");
        menu.FooterButton.Button!.Click();
        bench.Frames(20);
        Assert.Null(bench.Dialogs.CurrentMenu);
        Assert.Equal((new WindowSize(1280, 720), "1280 × 720", false), (Host.WindowSize, list.Caption!.Text, page.HasChanges()));
    }

    [Fact]
    public void AWindowThatCannotGoToAnotherMonitorShowsWhereItIs()
    {
        var monitor = new MonitorInfo("", new WindowSize(1920, 1080), 60);
        Host.Monitors = [monitor, monitor];
        Host.LetsWindowsMove = false;
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        var list = page.Object.GetComponentInChildren<Dropdown>()!;
        list.Value = 1;
        menu.FooterButton.Button!.Click();
        bench.Frames(20);
        Assert.Equal((0, false, null), (list.Value, page.HasChanges(), bench.Dialogs.CurrentMenu));
    }

    [Theory]
    [InlineData(MessageDialog.Result.Accept, false)]
    [InlineData(MessageDialog.Result.Cancel, true)]
    [InlineData(MessageDialog.Result.Back, true)]
    public void ChangesThatWaitAreAskedAboutAndEveryAnswerCloses(MessageDialog.Result answer, bool hasShadows)
    {
        Settings.ShadowsEnabled = true;
        var (menu, page) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(page, "[SHADOWS_ENABLED_HEADER]", 0);
        menu.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        bench.Frames(20);
        Assert.Equal(menu, bench.Primary.CurrentMenu);
        var question = Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
        if (answer == MessageDialog.Result.Accept) question.OnButtonConfirm();
        else if (answer == MessageDialog.Result.Cancel) question.OnButtonCancel();
        else question.OnCloseButton();
        bench.Frames(30);
        Assert.False(menu.Exists());
        Assert.Equal(hasShadows, Settings.ShadowsEnabled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverLeavesTheGameOrChangesItsLanguageIsAskedAboutChangesThatWaitToo(bool leaves)
    {
        Settings.ShadowsEnabled = true;
        var (menu, picture) = Open<SettingsMenuTabPanelDisplay>(TabType.Display);
        Choose(picture, "[SHADOWS_ENABLED_HEADER]", 0);
        menu.ToggleOnTab((int)TabType.General);
        var language = FindLanguages(menu).Value;
        Ask().OnCloseButton();
        bench.Frames(20);
        // Whoever goes back from the question stays.
        Assert.Equal((true, true, language), (menu.Exists(), picture.HasChanges(), FindLanguages(menu).Value));
        var question = Ask();
        // The other begins the whole game anew.
        if (!leaves) return;
        question.OnButtonConfirm();
        bench.Frames(20);
        Assert.Equal((false, true), (Settings.ShadowsEnabled, Host.HasQuit));

        MessageDialog Ask()
        {
            if (leaves) menu.FooterButton.Button!.Click();
            else FindLanguages(menu).Value++;
            bench.Frames(20);
            Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).OnButtonConfirm();
            bench.Frames(20);
            var asked = Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
            Assert.Equal(("[UNSAVED_CHANGES_FOUND]".Localize(), false), (asked.Message.Text, Host.HasQuit));
            return asked;
        }
    }

    /// <summary>Nothing was ever stored, which counts as a change only once the player has pressed something.</summary>
    [Fact]
    public void TheFirstChoiceOfMessagesTellsTheServerAllOfThem()
    {
        var (menu, page) = Open<SettingsMenuTabPanelNotification>(TabType.Notification);
        var everything = page.Switches[0].Toggle;
        var firstTopic = page.Switches[2].Toggle;
        Assert.Equal((false, true), (everything.IsOn, firstTopic.IsOn));
        Assert.Equal((false, false), (firstTopic.IsInteractable, menu.FooterButton.IsInteractable()));
        everything.OnSubmit();
        Assert.Equal((true, true), (firstTopic.IsInteractable, menu.FooterButton.IsInteractable()));
        var changes = page.Switches.FindAll(item => item.HasChanged);
        Assert.Equal(["Device", "Email", "Device_InGameMail", "Email_InGameMail"], changes.Take(4).Select(item => item.Type));
        var refused = changes.Where(item => item.State == 0).Select(item => item.Type);
        Assert.Equal(["Email", "Device_KingdomChat", "Email_KingdomChat"], refused);
        Assert.Equal(ResourceCache.Notification.Types.Length, changes.Count);
    }

    /// <summary>The page for gamepads comes and goes with them, and nobody is left on it. Menus that are gone hear nothing.</summary>
    [Fact]
    public void ThePageForGamepadsNeedsOne()
    {
        var input = new SceneObject("Input") { new ControllerManager() }.Awaken();
        TakeGamepad();
        var (menu, _) = Open<SettingsMenuTabPanelInput>(TabType.Controller);
        var tab = menu.TabButtons[(int)TabType.Controller]!.Object;
        Assert.Equal((true, (int)TabType.Controller), (tab.ActiveSelf, menu.ActiveTabIndex));
        TakeMouse();
        Assert.Equal((false, (int)TabType.General), (tab.ActiveSelf, menu.ActiveTabIndex));
        menu.Object.Destroy();
        bench.Frames(1);
        TakeGamepad();
        Assert.Equal(InputType.Controller, ControllerManager.GetCurrentInputType());
        input.Destroy();
        bench.Frames(1);
    }

    [Fact]
    public void WithAGamepadTheWayDownFromTheTabsLeadsIntoThePage()
    {
        var input = new ControllerManager();
        var place = new SceneObject("Input") { input }.Awaken();
        TakeGamepad();
        var (menu, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        input.SetVirtualMousePointerToSelectable(menu.TabButtons[0]!);
        bench.Frames(5);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 0, (int)GamepadButton.DPadDown));
        bench.Frames(5);
        Assert.True(input.LastSelectedSelectable!.Object.IsAtOrBelow(page.Object), input.LastSelectedSelectable.Object.Name);
        place.Destroy();
        bench.Frames(1);
    }

    /// <summary>One press changes what points and what jumps, and the menu tells so at once.</summary>
    [Fact]
    public void FromThePauseAGamepadIsExplainedAndSetUp()
    {
        var input = new SceneObject("Input") { new ControllerManager() }.Awaken();
        bench.Push(new VyrnMenu());
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_PausePopup);
        bench.Frames(20);
        var pause = Assert.IsType<PausePopupMenu>(popups.CurrentMenu);
        Assert.Null(FindButton(pause, "[CONTROLS_HEADER]"));
        TakeGamepad();
        FindButton(pause, "[CONTROLS_HEADER]")!.Click();
        bench.Frames(20);
        var controls = Assert.IsType<ControlsMenu>(popups.CurrentMenu);
        ControllerButton[] usedEverywhere = [ControllerButton.Back, ControllerButton.Start, ControllerButton.Select];
        foreach (var tab in controls.TabButtons)
        {
            var icons = tab!.ActivatedPanel!.Object.GetComponentsInChildren<ControllerIcon>(includeInactive: true);
            Assert.Empty(usedEverywhere.Except(icons.Select(static icon => icon.IconType)));
        }
        foreach (var (scheme, pointer) in new[] { (1, ControllerButton.DPad), (0, ControllerButton.LeftStick) })
        {
            controls.OnControllerEvent(VyrnMenu.ControllerEvent_ButtonDown, new InputActionEvent { Action = InputAction.WestButton });
            var first = controls.ActivePanel!.Object.GetComponentsInChildren<ControllerIcon>()[0];
            Assert.Equal((scheme, pointer), (Settings.ControllerControlSchemeValue, first.IconType));
        }
        FindButton(controls, "[CONTROLS_MORE]")!.Click();
        bench.Frames(20);
        Assert.Null(popups.CurrentMenu);
        var settings = Assert.IsType<SettingsMenu>(bench.Primary.CurrentMenu);
        var page = Assert.IsType<SettingsMenuTabPanelInput>(settings.ActivePanel);
        FindButton(settings, "[SHOW_ME_HEADER]")!.Click();
        bench.Frames(20);
        controls = Assert.IsType<ControlsMenu>(bench.Primary.CurrentMenu);
        controls.OnControllerEvent(VyrnMenu.ControllerEvent_ButtonDown, new InputActionEvent { Action = InputAction.WestButton });
        FindButton(controls, "[CONTROLS_MORE]")!.Click();
        bench.Frames(20);
        Assert.Equal(settings, bench.Primary.CurrentMenu);
        var schemes = page.Object.GetComponentInChildren<SettingsToggleEntry>()!.OptionToggles;
        Assert.Equal([false, true], schemes.Select(scheme => scheme.IsOn));
        input.Destroy();
        bench.Frames(1);
    }

    [Fact]
    public void WhoIsTooYoungForFriendsReadsWhenTheyCome()
    {
        bench.Room.Account.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeLongSet("KingdomId", 0), new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.SocialTabUnlocked)));
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_PausePopup);
        bench.Frames(20);
        var pause = Assert.IsType<PausePopupMenu>(popups.CurrentMenu);
        Assert.False(pause.FriendsButton.Interactable);
        pause.LockedFriendsButton.Click();
        bench.Frames(20);
        var reason = LocalizationManager.GetText(
            "[ERROR_SOCIAL_NOT_UNLOCKED]", GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SocialTabUnlocked));
        var tip = Assert.IsType<TooltipMenu>(popups.CurrentMenu);
        Assert.Contains(tip.Object.GetComponentsInChildren<Label>(), label => label.Text == reason);
    }

    static Button? FindButton(VyrnMenu menu, string text) =>
        menu.Object.GetComponentsInChildren<Button>()
            .SingleOrDefault(button => button.Object.GetComponentInChildren<Label>()?.Text == text.Localize());

    /// <summary>The menu that explains a gamepad leads here, also those who have put it down meanwhile.</summary>
    [Fact]
    public void APageThatWasAskedForHasItsTab()
    {
        var (menu, _) = Open<SettingsMenuTabPanelInput>(TabType.Controller);
        var tab = menu.TabButtons[(int)TabType.Controller]!;
        Assert.Equal((true, true), (tab.IsOn, tab.Object.ActiveInHierarchy));
    }

    /// <summary>All texts would be blank, and the way back with them.</summary>
    [Theory]
    [InlineData("ko-KR", LanguageType.Korean, LanguageType.English, "Korean", true)]
    [InlineData("ja-JP", LanguageType.Japanese, LanguageType.Japanese, "日本語", false)]
    public void ALanguageWithoutLettersIsWarnedOfAndNeverTheFirst(
        string culture, LanguageType language, LanguageType first, string name, bool isWarned)
    {
        using var fonts = new FontsOfTheSystem(text => !text.Contains('한'));
        Assert.Equal(first, LocalizationManager.GetSupportedLanguageOf(new CultureInfo(culture)));
        var (_, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        var offered = Enum.GetValues<LanguageType>().Where(LocalizationManager.HasTexts).ToList();
        var choice = FindLanguages(page);
        Assert.Equal(name, choice.Options[offered.IndexOf(language)]);
        choice.Value = offered.IndexOf(language);
        bench.Frames(20);
        var question = Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
        var labels = question.Object.GetComponentsInChildren<Label>().Select(label => label.Text);
        Assert.Equal(isWarned, labels.Any(text => text.Contains("fonts-noto-cjk")));
        // The green button of a warning leaves the texts as they are.
        Assert.Equal(isWarned, question.Button0.IsCallToAction());
    }

    static Dropdown FindLanguages(VyrnBehaviour place) =>
        place.Object.GetComponentsInChildren<Dropdown>().Single(choice =>
            choice.Options.Count == Enum.GetValues<LanguageType>().Count(LocalizationManager.HasTexts));

    /// <summary>The menu that shows them can change the setting, too.</summary>
    [Fact]
    public void ThePageKnowsWhatWasChangedWhileThePlayerLookedAtTheSpiders()
    {
        var (_, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        var row = FindRow(page, "[SETTINGS_SPIDERS]")!;
        row.Object.GetComponentsInChildren<Button>().Single().Click();
        bench.Frames(20);
        var spiders = Assert.IsType<PhobiaSettingsMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        bench.Room.Account.RootResource.CreateIntArrayField(Crypto.DumbHash("PhobiaSettings"), [1]);
        spiders.CloseMenu();
        bench.Frames(20);
        Assert.Equal([false, true], Options(row));
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void WhoeverWasAskedWhatToDownloadCanThinkAgain(int before, int? after)
    {
        Settings.MobileDownloadsMode = before;
        var (_, page) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        var row = FindRow(page, "[ASSET_DOWNLOADS_HEADER]");
        Assert.Equal(after != null, row.Exists());
        if (row == null) return;
        row.Object.GetComponentInChildren<SettingsToggleEntry>()!.SetToggleActive(before == 1 ? 1 : 0);
        bench.Frames(20);
        Assert.Equal((after, after == 2), (Settings.MobileDownloadsMode, bench.Dialogs.CurrentMenu is MessageDialog));
    }

    static SettingsRow? FindRow(SettingsMenuTabPanel page, string name) =>
        page.Object.GetComponentsInChildren<SettingsRow>().SingleOrDefault(row => row.ItemLabel.Text == name.Localize());

    static IEnumerable<bool> Options(SettingsRow row) =>
        row.Object.GetComponentInChildren<SettingsToggleEntry>()!.OptionToggles.Select(toggle => toggle.IsOn);

    [Fact]
    public void ThePlayersCodeIsCopied()
    {
        var (menu, _) = Open<SettingsMenuTabPanelGeneral>(TabType.General);
        menu.PlayerLabels.ButtonCopyNameCode();
        bench.Frames(3);
        Assert.Equal(bench.Room.Account.NameCode, Host.Clipboard);
    }

    void TakeGamepad()
    {
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 0, Name: "Xbox"));
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 0));
        bench.Frames(2);
    }

    void TakeMouse()
    {
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.LeftShift));
        bench.Frames(2);
    }

    (SettingsMenu Menu, T Page) Open<T>(TabType tab) where T : SettingsMenuTabPanel
    {
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Settings, new SettingsMenuData(tab));
        bench.Frames(20);
        var menu = Assert.IsType<SettingsMenu>(bench.Primary.CurrentMenu);
        return (menu, Assert.IsAssignableFrom<T>(menu.ActivePanel));
    }

    static Slider[] Sliders(SettingsMenuTabPanel page) => [.. page.Object.GetComponentsInChildren<Slider>()];

    static void Choose(SettingsMenuTabPanelDisplay page, string heading, int option)
    {
        FindChoice(page, heading).SetToggleActive(option);
        Assert.Equal(option, page.CurrentDataObjects.Single(row => row.HeadingText == heading).CurrentOptionIndex);
    }

    static SettingsToggleEntry FindChoice(SettingsMenuTabPanelDisplay page, string heading)
    {
        var place = page.CurrentDataObjects.Where(row => !row.IsDropdown).TakeWhile(row => row.HeadingText != heading).Count();
        return page.Object.GetComponentsInChildren<SettingsToggleEntry>()[place];
    }
}
