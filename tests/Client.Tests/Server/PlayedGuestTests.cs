using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The player sits at the table of somebody else, who decides what becomes of the company.</summary>
public sealed class PlayedGuestTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ABattleWaitsForNoGuest()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        var table = PrepareBattle(game, host);
        MenuSystem.BeginOpenMenu(Popup, AssetAddressConstants.Menu_BlockedMemberList);
        game.WaitForMenu<BlockedMemberListMenu>(Popup);
        // At the table the player waits for something, too.
        table.HoldInput(mayLast: true);
        host.Await(Seat(host).Do_BattleStart());
        new BattleOnScreen(game).Arrive();
        Assert.Contains(table, MenuSystem.Get(Primary)!.CurrentMenus);
        Assert.Null(MenuSystem.Get(Popup)!.CurrentMenu);
        var refused = ((ClientRoom)game.Client.PrimaryRoom!).Do_PartyInvite(memberId: 0);
        game.Step(refused.GetComplete, "answer");
        Assert.True(refused.GetError());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoLeavesAsTheBattleBeginsArrivesWhereTheyWant()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        PrepareBattle(game, host);
        var room = (ClientRoom_Party)game.Client.PrimaryRoom!;
        host.SurpriseOnTheWay(Seat(host).Do_BattleStart(), () => room.NetRoomInfo.InBattle);
        Assert.Empty(game.Errors);
    }

    /// <summary>Guests talk while they wait. What they read then lies below the battle, and leads nobody out of it.</summary>
    [Theory]
    [InlineData("ShowChat", "ShowChatBattle")]
    [InlineData("ShowFriends", "ShowFriendsBattle")]
    [InlineData("ShowSettings", "ShowSettingsBattle")]
    public async Task WhatWasOpenAtTheTableOpensInTheBattleAgain(string atTable, string inBattle)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        var table = PrepareBattle(game, host);
        table.SendMenuControllerEvent(atTable);
        game.Step(() => PlayedGame.Screen is not PartyMenu and { InputBlocked: false }, "pastime");
        host.Await(Seat(host).Do_BattleStart());
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "turn");

        battle.Controller.SendMenuControllerEvent(inBattle);
        game.Step(() => PlayedGame.Screen != battle.Controller && PlayedGame.Screen is { InputBlocked: false }, "pastime in the battle");
        Assert.Contains(battle.Controller, MenuSystem.Get(Primary)!.CurrentMenus);
        PlayedGame.Screen!.CloseMenu();
        game.Step(() => battle.IsOnTurn, "way back");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoChoosesALoadoutWithoutAWeaponIsNoLongerReady()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        var table = PrepareBattle(game, host);
        var own = game.Client.Member!;
        var bareHands = new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(EquipSlotType.Weapon), 0);
        foreach (var side in new[] { own, game.Server!.Sessions.Single(session => session.Member?.MemberId == own.MemberId).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
                side.GetActiveHero()!.ResourceId, new ChangeNavigate(side.GetActiveHero()!.ActiveLoadoutId, bareHands))));
        // A new one begins as a copy.
        table.LoadoutOptions.Value = 1;
        game.Step(() => own.GetActiveHero()!.ActiveLoadoutIndex == 1 && !table.InputBlocked, "another loadout");
        Assert.False(((ClientRoom_Party)game.Client.PrimaryRoom!).NetRoomInfo.GetPartyMember(own.MemberId)!.Ready);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoIsSentAwayFoundsAPartyThatOthersSee()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        host.Await(Seat(host).Do_KickMember(game.Client.Member!.MemberId));
        Assert.Equal("[REMOVED_FROM_PARTY_MESSAGE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.WaitForMenu<PartyMenu>(Primary);
        Assert.False(OnlineSessionManager.Inst!.OnlineSessionActive);

        host.Await(Seat(host).Do_PartyInvite(game.Client.Member.MemberId));
        // The table takes no messages while it asks who has invited the player.
        game.Step(() => table is { InputBlocked: false, InvitationGroup.ActiveSelf: true }, "second thoughts");
        var others = game.Shell.SyncCount;
        table.Send(MenuMessages.DismissPartyInvites, [host.Client.PartyId]);
        // Nobody waits for that.
        Assert.Equal(others, game.Shell.SyncCount);
        game.Step(() => !table.InvitationGroup.ActiveSelf, "end of the invitation");

        game.Press("[CREATE_PARTY]");
        game.WaitForMenu<CreatePartyMenu>(Popup).ButtonCreateParty();
        game.Step(() => game.Client.PartyLeader && PlayedGame.Screen is PartyMenu { InputBlocked: false }, "party");
        Assert.True(OnlineSessionManager.Inst.OnlineSessionActive);
        Assert.Empty(game.Errors);
    }

    /// <summary>The news is still on its way when the player wants to go.</summary>
    [Fact]
    public async Task WhoLeavesAsTheyAreSentAwayReadsOnlyThat()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game);
        var table = game.WaitForMenu<PartyMenu>(Primary);
        var kick = Seat(host).Do_KickMember(game.Client.Member!.MemberId);
        for (var patience = new Patience(); !kick.GetComplete() && !patience.IsOver(); game.Server!.Update()) host.Client.Update();
        var leave = ((ClientRoom_Party)game.Client.PrimaryRoom!).Do_PartyLeave();
        ((PartyRoomController)game.Shell.CurrentRoomController!).OnDoRoomReload(leave);
        game.Step(leave.GetComplete, "answer");
        Assert.True(leave.GetError());
        Assert.Equal("[REMOVED_FROM_PARTY_MESSAGE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => PlayedGame.Screen == table && !table.InputBlocked, "peace");
        Assert.False(game.Client.InParty);
        Assert.Empty(game.Errors);
    }

    /// <summary>They need not be told how to find a party.</summary>
    [Fact]
    public async Task WhoComesForTheFirstTimeLearnsWhatGuestsDo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        using var host = SitDown(game, knowsParties: false);
        var told = new HashSet<Tutorials.StepId>();
        game.Step(() =>
        {
            if (MenuSystem.Get(Popup)!.CurrentMenu is TutorialMenu lesson)
            {
                told.Add(lesson.CurrentID);
                lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
            }
            return game.Client.Member!.HasCompletedTutorial(Tutorials.Id.Party);
        }, "lesson");
        Assert.Equal([Tutorials.StepId.Party1, Tutorials.StepId.Party2, Tutorials.StepId.Party4], told);
        Assert.Empty(game.Errors);
    }

    static Neighbour SitDown(PlayedGame game, bool knowsParties = true)
    {
        game.EnterHub();
        game.ReturnWith([.. Neighbour.Preparations,
            .. knowsParties ? [new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Party)] : Array.Empty<ResourceChange>()]);
        var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_ChangeRoom(RoomType.Party));
        host.Await(Seat(host).Do_PartyCreate(true, true, true, "", 0));
        game.WaitForHub();
        StructureController.BeginGoToPartyRoomAndAcceptInvite(host.Client.PartyId, forceJoin: false);
        return host;
    }

    /// <summary>All are ready, and the host has only to begin.</summary>
    static PartyMenu PrepareBattle(PlayedGame game, Neighbour host)
    {
        var table = game.WaitForMenu<PartyMenu>(Primary);
        game.Server!.ChangeOther(host.Member.MemberId, PartyTests.FindExperience(host.Member));
        PartyBattleOffers? offers = null;
        game.Step(() => (offers = new PartyBattleOffers(host.Member)).Skirmishes.Count > 0, "experience");
        host.Await(Seat(host).Do_BattleChange(offers!.Skirmishes[0], 0, true, true, true));
        game.Step(() => table.InPartyGroup.ActiveSelf, "choice");
        table.ButtonStartBattle();
        host.Await(Seat(host).Do_ReadyChange(true));
        game.Step(() => Seat(host).NetRoomInfo.IsEveryoneReady(out _) && !table.InputBlocked, "readiness");
        return table;
    }

    static ClientRoom_Party Seat(Neighbour player) => (ClientRoom_Party)player.Client.PrimaryRoom!;
}
