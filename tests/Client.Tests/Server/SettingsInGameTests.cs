using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The settings in the running game, with its server.</summary>
public sealed class SettingsInGameTests(ServerContentFixture fixture)
{
    const int FirstTalk = 800003;

    /// <summary>Nothing of the old language stays, and nothing of the game is lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AnotherLanguageBeginsAnewWhereThePlayerWas(bool isInBattle)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.WaitForMenu<AnchorBase>(Primary);
        var battle = new BattleOnScreen(game);
        if (isInBattle)
        {
            StoryHandler.EndTalk(new ConversationMenu.ConversationCompleteData([], FirstTalk, 1, Skipped: false));
            battle.Arrive();
            battle.MakeStep();
            game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "next move");
            battle.Controller.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowSettingsBattleMenu);
        }
        else
        {
            MenuSystem.Get(MenuSystem.LayerType.Utility)!.GetMenu<SystemBarMenuFull>().Pause.Button.Click();
            Press(game.WaitForMenu<PausePopupMenu>(Popup), "[SETTINGS_HEADER]");
        }
        var settings = game.WaitForMenu<SettingsMenu>(Primary);
        var languages = settings.ActivePanel!.Object.GetComponentsInChildren<Dropdown>().Single(list => list.Options.Contains("Deutsch"));
        Assert.Equal(10, languages.Options.Count);
        languages.Value = languages.Options.ToList().IndexOf("Deutsch");
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();

        game.Step(() => !settings.Exists(), "restart");
        game.CloseTitle();
        if (isInBattle) battle.Arrive();
        else game.WaitForMenu<AnchorBase>(Primary);
        Assert.Equal((LanguageType.German, "Einstellungen"), (LocalizationManager.Inst!.Language, "[SETTINGS_HEADER]".Localize()));
        Assert.Equal(id, game.Client.Member!.MemberId);
        game.Engine.Screen.Resize(1600, 900);
        game.Engine.Frame(0.1f);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheChosenLanguageCountsAlsoWhenAnotherProgramHoldsTheSettingsAtTheStart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        UserPreferences.Settings.SelectedLanguage = LanguageType.German;
        game.StopClient();
        var settings = Path.Combine(game.PlayerFolder, "settings.json");
        using (new FileStream(settings, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            game.StartClient();
            game.WaitForMenu<MessageDialog>(Overlay);
        }
        game.WaitForHub();
        Assert.Equal(LanguageType.German, LocalizationManager.Inst!.Language);
    }

    /// <summary>Midnight sends everybody home, whatever is open.</summary>
    [Fact]
    public async Task WhatWasMovedStaysWhereTheGameBeginsAnew()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowSettingsMenu);
        var settings = game.WaitForMenu<SettingsMenu>(Primary);
        settings.ActivePanel!.Object.GetComponentInChildren<Slider>()!.Value = 0.25f;
        StructureController.RestartGame();
        game.EnterHub();
        Assert.Equal((0.25f, 0.25f), (UserPreferences.Settings.SFXValue, game.Engine.Audio.GetParameter("Volume_SFX")));
    }

    /// <summary>Another account on the same computer had the button for it.</summary>
    [Fact]
    public async Task WhoCannotSlowFightsDownYetHasThemAtTheUsualSpeed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled = true;
        game.RestartClient();
        game.EnterHub();
        Assert.Equal(1, UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed);
    }

    [Theory]
    [InlineData(GameplayType.Timer, "1.5 seconds")]
    [InlineData(GameplayType.ActionPoints, "2 more moves")]
    public async Task WhoPlaysAgainstTheClockReadsOfTime(GameplayType gameplay, string gain)
    {
        const int SpiltInk = 200014;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeIntSet("PreferredGameplayType", (int)gameplay));
        game.WaitForHub();
        Assert.Contains(gain, LocalizationUtility.SpellDescription(SpiltInk, rarityIndex: 0), StringComparison.Ordinal);
        new BattleOnScreen(game).ComeBackTo(DataManager<BattleData>.Get(400002)!, level: 1, SampleHeroes.Create(1, 5), gameplay);
        // This is for the next battle.
        var other = GameplayType.ActionPoints - (int)gameplay;
        game.Step(((ClientRoom)game.Client.PrimaryRoom!).Do_SetPreferredGameplayType(other).GetComplete, "a change of mind");
        Assert.Contains(gain, LocalizationUtility.SpellDescription(SpiltInk, rarityIndex: 0), StringComparison.Ordinal);
    }

    [Fact]
    public async Task ASpellThatIsComparedFollowsTheSettingsOverIt()
    {
        const int SpiltInk = 200014, SpellId = 77_000;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", SpiltInk)]) { ResourceId = SpellId });
        game.WaitForHub();
        var spell = member.GetCollectable(SpellId)!.CreateLoadoutProgress(1);
        MenuSystem.BeginPushChildMenu(
            Primary, "Inventory/PF_Menu_CollectableCompareSpell", new CollectableCompareMenu.InitData(spell));
        var text = game.WaitForMenu<CollectableCompareMenu>(Primary).SelectedPanel.TextAbility!;
        Assert.Contains("2 more moves", text.Text, StringComparison.Ordinal);
        game.Step(((ClientRoom)game.Client.PrimaryRoom!).Do_SetPreferredGameplayType(GameplayType.Timer).GetComplete, "a change of mind");
        game.Step(() => text.Text.Contains("1.5 seconds", StringComparison.Ordinal), "new words");
    }

    /// <summary>Their chat goes on in the language in which they have begun.</summary>
    [Theory]
    [InlineData("Viertel nach Suppe", "Viertel nach Suppe")]
    [InlineData("das spate fruh", "Das späte Frühstück")]
    public async Task KingdomsAreFoundByTheNamesThatThePlayerReads(string words, string name)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        UserPreferences.Settings.SelectedLanguage = LanguageType.German;
        game.ReturnWith(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked));
        var entry = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Social);
        game.Step(() => entry.GetComplete() && game.Client.PrimaryRoom is ClientRoom_Social, "kingdoms");
        var search = ((ClientRoom_Social)game.Client.PrimaryRoom!).Do_KingdomSearch(-1, -1, -1, -1, words, 0);
        game.Step(search.GetComplete, "answer");
        Assert.Equal(name, LocalizationUtility.GetName(Assert.Single(search.Result), null));
    }

    [Fact]
    public async Task WhatThePlayerIsToldOfIsKeptOnTheAccount()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Notification));
        var settings = game.WaitForMenu<SettingsMenu>(Primary);
        ((SettingsMenuTabPanelNotification)settings.ActivePanel!).Switches[0].Toggle.OnSubmit();
        settings.FooterButton.Button!.Click();
        game.Step(() => member.HasPushNotificationTypeEnabled(ResourceCache.Notification.Device), "answer");
        Assert.Equal(27, ResourceCache.Notification.Types.Count(member.HasPushNotificationTypeEnabled));
        Assert.Empty(game.Errors);
    }

    /// <summary>The connection ends with the language.</summary>
    [Fact]
    public async Task WhoSavesWhatWaitsBeforeTheyLeaveFindsAllPagesSaved()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        UserPreferences.Settings.ShadowsEnabled = true;
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Notification));
        var settings = game.WaitForMenu<SettingsMenu>(Primary);
        ((SettingsMenuTabPanelNotification)settings.ActivePanel!).Switches[0].Toggle.OnSubmit();
        settings.ToggleOnTab((int)SettingsMenu.TabType.Display);
        var picture = (SettingsMenuTabPanelDisplay)settings.ActivePanel!;
        picture.CurrentDataObjects.Single(row => row.HeadingText == "[SHADOWS_ENABLED_HEADER]").CurrentOptionIndex = 0;
        SystemUtility.LeaveMenus(StructureController.RestartGame);
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        game.Step(() => !settings.Exists(), "restart");
        var member = game.EnterHub();
        Assert.Equal(
            (true, false),
            (member.HasPushNotificationTypeEnabled(ResourceCache.Notification.Device), UserPreferences.Settings.ShadowsEnabled));
        Assert.Empty(game.Errors);
    }

    /// <summary>The bar's buttons lead back to what lies below the settings.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoGoesBackToTheirMailIsAskedAboutSettingsThatWait(bool saves)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        UserPreferences.Settings.ShadowsEnabled = true;
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);
        var mail = game.WaitForMenu<MailMenu>(Primary);
        mail.SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Display));
        var picture = (SettingsMenuTabPanelDisplay)game.WaitForMenu<SettingsMenu>(Primary).ActivePanel!;
        picture.CurrentDataObjects.Single(row => row.HeadingText == "[SHADOWS_ENABLED_HEADER]").CurrentOptionIndex = 0;
        MenuSystem.Get(MenuSystem.LayerType.Utility)!.GetMenu<SystemBarMenuFull>().Mail.Button.Click();
        var question = game.WaitForMenu<MessageDialog>(Overlay);
        if (saves) question.OnButtonConfirm();
        else question.OnButtonCancel();
        Assert.Equal(mail, game.WaitForMenu<MailMenu>(Primary));
        Assert.Equal(!saves, UserPreferences.Settings.ShadowsEnabled);
        Assert.Empty(game.Errors);
    }

    /// <summary>The mail has gone by then, and all other menus would go with it.</summary>
    [Fact]
    public async Task WhoIsLedHomeWhileTheirSettingsAreSavedStaysThere()
    {
        const int framesToSettle = 60;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var home = game.WaitForMenu<AnchorBase>(Primary);
        home.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);
        game.WaitForMenu<MailMenu>(Primary).SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Notification));
        var page = (SettingsMenuTabPanelNotification)game.WaitForMenu<SettingsMenu>(Primary).ActivePanel!;
        page.Switches[0].Toggle.OnSubmit();
        MenuSystem.Get(MenuSystem.LayerType.Utility)!.GetMenu<SystemBarMenuFull>().Mail.Button.Click();
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        game.Step(() => game.Client.GetSyncList().Any(sync => sync.Is(Requests.SetPushNotifications)), "request");
        MenuSystem.Get(Primary)!.BeginPopToMenuOfType<IHomeMenu>();
        var frames = 0;
        game.Step(() => game.Client.GetSyncListCount() == 0 && ++frames > framesToSettle, "answer");
        Assert.Same(home, MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever has been asked once is not asked before every fight.</summary>
    [Fact]
    public async Task WhoeverLooksAtTheSpidersHasChosen()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        MenuSystem.BeginPushChildMenu(
            Popup, AssetAddressConstants.Menu_PhobiaSettings, new PhobiaSettingsMenu.InitData(PhobiaType.Arachnophobia));
        var settings = game.WaitForMenu<PhobiaSettingsMenu>(Popup);
        game.Step(() => member.PhobiaSettings is [0], "answer");
        Assert.True(member.IsPhobiaFlagSet(PhobiaTypeFlag.Arachnophobia));
        foreach (var level in new[] { 1, 0 })
        {
            settings.SettingToggle.SetToggleActive(level);
            game.Step(() => member.PhobiaSettings?[0] == level, "answer");
            Assert.Equal(level, GameVariables.GetLocalCachedPhobiaSetting(PhobiaType.Arachnophobia));
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever has no connection reads how to get one, and comes back to the question.</summary>
    [Fact]
    public async Task HelpLiesOverTheDialogThatOffersIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        MessageDialog.ShowError("No connection.", layoutData: new MessageDialog.LayoutData { ShowRetryHelp = true });
        var dialog = game.WaitForMenu<MessageDialog>(Overlay);
        dialog.OnButtonRetryHelp();
        game.WaitForMenu<ReadingMenu>(Overlay).CloseMenu();
        Assert.Equal(dialog, game.WaitForMenu<MessageDialog>(Overlay));
    }

    static void Press(VyrnMenu menu, string text) =>
        menu.Object.GetComponentsInChildren<Button>()
            .Single(button => button.Object.GetComponentInChildren<Label>()?.Text == text.Localize()).Click();
}
