using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody has kept a chair for the player.</summary>
public sealed class PlayedPartyInvitationTests(ServerContentFixture fixture)
{
    /// <summary>The hub's large tile then tells of the party.</summary>
    static ResourceChange Favourite =>
        new ChangeNavigate("%ActiveHero%", new ChangeIntSet("FavouriteBattleMode", (int)BattlesMenu.BattleModes.Party));

    /// <summary>Whoever comes too late reads so, and goes on as before.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("[ERROR_PARTY_GONE]")]
    [InlineData("[ERROR_PARTY_IN_BATTLE]")]
    public async Task ThePlayerSitsDownWhileThereIsAChair(string refusal)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        Invite(host, member);
        var party = host.Client.PartyId;

        game.WaitForHub();
        Refuse(game, host, refusal);
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(party, forceJoin: true));
        if (refusal != "")
        {
            Assert.Equal(refusal.Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
            game.Press("[OKAY]");
            game.Step(() => PlayedGame.Screen is AnchorBase { InputBlocked: false }, "hub again");
        }
        else
        {
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu is { IsLoaded: true }, "invitation");
            var texts = MenuSystem.Get(Popup)!.CurrentMenu!.Object.GetComponentsInChildren<Label>(includeInactive: true);
            Assert.Contains("Odo", texts.Select(label => label.Text));
            game.WaitForMenu<PartyInviteMenu>(Popup);
            game.Press("[JOIN_PARTY_HEADER]");
            game.WaitForMenu<PartyMenu>(Primary);
            Assert.Equal(party, game.Client.PartyId);
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Beside the battle there was a notice, for three seconds.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoIsAskedInABattleFindsTheInvitationAtHomeWhileThereIsAParty(bool isLate)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var member = game.ReturnWith(Neighbour.Preparations);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        Invite(host, member);
        game.Step(() => game.Client.ShowPendingPartyInvite, "notice");
        // Not after the battle: its result waits for nobody.
        if (isLate) host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyLeave());
        game.FrameTime = 1 / 20f;
        battle.PlayToEnd();
        battle.Leave();

        if (isLate) game.WaitForHub();
        else game.WaitForMenu<PartyInviteMenu>(Popup);
        Assert.Empty(game.Errors);
    }

    /// <summary>The one who asked last has begun without the player, and nobody has to read that.</summary>
    [Fact]
    public async Task WhoIsAskedTwiceInABattleFindsTheInvitationThatStillHolds()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using Neighbour first = new(game, "Odo"), second = new(game, "Ida");
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        Invite(first, member);
        game.Step(() => game.Client.ShowPendingPartyInvite, "notice");
        Invite(second, member);
        BeginFight(game, second);
        game.FrameTime = 1 / 20f;
        battle.PlayToEnd();
        battle.Leave();

        var invitation = game.WaitForMenu<PartyInviteMenu>(Popup);
        Assert.Contains("Odo", invitation.Object.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text));
        Assert.Null(MenuSystem.Get(Overlay)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>The ways in the bar are open while the hub asks whether there is still a chair.</summary>
    [Fact]
    public async Task NothingIsAskedAboutMissedInvitationsOnTheWayElsewhere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        Invite(host, member);
        game.Step(() => game.Client.ShowPendingPartyInvite, "notice");
        game.FrameTime = 1 / 20f;
        battle.PlayToEnd();
        battle.Leave();
        var hub = MenuSystem.Get(Primary)!.CurrentMenu!;
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Shop);
        game.Step(() => game.Client.RoomChangePossiblyPending, "the way into the shop");
        Assert.True(game.Shell.Notifications.ShowMissedPartyInvite(hub));
        game.WaitForMenu<ShopMenu>(Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>Their presses are still meant for the hub.</summary>
    [Fact]
    public async Task NobodyJoinsAPartyUnread()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        Invite(host, member);
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        MenuSystem.BeginOpenMenu(
            Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, forceJoin: true));
        game.FrameTime = 1 / 60f;
        game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu is PartyInviteMenu, "invitation");
        var frames = 0;
        game.Step(() =>
        {
            if (frames < 50) player.Touch();
            return ++frames > 120;
        }, "early presses");
        Assert.IsType<PartyInviteMenu>(MenuSystem.Get(Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>The party goes home, or into a fight, while the player reads what joining it costs.</summary>
    [Theory]
    [InlineData("[ERROR_PARTY_GONE]")]
    [InlineData("[ERROR_PARTY_IN_BATTLE]")]
    public async Task NobodyGivesUpAFightForAPartyWithoutAChair(string refusal)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        Invite(host, member);
        MenuSystem.BeginOpenMenu(
            Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, forceJoin: true));
        game.WaitForMenu<PartyInviteMenu>(Popup).ButtonAccept();
        var question = game.WaitForMenu<MessageDialog>(Overlay);
        Assert.Equal(("[CANCEL_HEADER]".Localize(), question.Button0.Rectangle), (question.Button0Label.Text, question.InitialSelection));
        // Whatever such a fight costs elsewhere, too.
        Assert.Equal(((ClientRoom_Instance)game.Client.PrimaryRoom!).GetRetreatString().Localize(), question.Message.Text);
        Refuse(game, host, refusal);
        question.OnButtonConfirm();
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } answer
            && answer.Message.Text == refusal.Localize(), "an answer");
        game.Press("[OKAY]");
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu == null && !MenuSystem.Get(Popup)!.TryGetMenu<PartyInviteMenu>(out _),
            "the fight again");
        Assert.Equal(battle.Controller, MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.NotNull(game.Server!.Battles.Find(member.MemberId));
        Assert.Empty(game.Errors);
    }

    /// <summary>What the fight has brought is the player's by then.</summary>
    [Fact]
    public async Task NobodyIsWarnedOfLosingAFightThatIsOver()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        game.FrameTime = 1 / 20f;
        battle.PlayToEnd();
        battle.ReadResults();
        Invite(host, member);
        MenuSystem.BeginOpenMenu(
            Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, forceJoin: true));
        game.WaitForMenu<PartyInviteMenu>(Popup).ButtonAccept();
        game.WaitForMenu<PartyMenu>(Primary);
        Assert.Equal(host.Client.PartyId, game.Client.PartyId);
        Assert.Empty(game.Errors);
    }

    /// <summary>The notice of it has gone long ago, and the game has filled the other chairs.</summary>
    [Fact]
    public async Task TheTableSaysWhoHasKeptAChair()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        Assert.False(table.InvitationGroup.ActiveSelf);
        Invite(host, member);
        game.Step(() => table.AcceptInvitationButton.Object.ActiveInHierarchy, "invitation");
        Assert.Equal("[PARTY_N_KEPT_CHAIR]".Localize("Odo"), table.NoPartyNoBattleHelpLabel.Text);
        game.Press("[JOIN_PARTY]");
        game.Step(() => game.Client.PartyId == host.Client.PartyId && !table.InvitationGroup.ActiveSelf, "party");
        Assert.Empty(game.Errors);
    }

    /// <summary>That many kinds of fights don't fit into the window.</summary>
    [Fact]
    public async Task WhoFollowsTheHubsMarkSeesWhatItIsAbout()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        var menu = FollowMark(game, host, member);
        game.Step(() => FindTile(menu)?.Rectangle!.GetWorldArea().Right <= game.Engine.Screen.Width, "the party's tile");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheTileOfPartiesCallsOnlyWhoIsInvited()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        var menu = FollowMark(game, host, member);
        game.Step(() => IsMarked() == true, "mark");
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyLeave());
        game.Step(() => IsMarked() == false, "no mark");
        Invite(host, member);
        game.Step(() => IsMarked() == true, "new mark");
        Assert.Empty(game.Errors);

        bool? IsMarked() => FindTile(menu)?.NotificationIcon.Object.ActiveSelf;
    }

    /// <summary>From the hub to the kinds of fights.</summary>
    static BattlesMenu FollowMark(PlayedGame game, Neighbour host, Member member)
    {
        var hub = game.WaitForHub();
        Invite(host, member);
        game.Step(() => game.Client.ShowPendingPartyInvite, "invitation");
        hub.BattlesButton.Button.Click();
        return game.WaitForMenu<BattlesMenu>(Primary);
    }

    static MetroTileBattleMode? FindTile(BattlesMenu menu) => menu.Scroller.ActiveCells.OfType<BattleModeCellView>()
        .SelectMany(cell => cell.Tiles)
        .FirstOrDefault(tile => tile is { CurrentBattleMode: BattlesMenu.BattleModes.Party, Object.ActiveInHierarchy: true });

    /// <summary>One goes home before the player sits down, and one waits until the player has left another table.</summary>
    [Fact]
    public async Task WhoIsInvitedTwiceFindsTheOtherTableAfterTheFirst()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using Neighbour first = new(game, "Odo"), second = new(game, "Ida");
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        Invite(first, member);
        WaitForInvitationOf("Odo");
        Invite(second, member);
        first.Await(((ClientRoom_Party)first.Client.PrimaryRoom!).Do_PartyLeave());
        WaitForInvitationOf("Ida");

        Invite(first, member);
        game.Press("[JOIN_PARTY]");
        game.Step(() => game.Client.PartyId == second.Client.PartyId && !table.InvitationGroup.ActiveSelf, "party");
        table.Send(MenuMessages.LeaveParty);
        WaitForInvitationOf("Odo");
        Assert.Empty(game.Errors);

        void WaitForInvitationOf(string host) => game.Step(() => table.AcceptInvitationButton.Object.ActiveInHierarchy
            && table.NoPartyNoBattleHelpLabel.Text == "[PARTY_N_KEPT_CHAIR]".Localize(host), $"invitation of {host}");
    }

    /// <summary>Nobody can sit down at a table whose party fights.</summary>
    [Fact]
    public async Task AChairIsStillKeptAfterTheFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        Invite(host, member);
        game.Step(() => game.Client.ShowPendingPartyInvite, "invitation");
        BeginFight(game, host);
        game.Step(() => !game.Client.ShowPendingPartyInvite, "the beginning of the fight");

        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        game.Step(() => !game.Client.ShowPendingPartyInvite && !table.InputBlocked, "look round");
        Assert.False(table.InvitationGroup.ActiveSelf);
        host.Await(((ClientRoom)host.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        game.Step(() => table.AcceptInvitationButton.Object.ActiveInHierarchy, "invitation");
        Assert.Empty(game.Errors);
    }

    /// <summary>The table looks for invitations by itself, but not on the way into another room.</summary>
    [Fact]
    public async Task WhoSitsDownAtOnceIsNotAskedMeanwhile()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        Invite(host, member);
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        game.WaitForMenu<PartyMenu>(Primary).Send(MenuMessages.JoinParty, host.Client.PartyId);
        game.Step(() => game.Client.PartyId == host.Client.PartyId, "party");
        Assert.Empty(game.Errors);
    }

    /// <summary>Others decide about it while the player stays at home.</summary>
    [Fact]
    public async Task TheHubTellsWhetherATableWaits()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game, Favourite);
        using var host = new Neighbour(game, "Odo");
        var hub = game.WaitForHub();
        var mark = hub.BattlesButton.Notification!.Object;
        Invite(host, member);
        game.Step(() => mark.ActiveSelf, "invitation");
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyLeave());
        game.Step(() => !mark.ActiveSelf, "the end of the party");

        Invite(host, member);
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, true));
        game.WaitForMenu<PartyInviteMenu>(Popup);
        game.Press("[JOIN_PARTY_HEADER]");
        game.WaitForMenu<PartyMenu>(Primary).SendBackButtonEvent();
        var waits = game.WaitForHub().FavouriteBattleButton.FullText.Object;
        Assert.True(waits.ActiveSelf);
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_KickMember(member.MemberId));
        game.Step(() => !waits.ActiveSelf, "an empty chair");
        Assert.Empty(game.Errors);
    }

    /// <summary>Nothing reminds them of it, unless they are asked once more.</summary>
    [Fact]
    public async Task WhoSaysNoIsNoLongerExpected()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        var mark = game.WaitForHub().BattlesButton.Notification!.Object;
        Invite(host, member);
        game.Step(() => mark.ActiveSelf, "invitation");
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, true));
        game.WaitForMenu<PartyInviteMenu>(Popup);
        game.Press("[KINGDOM_DECLINE]");
        game.WaitForHub();
        game.Step(() => !mark.ActiveSelf, "no mark");
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyInvite(member.MemberId));
        game.Step(() => mark.ActiveSelf, "new invitation");
        Assert.Empty(game.Errors);
    }

    /// <summary>There is no way to the table of somebody whom one does not want to hear, nor one for those who are not heard.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NobodyIsExpectedWhereOneHasMutedTheOther(bool isMutedByHost)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        var mark = game.WaitForHub().BattlesButton.Notification!.Object;
        Invite(host, member);
        game.Step(() => mark.ActiveSelf, "invitation");
        var room = (ClientRoom)(isMutedByHost ? host.Client : game.Client).PrimaryRoom!;
        var other = isMutedByHost ? member : host.Member;
        room.Do_BlockChatMessages(other.MemberId, other.Name);
        game.Step(() => !mark.ActiveSelf, "no mark");
        room.Do_UnblockChatMessages(other.MemberId);
        game.Step(() => mark.ActiveSelf, "the chair again");
        Assert.Empty(game.Errors);
    }

    static PartyMenu FoundParty(PlayedGame game)
    {
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        table.ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(Popup).ButtonCreateParty();
        game.Step(() => game.Client.PartyLeader && !table.InputBlocked, "party");
        return table;
    }

    [Fact]
    public async Task OnlyWhoeverLeavesOthersBehindReadsOfThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ComeHome(game);
        using var friend = new Neighbour(game, "Odo");
        var table = FoundParty(game);
        AskToLeave("[LEAVE_PARTY_ALONE_CONFIRM]").OnButtonCancel();
        friend.Await(friend.Room.Do_ChangeRoom(RoomType.Party));
        friend.Await(((ClientRoom_Party)friend.Client.PrimaryRoom!).Do_PartyJoin(game.Client.PartyId, false, 0));
        game.Step(() => game.Client.PartyMemberCount == 2 && !table.InputBlocked, "friend");
        AskToLeave("[LEAVE_PARTY_CONFIRM]").OnButtonConfirm();
        game.Step(() => !game.Client.InParty, "the way out");
        Assert.Empty(game.Errors);

        MessageDialog AskToLeave(string expected)
        {
            table.ButtonLeaveParty();
            var question = game.WaitForMenu<MessageDialog>(Overlay);
            Assert.Equal(expected.Localize(), question.Message.Text);
            return question;
        }
    }

    /// <summary>They would be called to a table that has no chair for them, or stand on a list of friends that doesn't show them.</summary>
    [Fact]
    public async Task NobodyAsksSomebodyWhomTheyHaveMuted()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ComeHome(game);
        using var other = new Neighbour(game, "Odo");
        var table = FoundParty(game);
        var invitations = FindInvitations();
        var room = (ClientRoom)game.Client.PrimaryRoom!;
        var mute = room.Do_BlockChatMessages(other.Member.MemberId, "Odo");
        game.Step(mute.GetComplete, "silence");
        Assert.All(FindInvitations(), option =>
            Assert.Equal((null, "[NOTIFICATION_PLAYER_BLOCKED_TITLE]"), (option.OnSelectAction, option.WhyNot)));
        foreach (var option in invitations)
        {
            option.OnSelectAction!();
            Assert.Equal("[NOTIFICATION_PLAYER_BLOCKED_TITLE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
            game.Press("[OKAY]");
            game.Step(() => !table.InputBlocked, "peace");
        }
        Assert.False(other.Client.ShowPendingPartyInvite);
        Assert.Empty(game.Server!.Friends.ListOf(other.Member.MemberId));
        Assert.Empty(game.Errors);

        QuickOptionsPopupMenu.Option[] FindInvitations()
        {
            var options = new PlayerOptions(table, other.Member.MemberId, "Odo", 0);
            return [options.InviteToParty, options.InviteFriend];
        }
    }

    /// <summary>Also where somebody sits who has just been blocked.</summary>
    [Fact]
    public async Task WhoIsNotReadHasNoNameAtTheTable()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = ComeHome(game);
        using var host = new Neighbour(game, "Odo");
        game.WaitForHub();
        Invite(host, member);
        MenuSystem.BeginOpenMenu(
            Popup, AssetAddressConstants.Menu_PartyInvite, new PartyInviteMenu.InitData(host.Client.PartyId, forceJoin: true));
        game.WaitForMenu<PartyInviteMenu>(Popup);
        game.Press("[JOIN_PARTY_HEADER]");
        var table = game.WaitForMenu<PartyMenu>(Primary);
        var id = host.Member.MemberId;
        game.Step(() => ReadName() == "Odo", "host");
        var room = (ClientRoom)game.Client.PrimaryRoom!;
        room.Do_BlockChatMessages(id, "Odo");
        game.Step(() => ReadName() != "Odo", "stranger");
        room.Do_UnblockChatMessages(id);
        game.Step(() => ReadName() == "Odo", "host again");
        Assert.Empty(game.Errors);

        string? ReadName() => Array.Find(table.PartyMembers, slot => slot.PartyMemberId == id)?.MemberName;
    }

    /// <summary>The platform has asked before the player sat down by another way.</summary>
    [Fact]
    public async Task WhoSitsThereAlreadyIsLedToTheTable()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ComeHome(game);
        game.WaitForHub();
        StructureController.OnPartyInviteReceived("PartyId=5");
        game.Client.PartyId = 5;
        game.WaitForMenu<PartyMenu>(Primary);
        Assert.Equal(0, StructureController.PlatformInviteReceivedPartyId);
        Assert.Empty(game.Errors);
    }

    /// <summary>At home the player hears nothing of who sits there, and the server knows.</summary>
    [Fact]
    public async Task WhoSitsThereIsNotAskedOnceMore()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ComeHome(game, Favourite);
        using var friend = new Neighbour(game, "Odo");
        var hub = game.WaitForHub();
        Assert.False(hub.FavouriteBattleButton.FullText.Object.ActiveSelf);
        MenuSystem.BeginOpenMenu(Primary, AssetAddressConstants.Menu_Party);
        VyrnMenu menu = game.WaitForMenu<PartyMenu>(Primary);
        ((PartyMenu)menu).ButtonCreateParty();
        game.WaitForMenu<CreatePartyMenu>(Popup).ButtonCreateParty();
        game.Step(() => game.Client.PartyLeader && !menu.InputBlocked, "party");
        Assert.NotNull(DescribeInvitation().OnSelectAction);
        Assert.Equal("[KINGDOM_INVITE_NEEDS_KINGDOM]", new PlayerOptions(menu, friend.Member.MemberId, "Odo", 0).InviteToKingdom.WhyNot);
        friend.Await(friend.Room.Do_ChangeRoom(RoomType.Party));
        friend.Await(((ClientRoom_Party)friend.Client.PrimaryRoom!).Do_PartyJoin(game.Client.PartyId, false, 0));
        game.Step(() => DescribeInvitation() is { OnSelectAction: null, WhyNot: "[ALREADY_AT_YOUR_TABLE]" }, "friend");

        menu.SendBackButtonEvent();
        menu = hub = game.WaitForHub();
        Assert.Equal("[PARTY_WAITS]".Localize(), hub.FavouriteBattleButton.FullText.Text);
        DescribeInvitation().OnSelectAction!();
        Assert.Equal("[ALREADY_AT_YOUR_TABLE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        Assert.Empty(game.Errors);

        QuickOptionsPopupMenu.Option DescribeInvitation() => new PlayerOptions(menu, friend.Member.MemberId, "Odo", 0).InviteToParty;
    }

    /// <summary>The answer may take its time, and a grey button alone looks like a fault.</summary>
    [Fact]
    public async Task WhoHasBeenOfferedFriendshipIsNotAskedOnceMore()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ComeHome(game);
        using var friend = new Neighbour(game, "Odo");
        var hub = game.WaitForHub();
        Offer().OnSelectAction!();
        game.Step(() => Offer() is { OnSelectAction: null, WhyNot: "[FRIENDSHIP_OFFERED]" }, "the reason");
        Assert.Empty(game.Errors);

        QuickOptionsPopupMenu.Option Offer() => new PlayerOptions(hub, friend.Member.MemberId, "Odo", 0).InviteFriend;
    }

    /// <summary>Of a player who knows parties.</summary>
    static Member ComeHome(PlayedGame game, params ResourceChange[] more)
    {
        game.EnterHub();
        return game.ReturnWith(
            [.. Neighbour.Preparations, new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party), .. more]);
    }

    static void Invite(Neighbour host, Member member)
    {
        if (host.Client.PrimaryRoom is ClientRoom_Social room) host.Await(room.Do_ChangeRoom(RoomType.Party));
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyCreate(false, false, false, "", 0));
        host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyInvite(member.MemberId));
    }

    /// <summary>The host does what leads to this answer.</summary>
    static void Refuse(PlayedGame game, Neighbour host, string refusal)
    {
        if (refusal == "[ERROR_PARTY_GONE]") host.Await(((ClientRoom_Party)host.Client.PrimaryRoom!).Do_PartyLeave());
        if (refusal == "[ERROR_PARTY_IN_BATTLE]") BeginFight(game, host);
    }

    static void BeginFight(PlayedGame game, Neighbour host)
    {
        game.Server!.ChangeOther(host.Member.MemberId, PartyTests.FindExperience(host.Member));
        PartyBattleOffers? offers = null;
        game.Step(() => (offers = new PartyBattleOffers(host.Member)).Skirmishes.Count > 0, "experience");
        var seat = (ClientRoom_Party)host.Client.PrimaryRoom!;
        host.Await(seat.Do_BattleChange(offers!.Skirmishes[0], 0, false, false, false));
        host.Await(seat.Do_ReadyChange(true));
        host.Await(seat.Do_BattleStart());
        host.Await(seat.Do_BattleJoin());
    }
}
