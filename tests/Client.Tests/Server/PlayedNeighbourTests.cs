using Ostrevan.Server.Social;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Others are asked in by their codes, reported, blocked and heard again.</summary>
public sealed class PlayedNeighbourTests(ServerContentFixture fixture)
{
    const string Loud = "<size=900>Loud";

    [Fact]
    public async Task NobodyIsAtTheMercyOfTheirNeighbours()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var neighbour = new Neighbour(game, Loud);
        var id = neighbour.Member.MemberId;

        Send(MenuMessages.ShowReport, (-1, id, Loud));
        var report = game.WaitForMenu<ReportMenu>(Popup);
        Assert.Contains(Loud, report.AboutLabel.Text);
        report.Object.GetComponentsInChildren<Toggle>().ElementAt((int)ReportReason.OffensiveName).IsOn = true;
        Assert.Equal($"{ReportReason.OffensiveName}", Confirm());

        Send(MenuMessages.BlockMember, (id, Loud));
        game.Step(() => member.GetMemberBlocked(id) != null, "silence");
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_BlockedMemberList);
        var list = game.WaitForMenu<BlockedMemberListMenu>(Popup);
        game.Press("[UNBLOCK_HEADER]");
        game.Step(() => member.GetMemberBlocked(id) == null && list.Members.View.WhenEmpty!.ActiveInHierarchy, "peace");
        list.CloseMenu();

        Assert.Empty(game.Errors);

        // Cancelled questions send nothing.
        string Confirm()
        {
            var file = Path.Combine(game.Server!.Database.Folder, "reports.txt");
            game.Press("[REPORT_HEADER]");
            game.Press("[CANCEL_HEADER]");
            Assert.False(File.Exists(file));
            game.Press("[REPORT_HEADER]");
            game.WaitForMenu<MessageDialog>(Overlay);
            game.Press("[REPORT_HEADER]");
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "report");
            return File.ReadAllText(file).Split('\t')[3];
        }

        void Send<T>(MenuMessage<T> message, T data)
        {
            game.WaitForHub();
            PlayedGame.Screen!.Send(message, data);
        }
    }

    [Fact]
    public async Task WhoAsksBackHasNothingLeftToAnswer()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var neighbour = new Neighbour(game, "Odo");
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
        game.WaitForMenu<FriendsMenu>(Primary);
        var mark = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).Pause.Notification.Object;
        neighbour.Await(neighbour.Room.Do_FriendInvite(member.MemberId));
        game.Step(() => mark.ActiveSelf, "request");

        game.Press("[INVITE_FRIEND_BY_CODE]");
        game.WaitForMenu<SendFriendInviteMenu>(Popup).NameCodeField.Text = neighbour.Member.NameCode;
        game.Press("[INVITE_HEADER]");
        game.Step(() => !mark.ActiveSelf, "friendship");
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever asks and thinks better of it again and again is no longer announced.</summary>
    [Fact]
    public async Task ARequestThatWasTakenBackIsNotOfferedOnceMore()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var neighbour = new Neighbour(game, "Odo");
        game.WaitForHub();
        var mark = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).Pause.Notification.Object;
        neighbour.Await(neighbour.Room.Do_FriendInvite(member.MemberId));
        game.Step(() => mark.ActiveSelf, "mark");
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
        var friends = game.WaitForMenu<FriendsMenu>(Primary);
        game.Step(() => friends.FriendsList.View.ActiveCells.Count > 0, "request");
        game.Server!.Friends.Delete(new Friendship(neighbour.Member.MemberId, member.MemberId));
        ((FriendsListEntry)friends.FriendsList.View.ActiveCells[0]).AcceptRequestButton.Click();
        Assert.Equal("[ERROR_OUT_OF_DATE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => friends.FriendsList.Items.Count == 0, "the list as it is now");
        game.Step(() => !mark.ActiveSelf, "the end of the mark");
        Assert.Empty(game.Errors);
    }

    /// <summary>When a row has gone, the next one lies under the pointer.</summary>
    [Fact]
    public async Task ADoubleClickAnswersOneRequestAndUnmutesOnePlayer()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        game.WaitForHub();
        long[] others = [.. game.Server!.Kingdoms.Find(1)!.Seats.Select(seat => seat.MemberId)];
        foreach (var asker in others[..2]) game.Server.Friends.Save(new Friendship(asker, member.MemberId));
        foreach (var muted in others[2..4]) ((ClientRoom)game.Client.PrimaryRoom!).Do_BlockChatMessages(muted, "");
        game.AwaitAnswers();
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
        PressTwice(game.WaitForMenu<FriendsMenu>(Primary).FriendsList.View, row => ((FriendsListEntry)row).RejectRequestButton);
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_BlockedMemberList);
        PressTwice(
            game.WaitForMenu<BlockedMemberListMenu>(Popup).Members.View, row => row.Object.GetComponentInChildren<Button>()!);
        Assert.Empty(game.Errors);

        void PressTwice(ListView list, Func<ListCell, Button> findButton)
        {
            AwaitRows(2);
            findButton(list.ActiveCells[0]).Click();
            AwaitRows(1);
            findButton(list.ActiveCells[0]).Click();
            game.WaitUntilSeen();
            game.AwaitAnswers();
            Assert.Single(list.ActiveCells);
            findButton(list.ActiveCells[0]).Click();
            AwaitRows(0);

            void AwaitRows(int count) =>
                game.Step(() => list.ActiveCells.Count == count && PlayedGame.Screen is { InputBlocked: false }, $"{count} rows");
        }
    }

    [Fact]
    public async Task ARequestIsMarkedInTheOpenMenu()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var neighbour = new Neighbour(game, "Odo");
        game.WaitForHub().SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowPauseMenu);
        var mark = game.WaitForMenu<PausePopupMenu>(Popup).FriendInviteNotifiationIcon.Object;
        Assert.False(mark.ActiveSelf);
        neighbour.Await(neighbour.Room.Do_FriendInvite(member.MemberId));
        game.Step(() => mark.ActiveSelf, "request");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task FriendsCanBeLeftOnTheWayIntoAnotherRoom()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
        var friends = game.WaitForMenu<FriendsMenu>(Primary);
        game.Distance = int.MaxValue;
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Shop);
        game.Shell.OnRequestRoomChange(change, (int)RoomType.Shop, onRoomControllerLoaded: null);
        friends.CloseMenu();
        game.Step(() => !friends.Exists(), "the end of the menu");
        Assert.False(change.GetComplete());
        game.Distance = 1;
        game.Step(() => game.Client.GetSecondaryRoomOfType<ReltorClientRoom>((int)RoomType.Friend) == null, "the friends' room");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ARequestThatComesOnTheWayIntoAnotherRoomIsReadThere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var stranger = new Stranger(game, "Odo");
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
        game.WaitForMenu<FriendsMenu>(Primary);
        var friends = game.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;

        // The server still tells of it, and then answers nobody.
        stranger.SyncSend(stranger.PrimaryRoom!, Requests.InviteFriend, member.MemberId, static answer => answer);
        for (var patience = new Patience(); game.Server!.Friends.ListOf(stranger.Id).Count == 0 && !patience.IsOver(); game.Server.Update())
            stranger.Update();
        game.Server.Update();
        game.Distance = int.MaxValue;
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Shop);
        game.Shell.OnRequestRoomChange(change, (int)RoomType.Shop, onRoomControllerLoaded: null);
        game.Step(() => friends.Dirty, "news");
        Assert.False(change.GetComplete());
        game.Distance = 1;
        game.Step(() => !friends.Dirty || game.Errors.Count > 0, "list");
        Assert.Empty(game.Errors);
        Assert.Equal(stranger.Id, Assert.Single(friends.NetRoomInfo.InboundInviteMemberInfos).MemberId);
    }

    [Fact]
    public async Task WhoeverComesBackToTheirFriendsAtOnceFindsThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        foreach (var distance in new[] { 1, 30 })
            for (var frames = 0; frames < 30; frames += 5)
            {
                MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
                var friends = game.WaitForMenu<FriendsMenu>(Primary);
                game.Distance = distance;
                friends.CloseMenu();
                for (var i = 0; i < frames; i++) game.Engine.Frame(1 / 60f);
                MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
                game.Step(() => MenuSystem.Get(Primary)!.CurrentMenu is FriendsMenu { InputBlocked: false } again && again != friends,
                    $"friends after {frames} frames, {distance}");
                var late = game.Engine.Clock.Frame + 60;
                game.Step(() => game.Engine.Clock.Frame > late);
                Assert.NotNull(game.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend));
                Assert.NotNull(game.Shell.GetSecondaryRoomController((int)RoomType.Friend));
                MenuSystem.Get(Primary)!.CurrentMenu!.CloseMenu();
                game.WaitForHub();
            }
        Assert.Empty(game.Errors);
    }

    /// <summary>As after a fight to which somebody was called from their friends, and in which they looked at them again.</summary>
    [Fact]
    public async Task WhoHasTheirFriendsOpenTwiceGoesHomeWithoutAComplaint()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        for (var open = 1; open <= 2; open++)
        {
            MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_Friends");
            game.Step(() => MenuSystem.Get(Primary)!.CurrentMenus.Count == open + 1, "friends");
            game.WaitForMenu<FriendsMenu>(Primary);
        }
        StructureController.BeginReturnToAnchorMenu();
        game.Step(() => game.Client.GetSecondaryRoomOfType<ReltorClientRoom>((int)RoomType.Friend) == null
            && game.Client.GetSyncListCount() == 0, "the end of the friends' room");
        var late = game.Engine.Clock.Frame + 30;
        game.Step(() => game.Engine.Clock.Frame > late);
        Assert.False(MessageDialog.ShowingDialog);
    }

    /// <summary>However it is written.</summary>
    [Fact]
    public async Task ACodeBringsSomebodyIntoTheKingdom()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Neighbour.Preparations);
        using var neighbour = new Neighbour(game, "Odo");
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_KingdomLanding);
        game.WaitForMenu<KingdomLandingMenu>(Primary).Send(MenuMessages.FoundKingdom, "Ask Me In");
        game.Step(() => game.Client.Member!.IsInKingdom && PlayedGame.Screen is { InputBlocked: false }, "kingdom");

        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_KingdomSendInvite);
        var invite = game.WaitForMenu<KingdomSendInviteMenu>(Popup);
        game.Step(() => invite.NameCodeField.IsEditing, "a pen");
        invite.NameCodeField.Text = "nobody";
        invite.NameCodeField.OnSubmit();
        game.Press("[OKAY]");
        game.Step(() => invite.NameCodeField.IsEditing, "the pen again, after a code that nobody has");
        invite.NameCodeField.Text = neighbour.Member.NameCode.ToLowerInvariant() + " ";
        Assert.Equal(neighbour.Member.NameCode + " ", invite.NameCodeField.Text);
        game.Press("[INVITE_HEADER]");
        game.Step(() => neighbour.Member.Mails.Exists(mail => mail.IsInvite) && MenuSystem.Get(Popup)!.CurrentMenu == null, "letter");
        Assert.Empty(game.Errors);
    }
}
