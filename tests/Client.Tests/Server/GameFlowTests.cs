using System.Net;
using System.Net.Sockets;
using Ostrevan.Server.Rooms;
using Tabletop;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The road from the title screen to the home hub, and what can go wrong on it.</summary>
public sealed class GameFlowTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task PlayersComeBackToTheirAccountAsTheyLeftIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var first = game.EnterHub().MemberId;
        Assert.Equal(first, Connection.LocalServerLoginMemberId);
        var rename = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeMemberName("Wick");
        game.Step(rename.GetComplete);

        game.RestartClient();
        var member = game.EnterHub();
        Assert.Equal((first, "Wick"), (member.MemberId, member.Name));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoComesBackIsHomeWithoutAPress()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.RestartClient();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is EngagementMenu, "title");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(id, game.Client.Member!.MemberId);
    }

    /// <summary>As after a copy of the folder that belongs to somebody else.</summary>
    [Fact]
    public async Task WhoeverMayNotReadTheirSettingsHearsWhereTheyAre()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.StopClient();
        using (File.Open(Path.Combine(game.PlayerFolder, "settings.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            game.StartClient();
            Assert.Contains(game.PlayerFolder, game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
            game.Press("[QUIT_HEADER]");
            game.Step(() => game.HasQuit, "end");
            game.RestartClient();
            game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        }
        game.Press("[RETRY_HEADER]");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(id, game.Client.Member!.MemberId);
    }

    /// <param name="damage">Gone altogether, or in a state that nobody can read.</param>
    [Theory]
    [InlineData("gone")]
    [InlineData("damaged")]
    public async Task ALostAccountIsGivenUpByItsPlayerOnly(string damage)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var id = Connection.LocalServerLoginMemberId;
        var token = Connection.LocalServerLoginToken;
        var stored = game.StoredAccount(id);
        var kept = stored.Versions;
        stored.Versions = damage == "gone" ? [] : [.. kept.Select(version => (version.Number, new byte[] { 1 }))];

        game.RestartClient();
        game.CloseTitle();
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal((id, token), (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken));

        // The player has found a copy.
        stored.Versions = kept;
        dialog.OnButtonCancel();
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController);
        Assert.Equal(id, game.Client.Member!.MemberId);

        stored.Versions = [];
        game.RestartClient();
        game.CloseTitle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController);
        Assert.NotEqual(id, Connection.LocalServerLoginMemberId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task DamagedSettingsCostNoAccount(bool withTheVersionBefore)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.StopClient();
        foreach (var file in Directory.GetFiles(game.PlayerFolder, withTheVersionBefore ? "settings.json*" : "settings.json"))
            File.WriteAllText(file, File.ReadAllText(file)[..^30]);
        // It may have the account, too.
        Directory.Delete(Path.Combine(game.PlayerFolder, "cloud"), recursive: true);
        game.StartClient();
        if (!withTheVersionBefore)
        {
            Assert.Equal(id, game.EnterHub().MemberId);
            return;
        }
        game.CloseTitle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController);
        game.RestartClient();
        game.EnterHub();
    }

    [Fact]
    public async Task TheServerCanOrderANewStart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        game.Server!.Sessions.Single().Reset("SE-17");
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Contains("SE-17", dialog.Message.Text);
        dialog.OnButtonCancel();
        Assert.Equal(id, game.EnterHub().MemberId);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ANewStartBehindTheTitleScreenMakesNoAccountUnasked()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var title = game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => game.Shell.CurrentRoomController is LoginRoomController, "login room");
        LookAwayAndBack(game);
        game.Server!.Sessions.Single().Reset("SE-17");
        game.Step(() => !title.Exists());
        game.EnterHub();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WithoutAServerThePlayerTriesAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        var dialog = game.WaitForMenu<MessageDialogServerStatus>(MenuSystem.LayerType.Overlay);
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenus);
        // Nobody has answered, so there are no news that could be dated.
        Assert.False(dialog.LastUpdatedLabel.Object.ActiveInHierarchy);
        Assert.True(dialog.VersionMemberIdLabel!.Object.ActiveInHierarchy);
        await game.StartServerAsync();
        dialog.OnButtonConfirm();
        game.EnterHub();
    }

    [Fact]
    public async Task TheTitleNeedsNoServerAndAPressOnItIsNotLost()
    {
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        Environment.SetEnvironmentVariable(PlayedGame.LocalServer, $"ws://{silent.LocalEndpoint}");
        var title = game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        Assert.False(title.NoServerText.Object.ActiveInHierarchy);
        game.Step(() => title.NoServerText.Object.ActiveInHierarchy, "word of the missing server");
        Assert.InRange(game.Engine.Clock.RealTime, 0, 8);

        title.ButtonPressToContinue();
        var dialog = game.WaitForMenu<MessageDialogServerStatus>(MenuSystem.LayerType.Overlay);
        Assert.False(title.NoServerText.Object.ActiveInHierarchy);
        await game.StartServerAsync();
        dialog.OnButtonConfirm();
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController, "hub without a second press");
    }

    /// <param name="isOnTheWay">The game was passing the title by itself.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhereNoServerAnswersOneCanGoBackToTheTitle(bool isOnTheWay)
    {
        EngagementMenu.SkipUserInteraction = isOnTheWay;
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Leave(game.WaitForMenu<MessageDialogServerStatus>(MenuSystem.LayerType.Overlay));
            var title = game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
            Assert.False(title.NoServerText.Object.ActiveInHierarchy);
            game.Step(() => title.SettingsButton.IsInteractable, "settings");
            title.SettingsButton.Click();
            Leave(game.WaitForMenu<QuickSettingsMenu>(MenuSystem.LayerType.Popup));
            game.Press("[QUIT_HEADER]");
            Leave(game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay));
            if (attempt == 0) game.Press("[PLAY]");
        }
        await game.StartServerAsync();
        game.EnterHub();
        Assert.Empty(game.Errors);

        static void Leave(VyrnMenu menu) => menu.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
    }

    [Fact]
    public async Task WhoeverTriesAgainAtOnceIsHeard()
    {
        EngagementMenu.SkipUserInteraction = true;
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        for (var attempt = 0; attempt < 3; attempt++)
        {
            game.WaitForMenu<MessageDialogServerStatus>(MenuSystem.LayerType.Overlay)
                .OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
            game.Press("[PLAY]");
        }
    }

    [Fact]
    public async Task AServerThatStaysAwayEndsInANewStart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        await game.StopServerAsync();
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        await game.StartServerAsync();
        dialog.OnButtonCancel();
        Assert.Equal(id, game.EnterHub().MemberId);
    }

    [Fact]
    public async Task AnAddressThatIsNoneEndsInTheQuestionToTryAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        Environment.SetEnvironmentVariable(PlayedGame.LocalServer, "localhost");
        var dialog = game.WaitForMenu<MessageDialogServerStatus>(MenuSystem.LayerType.Overlay);
        await game.StartServerAsync();
        dialog.OnButtonConfirm();
        game.EnterHub();
    }

    /// <summary>Trying again would never help.</summary>
    [Fact]
    public async Task WhoeverHasATooOldVersionIsToldSo()
    {
        using var servers = new ServerList("""{"Releases":[{"Version":"9.0","Urls":["ws://127.0.0.1:1"]}]}""");
        await using var game = await PlayedGame.StartAsync(fixture, withServer: false);
        Environment.SetEnvironmentVariable(PlayedGame.LocalServer, servers.Address);
        game.HasOtherServer = true;
        var dialog = game.WaitForMenu<AppUpdateDialog>(MenuSystem.LayerType.Overlay);
        Assert.False(dialog.UpdateLaterToggle.Object.ActiveInHierarchy);
        dialog.OnButtonConfirm();
        game.Step(() => game.HasQuit, "end");
    }

    [Fact]
    public async Task AClockThatWasSetIsToldOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        using var clock = new LaterClock(TimeSpan.FromMinutes(1));
        LookAwayAndBack(game);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        LookAwayAndBack(game);
        var frames = 0;
        game.Step(() => ++frames > 60);
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenus);
    }

    [Fact]
    public async Task WhoeverWaitsForTheNewDayGetsIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        using var clock = new LaterClock(TimeSpan.Zero);
        // A device whose clock runs ahead hears nothing of it too early, and all the same at midnight.
        var member = game.Client.Member!;
        member.ClientClockOffset += 24 * 60 * 60;
        game.Step(() => member.ClientClockOffset < 60, "the server's time");
        var looks = 0;
        game.Step(() => looks++ > 20);
        Assert.False(MessageDialog.ShowingDialog);
        foreach (var screen in (string[])["", AssetAddressConstants.Menu_Session, AssetAddressConstants.Menu_VIP])
        {
            var home = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
            if (screen != "") MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, screen);
            if (screen != "") game.Step(() => home.Owner!.CurrentMenu != home && !home.Owner.Transitioning, screen);
            var yesterday = game.Client.Member!.LastResetDate;
            clock.Lead += TimeSpan.FromDays(1);
            game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
            game.Step(() => game.Client.Member!.LastResetDate == yesterday + 24 * 60 * 60, "a new day");
        }
        Assert.Empty(game.Errors);
    }

    /// <param name="isAsking">Something whose answer could still lead the player elsewhere.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ANewDayBeginsAtHome(bool isAsking)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var old = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var yesterday = member.LastResetDate;
        using var clock = new LaterClock(TimeSpan.FromDays(1));
        var reset = StructureController.BeginDailyReset(showDialog: true);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        if (isAsking)
        {
            ((ClientRoom)game.Client.PrimaryRoom!).Do_GetServerTime();
            game.Distance = int.MaxValue;
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu == null
                && MenuSystem.Get(MenuSystem.LayerType.Loading) is { CurrentMenu: null, InputBlocked: false }, "an empty table");
            for (var frame = 0; frame < 9; frame++) game.Engine.Frame(game.FrameTime);
            game.Distance = 1;
        }
        game.Step(() => !reset.IsRunning);
        Assert.NotSame(old, game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary));
        Assert.Equal(yesterday + 24 * 60 * 60, game.Client.Member!.LastResetDate);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnAnswerThatComesBeforeTheWaitingSignLeavesTheHubAlive()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Shell.PushSyncLoadingMenu();
        game.Shell.PopSyncLoadingMenu();
        game.Step(() => !MenuSystem.AnyMenuSystemInputBlocked && game.Shell.BlockInputCount == 0, "input");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AWaitingSignThatHasNotComeIsNotTheLast()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var signs = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        game.Step(() => signs is { CurrentMenu: null, InputBlocked: false });
        var other = signs.BeginPushChildMenu(AssetAddressConstants.Menu_SyncLoading);
        game.Shell.PushSyncLoadingMenu();
        game.Step(() => !other.IsRunning);
        game.Shell.PopSyncLoadingMenu();
        signs.CurrentMenu!.CloseMenu();
        game.Step(() => signs is { CurrentMenu: null, InputBlocked: false });

        game.Shell.PushSyncLoadingMenu();
        game.Step(() => signs is { CurrentMenu: not null, InputBlocked: false }, "waiting sign");
        game.Shell.PopSyncLoadingMenu();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ARoomThatNobodyServesLeavesTheControllerBefore()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.Shell.CurrentRoomController;
        var session = game.Server!.Sessions.Single();
        session.Enter(new FriendRoom(session));
        game.Step(() => game.Client.PrimaryRoom?.RoomType == (int)RoomType.Friend);
        var isTold = false;
        game.Shell.LoadClientRoomController(_ => isTold = true);
        Assert.True(isTold);
        Assert.True(hub.Exists());
        Assert.Same(hub, game.Shell.CurrentRoomController);
    }

    [Fact]
    public async Task AnOnlyScreenThatFailsToOpenGivesWayToTheHubAndThenToANewStart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var old = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        primary.BeginPopAllMenus();
        game.Step(() => !old.Exists() && !primary.Transitioning);
        var broken = new BrokenMenu();
        new SceneObject("broken", new RectTransform()) { broken }.Awaken();
        primary.BeginPushChildMenu(broken, primary);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.False(broken.Exists());
        game.Step(() => game.Shell.BlockInputCount == 0);

        StructureController.ReplaceFirstMenu(isAgain: true);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        game.EnterHub();
    }

    /// <param name="isMoved">Otherwise what was asked could have moved the player, too, but has not.</param>
    [Theory]
    [InlineData(true, RoomType.Shop)]
    [InlineData(false, RoomType.Mail)]
    public async Task WhoeverIsLedElsewhereOpensNothingOnTheWay(bool isMoved, RoomType end)
    {
        const int framesToTheServer = 30;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        game.Distance = framesToTheServer;
        if (isMoved) primary.RequestRoomChange((int)RoomType.Shop, _ => { });
        else ((ClientRoom)game.Client.PrimaryRoom!).Do_GetServerTime();
        var mail = primary.BeginPushChildMenu(AssetAddressConstants.Menu_Mail);
        game.Step(() => !mail.IsRunning && game.Shell.CurrentRoomController?.RoomType == (int)end && !primary.InputBlocked, $"{end}");
        Assert.Equal(isMoved ? 1 : 2, primary.CurrentMenus.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverAsksTwiceIsLedHomeOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        primary.BeginPopAllMenus();
        game.Step(() => primary is { CurrentMenu: null, Transitioning: false });
        primary.BeginPushChildMenu(AssetAddressConstants.Menu_Mail);
        game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        StructureController.BeginReturnToAnchorMenu();
        game.Engine.Frame(game.FrameTime);
        var second = StructureController.BeginReturnToAnchorMenu();
        game.Step(() => !second.IsRunning && !primary.InputBlocked, "hub");
        Assert.IsType<AnchorBase>(Assert.Single(primary.CurrentMenus));
    }

    [Fact]
    public async Task AnOnlyScreenThatCannotEvenBeBuiltLeadsHomeToo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var old = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Engine.Templates.Register("PF_Broken", () => throw new InvalidOperationException("The template fails."));
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        primary.BeginPopAllMenus();
        game.Step(() => !old.Exists() && !primary.Transitioning);
        primary.BeginPushChildMenu("PF_Broken");
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => game.Shell.BlockInputCount == 0, "input");
    }

    [Fact]
    public async Task ALoginThatFailsHalfwayLeadsToANewStart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        GameManager.Inst!.Object.Destroy();
        game.CloseTitle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        game.Step(() => GameManager.Inst.Exists());
        game.EnterHub();
    }

    [Fact]
    public async Task AScreenThatFailsToOpenLeavesThePlayerInTheRoomOfTheOneBelow()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var broken = new BrokenMenu { MenuRoomRequest = (int)RoomType.Tavern };
        new SceneObject("broken", new RectTransform()) { broken }.Awaken();
        hub.Owner!.BeginPushChildMenu(broken, hub.Owner);
        game.Step(() => !broken.Exists(), "failure");
        Assert.Same(hub, game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary));
        Assert.IsType<ClientRoom_Anchor>(game.Client.PrimaryRoom);
        Assert.True(hub.Object.ActiveInHierarchy);
    }

    /// <summary>As for whoever comes back from a lost connection.</summary>
    [Fact]
    public async Task ARoomThatIsOpenAlreadyIsNoClosedDoor()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Hero);
        game.Step(() => game.Client.PrimaryRoom is { RoomType: (int)RoomType.Hero } && change.GetComplete(), "the heroes' room");
        RoomController? heroes = null;
        game.Shell.LoadClientRoomController(room => heroes = room);
        heroes!.PushBaseMenu();
        heroes.OnRequestRoomChangeEventAndLoadBaseMenu(change, (int)RoomType.Hero);
        var frames = 0;
        game.Step(() => ++frames > 30, "whatever is told");
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    sealed class BrokenMenu : VyrnMenu
    {
        public override void OnPush() => throw new InvalidOperationException("The menu fails.");
    }

    static void LookAwayAndBack(PlayedGame game)
    {
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusLost));
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusGained));
    }
}
