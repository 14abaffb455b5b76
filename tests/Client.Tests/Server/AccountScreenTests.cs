using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Net;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The account as its player sees it: every step is a button.</summary>
public sealed class AccountScreenTests(ServerContentFixture fixture)
{
    const string Email = "wick@example.com", Password = "candle";

    [Fact]
    public async Task AnAccountIsPlayedOnAnotherMachineToo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        Register(game);

        game.StopClient();
        game.Machine = "another";
        game.StartClient();
        game.WaitForMenu<EngagementMenu>(Primary).LinkAccountButton.Click();
        var restore = game.WaitForMenu<SettingsRestoreAccountMenu>(Popup);
        restore.EmailField.Text = Email;
        restore.PasswordField.Text = "wrong";
        game.Press("[FIND_ACCOUNT]");
        Assert.Equal("[ERROR_LOGIN_WRONG]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => restore.PasswordField.IsEditing, "the pen again, after a password that was wrong");
        restore.PasswordField.Text = Password;
        game.Press("[FIND_ACCOUNT]");
        game.Step(() => restore.FoundBodyContent.ActiveInHierarchy, "the account");
        Assert.Equal("Newcomer", restore.NameText.Text);
        game.Press("[RESTORE_HEADER]");
        BeginAnew(game);
        Assert.Equal(id, game.EnterHub().MemberId);

        game.StopClient();
        game.Machine = "player";
        game.StartClient();
        Assert.Equal(id, game.EnterHub().MemberId);

        // Nothing becomes of an account that gives way to itself. Two times Enter are enough.
        restore = Open<SettingsRestoreAccountMenu>(game, MenuMessages.ShowRestoreAccount);
        game.Step(() => restore.EmailField.IsEditing, "a pen");
        (restore.EmailField.Text, restore.PasswordField.Text) = (Email, Password);
        var keys = new DevicePlayer(game, InputType.Touch);
        keys.Press(default, Key.Tab);
        keys.Touch();
        game.Step(() => restore.FoundBodyContent.ActiveInHierarchy && keys.Current != null, "the account again");
        Assert.Equal(restore.RestoreButton, keys.Current);
        keys.Touch();
        BeginAnew(game);
        Assert.Equal(id, game.EnterHub().MemberId);
        Assert.Empty(game.Errors);
    }

    /// <param name="isAtTitle">It waits for somebody who has an account when no server has answered.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoGivesUpAnAccountWithoutAnAddressIsWarned(bool isAtTitle)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var first = game.EnterHub().MemberId;
        Register(game);
        game.StopClient();
        game.Machine = "another";
        game.StartClient();
        var second = game.EnterHub();
        Assert.NotEqual(first, second.MemberId);
        ComeFar();

