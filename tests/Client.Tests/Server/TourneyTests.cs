using Ostrevan.Server.Battles;
using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Tourneys as the room knows them from which players join, over a real connection.</summary>
public sealed class TourneyTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const long Day = 86400, Week = 7 * Day;

    /// <summary>On the second day of a week, so that nothing ends meanwhile.</summary>
    /// <param name="element">Of which the house wants everything.</param>
    ClientRoom_Quests EnterQuests(int level, ElementType element = ElementType.Ice, int trophies = 0)
    {
        var now = Utc.GetDate();
        var tourney = Enumerable.Range(1, (int)ElementType.Count).Select(week =>
            Connection.Server.Tourneys.FindRunning(now + week * Week)[1])
            .First(tourney => tourney.TourneyElement == element);
        Connection.Await(Enter(member =>
        [
            new ChangeIntSet("DateOffset", (int)(tourney.StartDate + Day - now)),
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", level)),
            new ChangeIntSet("HighestHeroLevel", level), new ChangeIntSet("Coin", 1_000),
            new ChangeIntSet("VersusOpenTourneyTrophies", trophies),
            .. new[] { AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought, AccountFlag.RestrictedTourneyUnlocked }.Select(
                flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
        ]).Do_ChangeRoom(RoomType.Quests, ""));
        return Connection.Enter<ClientRoom_Quests>();
    }

    static TourneyRoomInfo Ask(SyncInfo answered) => Assert.IsType<TourneyRoomInfo>(answered.GetResult());

    [Fact]
    public void WhoeverJoinsATourneyPaysOnceAndMeetsThree()
    {
        var room = EnterQuests(level: 20);
        var running = room.NetRoomInfo.ActiveTourneys!;
        Assert.Equal([PvPTourneyData.TourneyType.Open, PvPTourneyData.TourneyType.Restricted, PvPTourneyData.TourneyType.Elite],
            running.Select(tourney => tourney.Type));
        Assert.All(running, tourney => Assert.True(tourney.IsActive(Member.GetDate())));
        var tourney = running[1];
        var coins = Member.Coin;
        Assert.Empty(Ask(Connection.Await(room.Do_RequestTourneyInfo(tourney.TourneyId))).PossibleOpponents);

        var joined = Connection.Await(room.Do_RequestJoinTourney(tourney.TourneyId));
        Assert.False(joined.GetError(), joined.GetResult() as string);
        Assert.Equal((coins - 200, -1, GameVariables.Inst.PvP.TourneyStartingEnergy),
            (Member.Coin, Member.GetTourneyProgress(tourney.TourneyId)!.Rank, Member.GetTourneyProgress(tourney.TourneyId)!.Energy));
        Assert.True(Connection.Await(room.Do_RequestJoinTourney(tourney.TourneyId)).GetError());
        AssertSameOnServer();

        var info = Ask(Connection.Await(room.Do_RequestTourneyInfo(tourney.TourneyId)));
        Assert.Equal(3, info.PossibleOpponents.DistinctBy(opponent => opponent.HeroResourceId).Count());
        Assert.All(info.PossibleOpponents, opponent =>
            Assert.True(opponent is { GearScore: > 0, PointValue: >= 100 and <= 300, HeroDataProgress.Level: >= 17 and <= 24 }));
        Assert.Equal(tourney.RewardTierPointRequirement, ResourceUtility.GetTourneyRewardTierPointsRequiredForLeague(info.TierRewards));
        Assert.Equal(info.LeaderboardEntries.OrderByDescending(row => row.Points), info.LeaderboardEntries);
        Assert.DoesNotContain(info.LeaderboardEntries, row => row.MemberId == Member.MemberId);
        var listed = tourney.RewardTierPointRequirement![GameVariables.Inst.PvP.LeaderboardQualificationRewardTier];
        Assert.All(info.LeaderboardEntries, row => Assert.True(row.Points >= listed, $"{row.HeroName}, {row.Points} points"));
        Assert.NotEqual(tourney.TourneyId, info.PreviousTourneyId);
    }

    /// <summary>As in every other ranking, whichever hero goes out.</summary>
    [Fact]
    public void APlayerIsRankedByTheirOwnName()
    {
        var room = EnterQuests(level: 20);
        var id = room.NetRoomInfo.ActiveTourneys![1].TourneyId;
        Connection.Await(room.Do_RequestJoinTourney(id));
        Connection.Server.ChangeOther(
            Member.MemberId, new ChangeNavigate(Member.GetActiveHero()!.ResourceId, new ChangeStringSet("Name", "Old Wick")),
            new ChangeNavigate(Member.GetTourneyProgress(id)!.ResourceId, new ChangeIntSet("TotalPoints", 1_000_000)));
        var first = Ask(Connection.Await(room.Do_RequestTourneyInfo(id))).LeaderboardEntries[0];
        Assert.Equal((Member.MemberId, Member.Name), (first.MemberId, LocalizationUtility.GetEntryName(first, Member)));
    }

    [Theory]
    [InlineData(14, 14)]
    [InlineData(20, 17)]
    public void RivalsAreOldEnoughForTheirTourney(int level, int least)
    {
        var room = EnterQuests(level);
        var id = room.NetRoomInfo.ActiveTourneys![1].TourneyId;
        Connection.Await(room.Do_RequestJoinTourney(id));
        var people = Ask(Connection.Await(room.Do_RequestTourneyInfo(id))).PreviousTourneyLeaderboardEntries.Select(row => row.MemberId);
        Connection.Server.ChangeOther(Member.MemberId, new ChangeNavigate(
            Member.GetTourneyProgress(id)!.ResourceId, new ChangeLongArraySetArray("PossibleOpponentMemberIds", [.. people])));
        var rivals = Ask(Connection.Await(room.Do_RequestTourneyInfo(id))).PossibleOpponents;
        Assert.Equal(least, rivals.Min(rival => rival.HeroDataProgress!.Level));
    }

    /// <summary>Week after week, others stand side by side, whatever their numbers are.</summary>
    [Fact]
    public void EachWeekHasARankingOfItsOwn()
    {
        const int Weeks = 8, Chance = 2;
        var room = EnterQuests(level: 50);
        var neighbours = Enumerable.Range(0, Weeks).Select(_ =>
        {
            Wait(hours: 7 * 24);
            var last = ReadRankings(room, type: 0).Last;
            return last.Zip(last.Skip(1), (one, next) => (Least: Math.Min(one, next), Most: Math.Max(one, next))).ToHashSet();
        }).ToArray();
        Assert.InRange(neighbours.Zip(neighbours.Skip(1), (week, next) => week.Intersect(next).Count()).Sum(), 0, Weeks * Chance);
        Assert.InRange(neighbours.Sum(week => week.Count(pair => pair.Most == pair.Least + 1)), 0, Weeks * Chance);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void OnlyWhoMayEnterIsRankedAndNotAllGetThePrizeForTheFirstTen(int type)
    {
        var (info, last) = ReadRankings(EnterQuests(level: 50), type);
        Assert.InRange(last.Length, 11, 50);
        Assert.All(last, id => Assert.True(Connection.Server.People.Find(id)!.HeroLevel >= info.TourneyData!.LevelRequirement));
    }

    /// <returns>The last week is over, so that all are listed who have come so far.</returns>
    (TourneyRoomInfo Info, long[] Last) ReadRankings(ClientRoom_Quests room, int type)
    {
        var running = Connection.Server.Tourneys.FindRunning(Member.GetDate())[type];
        var info = Ask(Connection.Await(room.Do_RequestTourneyInfo(running.TourneyId)));
        return (info, Array.ConvertAll(info.PreviousTourneyLeaderboardEntries, row => row.MemberId));
    }

    /// <summary>Found gear gives more than the stats of its kind, and at a high level that is most of it.</summary>
    [Fact]
    public void RivalsWearGearAsPlayersFindIt()
    {
        var room = EnterQuests(level: 50);
        var tourney = room.NetRoomInfo.ActiveTourneys![1].TourneyId;
        Connection.Await(room.Do_RequestJoinTourney(tourney));
        var rival = Ask(Connection.Await(room.Do_RequestTourneyInfo(tourney))).PossibleOpponents[0].HeroDataProgress!;
        var plain = SampleHeroes.Create(rival.Id, rival.Level);
        plain.Items = Array.ConvertAll(plain.Items!, item => new ItemDataProgress(
            item!.ItemId, item.Level, (ElementType)item.ItemElement, (RarityType)item.CurrentRarity, true, attributes: null));
        plain.CalculateStats(addSpellSetBonuses: true);
        Assert.True(rival.CurrentStats!.GetMaxLife(applyLifeBonus: true) > 2 * plain.CurrentStats!.GetMaxLife(applyLifeBonus: true));
    }

    [Fact]
    public void RivalsBringTheWeaponOfTheWeekAndKeepTheirClothes()
    {
        var room = EnterQuests(level: 50);
        var tourney = room.NetRoomInfo.ActiveTourneys![(int)PvPTourneyData.TourneyType.Elite];
        Connection.Await(room.Do_RequestJoinTourney(tourney.TourneyId));
        var rival = Ask(Connection.Await(room.Do_RequestTourneyInfo(tourney.TourneyId))).PossibleOpponents[0].HeroDataProgress!;
        Assert.Equal(tourney.TourneyWeapon, $"{rival.GetWeaponType()}");
        Assert.Single(rival.Items!, item => item?.BaseItemData!.Type == GearType.Weapon);
    }

    [Theory]
    [InlineData(2, 20)]
    [InlineData(0, 5)]
    public void HeroesWhoAreTooWeakStayOut(int type, int level)
    {
        var room = EnterQuests(level);
        Assert.True(Connection.Await(room.Do_RequestJoinTourney(room.NetRoomInfo.ActiveTourneys![type].TourneyId)).GetError());
        Assert.Empty(Member.Tourneys);
    }

    /// <summary>One after the other, without a gap and without end.</summary>
    [Fact]
    public void TourneysOfATypeTakeTurns()
    {
        var schedule = Connection.Server.Tourneys;
        var now = Utc.GetDate();
        var strict = Enumerable.Range(0, 6).Select(week => schedule.FindRunning(now + week * Week)[1]).ToArray();
        Assert.Equal(strict[0].EndDate, strict[1].StartDate);
        Assert.Equal(strict[0].TourneyElement, strict[5].TourneyElement);
        Assert.Distinct(strict.Select(tourney => tourney.TourneyId));
        Assert.Distinct(strict.Take(5).Select(tourney => tourney.TourneyElement));
        Assert.Equal(strict[0].TourneyId, schedule.FindBefore(strict[1])!.TourneyId);
    }

    void Earn(TourneyProgressResource progress, int points)
    {
        var account = Connection.Server.Sessions.Single().Member!;
        foreach (var side in new[] { Member, account })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(progress.ResourceId, new ChangeIntSet("TotalPoints", points))));
        Connection.Server.Accounts.Save(account);
    }

    ClientRoom_PvPTourney Join(int type, ElementType element = ElementType.Ice, int trophies = 0)
    {
        var room = EnterQuests(level: 20, element, trophies);
        Assert.False(Connection.Await(room.Do_RequestJoinTourney(room.NetRoomInfo.ActiveTourneys![type].TourneyId)).GetError());
        Connection.Await(room.Do_ChangeRoom(RoomType.PvPTourney, $"{(PvPTourneyData.TourneyType)type}"));
        return Connection.Enter<ClientRoom_PvPTourney>();
    }

    /// <summary>The ranking leads to their profiles. Some are far stronger elsewhere.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARivalsProfileTellsOfTheHeroWhomTheyBring(bool isFriendByNow)
    {
        var room = Join(type: 0);
        foreach (var rival in room.NetTourneyRoomInfo.PossibleOpponents)
        {
            if (isFriendByNow) Connection.Server.Friends.Save(new Friendship(Member.MemberId, rival.MemberId));
            var profile = Connection.Await(room.Do_RequestMemberInfo(rival.MemberId)).Result!;
            var hero = rival.HeroDataProgress!;
            Assert.Equal((hero.Id, hero.Level, rival.GearScore, hero.CurrentStats!.Vitality),
                (profile.HeroCharacterId, profile.HeroLevel, profile.HeroGearScore, profile.HeroStats!.Vitality));
        }
    }

    /// <summary>It is what the player has read, and higher leagues pay more.</summary>
    [Theory]
    [InlineData(0, 300 + 600 + 900)]
    [InlineData(5_000, 450 + 900 + 1_350)]
    public void WhatPointsHaveEarnedIsPaidOnce(int trophies, int earned)
    {
        var room = Join(type: 0, trophies: trophies);
        Earn(Member.Tourneys[0], points: 600);
        var coins = Member.Coin;
        Assert.Equal(earned, room.NetTourneyRoomInfo.TierRewards.Take(3).SelectMany(tier => tier.Changes)
            .OfType<ChangeIntAdd>().Where(gain => gain.ResourceType == "Coin").Sum(gain => gain.Value));
        Assert.False(Connection.Await(room.Do_CollectTourneyTierRewards()).GetError());
        Assert.Equal(coins + earned, Member.Coin);
        Assert.True(Connection.Await(room.Do_CollectTourneyTierRewards()).GetError());
        AssertSameOnServer();
    }

    /// <summary>600 points are three steps. Nobody collected them, and the week is over.</summary>
    [Fact]
    public void WhatWasLeftOnTheTableComesByMailOnce()
    {
        var room = Join(type: 0);
        var progress = Member.GetTourneyProgress(room.NetTourneyRoomInfo.TourneyData!.TourneyId)!;
        Earn(progress, points: 600);
        Wait(hours: 8 * 24);
        var account = Remember();
        for (var visit = 0; visit < 2; visit++)
        {
            ReturnTo(account);
            var letter = Member.Mails.Single(mail => mail.Title == "[MAIL_TOURNEY_TITLE]");
            Assert.Equal([("Coin", 300 + 600 + 900), ("Honor", 15 + 30 + 45)],
                letter.GetResourceChangeList().OfType<ChangeIntAdd>().Select(gain => (gain.ResourceType, gain.Value)));
            var ended = Assert.Single(Member.Tourneys);
            Assert.Equal((true, false, -1), (ended.Completed, ended.Active, ended.Rank));
        }
        AssertSameOnServer();
    }

    /// <summary>The week may turn while the last battle is fought. There is a way back all the same.</summary>
    [Fact]
    public void ATourneyThatIsOverCanStillBeEntered()
    {
        var room = Join(type: 0);
        var tourney = room.NetTourneyRoomInfo.TourneyData!.TourneyId;
        Wait(hours: 8 * 24);
        Connection.Await(room.Do_ChangeRoom(RoomType.Quests));
        Connection.Await(Connection.Enter<ClientRoom_Quests>().Do_ChangeRoom(RoomType.PvPTourney, "Open"));
        room = Connection.Enter<ClientRoom_PvPTourney>();
        Assert.Equal(tourney, room.NetTourneyRoomInfo.TourneyData!.TourneyId);
        Assert.Equal("[ERROR_EVENT_HAS_FINISHED]", Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0)).GetResult());
    }

    [Fact]
    public void WhoeverStillReadsOfATourneyThatIsOverHearsSo()
    {
        var room = EnterQuests(level: 20);
        var tourney = room.NetRoomInfo.ActiveTourneys![0].TourneyId;
        Wait(hours: 8 * 24);
        Assert.Equal("[ERROR_EVENT_HAS_FINISHED]", Connection.Await(room.Do_RequestJoinTourney(tourney)).GetResult());
    }

    /// <summary>A clock that was set right has brought the dates of both together.</summary>
    [Fact]
    public void ATourneyThatWasJoinedAheadOfTimeIsPlayedWhenItComes()
    {
        var room = Join(type: 0);
        var next = Connection.Server.Tourneys.FindRunning(Member.GetDate() + Week)[0];
        var joinDate = Member.Tourneys.Single().JoinDate - 1;
        Connection.Server.ChangeOther(
            Member.MemberId, TourneyProgressResource.Create(next.TourneyId, next.Type, 0, startingEnergy: 6, 0, joinDate));
        var account = Remember();
        foreach (var tourney in new[] { room.NetTourneyRoomInfo.TourneyData!, next })
        {
            Connection.Await(ReturnTo(account).Do_ChangeRoom(RoomType.PvPTourney, "Open"));
            room = Connection.Enter<ClientRoom_PvPTourney>();
            Assert.Equal(tourney.TourneyId, room.NetTourneyRoomInfo.TourneyData!.TourneyId);
            Assert.False(Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0)).GetError());
            Connection.Server.Battles.Delete(Member.MemberId);
            Connection.Server.ChangeOther(Member.MemberId, new ChangeIntSet("DateOffset", (int)(Member.DateOffset + Week)));
        }
    }

    /// <summary>A refused battle costs no token, and the player reads why. The first hero knows spells of light.</summary>
    [Fact]
    public void NobodyFightsInTheWrongClothesOrAgainstNobody()
    {
        var room = Join(type: 1, ElementType.Ice);
        var refused = Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0));
        Assert.Equal((true, "[ERROR_TOURNEY_ELEMENT_00]"), (refused.GetError(), refused.GetResult()));
        foreach (var wrong in new[] { -1, 3 }) Assert.True(Connection.Await(room.Do_PvPTourneyBattleInstanceStart(wrong)).GetError());
        Assert.True(Connection.Await(room.Do_PvPTourneyBattleRematchInstanceStart(1100)).GetError());
        Assert.True(Connection.Await(room.Do_CollectTourneyTierRewards()).GetError());
        Assert.Equal(GameVariables.Inst.PvP.TourneyStartingEnergy, Member.Tourneys[0].Energy);
        AssertSameOnServer();
    }

    /// <summary>Otherwise nobody would ever lose.</summary>
    [Fact]
    public void WhoeverRetreatsFromADuelHasLostIt()
    {
        var room = Join(type: 0);
        var account = Connection.Server.Sessions.Single().Member!;
        foreach (var side in new[] { Member, account })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("VersusOpenTourneyTrophies", 100), new ChangeNavigate(
                Member.Tourneys[0].ResourceId, new ChangeIntSet("WinStreak", 3))));
        Assert.False(Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0)).GetError());
        var duel = Connection.Enter<ClientRoom_InstancePvP>();
        Assert.EndsWith("[ROW_BEGINS_ANEW]".Localize(), duel.GetRetreatString());
        Connection.Await(duel.Do_ChangeRoom(RoomType.PvPTourney, "Open"));
        var info = Connection.Enter<ClientRoom_PvPTourney>().NetTourneyRoomInfo;
        AssertSameOnServer();
        var progress = Member.Tourneys.Single();
        Assert.Equal((1, 0), (progress.BattlesFought, progress.WinStreak));
        Assert.InRange(Member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open), 95, 97);
        Assert.Equal(progress.PossibleOpponentMemberIds, info.PossibleOpponents.Select(opponent => opponent.MemberId));
    }

    /// <summary>A badge leads to them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AgainstWhomOneHasLostARematchBringsMore(bool hasWon)
    {
        var rival = Join(type: 0).NetTourneyRoomInfo.PossibleOpponents[0];
        var score = hasWon ? rival.PointValue : 30;
        Connection.Server.ChangeOther(Member.MemberId, new ChangeNavigate(Member.Tourneys[0].ResourceId, TourneyBattleResultResource.Create(
            TourneyBattleResultResource.TourneyBattleResultType.Top, rival.MemberName, rival.MemberId, "", PlatformType.PC,
            rival.HeroPowerLevel, score, rival.PointValue, 0, 1, hasWon, isDefense: false, rival.MemberId, Member.GetDate())));
        var info = Connection.Await(((ClientRoom_PvPTourney)Connection.Client.PrimaryRoom!).Do_ChooseOpponent(1));
        Assert.False(info.GetError(), info.GetResult() as string);
        Assert.Equal(hasWon ? [] : [rival.MemberId],
            ((ClientRoom_PvPTourney)Connection.Client.PrimaryRoom!).NetTourneyRoomInfo.PreviousTopScoresMemberIdsWithHigherBasePoints);
    }

    /// <summary>Another victory over the same one would cost a token for hardly a point.</summary>
    [Fact]
    public void WhoeverIsBeatenIsNotOfferedAgainWhileThereAreOthers()
    {
        HashSet<long> unbeaten = [.. Join(type: 0).NetTourneyRoomInfo.PossibleOpponents.Select(opponent => opponent.MemberId)];
        unbeaten.UnionWith(Fight(isWon: false));
        Connection.Server.ChangeOther(Member.MemberId, Connection.Server.People.All.Where(person => !unbeaten.Contains(person.MemberId))
            .Select(person => new ChangeNavigate(Member.Tourneys[0].ResourceId, TourneyBattleResultResource.Create(
                TourneyBattleResultResource.TourneyBattleResultType.Top, person.Name, person.MemberId, "", PlatformType.PC, 0, 200, 200, 0,
                1, isVictory: true, isDefense: false, person.MemberId, Member.GetDate()))));
        unbeaten.Remove(Member.Tourneys[0].PossibleOpponentMemberIds![0]);
        Assert.Subset(unbeaten, Fight(isWon: true).ToHashSet());
        AssertSameOnServer();
    }

    /// <summary>Against the first one.</summary>
    /// <returns>Who is offered next.</returns>
    long[] Fight(bool isWon)
    {
        var room = (ClientRoom_PvPTourney)Connection.Client.PrimaryRoom!;
        Assert.False(Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0)).GetError());
        var duel = Connection.Enter<ClientRoom_InstancePvP>();
        Connection.Server.Battles.Find(Member.MemberId)!.Host.End(isWon);
        Connection.Await(duel.Do_Ping()!);
        Connection.Step(() => duel.BattleInstance.PvPTourneyChanges != null);
        Connection.Await(duel.Do_ChangeRoom(RoomType.PvPTourney, "Open"));
        Connection.Enter<ClientRoom_PvPTourney>();
        return Member.Tourneys[0].PossibleOpponentMemberIds!;
    }

    [Fact]
    public void WhoeverIsDressedForTheWeekFights()
    {
        var room = Join(type: 1, ElementType.Light);
        var started = Connection.Await(room.Do_PvPTourneyBattleInstanceStart(0));
        Assert.False(started.GetError(), started.GetResult() as string);
        Assert.Equal(GameVariables.Inst.PvP.TourneyStartingEnergy - 1, Member.Tourneys[0].Energy);
    }

    [Fact]
    public void TheFaeHelpsInDuels()
    {
        var tourney = Join(type: 0);
        Connection.Server.ChangeOther(Member.MemberId, new ChangeNavigate("Fae", new ChangeIntSet("Level", 100)));
        Assert.False(Connection.Await(tourney.Do_PvPTourneyBattleInstanceStart(0)).GetError());
        var hero = Connection.Server.Battles.Find(Member.MemberId)!.Game.PlayerCharacter;
        Assert.Single(hero.GetStatusEffectsList(debuffs: false, cleanseableOnly: true, visibleOnly: true));
    }

    /// <summary>"Nothing is lost" would be a lie.</summary>
    [Fact]
    public void ADefeatTellsWhatItHasCost()
    {
        var tourney = Join(type: 0);
        foreach (var side in new[] { Member, Connection.Server.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("VersusOpenTourneyTrophies", 100)));
        Assert.False(Connection.Await(tourney.Do_PvPTourneyBattleInstanceStart(0)).GetError());
        var duel = Connection.Enter<ClientRoom_InstancePvP>();
        Connection.Server.Battles.Find(Member.MemberId)!.Host.End(isVictory: false);
        Connection.Await(duel.Do_Ping()!);
        Connection.Step(() => duel.BattleInstance.PvPTourneyChanges != null);
        var lost = 100 - Member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open);
        Assert.InRange(lost, 1, 10);
        Assert.Equal("[DEFEAT_COST_TROPHIES]".Localize(lost.Localize()), DefeatCost.Tell(duel, duel.BattleInstance.PvPTourneyChanges));
        Assert.Equal("[DEFEAT_COST_TOKEN]", DefeatCost.Tell(duel, []));
    }
}
