using Ostrevan.Server.Social;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Invitations, ranks, money and fame of a kingdom, through the screens that show them.</summary>
public sealed class PlayedKingdomAffairsTests(ServerContentFixture fixture)
{
    async Task<PlayedGame> StartAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Neighbour.Preparations);
        return game;
    }

    static Neighbour Found(PlayedGame game, string name)
    {
        var host = new Neighbour(game, $"Host of {name}");
        host.Await(host.Room.Do_Create(name));
        return host;
    }

    static T Open<T>(PlayedGame game, MenuSystem.LayerType layer, string address, VyrnMenu.MenuData? data = null) where T : VyrnMenu
    {
        game.Step(() => !Lessons.Follow() && PlayedGame.Screen is { InputBlocked: false }, "a free screen");
        MenuSystem.BeginPushChildMenu(layer, address, data);
        return game.WaitForMenu<T>(layer);
    }

    static void Join(PlayedGame game, Neighbour host, params ResourceChange[] wealth)
    {
        var kingdom = game.Server!.Kingdoms.Find(host.Member.KingdomId)!;
        game.Server.Kingdoms.Change(kingdom, wealth, game.Server.Random);
        Open<KingdomLandingMenu>(game, Primary, AssetAddressConstants.Menu_KingdomLanding).Send(MenuMessages.JoinKingdom, kingdom.Id);
        game.Step(() => game.Client is { Member.IsInKingdom: true, PrimaryRoom: ClientRoom_Social { NetRoomInfo.Kingdom: not null } });
    }

    /// <summary>Whoever has come today buys at the bazaar from tomorrow on.</summary>
    static void StayForDays(PlayedGame game)
    {
        var member = game.Client.Member!;
        game.Server!.ChangeOther(member.MemberId, new ChangeLongSet("KingdomJoinDate", 1));
        game.Step(() => member.KingdomJoinDate == 1, "days");
    }

    static Member BecomeGeneral(PlayedGame game)
    {
        var member = game.Client.Member!;
        game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("KingdomRank", (int)Kingdom.KingdomRankType.General));
        game.Step(() => member.KingdomRank == (int)Kingdom.KingdomRankType.General, "rank");
        return member;
    }

    /// <summary>One is refused, one comes too late, one is taken, and one is left.</summary>
    [Fact]
    public async Task InvitationsAreRefusedRunOutAndAreTaken()
    {
        await using var game = await StartAsync();
        var member = game.Client.Member!;
        string[] names = ["Too Loud", "Too Late", "Just Right", "One Too Many"];
        var hosts = names.Select(name => Found(game, name)).ToArray();
        foreach (var host in hosts) host.Await(host.Room.Do_SendKingdomInvite(member.NameCode));
        // Others may write too.
        var inviting = hosts.Select(host => host.Member.KingdomId).ToArray();
        game.Step(() => inviting.All(kingdom => member.Mails.Exists(mail => mail.InviteId == kingdom)), "invitations");
        long[] letters = [.. hosts.Select(host => member.Mails.Single(mail => mail.InviteId == host.Member.KingdomId).ResourceId)];

        var mails = Open<MailMenu>(game, Primary, "PF_Menu_Mail");
        Answer(0, "[KINGDOM_DECLINE]");
        game.Step(() => member.GetMail(letters[0]) == null, "refusal");
        Assert.False(member.IsInKingdom);

        game.Server!.ChangeOther(member.MemberId, new ChangeNavigate(letters[1], new ChangeLongSet("EndDate", Utc.GetDate() - 1)));
        game.Step(() => member.GetMail(letters[1])!.EndDate < Utc.GetDate(), "the end");
        Choose(1);
        Assert.False(mails.ClaimMailButton.Object.ActiveInHierarchy);

        Answer(2, "[KINGDOM_JOIN]");
        game.Step(() => member.KingdomId == hosts[2].Member.KingdomId, "the free chair");
        game.Step(() => hosts[2].Room.NetRoomInfo.MemberInfos.Count == 2, "news");
        game.WaitForMenu<KingdomLandingMenu>(Primary).SendBackButtonEvent();
        var left = Read(3);
        Assert.Equal(("[KINGDOM_INVITED_MEMBER]".Localize(), false), (left.InvitedLabel.Text, left.JoinButton.Object.ActiveSelf));
        Assert.Empty(game.Errors);
        foreach (var host in hosts) host.Dispose();

        void Choose(int letter)
        {
            game.WaitForMenu<MailMenu>(Primary).SelectCategory(MailResource.MAIL_TYPE_INVITATIONS);
            mails.SelectMail(letters[letter]);
        }

        void Answer(int letter, string answer)
        {
            Assert.Equal(names[letter], Read(letter).KingdomNameLabel.Text);
            game.Press(answer);
        }

        KingdomProfileMenu Read(int letter)
        {
            Choose(letter);
            mails.ClaimSelectedMail();
            game.Step(() => PlayedGame.Screen is KingdomProfileMenu { InputBlocked: false }, names[letter]);
            return (KingdomProfileMenu)PlayedGame.Screen!;
        }
    }

    /// <summary>The mailbox can be opened everywhere, also while one looks for a kingdom.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ALetterLeadsIntoTheKingdom(bool isLookingForOne)
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Right This Way");
        var member = game.Client.Member!;
        var kingdom = host.Member.KingdomId;
        host.Await(host.Room.Do_SendKingdomInvite(member.NameCode));
        game.Step(() => member.Mails.Exists(mail => mail.InviteId == kingdom), "the invitation");
        if (isLookingForOne) Open<KingdomLandingMenu>(game, Primary, AssetAddressConstants.Menu_KingdomLanding);
        var mails = Open<MailMenu>(game, Primary, AssetAddressConstants.Menu_Mail);
        mails.SelectCategory(MailResource.MAIL_TYPE_INVITATIONS);
        mails.SelectMail(member.Mails.Single(mail => mail.InviteId == kingdom).ResourceId);
        mails.ClaimSelectedMail();
        game.WaitForMenu<KingdomProfileMenu>(Overlay);
        game.Press("[KINGDOM_JOIN]");
        var hall = game.WaitForMenu<KingdomLandingMenu>(Primary);
        game.Step(() => hall.MemberGroup.ActiveInHierarchy, "the kingdom");
        Assert.Equal(kingdom, ((ClientRoom_Social)game.Client.PrimaryRoom!).NetRoomInfo.Kingdom?.KingdomId);
        Assert.Single(MenuSystem.Get(Primary)!.CurrentMenus, menu => menu is KingdomLandingMenu);
        Assert.Null(MenuSystem.Get(Overlay)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody is offered once more what they have just been refused.</summary>
    [Theory]
    [InlineData(false, "[ERROR_KINGDOM_FULL]")]
    [InlineData(true, "[ERROR_KINGDOM_GONE]")]
    public async Task AnInvitationThatComesTooLateSaysWhyAndIsPutAway(bool isGone, string reason)
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Four Chairs");
        var member = game.Client.Member!;
        var kingdom = host.Member.KingdomId;
        host.Await(host.Room.Do_SendKingdomInvite(member.NameCode));
        game.Step(() => member.Mails.Exists(mail => mail.InviteId == kingdom), "the invitation");
        var mails = Open<MailMenu>(game, Primary, AssetAddressConstants.Menu_Mail);
        mails.SelectCategory(MailResource.MAIL_TYPE_INVITATIONS);
        mails.SelectMail(member.Mails.Single(mail => mail.InviteId == kingdom).ResourceId);
        mails.ClaimSelectedMail();
        game.WaitForMenu<KingdomProfileMenu>(Overlay);
        var seats = game.Server!.Kingdoms.Find(kingdom)!.Seats;
        if (!isGone) seats.AddRange(Enumerable.Repeat(seats[0], GameVariables.Inst.KingdomMaxMemberCount));
        else host.Await(host.Room.Do_Leave(kingdom, disband: true));
        game.Step(() => member.Mails.Exists(mail => mail.InviteId == kingdom) != isGone, "the letter");
        game.Press("[KINGDOM_JOIN]");
        Assert.Equal(reason.Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu == null, "peace");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnOpenLetterForgetsTheNameOfWhoeverIsBlocked()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Too Loud");
        var member = game.Client.Member!;
        host.Await(host.Room.Do_SendKingdomInvite(member.NameCode));
        game.Step(() => member.Mails.Exists(mail => mail.InviteId == host.Member.KingdomId), "the invitation");
        var mails = Open<MailMenu>(game, Primary, AssetAddressConstants.Menu_Mail);
        mails.SelectCategory(MailResource.MAIL_TYPE_INVITATIONS);
        mails.SelectMail(member.Mails.Single(mail => mail.InviteId == host.Member.KingdomId).ResourceId);
        var sender = mails.MailSenderLabel.Text;
        mails.Ask((ClientRoom room) => room.Do_BlockChatMessages(host.Member.MemberId, host.Member.Name));
        game.Step(() => member.BlockedMembers.Count > 0 && !mails.InputBlocked, "silence");
        mails.OnEnter();
        Assert.NotEqual(sender, mails.MailSenderLabel.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whose it is was drawn only then.</summary>
    [Fact]
    public async Task TheCrystalOfALetterIsToldByItsFollower()
    {
        await using var game = await StartAsync();
        var member = game.Client.Member!;
        const string title = "[MAIL_KINGDOM_CRESTS_TITLE]";
        game.Server!.ChangeOther(member.MemberId, MailResource.Create(
            title, "[MAIL_KINGDOM_CRESTS_BODY]", Utc.GetDate(), [new ChangeIntAddFollowerCrystal(1)]));
        game.Step(() => member.Mails.Exists(mail => mail.Title == title), "the letter");
        var mails = Open<MailMenu>(game, Primary, AssetAddressConstants.Menu_Mail);
        mails.SelectMail(member.Mails.Single(mail => mail.Title == title).ResourceId);
        mails.ClaimSelectedMail();
        var gain = Assert.Single(game.WaitForMenu<WalletMenu>(Popup).ResourcesGained);
        Assert.Equal((true, 1), (ResourceCache.IsFollowerCrystalHash(gain.Hash), member.RootResource.GetInt(gain.Hash)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoFindsAKingdomThroughTheChatReadsItsNameThere()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Four Chairs");
        Open<KingdomLandingMenu>(game, Primary, AssetAddressConstants.Menu_KingdomLanding).SendMenuControllerEvent("ShowChat");
        var chat = game.WaitForMenu<ChatMenu>(Primary);
        HeroProfileMenu.Show(chat, host.Member.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(Primary);
        profile.ButtonViewKingdomProfile();
        game.WaitForMenu<KingdomProfileMenu>(Overlay).JoinButton.Click();
        game.Step(() => game.Client is { Member.IsInKingdom: true, PrimaryRoom: ClientRoom_Social { NetRoomInfo.Kingdom: not null } });
        game.Step(() => !profile.InputBlocked, "profile");
        profile.CloseMenu();
        game.WaitForMenu<ChatMenu>(Primary).IncrementChatCategory(1);
        Assert.Equal("Four Chairs", chat.KingdomNameText.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AProfileOffersNoSecondInvitation()
    {
        await using var game = await StartAsync();
        var member = game.Client.Member!;
        using Neighbour host = Found(game, "Four Chairs"), guest = Found(game, "Full Stalls");
        Join(game, host);
        game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("KingdomRank", (int)Kingdom.KingdomRankType.Leader));
        game.Step(() => member.KingdomRank == (int)Kingdom.KingdomRankType.Leader, "rank");
        HeroProfileMenu.Show(PlayedGame.Screen!, guest.Member.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(Primary);
        profile.KingdomInviteButton.Click();
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        game.Step(() => guest.Member.Mails.Exists(mail => mail.InviteId == member.KingdomId), "invitation");
        game.Step(() => !profile.KingdomInviteButton.Object.ActiveSelf, "the end of the offer");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task APoliteNoIsNoError()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Four Chairs");
        Join(game, host);
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("KingdomRank", (int)Kingdom.KingdomRankType.Leader));
        game.Step(() => game.Client.Member.KingdomRank == (int)Kingdom.KingdomRankType.Leader, "rank");
        HeroProfileMenu.Show(PlayedGame.Screen!, game.Server.People.All.First().MemberId);
        game.WaitForMenu<HeroProfileMenu>(Primary).KingdomInviteButton.Click();
        game.WaitForMenu<MessageDialog>(Overlay).OnButtonConfirm();
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu is MessageDialog { Title.Text: "Kingdom invitation" } no
            && no.Message.Text.StartsWith("They thank you", StringComparison.Ordinal), "answer");
    }

    /// <summary>What the screens offer is what the server allows.</summary>
    [Fact]
    public async Task EveryRankSeesWhatItMayDo()
    {
        await using var game = await StartAsync();
        var member = game.Client.Member!;
        using var host = Found(game, "Four Chairs");
        Join(game, host, new ChangeIntSet("Ingot", 5_000));
        for (var rank = 0; rank <= (int)Kingdom.KingdomRankType.Leader; rank++)
        {
            game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("KingdomRank", rank));
            game.Step(() => member.KingdomRank == rank, "rank");
            var menu = Open<KingdomMenu>(
                game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Treasury));
            var treasury = (KingdomMenuTabTreasury)menu.ActivePanel!;
            treasury.KingdomGift.Button.Click();
            var question = game.WaitForMenu<PurchaseConfirmationTreasuryMenu>(Popup);
            var mayBuy = question.PurchaseButton.Object.ActiveInHierarchy;
            Assert.Equal((rank >= 2, !mayBuy), (mayBuy, question.LockedReasonText.Object.ActiveInHierarchy));
            var ingots = menu.KingdomData!.Ingots;
            var gifts = member.Mails.Count;
            if (mayBuy)
            {
                question.PurchaseButton.Button!.Click();
                game.Step(() => menu.KingdomData.Ingots < ingots && member.Mails.Count > gifts, "gift");
            }
            else question.CloseMenu();
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "treasury");

            var ranks = Open<KingdomRanksMenu>(game, Popup, AssetAddressConstants.Menu_KingdomRanks);
            var titles = ranks.Object.GetComponentsInChildren<Toggle>().ToArray();
            Assert.Equal(2, titles.Length);
            titles[1 - member.KingdomRankNameType].IsOn = true;
            var before = member.KingdomRankNameType;
            game.Step(() => member.KingdomRankNameType != before, "title");
            ranks.CloseMenu();
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "ranks");
            menu.CloseMenu();
            game.Step(() => MenuSystem.Get(Primary)!.CurrentMenu != menu, "home");
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoIsRaisedWhileReadingAboutTheRanksFindsTheirNewChair()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Next Chair");
        Join(game, host);
        var ranks = Open<KingdomRanksMenu>(game, Popup, AssetAddressConstants.Menu_KingdomRanks);
        Assert.Equal("[GOALS_RANK_N]".Localize((int)Kingdom.KingdomRankType.Count), FindOwn());
        host.Await(host.Room.Do_Promote(game.Client.Member!.MemberId, (int)Kingdom.KingdomRankType.Captain));
        game.Step(() => FindOwn() == "[GOALS_RANK_N]".Localize((int)Kingdom.KingdomRankType.Count - 1), "the next chair");
        Assert.Empty(game.Errors);

        // It says so behind the rank.
        string FindOwn()
        {
            string[] texts = [.. ranks.Object.GetComponentsInChildren<Label>().Select(label => label.Text)];
            return texts[Array.IndexOf(texts, "[KINGDOM_YOUR_RANK]".Localize()) - 1];
        }
    }

    [Fact]
    public async Task WhoReadsAboutGiftsAndTitlesWhenAWeekEndsReadsOnInTheNext()
    {
        const int Hour = 60 * 60;
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextWeeklyReset(Utc.GetDate()) - Utc.GetDate() - Hour));
        await using var game = await StartAsync();
        using var host = Found(game, "Late Readers");
        Join(game, host);
        var server = game.Server!;
        var account = server.Sessions.First(session => session.Member?.MemberId == game.Client.Member!.MemberId).Member!;
        server.Database.Store(() => new KingdomCrests(server).Earn(account, crests: 50));
        var gifts = Open<KingdomBazaarRewardsMenu>(game, Popup, AssetAddressConstants.Menu_KingdomBazaarRewards);
        var titles = Open<KingdomTitleInformationMenu>(game, Popup, AssetAddressConstants.Menu_KingdomTitleInformation);
        var nobody = CountUntaken();
        clock.Lead += TimeSpan.FromSeconds(Hour + 60);
        game.Step(() => CountUntaken() == nobody - 1, "the new title");
        game.Step(() => gifts.RefreshLabel.Text.Contains("23h"), "the new day");
        Assert.Empty(game.Errors);

        int CountUntaken() => titles.Object.GetComponentsInChildren<Label>()
            .Count(label => label.Text == "[KINGDOM_TITLE_NONE]".Localize());
    }

    /// <summary>Nobody needs a shield without a boss.</summary>
    [Fact]
    public async Task TheTreasurySellsNothingTwiceOrInVain()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host, new ChangeIntSet("Ingot", 300));
        var member = game.Client.Member!;
        game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("KingdomRank", 2));
        game.Step(() => member.KingdomRank == 2, "rank");
        var menu = Open<KingdomMenu>(
            game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Treasury));
        var treasury = (KingdomMenuTabTreasury)menu.ActivePanel!;
        Assert.Equal((menu.KingdomData!.GetActiveKingdomDefenseProgress() != null, true),
            (treasury.SpiritShield.Button.Interactable, treasury.BazaarRestock.Button.Interactable));

        treasury.BazaarRestock.Button.Click();
        game.WaitForMenu<PurchaseConfirmationTreasuryMenu>(Popup).PurchaseButton.Button!.Click();
        game.Step(() => !treasury.BazaarRestock.Button.Interactable, "restock");
        Assert.Equal((100, 2), (menu.KingdomData.Ingots, menu.KingdomData.BazaarMaxStock));

        treasury.KingdomGift.Button.Click();
        Assert.False(game.WaitForMenu<PurchaseConfirmationTreasuryMenu>(Popup).PurchaseButton.IsInteractable());
        Assert.Empty(game.Errors);
    }

    /// <summary>Two may have the same idea.</summary>
    [Fact]
    public async Task WhoStillThinksAboutAPurchaseSeesThatAnotherHasMadeIt()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host, new ChangeIntSet("Ingot", 500));
        BecomeGeneral(game);
        var menu = Open<KingdomMenu>(
            game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Treasury));
        ((KingdomMenuTabTreasury)menu.ActivePanel!).BazaarRestock.Button.Click();
        var question = game.WaitForMenu<PurchaseConfirmationTreasuryMenu>(Popup);
        Assert.Equal(("[STOCK_REMAINING:_N]".Localize(1), true), (question.StockText.Text, question.PurchaseButton.IsInteractable()));
        host.Await(host.Room.Do_TreasuryPurchaseBazaarRestock());
        game.Step(() => menu.KingdomData!.Ingots == 300, "the other's purchase");
        Assert.Equal(("[STOCK_REMAINING:_N]".Localize(0), false), (question.StockText.Text, question.PurchaseButton.IsInteractable()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoPressesWhatStandsOnTheTableMeansItsCard()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host);
        var menu = Open<KingdomMenu>(
            game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Overview));
        var guests = ((KingdomMenuTabOverview)menu.ActivePanel!).Guests.Where(guest => guest.Card.ActiveInHierarchy).ToArray();
        Assert.NotEmpty(guests);
        game.Step(() => !Lessons.Follow() && guests.All(guest => FindPressed(guest.Figure) == guest.Card), "guests");

        menu.ToggleOnTab((int)KingdomMenu.TabType.Treasury);
        game.Step(
            () => menu.ActivePanel is KingdomMenuTabTreasury { KingdomGift: var gift } && FindPressed(gift.Figure) == gift.Tag, "gift");

        SceneObject? FindPressed(SceneObject thing) => game.Engine.Events.Raycaster.Raycast(
            ((RectTransform)thing.Transform).GetWorldArea().Center).Object?.GetComponentInParent<Button>()?.Object;
    }

    /// <summary>Also when the menu opens there.</summary>
    [Fact]
    public async Task WhoComesToTheBazaarHasSeenItsNews()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host);
        var member = game.Client.Member!;
        game.Server!.ChangeOther(
            member.MemberId, new ChangeIntSet("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock));
        game.Step(() => member.KingdomNotificationFlags != 0, "news");
        Open<KingdomMenu>(game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Bazaar));
        game.Step(() => member.KingdomNotificationFlags == 0, "a look at it");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoIsAtHomeSeesThatTheBazaarIsFullAgain()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host, new ChangeIntSet("Ingot", 5_000));
        StayForDays(game);
        var mark = game.WaitForHub().KingdomButton.Notification!.Object;
        Assert.False(mark.ActiveSelf);
        host.Await(host.Room.Do_TreasuryPurchaseBazaarRestock());
        game.Step(() => mark.ActiveSelf, "the mark");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NobodyIsCalledToABazaarThatIsClosedToThem()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "First Day");
        Join(game, host, new ChangeIntSet("Ingot", 5_000));
        host.Await(host.Room.Do_TreasuryPurchaseBazaarRestock());
        var later = ((ClientRoom)game.Client.PrimaryRoom!).Do_GetServerTime();
        game.Step(later.GetComplete, "all news");
        Assert.Equal(0, game.Client.Member!.KingdomNotificationFlags);
        var menu = Open<KingdomMenu>(
            game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Bazaar));
        Assert.True(((KingdomMenuTabBazaar)menu.ActivePanel!).InactiveGroup.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NobodyBuysForTheDayAfterTheBazaarsLast()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Last Orders");
        Join(game, host);
        var kingdom = ((ClientRoom_Social)game.Client.PrimaryRoom!).NetRoomInfo.Kingdom!;
        var end = GameVariables.GetNextBattlePassReset(kingdom.LastResetDate);
        Assert.Equal("[PURCHASES_FOR_NEXT_TIER]".Localize(), ReadOn(daysLeft: 2));
        Assert.Equal("", ReadOn(daysLeft: 1));
        Assert.Empty(game.Errors);

        string ReadOn(int daysLeft)
        {
            kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("LastResetDate", end - daysLeft * TimeUtility.SECONDS_IN_DAY)));
            var menu = Open<KingdomBazaarRewardsMenu>(game, Popup, AssetAddressConstants.Menu_KingdomBazaarRewards);
            menu.SendBackButtonEvent();
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null, "the way back");
            return menu.SubtitleLabel.Text;
        }
    }

    [Fact]
    public async Task WhoIsSentAwayWhileReadingAboutOthersFindsTheDoor()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Short Stay");
        Join(game, host);
        var menu = Open<KingdomMenu>(game, Primary, AssetAddressConstants.Menu_Kingdom);
        menu.Send(MenuMessages.ShowKingdomMember, host.Member.MemberId);
        game.WaitForMenu<KingdomMemberProfileMenu>(Primary).Send(MenuMessages.ShowBazaarRewards);
        game.WaitForMenu<KingdomBazaarRewardsMenu>(Popup);
        host.Await(host.Room.Do_Kick(game.Client.Member!.MemberId));
        game.Press("[OKAY]");
        Assert.True(game.WaitForMenu<KingdomLandingMenu>(Primary).NonMemberGroup.ActiveInHierarchy);
        Assert.Null(MenuSystem.Get(Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task HomeTellsOfATableOnlyWhoHasOne()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "One Evening");
        Assert.Equal("Join a kingdom", game.WaitForHub().KingdomAbout.Text);
        Join(game, host);
        var hub = game.WaitForHub();
        Assert.Equal("The people at your table", hub.KingdomAbout.Text);
        host.Await(host.Room.Do_Kick(game.Client.Member!.MemberId));
        game.Step(() => hub.KingdomAbout.Text == "Join a kingdom", "the news");
    }

    [Fact]
    public async Task WhoIsSentAwayOnTheWayIntoAnotherRoomArrivesThere()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Open Doors");
        Join(game, host);
        Open<KingdomMenu>(game, Primary, AssetAddressConstants.Menu_Kingdom);
        var member = game.Client.Member!;
        host.SurpriseOnTheWay(host.Room.Do_Kick(member.MemberId), () => !member.IsInKingdom);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TwoWhoChangeTheKingdomAtOnceUndoNothing()
    {
        const int style = 4;
        await using var game = await StartAsync();
        using var host = Found(game, "Two Cooks");
        Join(game, host);
        BecomeGeneral(game);
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Recuit));
        var page = (KingdomAdminMenuTabPanel)menu.ActivePanel!;
        var kingdom = menu.SocialRoomInfo!.Kingdom!;
        Assert.NotEqual(style, kingdom.PlayStyle);
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { PlayStyle = style }));
        game.Step(() => kingdom.PlayStyle == style, "what the other one has changed");

        Assert.Single(page.Object.GetComponentsInChildren<Toggle>()).IsOn = true;
        page.UpdateButton.Click();
        game.Step(() => kingdom.InviteOnly, "the player's own change");
        Assert.Equal(style, kingdom.PlayStyle);
        Assert.Empty(game.Errors);
    }

    /// <summary>As from the profile of somebody who sits there.</summary>
    [Fact]
    public async Task WhoeverReadsAboutAKingdomAtHomeLearnsWhereToJoinIt()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "High Chairs");
        game.WaitForHub();
        PlayedGame.Screen!.ShowKingdom(host.Member.KingdomId);
        var profile = game.WaitForMenu<KingdomProfileMenu>(Overlay);
        Assert.Equal((false, true, "[KINGDOM_JOIN_ELSEWHERE]".Localize()),
            (profile.JoinButton.Object.ActiveSelf, profile.ObstacleLabel.Object.ActiveSelf, profile.ObstacleLabel.Text));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoReadsAboutAMemberSeesThemRise()
    {
        await using var game = await StartAsync();
        using Neighbour host = Found(game, "High Chairs"), guest = new(game, "Odo");
        guest.Await(guest.Room.Do_Join(host.Member.KingdomId));
        Join(game, host);
        BecomeGeneral(game);
        PlayedGame.Screen!.Send(MenuMessages.ShowKingdomMember, guest.Member.MemberId);
        var profile = game.WaitForMenu<KingdomMemberProfileMenu>(Primary);
        var demotion = profile.Object.GetComponentsInChildren<Button>()
            .Single(button => button.Object.GetComponentInChildren<Label>()?.Text == "[DEMOTE_HEADER]".Localize());
        Assert.False(demotion.Interactable);
        host.Await(host.Room.Do_Promote(guest.Member.MemberId, (int)Kingdom.KingdomRankType.Captain));
        game.Step(() => demotion.Interactable, "promotion");
        host.Await(host.Room.Do_Kick(guest.Member.MemberId));
        game.Step(() => !demotion.Interactable, "farewell");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverRanksTooLowToMoveAMemberReadsSoInTheProfile(bool isGeneral)
    {
        await using var game = await StartAsync();
        using Neighbour host = Found(game, "Odd Chairs"), guest = new(game, "Odo");
        guest.Await(guest.Room.Do_Join(host.Member.KingdomId));
        Join(game, host);
        if (isGeneral) BecomeGeneral(game);
        PlayedGame.Screen!.Send(MenuMessages.ShowKingdomMember, guest.Member.MemberId);
        var words = game.WaitForMenu<KingdomMemberProfileMenu>(Primary).Object.GetComponentsInChildren<Label>();
        Assert.Equal(!isGeneral, words.Exists(label => label.Text == "[ERROR_KINGDOM_RANK]".Localize()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoChoosesSomethingForAMemberWhoHasLeftReadsSo()
    {
        await using var game = await StartAsync();
        using Neighbour host = Found(game, "Short Chairs"), guest = new(game, "Odo");
        guest.Await(guest.Room.Do_Join(host.Member.KingdomId));
        Join(game, host);
        var menu = Open<KingdomMenu>(game, Primary, AssetAddressConstants.Menu_Kingdom);
        KingdomMemberActions.Show(menu, menu.SocialRoomInfo!.MemberInfos.Single(member => member.Name == "Odo"));
        var options = game.WaitForMenu<QuickOptionsPopupMenu>(Popup);
        // Whoever has just come can neither move others up or down nor send them away.
        Assert.Equal(2, options.Object.GetComponentsInChildren<Label>().Count(label => label.Text == "[ERROR_KINGDOM_RANK]".Localize()));
        host.Await(host.Room.Do_Kick(guest.Member.MemberId));
        game.Step(() => menu.SocialRoomInfo!.MemberInfos.Count == 2, "farewell");
        game.Press("[VIEW_DETAILS]");
        Assert.Equal("[ERROR_OUT_OF_DATE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        Assert.Same(menu, MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NewStallsAreMarkedWhereThePlayerIsAlready()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Full Stalls");
        Join(game, host, new ChangeIntSet("Ingot", 5_000));
        StayForDays(game);
        var landing = game.WaitForMenu<KingdomLandingMenu>(Primary);
        Assert.False(landing.RestockNotification.Object.ActiveSelf);
        host.Await(host.Room.Do_TreasuryPurchaseBazaarRestock());
        game.Step(() => landing.RestockNotification.Object.ActiveSelf, "mark");
        Assert.Empty(game.Errors);
    }

    /// <summary>Of a date that has come the server tells nobody.</summary>
    [Fact]
    public async Task WhoSitsAtTheTableReadsAtOnceThatABossHasCome()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await StartAsync();
        using var host = Found(game, "Open Gate");
        Join(game, host);
        var kingdom = game.Server!.Kingdoms.Find(host.Member.KingdomId)!.Kingdom;
        game.AwaitAnswers();
        clock.Lead += TimeSpan.FromSeconds(kingdom.GetActiveKingdomDefenseProgress()!.EndDate - Utc.GetDate());
        game.Step(() => kingdom.GetActiveKingdomDefenseProgress()!.StartDate > Utc.GetDate(), "the next boss");
        var menu = Open<KingdomMenu>(
            game, Primary, AssetAddressConstants.Menu_Kingdom, new KingdomMenu.InitData(KingdomMenu.TabType.Overview));
        const int seconds = 20;
        clock.Lead += TimeSpan.FromSeconds(kingdom.GetActiveKingdomDefenseProgress()!.StartDate - seconds - Utc.GetDate());
        var frames = 0;
        game.Step(() => frames++ > 120, "what the server has to tell before");
        game.AwaitAnswers();
        clock.Lead += TimeSpan.FromSeconds(seconds);
        game.Step(() => ((KingdomMenuTabOverview)menu.ActivePanel!).Boss.Button.IsCallToAction(), "the boss");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheChatShowsANewNoticeAtOnce()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Wet Paint");
        Join(game, host);
        PlayedGame.Screen!.SendMenuControllerEvent("ShowChat");
        var chat = game.WaitForMenu<ChatMenu>(Primary);
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { LoginMessage = "Dinner at eight" }));
        game.Step(() => chat.KingdomAnnouncementText.Text == "Dinner at eight", "notice");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ANoticeIsTakenDownByEmptyingIt()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Blank Wall");
        Join(game, host);
        var member = game.Client.Member!;
        game.Server!.ChangeOther(member.MemberId, new ChangeIntSet("KingdomRank", (int)Kingdom.KingdomRankType.General));
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { LoginMessage = "Wet paint" }));
        game.Step(() => member.KingdomRank == (int)Kingdom.KingdomRankType.General && member.KingdomAnnouncementCached == "Wet paint");
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Manage));
        var page = (KingdomAdminMenuTabPanel)menu.ActivePanel!;
        var kingdom = menu.SocialRoomInfo!.Kingdom!;

        Assert.Single(page.Object.GetComponentsInChildren<InputField>(), field => field.Text == "Wet paint").Text = "";
        page.UpdateButton.Click();
        game.Step(() => kingdom.LoginMessage == "", "an empty notice");
        game.Step(() => LocalizationUtility.GetUgcSafeString(member.KingdomAnnouncementCachedUgcString, member) == "", "and at home");
        Assert.Equal("Blank Wall", kingdom.Name);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatOthersSaveIsShownBesideWhatThePlayerWrites()
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Old Sign");
        Join(game, host);
        var member = BecomeGeneral(game);
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Manage));
        var page = (KingdomAdminMenuTabPanel)menu.ActivePanel!;
        var fields = page.Object.GetComponentsInChildren<InputField>().ToArray();
        fields[1].Text = "Mind the";
        // In one process the host's own request would count as the player's.
        menu.SocialRoomInfo!.Kingdom!.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeStringSet("Name", "New Sign"), new ChangeStringSet("LoginMessage", "Wet paint")));
        host.Await(host.Room.Do_MemberCustomizationsChanged());
        game.Step(() => fields[0].Text == "New Sign", "the new name");
        Assert.Equal(("Mind the", true), (fields[1].Text, page.UpdateButton.Interactable));
        menu.CloseMenu();

        PlayedGame.Screen!.Send(MenuMessages.ShowMember, member.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(Primary);
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { Name = "Newer Sign" }));
        game.Step(() => profile.Object.GetComponentsInChildren<Label>().Any(label => label.Text == "Newer Sign"), "the newer name");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(MessageDialog.Result.Back, "")]
    [InlineData(MessageDialog.Result.Cancel, "")]
    [InlineData(MessageDialog.Result.Accept, "‹공지› Soup at eight (sharp)")]
    public async Task WhoLeavesANoticeUnsavedIsAskedAboutIt(MessageDialog.Result answer, string notice)
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Wet Ink");
        Join(game, host);
        BecomeGeneral(game);
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { LoginMessage = KingdomChanges.NoMessage }));
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Manage));
        var kingdom = menu.SocialRoomInfo!.Kingdom!;
        game.Step(() => kingdom.LoginMessage == "", "an empty notice");
        var field = menu.ActivePanel!.Object.GetComponentsInChildren<InputField>().ElementAt(1);
        field.Text = "<공지> Soup at eight [sharp]";
        // It waits while the player looks at other pages.
        menu.ToggleOnTab(1);
        Assert.Single(menu.ActivePanel!.Object.GetComponentsInChildren<Toggle>()).IsOn = true;
        menu.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(Overlay);
        if (answer == MessageDialog.Result.Back) question.SendBackButtonEvent();
        else if (answer == MessageDialog.Result.Cancel) question.OnButtonCancel();
        else question.OnButtonConfirm();
        game.Step(() => !question.Exists() && (answer == MessageDialog.Result.Back || !menu.Exists()), "the answer");
        Assert.Equal((notice, answer == MessageDialog.Result.Back), (kingdom.LoginMessage, menu.Exists()));
        Assert.Equal(answer == MessageDialog.Result.Accept, kingdom.InviteOnly);
        if (menu.Exists()) Assert.Equal("<공지> Soup at eight [sharp]", field.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>As who ends the game by the bar's menu. The language is changed in the settings, which lie above the kingdom's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoLeavesTheGameIsAskedAboutTheirNotice(bool isInSettings)
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Wet Ink");
        Join(game, host);
        BecomeGeneral(game);
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Manage));
        var kingdom = menu.SocialRoomInfo!.Kingdom!;
        menu.ActivePanel!.Object.GetComponentsInChildren<InputField>().ElementAt(1).Text = "Soup at eight";
        if (isInSettings)
        {
            UserPreferences.Settings.ShadowsEnabled = true;
            menu.SendMenuControllerEvent(
                VyrnMenu.MenuEvent_ShowSettingsMenu, new SettingsMenu.SettingsMenuData(SettingsMenu.TabType.Display));
            var picture = (SettingsMenuTabPanelDisplay)game.WaitForMenu<SettingsMenu>(Primary).ActivePanel!;
            picture.CurrentDataObjects.Single(row => row.HeadingText == "[SHADOWS_ENABLED_HEADER]").CurrentOptionIndex = 0;
        }
        var hasLeft = false;
        SystemUtility.LeaveMenus(() => hasLeft = true);
        for (var questions = isInSettings ? 2 : 1; questions > 0; questions--)
        {
            Assert.False(hasLeft);
            var question = game.WaitForMenu<MessageDialog>(Overlay);
            question.OnButtonConfirm();
            game.Step(() => !question.Exists(), "the answer");
        }
        game.Step(() => hasLeft, "the way out");
        Assert.Equal("Soup at eight", kingdom.LoginMessage);
        Assert.Equal(!isInSettings, UserPreferences.Settings.ShadowsEnabled);
        Assert.Empty(game.Errors);
    }

    /// <summary>It looks like a tag. The player can still mend it.</summary>
    [Fact]
    public async Task ANoticeThatNobodyCouldReadIsRefused()
    {
        const string notice = "<Dinner at eight>";
        await using var game = await StartAsync();
        using var host = Found(game, "Blank Wall");
        Join(game, host);
        BecomeGeneral(game);
        var menu = Open<KingdomAdminMenu>(
            game, Primary, AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Manage));
        var page = (KingdomAdminMenuTabPanel)menu.ActivePanel!;
        var kingdom = menu.SocialRoomInfo!.Kingdom!;
        var before = kingdom.LoginMessage;
        var field = Assert.Single(page.Object.GetComponentsInChildren<InputField>(), field => field.Text == before);
        field.Text = notice;
        menu.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(Overlay);
        question.OnButtonConfirm();
        game.Step(() => !question.Exists(), "the refusal");
        Assert.Equal("[ERROR_MESSAGE_UNREADABLE]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        game.Step(() => PlayedGame.Screen == menu && !menu.InputBlocked, "the page again");
        menu.ToggleOnTab(1);
        Assert.Single(menu.ActivePanel!.Object.GetComponentsInChildren<Toggle>()).IsOn = true;
        ((KingdomAdminMenuTabPanel)menu.ActivePanel).UpdateButton.Click();
        game.Step(() => kingdom.InviteOnly, "another page to be saved");
        Assert.Equal((notice, before), (field.Text, kingdom.LoginMessage));
    }

    /// <summary>The player's own stands on the list, or else below it. From there others can be looked at.</summary>
    [Theory]
    [InlineData(0, "-")]
    [InlineData(99_000_000, "1")]
    public async Task KingdomsAreRankedByTheirCrests(int crests, string place)
    {
        await using var game = await StartAsync();
        using var host = Found(game, "Small Beer");
        Join(game, host, new ChangeIntSet("Crests", crests));
        var menu = Open<KingdomLeaderboardMenu>(game, Popup, AssetAddressConstants.Menu_KingdomLeaderboards);
        var list = menu.AllTimeLeaderboardDisplay.Object;
        var rows = Array.Empty<LeaderboardListEntry>();
        game.Step(() => (rows = [.. list.GetComponentsInChildren<LeaderboardListEntry>()]).Length > 1, "ranks");
        var own = Assert.Single(rows, row => row.LastHighlightedState);
        Assert.Equal(("Small Beer", place), (own.EntryNameLabel.Text, own.PositionLabel.Text));

        var other = rows.First(row => row != own);
        other.OnLeaderboardButtonPressed();
        game.WaitForMenu<QuickOptionsPopupMenu>(Popup);
        game.Press("[VIEW_DETAILS]");
        Assert.Equal(other.EntryNameLabel.Text, game.WaitForMenu<KingdomProfileMenu>(Overlay).KingdomNameLabel.Text);
        Assert.Empty(game.Errors);
    }
}