        var restore = isAtTitle ? await OpenAtTitleAsync(game)
            : Open<SettingsRestoreAccountMenu>(game, MenuMessages.ShowRestoreAccount);
        (restore.EmailField.Text, restore.PasswordField.Text) = (Email, Password);
        game.Press("[FIND_ACCOUNT]");
        game.Press("[RESTORE_HEADER]");
        game.Step(() => restore.OverwriteBodyContent.ActiveInHierarchy, "warning");
        Assert.Equal("[WARNING_RED_HEADER]".Localize(), restore.OverwriteWarningHeading.Text);
        Assert.Contains(isAtTitle ? second.NameCode : $"{second.Name} ({second.NameCode})", restore.OverwriteWarningText.Text,
            StringComparison.Ordinal);
        game.Press("[YES_OVERWRITE_HEADER]");
        BeginAnew(game);
        Assert.Equal(first, game.EnterHub().MemberId);
        AssertNothingIsTakenOver();
        Assert.Empty(game.Errors);
    }

    static async Task<SettingsRestoreAccountMenu> OpenAtTitleAsync(PlayedGame game)
    {
        game.StopClient();
        await game.StopServerAsync();
        game.StartClient();
        game.WaitForMenu<MessageDialogServerStatus>(Overlay).OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        var title = game.WaitForMenu<EngagementMenu>(Primary);
        await game.StartServerAsync();
        title.LinkAccountButton.Click();
        return game.WaitForMenu<SettingsRestoreAccountMenu>(Popup);
    }

    [Fact]
    public async Task AddressPasswordNameAndCodeAreChangedByTheirScreens()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Register(game);

        var details = Open<SettingsAccountDetailsMenu>(game, MenuMessages.ShowAccountDetails);
        game.Step(() => details.EmailEntry.Text == Email, "address");
        game.Press("[CHANGE_PASSWORD]");
        details.DetailField.Text = "tallow";
        details.DetailConfirmField.Text = "tallow";
        details.PasswordField.Text = Password;
        game.Press("[CHANGE_HEADER]");
        game.Press("[OKAY]");
        game.Press("[CHANGE_EMAIL]");
        details.DetailField.Text = "new@example.com";
        details.DetailConfirmField.Text = "now@example.com";
        details.PasswordField.Text = "tallow";
        details.OnEditingEnded();
        Assert.Equal("[ERROR_EMAIL_MATCH]".Localize(), details.ErrorText.Text);
        details.DetailConfirmField.Text = "new@example.com";
        Assert.Equal("", details.ErrorText.Text);
        game.Press("[CHANGE_HEADER]");
        game.Step(() => details.EmailEntry.Text == "new@example.com", "new address");
        game.Press("[DONE_HEADER]");

        var name = Open<SettingsChangeMemberNameMenu>(game, MenuMessages.ShowChangeMemberName);
        name.NameField.Text = "Wick";
        game.Press("[CHANGE_HEADER]");
        game.Step(() => !name.Exists() && member.Name == "Wick", "new name");
        Assert.False(Open<SettingsChangeMemberNameMenu>(game, MenuMessages.ShowChangeMemberName).ChangeButton.Interactable);
        Close(game);

        var support = Open<SettingsAccountSupportCode>(game, MenuMessages.ShowAccountSupport);
        Assert.Equal((8, false), (support.SupportIdText.Text.Length, support.RegenButton.Interactable));
        Assert.Equal(Settings.CachedSupportId, support.SupportIdText.Text);
        Close(game);

        var unregister = Open<SettingsUnregisterAccountMenu>(game, MenuMessages.ShowUnregisterAccount);
        game.Step(() => unregister.PasswordField.IsEditing, "a pen");
        unregister.PasswordField.Text = "tallow";
        unregister.PasswordConfirmField.Text = "tallow";
        unregister.UnregisterButton.Click();
        game.Press("[UNREGISTER_HEADER]");
        game.Press("[OKAY]");
        game.Step(() => !unregister.Exists(), "no address");
        Assert.Null(game.Server!.Registrations.FindByEmail("new@example.com"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverWaitsForTheNextNameOrCodeGetsItWithoutComingBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var name = Open<SettingsChangeMemberNameMenu>(game, MenuMessages.ShowChangeMemberName);
        name.NameField.Text = "Wick";
        game.Press("[CHANGE_HEADER]");
        game.Step(() => !name.Exists(), "new name");

        name = Open<SettingsChangeMemberNameMenu>(game, MenuMessages.ShowChangeMemberName);
        Assert.False(name.ChangeButton.Interactable);
        using var clock = new LaterClock(TimeSpan.FromHours(25));
        game.Step(() => name.ChangeButton.Interactable, "the next name");
        Assert.Equal("[CHANGE_MEMBERNAME_NOTICE]".Localize(), name.TimeRemainingText.Text);
        name.NameField.Text = "Tallow";
        game.Press("[CHANGE_HEADER]");
        game.Step(() => game.Client.Member!.Name == "Tallow", "another new name");
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonCancel();
        game.WaitForHub();

        var support = Open<SettingsAccountSupportCode>(game, MenuMessages.ShowAccountSupport);
        Assert.False(support.RegenButton.Interactable);
        clock.Lead += TimeSpan.FromHours(25);
        game.Step(() => support.RegenButton.Interactable, "the next code");
        Assert.False(support.TimeRemainingText.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    /// <summary>The hub asks for the time when the day ends, and the answer may lead elsewhere.</summary>
    [Fact]
    public async Task WhatIsAskedWhileTheHubAsksForTheTimeIsAnswered()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(Primary);
        var code = "";
        hub.Ask((ClientRoom room) => room.Do_GetServerTime());
        hub.Ask((ClientRoom room) => room.Do_GetSupportId(false), answer => code = answer);
        game.Step(() => code != "" && !hub.InputBlocked, "the code");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatOpensWhileTheDayEndsIsReadBeforeTheNewDayBegins()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("LastResetDate", 1)));
        var support = Open<SettingsAccountSupportCode>(game, MenuMessages.ShowAccountSupport);
        var frames = 60;
        game.Step(() => --frames == 0, "nothing else");
        Assert.Null(MenuSystem.Get(Overlay)!.CurrentMenu);
        support.CloseMenu();
        Assert.Equal("[DAILY_RESET_HEADER]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Title.Text);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ANewDayPromisesGiftsOnlyToThoseWhoGetSome(bool getsGifts)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        if (getsGifts) game.ReturnWith(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyLoginRewardsUnlocked));
        var yesterday = game.WaitForHub();
        using var clock = new LaterClock(TimeSpan.FromDays(1));
        game.WaitForMenu<MessageDialog>(Overlay);
        game.Press("[OKAY]");
        game.Step(() => !yesterday.Exists(), "the new day");
        game.WaitForHub();
        var isTold = false;
        var frames = 120;
        game.Step(() => (isTold = IsTold()) || !getsGifts && --frames == 0, "notice");
        Assert.Equal(getsGifts, isTold);

        static bool IsTold() => MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu!.Object
            .GetComponentsInChildren<GameNotificationEntry>(includeInactive: true)
            .Exists(notice => notice.Text.Text == "[DAILY_RESET_NOTIFICATION]".Localize());
    }

    [Fact]
    public async Task ADeveloperMakesAnAccountInTwoPresses()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = true;
        EngagementMenu.OffersTemplates = true;
        var menu = game.WaitForMenu<AccountTemplateMenu>(Popup);
        menu.UpdateTemplate("Knows the way");
        game.Press("Submit");
        game.Press("[RESTART_HEADER]");
        game.Step(() => !menu.Exists(), "restart");
        var member = game.EnterHub();
        Assert.Equal(12, member.GetActiveHero()!.Level);
        Assert.StartsWith("Template_", member.Name, StringComparison.Ordinal);

        game.WaitForMenu<AnchorBase>(Primary);
        CheatsMenu.AddTools();
        MenuSystem.BeginPushChildMenu(Overlay, AssetAddressConstants.Menu_Cheats);
        game.WaitForMenu<CheatsMenu>(Overlay).ShowCheatGroup("Account");
        game.Press("Run");
        menu = game.WaitForMenu<AccountTemplateMenu>(Popup);
        menu.UpdateTemplate("Has seen it all");
        game.Press("Submit");
        game.Step(() => member.GetActiveHero()!.Level == 50, "level");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OnlyDevelopersOpenTheCheats(bool isDeveloper)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = isDeveloper;
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        CheatsMenu.WaitForKey();
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.F1));
        for (var i = 0; i < 60; i++) game.Engine.Frame(game.FrameTime);
        Assert.Equal(isDeveloper, MenuSystem.Get(Overlay)!.CurrentMenu is CheatsMenu);
        if (!isDeveloper)
        {
            Assert.Equal(GameServer.OnlyForDevelopers, game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
            return;
        }
        ProfilingTools.RunAutoProfiler(1);
        var folder = Path.Combine(game.Server.Database.Folder, "Benchmarks");
        game.Step(() => Directory.Exists(folder) && Directory.GetFiles(folder, "*.csv").Length == 1, "report");
        Assert.IsType<BattleGameController>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ADeletedAccountCanBeKept()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        Open<SettingsDeleteAccountQueueMenu>(game, MenuMessages.ShowDeletedAccount);
        game.Press("[DELETE_ACCOUNT]");
        game.Press("[OKAY]");
        game.CloseTitle();
        Assert.StartsWith("Newcomer (", game.WaitForMenu<MessageDialog>(Overlay).Message.Text, StringComparison.Ordinal);
        game.Press("[ACCOUNT_DELETION_RESTORE]");
        game.Press("[OKAY]");
        Assert.Equal((id, 0), (game.EnterHub().MemberId, game.Client.Member!.AccountDeletionDate));
        Assert.Empty(game.Errors);
    }

    /// <summary>The server waits until it is sure of the date, and by then the time is long over.</summary>
    [Theory]
    [InlineData(30, "will be deleted in 7 days.")]
    [InlineData(30 * 24 * 60 * 60, "is about to be deleted.")]
    public async Task WhoComesBackToADeletedAccountReadsHowLongItIsThere(int secondsLater, string told)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Open<SettingsDeleteAccountQueueMenu>(game, MenuMessages.ShowDeletedAccount);
        game.Press("[DELETE_ACCOUNT]");
        game.Step(() => game.Client.Member!.IsAccountDeletionActive(), "answer");
        game.StopClient();
        clock.Lead += TimeSpan.FromSeconds(secondsLater);
        game.StartClient();
        game.CloseTitle();
        Assert.Contains(told, game.WaitForMenu<MessageDialog>(Overlay).Message.Text, StringComparison.Ordinal);
    }

    [Fact]
    public async Task WhoseAccountWasDeletedReadsSoAndBeginsANewOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.Server!.ChangeOther(id, new ChangeLongSet("AccountDeletionDate", 1));
        game.StopClient();
        game.Server.Accounts.Delete(id);
        game.StartClient();
        game.CloseTitle();
        Assert.Equal("[ACCOUNT_DELETED]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[NEW_ACCOUNT_HEADING]");
        game.WaitForMenu<AnchorBase>(Primary);
        Assert.NotEqual(id, game.Client.Member!.MemberId);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody gives up a login without a reason that is so.</summary>
    [Theory]
    [InlineData(false, "[ACCOUNT_UNKNOWN]")]
    [InlineData(true, "[ACCOUNT_MISSING]")]
    public async Task WhomTheServerDoesNotKnowReadsWhatMayHaveHappened(bool wasDamaged, string reason)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.StopClient();
        game.Server!.Accounts.Delete(id);
        game.Server.Database.Execute($"delete from account where id = {id}");
        if (wasDamaged) game.Server.Database.Execute($"insert into loss values (0, '')");
        game.StartClient();
        game.CloseTitle();
        Assert.Equal(reason.Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.AcceptLoss();
        game.WaitForMenu<AnchorBase>(Primary);
        Assert.NotEqual(id, game.Client.Member!.MemberId);
    }

    /// <summary>The platform forgets the old account, too, and the new one takes nothing over from it.</summary>
    [Fact]
    public async Task WhoLetsADeletedAccountGoBeginsANewOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        ComeFar();
        Open<SettingsDeleteAccountQueueMenu>(game, MenuMessages.ShowDeletedAccount);
        game.Press("[DELETE_ACCOUNT]");
        game.Press("[OKAY]");
        game.CloseTitle();
        var isUnlinked = false;
        ClientRoom.OnSyncInfoDone += Follow;
        game.Press("[NEW_ACCOUNT_HEADING]");
        game.Press("[YES_HEADER]");
        game.Press("[OKAY]");
        ClientRoom.OnSyncInfoDone -= Follow;
        Assert.True(isUnlinked);
        Assert.NotEqual(id, game.EnterHub().MemberId);
        AssertNothingIsTakenOver();
        Assert.Empty(game.Errors);

        void Follow(EditableSyncInfo sync) => isUnlinked |= sync.Is(Requests.UnlinkPlatform);
    }

    [Fact]
    public async Task WhoIsInAPartyIsTakenOutOfItFirst()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.ReturnWith([.. PartyTests.FindExperience(game.EnterHub()), .. Neighbour.Preparations,
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)]);
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        game.WaitForMenu<PartyMenu>(Primary).ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(Popup);
        game.Press("[CREATE_PARTY]");
        game.Step(() => game.Client.InParty && MenuSystem.Get(Primary)!.CurrentMenu is PartyMenu { InputBlocked: false }, "a party");
        MenuSystem.Get(Primary)!.BeginPopToMenuOfType<AnchorBase>();
        game.WaitForHub();
        Open<SettingsDeleteAccountQueueMenu>(game, MenuMessages.ShowDeletedAccount);
        game.Press("[DELETE_ACCOUNT]");
        game.Step(() => game.Client.Member?.IsAccountDeletionActive() == true, "an account that will be deleted");
        Assert.Empty(game.Errors);
    }

    /// <summary>The server knows nothing of the party.</summary>
    [Fact]
    public async Task APartyThatCannotBeLeftIsThePlayersToLeave()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Client.PartyId = 5;
        Open<SettingsDeleteAccountQueueMenu>(game, MenuMessages.ShowDeletedAccount);
        game.Press("[DELETE_ACCOUNT]");
        Assert.Equal("[MUST_LEAVE_PARTY]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        Assert.False(game.Client.Member!.IsAccountDeletionActive());
        game.Server!.ChangeOther(game.Client.Member.MemberId, Neighbour.Preparations);
        game.Step(game.Client.Member.HasUnlockedSocial, "a way to the party");
        game.Press("[TAKE_ME_THERE_HEADER]");
        game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "a free view of it");
    }

    [Fact]
    public async Task TheSettingsTellWhetherTheAccountHasAnAddress()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenSettings(game);
        game.Press("[REGISTER_HEADER]");
        FillIn(game, game.WaitForMenu<SettingsRegisterAccountMenu>(Popup));
        game.Press("[ACCEPT_HEADER]");
        game.Press("[DETAILS_HEADER]");
        Assert.Equal(Email, game.WaitForMenu<SettingsAccountDetailsMenu>(Popup).EmailEntry.Text);
        game.Press("[DONE_HEADER]");
        game.Press("[UNREGISTER_HEADER]");
        game.WaitForMenu<SettingsUnregisterAccountMenu>(Popup);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task APlatformGivesUpTheAccountWhenItsPlayerHasAgreedTwice()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        PlatformManager.Inst!.User = new PlatformUser();
        OpenSettings(game);
        game.Press("[PLATFORM_LOG_IN]");
        game.Press("[PLATFORM_LOG_OUT]");
        game.Press("[UNLINK_ACCOUNT]");
        game.Press("[OKAY]");
        Assert.Equal("[PLATFORM_ACCOUNT_UNLINK_WARNING_2]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => Connection.LocalServerLoginMemberId == -1, "end of the link");
        game.Press("[OKAY]");
        game.WaitForMenu<EngagementMenu>(Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>Otherwise the account of another device would be lost to the one that is played here.</summary>
    [Theory]
    [InlineData("{}", false)]
    [InlineData("""{"Local Cloud IdProduction": "7", "Local Cloud TokenProduction": "t"}""", true)]
    public async Task WhoSignsInIsOfferedTheAccountThatTheCloudKeeps(string found, bool isOffered)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var platform = PlatformManager.Inst!;
        var cloud = SaveDataManager.Inst.Cloud;
        var sent = new List<string>();
        platform.User = new PlatformUser();
        platform.CloudSaves = new CloudSaves(platform.UserManager, cloud);
        Connection.SetCloudDetails(isLocal: true, 8, "own");
        OpenSettings(game);
        cloud.SetDownloadedCloudData(found);
        cloud.Upload = sent.Add;
        game.Press("[PLATFORM_LOG_IN]");
        game.Step(() => sent.Count > 0 || MenuSystem.Get(Popup)!.CurrentMenu is SettingsRestoreAccountMenu, "answer of the cloud");
        Assert.Equal(isOffered, sent.Count == 0);
    }

    /// <summary>As whoever deletes all saved data is promised.</summary>
    [Fact]
    public async Task WhatTheCloudKeepsBringsTheAccountBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        AwaitCloudSave(game);
        game.WaitForMenu<AnchorBase>(Primary);
        Assert.True(ResetSaveData.ResetAllSaveData());
        foreach (var answer in new[] { "[YES_HEADER]", "[YES_HEADER]", "[QUIT]" }) game.Press(answer);
        game.Step(() => game.HasQuit, "end");
        game.RestartClient();
        game.CloseTitle();
        game.Press("[VIEW_ACCOUNT_HEADING]");
        game.Press("[RESTORE_HEADER]");
        BeginAnew(game);
        Assert.Equal(id, game.EnterHub().MemberId);
        Assert.Empty(game.Errors);
    }

    /// <summary>Neither by playing on nor by a look at what is kept.</summary>
    [Fact]
    public async Task OnlyThePlayerPutsAnotherAccountInPlaceOfTheOneThatTheCloudKeeps()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var first = game.EnterHub().MemberId;
        AwaitCloudSave(game);
        game.StopClient();
        foreach (var settings in Directory.GetFiles(game.PlayerFolder, "settings*")) File.Delete(settings);
        game.StartClient();
        game.CloseTitle();
        game.Press("[NEW_ACCOUNT_HEADING]");
        game.WaitForMenu<AnchorBase>(Primary);
        Assert.NotEqual(first, game.Client.Member!.MemberId);
        OpenSettings(game);
        for (var look = 0; look < 2; look++)
        {
            game.Press("[CLOUD_SAVE]");
            game.Press("[SHOW_HEADER]");
            var restore = game.WaitForMenu<SettingsRestoreAccountMenu>(Popup);
            game.Step(() => restore.FoundBodyContent.ActiveInHierarchy, "the other account");
            Close(game);
        }
        game.Press("[CLOUD_SAVE]");
        game.Press("[CLOUD_SAVE_REPLACE]");
        AwaitCloudSave(game);
        game.Press("[CLOUD_SAVE]");
        Assert.Equal("[CLOUD_SAVE_CHECK_SUCCESSFUL]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        Assert.Empty(game.Errors);
    }

    static void AwaitCloudSave(PlayedGame game) => game.Step(() =>
        Directory.GetFiles(Path.Combine(game.PlayerFolder, "cloud"), "*_CloudSave.json") is [var saved]
            && File.ReadAllText(saved).Contains($"{game.Client.Member!.MemberId}"), "cloud save");

    [Fact]
    public async Task KeysThatAreHeldForFiveSecondsAskToForgetEverything()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenSettings(game);
        Hold(4.8f);
        Assert.Null(MenuSystem.Get(Overlay)!.CurrentMenu);
        Hold(5.2f);
        Assert.Equal("[DELETE_SAVE_DATA_HEADING]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Title.Text);
        PlatformManager.Inst!.CloudSaves = new CloudSaves(PlatformManager.Inst.UserManager, SaveDataManager.Inst.Cloud);
        game.Press("[YES_HEADER]");
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu is MessageDialog second
            && second.Message.Text.Contains("[DELETE_SAVE_DATA_CLOUD_MESSAGE]".Localize()), "a word about the cloud");
        game.Press("[NO_HEADER]");

        void Hold(float seconds)
        {
            foreach (var key in new[] { Key.LeftShift, Key.D6 })
                game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)key));
            var end = game.Engine.Clock.RealTime + seconds;
            game.Step(() => game.Engine.Clock.RealTime >= end, "held keys");
            foreach (var key in new[] { Key.LeftShift, Key.D6 })
                game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)key));
            game.Step(() => !game.Engine.Keys.IsShiftDown, "end of the keys");
        }
    }

    static void OpenSettings(PlayedGame game)
    {
        game.WaitForMenu<AnchorBase>(Primary).SendMenuControllerEvent(
            VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Account));
        game.WaitForMenu<SettingsMenu>(Primary);
    }

    sealed class PlatformUser : IPlatformUser
    {
        public bool LoggedIn { get; private set; }
        public bool IsUserLogInSupported => true;
        public bool IsUserLogoutSupported => true;
        public bool CanShowAchievements => false;
        public bool CanUnlink => true;
        public TaskHandle LogIn() => SetLoggedIn(true);
        public TaskHandle LogOut() => SetLoggedIn(false);
        public void ShowAchievements() { }

        TaskHandle SetLoggedIn(bool isLoggedIn) => MecUtility.DoActionWhenFalse(() => false, () => LoggedIn = isLoggedIn);
    }

    [Fact]
    public async Task ALostConnectionIsToldOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        FillIn(game);
        await game.StopServerAsync();
        game.Press("[ACCEPT_HEADER]");
        AssertToldOnce(game, "[ROOM_CONNECTION_ERROR_DESCRIPTION]");
    }

    [Fact]
    public async Task AnotherWindowThatTakesTheAccountIsToldOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        FillIn(game);
        // The request is on its way when the account is taken.
        game.Distance = int.MaxValue;
        game.Press("[ACCEPT_HEADER]");
        game.Step(() => game.Client.GetSyncListCount() > 0, "request");
        var server = game.Server!;
        var lost = game.Server!.Sessions.Single();
        server.EndOthersOf(new Session(server, id: 0) { Member = lost.Member });
        game.Distance = 1;
        AssertToldOnce(game, "[LOGGED_IN_ELSEWHERE]");
    }

    static void AssertToldOnce(PlayedGame game, string reason)
    {
        var frames = 0;
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu is MessageDialog && ++frames > 120, "reason");
        Assert.Equal([("[GAME_INTERRUPTED]".Localize(), reason.Localize())],
            MenuSystem.Get(Overlay)!.CurrentMenus.OfType<MessageDialog>().Select(dialog => (dialog.Title.Text, dialog.Message.Text)));
    }

    static void FillIn(PlayedGame game) => FillIn(game, Open<SettingsRegisterAccountMenu>(game, MenuMessages.ShowRegisterAccount));

    static void FillIn(PlayedGame game, SettingsRegisterAccountMenu menu)
    {
        menu.EmailField.Text = Email;
        menu.EmailConfirmField.Text = Email;
        menu.PasswordField.Text = Password;
        menu.PasswordConfirmField.Text = Password;
        menu.RegisterButton.Click();
    }

    static void Register(PlayedGame game)
    {
        FillIn(game);
        var menu = MenuSystem.Get(Popup)!.CurrentMenu;
        game.Press("[ACCEPT_HEADER]");
        game.Step(() => !menu.Exists(), "registration");
        Assert.NotNull(game.Server!.Registrations.FindByEmail(Email));
    }

    static void ComeFar()
    {
        Menu.SetSeenFeature(Tutorials.Id.Seasons, true);
        UserPreferences.PuzzleGame.SelectedBattleDifficulty = 4;
        UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled = true;
    }

    /// <summary>Another account may not have come as far.</summary>
    static void AssertNothingIsTakenOver() =>
        Assert.Equal((false, 0, 1f),
            (Menu.HasSeenFeature(Tutorials.Id.Seasons), UserPreferences.PuzzleGame.SelectedBattleDifficulty,
                UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed));

    /// <summary>The server orders it a while after its answer.</summary>
    static void BeginAnew(PlayedGame game)
    {
        game.Step(() => StructureController.Inst!.IsAccountRestored, "new login");
        using (new LaterClock(TimeSpan.FromSeconds(3)))
            game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu is MessageDialog, "end of the other account");
        Assert.Equal("[ACCOUNT_RESTORED]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Title.Text);
        var before = game.Shell;
        game.Press("[RESTART_HEADER]");
        game.Step(() => StructureController.Inst != before, "new start");
    }

    static T Open<T>(PlayedGame game, MenuMessage message) where T : VyrnMenu
    {
        game.WaitForMenu<AnchorBase>(Primary).Send(message);
        return game.WaitForMenu<T>(Popup);
    }

    static void Close(PlayedGame game)
    {
        MenuSystem.Get(Popup)!.CurrentMenu!.CloseButton!.Click();
        game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "end of the popup");
    }
}
