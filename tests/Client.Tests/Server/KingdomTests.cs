using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Kingdoms, played by several people over real connections.</summary>
public sealed class KingdomTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    /// <summary>From the founding to the last one who closes the door.</summary>
    [Fact]
    public void AKingdomIsFoundedJoinedLedAndLeft()
    {
        const string Achievement = "Achievement_19", Achievements = "Achievements";
        var leader = Join(new ChangeObjectAdd("Task",
            [new ChangeStringSet("TaskId", Achievement), new ChangeStringSet("Context", Achievements),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)]) { ResourceId = 77_000 });
        var second = Join();
        var third = Join();
        Do(RoomOf(leader).Do_Create("The Night Shelf"));
        Play(() => leader.Member!.ActiveGoals[Achievements].Find(task => task.TaskId == Achievement)!.Completed);
        var kingdom = leader.Member!.KingdomId;
        Assert.Equal((3, "The Night Shelf"), (leader.Member.KingdomRank, RoomOf(leader).NetRoomInfo.Kingdom!.Name));
        Assert.True(Await(RoomOf(second).Do_Create("the night shelf")).GetError());

        // Names of the game's own people are keys, and everybody knows them by what they read.
        Assert.True(Await(RoomOf(second).Do_Create("half past soup")).GetError());
        var soup = Assert.Single(Await(RoomOf(second).Do_KingdomSearch(-1, -1, -1, -1, "past soup", 0)).Result);
        Assert.StartsWith("[", soup.Name);
        Assert.True(soup is { PvEFocused: true, PvPFocused: true });

        var found = Assert.Single(Await(RoomOf(second).Do_KingdomSearch(-1, -1, -1, -1, "night", 0)).Result);
        Assert.Equal((kingdom, 1), (found.KingdomId, found.MemberCount));
        Assert.Equal((true, false, true), (found.Casual, found.Hardcore, found.NewPlayerFriendly));
        foreach (var other in new[] { second, third }) Do(RoomOf(other).Do_Join(kingdom));
        AssertAllAgree();
        Assert.Equal(3, RoomOf(leader).NetRoomInfo.MemberInfos.Count);

        Do(RoomOf(leader).Do_Promote(second.Member!.MemberId, 1));
        Do(RoomOf(leader).Do_Promote(second.Member.MemberId, 2));
        AssertAllAgree();
        Do(RoomOf(leader).Do_TransferLeadership(second.Member.MemberId));
        AssertAllAgree();
        Do(RoomOf(second).Do_Kick(third.Member!.MemberId));
        AssertAllAgree();
        Assert.False(third.Member.IsInKingdom);

        Do(RoomOf(second).Do_Leave(kingdom, disband: false));
        AssertAllAgree();
        Assert.Equal(3, leader.Member.KingdomRank);
        Assert.Equal("OWNRANK LEAVE LEAVE PROMOTE PROMOTE PROMOTE JOIN JOIN CREATED", string.Join(' ',
            RoomOf(leader).NetRoomInfo.Kingdom!.ActivityLog.Select(deed =>
                LocalizationUtility.GetLocalisedActivityLogMessage(deed, leader.Member)["[KINGDOM_ACTIVITY_".Length..^1])));
        Do(RoomOf(leader).Do_Leave(kingdom, disband: false));
        AssertAllAgree();
        Assert.Null(Server.Kingdoms.Find(kingdom));
    }

    [Fact]
    public void WomenWhomTheGamePlaysGoByTheTitlesOfWomen()
    {
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var room = RoomOf(player).NetRoomInfo;
        Assert.All(room.MemberInfos.Where(member => MadeUpPeople.Include(member.MemberId)), person => Assert.Equal(
            LocalizationCodesUtility.GetKingdomRankName(person.KingdomRank, person.HeroCharacterId),
            room.Kingdom!.GetKingdomRankTitle(person.KingdomRank, person.KingdomRankType)));
    }

    [Fact]
    public void WhoComesWithAKingdomWasThereBeforeThePlayer()
    {
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        foreach (var person in RoomOf(player).NetRoomInfo.MemberInfos.Where(member => MadeUpPeople.Include(member.MemberId)))
        {
            var profile = Await(RoomOf(player).Do_RequestMemberActiveHeroInfo(person.MemberId, getMainHero: true)).Result!;
            Assert.InRange(player.Member!.KingdomJoinDate - profile.KingdomJoinDate, 1, 366 * 86_400);
        }
    }

    /// <summary>What one reads of it doesn't run along with the clock.</summary>
    [Fact]
    public void WhomTheGamePlaysLooksInOnceADay()
    {
        const int Hours = 10 * 24;
        var now = Utc.GetDate();
        // Late and early visits may fall into one hour.
        Assert.All(Server.People.All, person => Assert.InRange(
            Enumerable.Range(0, Hours).Select(hour => person.GetLastSeenDate(now + hour * 3600)).Distinct().Count(), 8, 12));
    }

    [Fact]
    public void WhomTheGamePlaysWasThereWhenTheyTalkedOrFought()
    {
        const int Days = 6;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        for (var day = 0; day < Days; day++)
        {
            clock.Lead += TimeSpan.FromDays(1);
            player = Return(player);
            var (chat, room) = (player.ChatClient, player.ChatClient.KingdomChatRoomInfo!);
            chat.SendMessage(room.ChatRoomId, "Is anybody here real?", "", "");
            HearAll();
            clock.Lead += TimeSpan.FromMinutes(1);
            Play(() => room.ChatMessages[^1].MemberId != player.Member!.MemberId);
            HearAll();
            Assert.InRange(Utc.GetDate() - LastSeen(room.ChatMessages[^1].MemberId), 0, 60);
            var boss = RoomOf(player).NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!;
            Assert.All(boss.MemberDefenseProgresses, fighter => Assert.InRange(LastSeen(fighter.MemberId), boss.StartDate, Utc.GetDate()));
        }

        long LastSeen(long id) => RoomOf(player).NetRoomInfo.MemberInfos.Single(member => member.MemberId == id).LastSeenDate;
    }

    /// <summary>They were founded when the game had other texts. What players have written and settled stays.</summary>
    [Fact]
    public async Task OlderKingdomsOfTheGameSayWhatNewOnesDo()
    {
        const long Breakfast = 1, Trolls = 3, Helpings = 5, Shelf = 10, Player = 100_001;
        const int VerySerious = 4;
        var texts = Describe();
        foreach (var id in new[] { Breakfast, Trolls })
            Server.Kingdoms.Change(Server.Kingdoms.Find(id)!,
            [
                new ChangeStringSet("Name", $"Old {id}"), new ChangeStringSet("RecruitmentMessage", "Come in."),
                new ChangeStringSet("LoginMessage", "Sit down."),
                new ChangeIntSet("KingdomSettingsFlags", (int)Kingdom.KingdomSettingsFlag.Casual),
                .. id == Trolls ? [new ChangeLongSet("LastEditedKingdomNameMemberId", Player)] : Array.Empty<ResourceChange>(),
            ], Server.Random);
        foreach (var id in new[] { Helpings, Shelf })
            Server.Kingdoms.Change(Server.Kingdoms.Find(id)!, [new ChangeIntSet("KingdomPlayStyle", VerySerious)], Server.Random);
        Server.Kingdoms.Change(Server.Kingdoms.Find(Shelf)!,
            [new ChangeIntSet("KingdomSettingsFlags", (int)Kingdom.KingdomSettingsFlag.Hardcore)], Server.Random);
        var player = Join();
        Do(RoomOf(player).Do_Join(Breakfast));
        Leave(player);
        await Connection.RestartServerAsync();
        Assert.Equal((texts.Name, texts.Invitation, texts.Greeting, texts.Flags | Kingdom.KingdomSettingsFlag.Casual), Describe());
        Assert.Equal("Old 3", Server.Kingdoms.Find(Trolls)!.Kingdom.Name);
        Assert.Equal((0, VerySerious), (Server.Kingdoms.Find(Helpings)!.Kingdom.PlayStyle, Server.Kingdoms.Find(Shelf)!.Kingdom.PlayStyle));
        var member = LogIn(player.Member!.MemberId).Member!;
        Assert.Equal((texts.Name, texts.Greeting), (member.KingdomNameCached, member.KingdomAnnouncementCached));

        (string Name, string Invitation, string Greeting, Kingdom.KingdomSettingsFlag Flags) Describe() =>
            Server.Kingdoms.Find(Breakfast)!.Kingdom is var kingdom
                ? (kingdom.Name, kingdom.RecruitmentMessage, kingdom.LoginMessage, kingdom.SettingsFlags) : default;
    }

    [Fact]
    public void OnlyWhoHasNoKingdomReadsThatOneWouldLikeCompany()
    {
        var call = Array.Find(Server.Content.ReadTable<NewsData[]>("Server/News.json"), news => news.UniqueIdentifier == "KINGDOMS")!;
        var player = Join(new ChangeIntSet("HighestHeroLevel", call.RequiredLevel),
            new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.SocialTabUnlocked));
        Assert.True(IsCalled());
        Do(RoomOf(player).Do_Create("The Night Shelf"));
        Assert.False(IsCalled());

        bool IsCalled() => call.AreMemberRequirementsMet(player.Member!, player.Member!.GetDate());
    }

    /// <param name="minutes">For a while the server expects them back.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(90)]
    public void TheOthersReadWhenSomebodyHasLeft(int minutes)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        var guest = Join();
        Do(RoomOf(founder).Do_Create("The Late Supper"));
        Do(RoomOf(guest).Do_Join(founder.Member!.KingdomId));
        clock.Lead += TimeSpan.FromHours(3);
        HearAll();
        var date = Utc.GetDate();
        Leave(guest);
        clock.Lead += TimeSpan.FromMinutes(minutes);
        HearAll();
        founder = Return(founder);
        var info = RoomOf(founder).NetRoomInfo.MemberInfos.Single(member => member.MemberId == guest.Member!.MemberId);
        Assert.InRange(info.LastSeenDate, date - 30, date + 30);
    }

    /// <summary>Whom the game plays keeps the chair for them, but not from them.</summary>
    [Fact]
    public void PlayersLeadWhatPlayersHaveFounded()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        var second = Join();
        Do(RoomOf(founder).Do_Create("The Open Door"));
        var kingdom = founder.Member!.KingdomId;
        clock.Lead += TimeSpan.FromDays(1);
        founder = Return(founder);
        var deputy = RoomOf(founder).NetRoomInfo.MemberInfos.Single(member => member.MemberId != founder.Member!.MemberId).MemberId;
        Do(RoomOf(founder).Do_Promote(deputy, 1));
        Do(RoomOf(founder).Do_Leave(kingdom, disband: false));
        Assert.Equal(deputy, Server.Kingdoms.Find(kingdom)!.Kingdom.LeaderMemberId);

        Do(RoomOf(founder).Do_Join(kingdom));
        Do(RoomOf(second).Do_Join(kingdom));
        AssertAllAgree();
        Assert.Equal((3, 0), (founder.Member!.KingdomRank, second.Member!.KingdomRank));
        Do(RoomOf(founder).Do_Leave(kingdom, disband: false));
        AssertAllAgree();
        Assert.Equal(3, second.Member.KingdomRank);
        Assert.Equal(second.Member.MemberId, Server.Kingdoms.Find(kingdom)!.Kingdom.LeaderMemberId);
    }

    /// <summary>Until somebody else leads, the kingdom knows them as its leader.</summary>
    [Fact]
    public void WhoHasGivenUpTheLeadCanBeSentAway()
    {
        var founder = Join();
        var second = Join();
        Do(RoomOf(founder).Do_Create("The Empty Chair"));
        Do(RoomOf(second).Do_Join(founder.Member!.KingdomId));
        foreach (var rank in new[] { 1, 2 }) Do(RoomOf(founder).Do_Promote(second.Member!.MemberId, rank));
        foreach (var rank in new[] { 2, 1 }) Do(RoomOf(founder).Do_Demote(founder.Member.MemberId, rank));
        Do(RoomOf(second).Do_Kick(founder.Member.MemberId));
        AssertAllAgree();
        Assert.Equal((3, false), (second.Member!.KingdomRank, founder.Member.IsInKingdom));
    }

    /// <summary>The next day would give it back.</summary>
    [Fact]
    public void NobodyTakesOverAKingdomWhoCannotKeepIt()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        Do(RoomOf(founder).Do_Create("The Warm Chair"));
        clock.Lead += TimeSpan.FromDays(1);
        founder = Return(founder);
        var guest = RoomOf(founder).NetRoomInfo.MemberInfos.Single(member => MadeUpPeople.Include(member.MemberId)).MemberId;
        foreach (var rank in new[] { 1, 2 }) Do(RoomOf(founder).Do_Promote(guest, rank));
        Assert.Equal("[ERROR_KINGDOM_LEAD_DECLINED]", Await(RoomOf(founder).Do_TransferLeadership(guest)).GetResult());
        Assert.Equal(3, founder.Member!.KingdomRank);
        AssertAllAgree();
    }

    [Fact]
    public void WhoHasGivenUpTheLeadIsFollowedByAnotherPlayer()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        var second = Join();
        Do(RoomOf(founder).Do_Create("The Empty Chair"));
        Do(RoomOf(second).Do_Join(founder.Member!.KingdomId));
        Do(RoomOf(founder).Do_Demote(founder.Member.MemberId, 2));
        clock.Lead += TimeSpan.FromDays(1);
        (founder, second) = (Return(founder), Return(second));
        Assert.Equal((2, 3), (founder.Member!.KingdomRank, second.Member!.KingdomRank));
        AssertAllAgree();
    }

    [Fact]
    public void AfterAWeekAloneNoListNamesAnybodyTwice()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        var other = Join();
        Do(RoomOf(founder).Do_Create("The Open Door"));
        Do(RoomOf(other).Do_Create("The Other Door"));
        clock.Lead += TimeSpan.FromDays(7);
        (founder, other) = (Return(founder), Return(other));
        var stored = Server.Kingdoms.Find(founder.Member!.KingdomId)!;
        var members = RoomOf(founder).NetRoomInfo.MemberInfos;
        Assert.InRange(members.Count, 3, 9);
        AssertNamesNobodyTwice(members.Concat(RoomOf(other).NetRoomInfo.MemberInfos).Select(member => member.Name));
        var joined = stored.Kingdom.ActivityLog.Where(entry => entry.ActivityType == KingdomActivityType.Join).ToArray();
        AssertNamesNobodyTwice(joined.Select(entry => entry.LogParameters));
        // One came each night, and none only now that somebody looks.
        Assert.All(joined, entry => Assert.Equal(GameVariables.GetLastDailyReset(entry.Date), entry.Date));
        Assert.Distinct(joined.Select(entry => entry.Date));
        Assert.Equal(joined.Select(entry => entry.Date), stored.Seats.Select(seat => seat.JoinDate).OrderDescending().Take(joined.Length));
        AssertAllAgree();

        static void AssertNamesNobodyTwice(IEnumerable<string> names) =>
            Assert.Empty(names.GroupBy(name => name).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    /// <summary>By night those whom the game plays sit down, too, but only who may.</summary>
    [Fact]
    public void NobodyComesThroughAClosedDoorOrBackThroughTheirOwn()
    {
        const int Level = 20;
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        Do(RoomOf(founder).Do_Create("The Choosy Door"));
        var first = Assert.Single(PassNight());
        Do(RoomOf(founder).Do_Kick(first.MemberId));
        var second = Assert.Single(PassNight());
        Assert.NotEqual(first.MemberId, second.MemberId);
        Do(RoomOf(founder).Do_SaveAdminChanges(new KingdomChanges { MinimumHeroLevel = Level }));
        Assert.InRange(Assert.Single(PassNight(), member => member.MemberId != second.MemberId).HeroLevel, Level, 50);
        Do(RoomOf(founder).Do_SaveAdminChanges(new KingdomChanges { IsInviteOnly = 1 }));
        Assert.Equal(2, PassNight().Length);

        KingdomMemberInfo[] PassNight()
        {
            clock.Lead += TimeSpan.FromDays(1);
            founder = Return(founder);
            return [.. RoomOf(founder).NetRoomInfo.MemberInfos.Where(member => MadeUpPeople.Include(member.MemberId))];
        }
    }

    /// <summary>Players read that they fight from the next one on.</summary>
    [Fact]
    public void NobodyFightsABossWhoCameBeforeThem()
    {
        const int Days = 6;
        using var clock = new LaterClock(TimeSpan.Zero);
        var founder = Join();
        Do(RoomOf(founder).Do_Create("The Punctual Table"));
        var stored = Server.Kingdoms.Find(founder.Member!.KingdomId)!;
        var fought = 0;
        for (var halfDay = 0; halfDay < 2 * Days; halfDay++)
        {
            clock.Lead += TimeSpan.FromDays(0.5);
            founder = Return(founder);
            foreach (var boss in stored.Kingdom.KingdomResource.KingdomDefenseProgressResources)
            foreach (var fighter in boss.MemberDefenseProgresses)
            {
                Assert.InRange(stored.Seats.Find(seat => seat.MemberId == fighter.MemberId)!.JoinDate, 0, boss.StartDate);
                fought++;
            }
        }
        Assert.NotEqual(0, fought);
    }

    [Fact]
    public void ALeaderWhomTheGamePlaysPromotesWhoDoesMuch()
    {
        var first = Join();
        var second = Join();
        foreach (var player in new[] { first, second }) Do(RoomOf(player).Do_Join(1));
        foreach (var (crests, rank) in new[] { (99, 0), (1, 1), (299, 1), (1, 2), (5_000, 2) })
        {
            var account = Server.Sessions.Single(session => session.Member?.MemberId == first.Member!.MemberId).Member!;
            Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests));
            AssertAllAgree($"{crests} crests");
            Assert.Equal((rank, 0), (first.Member!.KingdomRank, second.Member!.KingdomRank));
        }
    }

    /// <summary>Also when nobody has collected it before another one takes its place.</summary>
    [Fact]
    public void AFinishedBountyBringsTheKingdomItsCrests()
    {
        const int Bounty = 901;
        var player = Join(
            new ChangeObjectAdd("Task",
            [
                new ChangeStringSet("TaskId", "DailyBounty_Bronze_Loudwork"),
                new ChangeStringSet("Context", Member.TASK_CONTEXT_DAILY_BOUNTIES),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
            ]) { ResourceId = Bounty }, new ChangeLongSet("DailyBountyId0", Bounty));
        Do(RoomOf(player).Do_Create("The Paid Goose"));
        Await(RoomOf(player).Do_ChangeRoom(RoomType.Tavern, ""));
        Play(() => player.PrimaryRoom is ClientRoom_Tavern);
        var offer = player.Member!.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES)!.GetTaskId(0);
        Do(((ClientRoom_Tavern)player.PrimaryRoom!).Do_SelectDailyBounty(0, 0, offer, player.Member.BountyTokens, 0));
        Assert.Equal(KingdomCrests.PerBounty, player.Member.GetWeeklyData(player.Member.GetDate())?.Crests);
        AssertAllAgree();
    }

    /// <summary>They see who has earned how much, and what comes next.</summary>
    [Fact]
    public void OthersAtTheTableSeeAtOnceWhatSomebodyEarns()
    {
        var earner = Join();
        var onlooker = Join();
        Do(RoomOf(earner).Do_Create("The Open Ledger"));
        Do(RoomOf(onlooker).Do_Join(earner.Member!.KingdomId));
        HearAll();
        var account = Server.Sessions.Single(session => session.Member?.MemberId == earner.Member.MemberId).Member!;
        var crests = GameVariables.Inst.KingdomRewardsCrestPerTier[1];
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests));
        AssertAllAgree();
        var room = RoomOf(onlooker).NetRoomInfo;
        Assert.Equal(crests, room.MemberInfos.Single(member => member.MemberId == earner.Member.MemberId).CrestsWeekly);
        Assert.Equal(KingdomCrests.RewardOf(2), room.NextCrestRewardRecipe!.Name);
    }

    [Fact]
    public void WhoWaitsAtTheWallReadsWhatTheNextBossBrings()
    {
        const int Tier = 3;
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Create("The Long Watch"));
        var kingdom = Server.Kingdoms.Find(player.Member!.KingdomId)!;
        var boss = kingdom.Kingdom.GetActiveKingdomDefenseProgress()!;
        Server.Kingdoms.Change(kingdom, [new ChangeNavigate(boss.ResourceId, new ChangeIntSet("Tier", Tier))], Server.Random);
        clock.Lead += TimeSpan.FromSeconds(GameVariables.Inst.KingdomDefenseBossActiveDuration + 61);
        Play(() => kingdom.Kingdom.GetActiveKingdomDefenseProgress() is { Tier: Tier - 1 });
        HearAll();
        var room = RoomOf(player).NetRoomInfo;
        Assert.Equal(
            (Kingdom.GetKingdomDefenseRewardRecipeId(Tier - 1, Kingdom.DefenseRank.Basic),
                Kingdom.GetKingdomDefenseFailedRewardRecipeId(Tier - 1, Kingdom.DefenseRank.Basic)),
            (room.KingdomDefenseRewardRecipes[0].Name, room.KingdomDefenseFailedRewardRecipes[0].Name));
    }

    /// <summary>Its rewards have come nearer in the middle of a week, and its bosses have become weaker.</summary>
    [Fact]
    public void AKingdomFromBeforeGetsWhatIsNowWithinReach()
    {
        const int Crests = 700;
        var player = Join();
        Do(RoomOf(player).Do_Create("The Long Wait"));
        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        var kingdom = Server.Kingdoms.Find(account.KingdomId)!;
        var boss = kingdom.Kingdom.GetActiveKingdomDefenseProgress()!;
        var life = boss.TargetLife;
        Server.Kingdoms.Change(kingdom, [new ChangeNavigateKingdomWeeklyData(Utc.GetDate(), new ChangeIntSet("Crests", Crests)),
            new ChangeNavigate(boss.ResourceId, new ChangeIntSet("TargetLife", 2 * life))], Server.Random);
        player = Return(player);
        Assert.Equal(life, RoomOf(player).NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!.TargetLife);
        account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        for (var i = 0; i < 2; i++) Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests: 1));
        AssertAllAgree();
        Assert.Equal(GameVariables.Inst.GetWeeklyKingdomCrestRewardTier(Crests),
            player.Member!.Mails.Count(mail => mail.Title == "[MAIL_KINGDOM_CRESTS_TITLE]"));
    }

    /// <summary>Those whom the game plays hand in the crests of a week's last day when the next week has begun.</summary>
    [Fact]
    public void WhatAWeekHasPaidLateTheNextOnePaysAgain()
    {
        var first = GameVariables.Inst.KingdomRewardsCrestPerTier[0];
        var reset = GameVariables.GetNextWeeklyReset(Utc.GetDate());
        using var clock = new LaterClock(TimeSpan.FromSeconds(reset - Utc.GetDate() - 30));
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var stored = Server.Kingdoms.Find(1)!;
        Server.Kingdoms.Change(stored, [new ChangeNavigateKingdomWeeklyData(
            Utc.GetDate(), new ChangeIntSet("Crests", first - 1), new ChangeIntSet("Tier", 0))], Server.Random);
        clock.Lead += TimeSpan.FromSeconds(65);
        Play(() => stored.Kingdom.LastResetDate == reset);
        var ofLastWeek = CountRewards();
        Assert.NotEqual(0, ofLastWeek);

        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, first));
        Assert.Equal(1, CountRewards() - ofLastWeek);

        int CountRewards()
        {
            HearAll();
            return player.Member!.Mails.Count(mail => mail.Title == "[MAIL_KINGDOM_CRESTS_TITLE]");
        }
    }

    /// <summary>Who comes back has none, and no list says otherwise.</summary>
    [Fact]
    public void WhoLeavesTheKingdomGivesTheirTitleBack()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests: 50_000));
        clock.Lead += TimeSpan.FromDays(7);
        player = Return(player);
        Assert.Equal(player.Member!.MemberId, Assert.Single(RoomOf(player).NetRoomInfo.Kingdom!.MasterOfCrests).MemberId);
        Do(RoomOf(player).Do_Leave(1, disband: false));
        Do(RoomOf(player).Do_Join(1));
        AssertAllAgree();
        Assert.Equal((0, 0), (player.Member.KingdomFlags, RoomOf(player).NetRoomInfo.Kingdom!.MasterOfCrests.Count));
    }

    /// <summary>The gifts count what all have bought, whoever plays them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void WhoeverHasBoughtMostIsMasterOfCoin(int purchases)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        if (purchases > 0) Server.ChangeOther(player.Member!.MemberId, new ChangeIntAdd("BazaarPurchases", purchases));
        clock.Lead += TimeSpan.FromDays(7);
        player = Return(player);
        var master = Assert.Single(RoomOf(player).NetRoomInfo.Kingdom!.MasterOfCoin);
        Assert.Equal(purchases > 0, master.MemberId == player.Member!.MemberId);
    }

    [Fact]
    public void TheMasterOfArmsEarnsMoreHonour()
    {
        var player = Join();
        foreach (var title in new[] { KingdomFlags.None, KingdomFlags.MasterOfArms })
        {
            Server.ChangeOther(player.Member!.MemberId, new ChangeIntSet("KingdomFlags", (int)title));
            Server.ChangeOther(player.Member.MemberId, new ChangeIntAdd("Honor", 40));
        }
        AssertAllAgree();
        Assert.Equal(40 + 44, player.Member!.Honor);
    }

    /// <summary>The account still knows what they did for the kingdom before, and the kingdom what they did weeks ago.</summary>
    [Theory]
    [InlineData(5, 7)]
    [InlineData(1, 21)]
    public void OnlyLastWeeksCrestsForThisKingdomEarnTheTitle(long next, int days)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests: 50_000));
        if (next != 1)
        {
            Do(RoomOf(player).Do_Leave(1, disband: false));
            Do(RoomOf(player).Do_Join(next));
        }
        clock.Lead += TimeSpan.FromDays(days);
        player = Return(player);
        var master = Assert.Single(RoomOf(player).NetRoomInfo.Kingdom!.MasterOfCrests);
        Assert.NotEqual(player.Member!.MemberId, master.MemberId);
        Assert.Equal(0, player.Member.KingdomFlags);
    }

    /// <summary>Or they would sit in the middle of the table at once, above the kingdom's own sum.</summary>
    [Fact]
    public void WhoComesFromAnotherKingdomHasDoneNothingYetForThisOne()
    {
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, crests: 50_000));
        HearAll();
        Assert.All(GetDeeds(), deeds => Assert.True(deeds > 0));
        Do(RoomOf(player).Do_Leave(1, disband: false));
        Do(RoomOf(player).Do_Join(5));
        Assert.Equal([0, 0], GetDeeds());

        int[] GetDeeds()
        {
            var own = KingdomMemberInfo.GetMemberInfoFromMemberId(RoomOf(player).NetRoomInfo.MemberInfos, player.Member!.MemberId)!;
            return [own.CrestsWeekly, own.IngotsWeekly];
        }
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    public void HomeNamesTheWallUntilOnesWholeShareIsEarned(int more, bool isNamed)
    {
        var player = Join();
        Do(RoomOf(player).Do_Create("Enough Said"));
        var kingdom = Server.Kingdoms.Find(player.Member!.KingdomId)!;
        var boss = kingdom.Kingdom.GetActiveKingdomDefenseProgress()!;
        var whole = Math.Max(boss.TargetLife, GameVariables.Inst.KingdomDefenseSilverGoldRequirementsPerTier[boss.Tier][^1]);
        var share = KingdomDefenseProgressResourceMember.Create(player.Member, boss.ResourceId, energy: 2);
        share.Then = [.. share.Then!, new ChangeIntSet("DamageDealt", whole + more)];
        Server.Kingdoms.Change(kingdom, [new ChangeNavigate(boss.ResourceId, share)], Server.Random);
        Do(RoomOf(player).Do_ChangeRoom(RoomType.Anchor));
        Play(() => player.PrimaryRoom is ClientRoom_Anchor);
        Assert.Equal(isNamed, ((ClientRoom_Anchor)player.PrimaryRoom!).NetRoomInfo.ActiveKingdomDefenseBossId > 0);
    }

    /// <summary>Nobody was there when the fight ended, nor when the week did.</summary>
    [Fact]
    public void WhoHitHardestInTheLastFightOfAWeekEarnsTheTitle()
    {
        const int Hour = 60 * 60;
        var length = GameVariables.Inst.KingdomDefenseBossActiveDuration;
        using var clock = new LaterClock(
            TimeSpan.FromSeconds(GameVariables.GetNextWeeklyReset(Utc.GetDate() + length + Hour) - Utc.GetDate() - length - Hour));
        var player = Join();
        Do(RoomOf(player).Do_Create("Sunday Shift"));
        var kingdom = Server.Kingdoms.Find(player.Member!.KingdomId)!;
        var boss = kingdom.Kingdom.GetActiveKingdomDefenseProgress()!.ResourceId;
        var share = KingdomDefenseProgressResourceMember.Create(player.Member, boss, energy: 2);
        share.Then = [.. share.Then!, new ChangeIntSet("DamageDealt", 1)];
        Server.Kingdoms.Change(kingdom, [new ChangeNavigate(boss, share)], Server.Random);
        clock.Lead += TimeSpan.FromSeconds(length + 2 * Hour);
        player = Return(player);
        Assert.Equal(player.Member!.MemberId, Assert.Single(RoomOf(player).NetRoomInfo.Kingdom!.MasterOfArms).MemberId);
        Assert.True(player.Member.IsKingdomFlagSet(KingdomFlags.MasterOfArms));
    }

    /// <summary>What they did elsewhere earns them nothing here, and both sides know it.</summary>
    [Fact]
    public void WhoComesInTheFirstMinuteOfAWeekHasNoTitleOfTheLastOne()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        clock.Lead += TimeSpan.FromSeconds(GameVariables.GetNextWeeklyReset(Utc.GetDate()) - Utc.GetDate() - 30);
        var player = Join();
        HearAll();
        Server.ChangeOther(player.Member!.MemberId, new ChangeIntAdd("BazaarPurchases", 1));
        clock.Lead += TimeSpan.FromSeconds(40);
        Do(RoomOf(player).Do_Join(5));
        AssertAllAgree();
        Assert.Equal(0, player.Member.KingdomFlags);
    }

    /// <summary>The kingdom itself looks only once a minute whether a new week has begun.</summary>
    [Fact]
    public void WhatIsEarnedInTheFirstMinuteOfAWeekCountsForIt()
    {
        const int Crests = 5;
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextWeeklyReset(Utc.GetDate()) - Utc.GetDate() - 30));
        var player = Join();
        Do(RoomOf(player).Do_Create("Early Monday"));
        HearAll();
        clock.Lead += TimeSpan.FromSeconds(40);
        var account = Server.Sessions.Single(session => session.Member?.MemberId == player.Member!.MemberId).Member!;
        Server.Database.Store(() => new KingdomCrests(Server).Earn(account, Crests));
        clock.Lead += TimeSpan.FromSeconds(90);
        HearAll();
        AssertAllAgree();
        Assert.Equal(Crests, KingdomMemberInfo.GetMemberInfoFromMemberId(
            RoomOf(player).NetRoomInfo.MemberInfos, player.Member!.MemberId)!.CrestsWeekly);
    }

    [Fact]
    public void OnlyANoticeThatSaysSomethingIsNews()
    {
        var founder = Join();
        Do(RoomOf(founder).Do_Create("The Blank Wall"));
        Do(RoomOf(founder).Do_SaveAdminChanges(new KingdomChanges { LoginMessage = "Soup at eight" }));
        Do(RoomOf(founder).Do_SaveAdminChanges(new KingdomChanges { LoginMessage = KingdomChanges.NoMessage }));
        var kingdom = RoomOf(founder).NetRoomInfo.Kingdom!;
        Assert.Equal("", kingdom.LoginMessage);
        Assert.Single(kingdom.ActivityLog, deed => deed.ActivityType == KingdomActivityType.AnnouncementChanged);
    }

    [Fact]
    public void NobodyIsCalledToTheFullerStallsOfYesterday()
    {
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextDailyReset(Utc.GetDate()) - Utc.GetDate() - 30));
        var player = Join();
        Do(RoomOf(player).Do_Create("The Empty Crates"));
        Server.ChangeOther(
            player.Member!.MemberId, new ChangeIntFlagAdd("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock));
        Play(() => player.Member.IsKingdomNotificationFlagSet(KingdomNotificationFlags.BazaarRestock));
        clock.Lead += TimeSpan.FromSeconds(65);
        Play(() => !player.Member.IsKingdomNotificationFlagSet(KingdomNotificationFlags.BazaarRestock));
    }

    /// <summary>In a kingdom of people whom the game plays: they have earned and bought, and the boss has been struck.</summary>
    [Fact]
    public void ANewDayBeginsWhileEverybodyLooksOn()
    {
        const int Hour = 60 * 60, Kingdom = 1;
        var reset = GameVariables.GetNextDailyReset(Utc.GetDate());
        using var clock = new LaterClock(TimeSpan.FromSeconds(reset - Utc.GetDate() - 30));
        var first = Join();
        var second = Join();
        foreach (var player in new[] { first, second }) Do(RoomOf(player).Do_Join(Kingdom));
        HearAll();
        var room = RoomOf(first).NetRoomInfo;
        var members = RoomOf(first).NetRoomInfo.MemberInfos.Count;
        var crests = room.Kingdom!.Crests;
        Assert.True(Await(RoomOf(first).Do_BazaarPurchaseBazaarDeal(room.Kingdom.BazaarDeals[0], 1)).GetError());

        clock.Lead += TimeSpan.FromSeconds(65);
        Play(() => room.Kingdom.LastResetDate == reset);
        AssertAllAgree();
        Assert.InRange(room.Kingdom.Crests - crests, 5 * (members - 2), 60 * (members - 2));
        Assert.Equal(members, room.MemberInfos.Count);
        Assert.All(Server.Kingdoms.Find(Kingdom)!.Seats.Where(seat => MadeUpPeople.Include(seat.MemberId)), seat => Assert.Equal(
            seat.WeeklyCrests, room.MemberInfos.Single(member => member.MemberId == seat.MemberId).CrestsWeekly));

        var deal = room.Kingdom.BazaarDeals.Find(deal => deal is { IsVIPDeal: false, CostResource: "Coin" })!;
        Do(RoomOf(first).Do_BazaarPurchaseBazaarDeal(deal, 1));
        Assert.True(Await(RoomOf(first).Do_BazaarPurchaseBazaarDeal(deal, 1)).GetError());
        AssertAllAgree();

        // The next boss is fought, beaten or not, and another one comes.
        var defense = room.Kingdom.GetActiveKingdomDefenseProgress()!.DefenseId;
        for (var hours = 0; hours < 48; hours += 12)
        {
            clock.Lead += TimeSpan.FromSeconds(12 * Hour);
            (first, second) = (Return(first), Return(second));
            AssertAllAgree();
        }
        var next = RoomOf(first).NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!;
        Assert.True(next.DefenseId > defense);
        // Those whom the game plays strike once.
        var blows = RoomOf(first).NetRoomInfo.Kingdom!.KingdomResource.KingdomDefenseProgressResources
            .SelectMany(fight => fight.MemberDefenseProgresses).ToArray();
        Assert.NotEmpty(blows);
        Assert.All(blows, blow => Assert.Equal(GameVariables.Inst.KingdomDefenseMemberEnergy - 1, blow.Energy));
    }

    /// <summary>In a kingdom where others buy, and the player only looks on.</summary>
    [Fact]
    public void WhatOthersBuyEarnsTheGiftForEverybody()
    {
        const int Days = 6;
        var reset = GameVariables.GetNextDailyReset(Utc.GetDate());
        using var clock = new LaterClock(TimeSpan.FromSeconds(reset - Utc.GetDate() - 30));
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        HearAll();
        var kingdom = RoomOf(player).NetRoomInfo.Kingdom!;
        clock.Lead += TimeSpan.FromSeconds(65);
        for (var day = 0; day < Days; day++, clock.Lead += TimeSpan.FromDays(1))
        {
            Play(() => kingdom.LastResetDate == reset + day * (int)TimeSpan.SecondsPerDay);
            HearAll();
            var wanted = GameVariables.Inst.GetBazaarPurchaseRequirements(kingdom.BazaarRewardTier);
            Assert.InRange(kingdom.BazaarPurchaseRewardPurchaseCount, 0, wanted - 1);
        }
        Assert.Contains(player.Member!.Mails, mail => mail.Title == "[MAIL_KINGDOM_BAZAAR_TITLE]");
    }

    /// <summary>Nobody was there on the first days of the new period.</summary>
    [Fact]
    public void TheBazaarsGiftsBeginAnewAlsoWhileEverybodyIsAway()
    {
        const int DaysAway = 12, Day = 24 * 60 * 60;
        var reset = GameVariables.GetNextBattlePassReset(Utc.GetDate());
        using var clock = new LaterClock(TimeSpan.FromSeconds(reset - Day / 2 - Utc.GetDate()));
        var player = Join();
        Do(RoomOf(player).Do_Join(1));
        var stored = Server.Kingdoms.Find(1)!;
        Server.Kingdoms.Change(
            stored, [new ChangeIntSet("BazaarPurchaseRewardTier", GameVariables.Inst.GetMaxBazaarPurchaseTier())], Server.Random);
        clock.Lead += TimeSpan.FromDays(DaysAway);
        Return(player);
        Assert.Equal(GameVariables.GetLastDailyReset(Utc.GetDate()), stored.Kingdom.LastResetDate);
        Assert.InRange(stored.Kingdom.BazaarRewardTier, 0, DaysAway);
        AssertAllAgree();
    }

    [Fact]
    public void WhoIsInvitedMayComeInWhateverIsAsked()
    {
        var leader = Join();
        var guest = Join();
        var stranger = Join();
        Do(RoomOf(leader).Do_Create("By Invitation"));
        var kingdom = leader.Member!.KingdomId;
        Do(RoomOf(leader).Do_SaveAdminChanges(new KingdomChanges { IsInviteOnly = 1, MinimumHeroLevel = 50 }));
        Assert.Equal("[ERROR_KINGDOM_INVITE_ONLY]", Await(RoomOf(guest).Do_Join(kingdom)).GetResult());
        Do(RoomOf(leader).Do_SendKingdomInvite(guest.Member!.NameCode));
        Do(RoomOf(leader).Do_SendKingdomInvite(guest.Member.MemberId));
        Assert.True(Await(RoomOf(stranger).Do_SendKingdomInvite(guest.Member.MemberId)).GetError());
        Do(RoomOf(stranger).Do_BlockChatMessages(leader.Member.MemberId, ""));
        Do(RoomOf(leader).Do_SendKingdomInvite(stranger.Member!.MemberId));
        HearAll();
        Assert.DoesNotContain(stranger.Member.Mails, mail => mail.InviteId == kingdom);
        var declined = Await(RoomOf(leader).Do_SendKingdomInvite(Server.People.All.First().MemberId));
        Assert.Equal("[ERROR_KINGDOM_INVITE_DECLINED]", declined.GetResult());

        var letter = Assert.Single(guest.Member.Mails, mail => mail.InviteId == kingdom).ResourceId;
        Do(RoomOf(guest).Do_ChangeRoom(RoomType.Mail));
        var mailbox = (ClientRoom_Mail)guest.PrimaryRoom!;
        var invitation = Await(mailbox.Do_OpenKingdomInvite(letter)).Result;
        Assert.Equal(("By Invitation", true), (invitation.Name, invitation.HasInvite));
        Do(mailbox.Do_ActionKingdomInvite(letter, accept: true));
        AssertAllAgree();
        Assert.Equal(kingdom, guest.Member.KingdomId);
        Assert.DoesNotContain(guest.Member.Mails, mail => mail.InviteId == kingdom);
        Assert.Equal(2, RoomOf(leader).NetRoomInfo.MemberInfos.Count);
        Assert.Equal("[ALREADY_AT_YOUR_TABLE]", Await(RoomOf(leader).Do_SendKingdomInvite(guest.Member.NameCode)).GetResult());
        Assert.Equal("[ERROR_FRIEND_SELF]", Await(RoomOf(leader).Do_SendKingdomInvite(leader.Member.NameCode)).GetResult());
        Assert.Equal("[ERROR_CODE_UNKNOWN]", Await(RoomOf(leader).Do_SendKingdomInvite("NOBODY22")).GetResult());
    }

    /// <summary>What could be a tag is left out of it, and what nobody sees.</summary>
    [Theory]
    [InlineData("<Chef>")]
    [InlineData("\u200b")]
    public void ARankIsNeverWithoutATitle(string title)
    {
        var leader = Join();
        Do(RoomOf(leader).Do_Create("Nameless Chairs"));
        var changes = new KingdomChanges();
        changes.AddRankNameChange(rank: 1, rankType: 0, title);
        Assert.Equal("[ERROR_NAME_INVALID_CHARACTERS]", Await(RoomOf(leader).Do_SaveAdminChanges(changes)).GetResult());
    }

    [Theory]
    [InlineData("Half Past Soup")]
    [InlineData("viertel nach suppe")]
    public void NobodyTakesANameThatOthersReadInTheirLanguage(string name)
    {
        Assert.Equal("[ERROR_KINGDOM_NAME_IN_USE]", Await(RoomOf(Join()).Do_Create(name)).GetResult());
    }

    /// <summary>Also when much has happened since its day began.</summary>
    [Fact]
    public void AKingdomHasTheSamePlaceWhereverItIsShown()
    {
        var first = Join();
        var second = Join();
        Do(RoomOf(first).Do_Create("The Early Birds"));
        Do(RoomOf(second).Do_Create("The Night Owls"));
        var season = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        Earn(first, 500_000);
        Earn(second, 900_000);
        first = Return(first);

        var own = RoomOf(first).NetRoomInfo;
        var profile = Await(RoomOf(second).Do_GetKingdomProfileData(first.Member!.KingdomId)).Result!;
        Assert.Equal((1, 1), (own.CurrentAllTimeRank, own.CurrentSeasonRank));
        Assert.Equal((1, 1), (profile.GlobalRank, profile.SeasonRank));

        void Earn(Client player, int crests) => Server.Kingdoms.Change(Server.Kingdoms.Find(player.Member!.KingdomId)!,
            [new ChangeIntAdd("Crests", crests), new ChangeNavigateKingdomMemberSeasonData(
                season, player.Member.MemberId, new ChangeIntAdd("Crests", crests))], Server.Random);
    }

    /// <summary>Once, and only those who have done something.</summary>
    [Fact]
    public void TheBestKingdomsOfASeasonAreThanked()
    {
        const int LastSeason = 99;
        using var clock = new LaterClock(TimeSpan.Zero);
        var leader = Join();
        var idler = Join();
        Do(RoomOf(leader).Do_Create("All Summer"));
        var kingdom = Server.Kingdoms.Find(leader.Member!.KingdomId)!;
        Do(RoomOf(idler).Do_Join(kingdom.Id));
        Server.Kingdoms.Change(kingdom,
            [new ChangeNavigateKingdomMemberSeasonData(LastSeason, leader.Member.MemberId, new ChangeIntAdd("Crests", 500))],
            Server.Random);
        (leader, idler) = (Return(leader), Return(idler));
        for (var minutes = 0; minutes < 3; minutes++)
        {
            clock.Lead += TimeSpan.FromSeconds(61);
            HearAll();
        }
        Assert.Single(leader.Member!.Mails, mail => mail.Title == "[MAIL_KINGDOM_SEASON_TITLE]");
        Assert.DoesNotContain(idler.Member!.Mails, mail => mail.Title == "[MAIL_KINGDOM_SEASON_TITLE]");
    }

    [Theory]
    [InlineData(8)]
    [InlineData(365)]
    [InlineData(-4000)]
    public void ASeasonIsPaidAtItsEndWhereverAWrongClockHasBeen(int days)
    {
        using var clock = new LaterClock(new DateTimeOffset(2027, 1, 14, 12, 0, 0, TimeSpan.Zero));
        var leader = Join();
        Do(RoomOf(leader).Do_Create("All Winter"));
        var season = SeasonDataManager.GetActiveSeason(Utc.GetDate())!;
        Server.Kingdoms.Change(Server.Kingdoms.Find(leader.Member!.KingdomId)!,
            [new ChangeNavigateKingdomMemberSeasonData(season.Id, leader.Member.MemberId, new ChangeIntAdd("Crests", 500))], Server.Random);
        Pass(1);
        while (Utc.GetDate() < season.EndDate)
        {
            Pass(days);
            Pass(-days);
            Assert.DoesNotContain(leader.Member!.Mails, IsThanks);
            Pass(7);
        }
        for (var day = 0; day < 3; day++) Pass(1);
        Assert.Single(leader.Member!.Mails, IsThanks);

        static bool IsThanks(MailResource mail) => mail.Title == "[MAIL_KINGDOM_SEASON_TITLE]";

        void Pass(int days)
        {
            clock.Lead += TimeSpan.FromDays(days);
            leader = Return(leader);
            for (var minutes = 0; minutes < 3; minutes++)
            {
                clock.Lead += TimeSpan.FromSeconds(61);
                HearAll();
            }
        }
    }

    /// <summary>It does not wait for the year in which a wrong clock has been.</summary>
    [Fact]
    public void AKingdomLivesOnWhenTheClockIsSetBack()
    {
        using var clock = new LaterClock(TimeSpan.FromDays(400));
        var leader = Join();
        Do(RoomOf(leader).Do_Create("The Early Birds"));
        clock.Lead += TimeSpan.FromDays(5);
        leader = Return(leader);
        clock.Lead = TimeSpan.Zero;
        leader = Return(leader);
        var boss = RoomOf(leader).NetRoomInfo.Kingdom!.GetActiveKingdomDefenseProgress()!;
        Assert.InRange(Utc.GetDate(), boss.StartDate, boss.EndDate);
        clock.Lead += TimeSpan.FromDays(1);
        leader = Return(leader);
        AssertAllAgree();

        var kingdom = RoomOf(leader).NetRoomInfo.Kingdom!;
        Assert.Equal(GameVariables.GetLastDailyReset(Utc.GetDate()), kingdom.LastResetDate);
        Server.ChangeOther(leader.Member!.MemberId, new ChangeIntAdd("Coin", 1_000_000));
        Do(RoomOf(leader).Do_BazaarPurchaseBazaarDeal(
            kingdom.BazaarDeals.First(deal => deal is { IsVIPDeal: false, CostResource: "Coin" }), 1));
    }
}
