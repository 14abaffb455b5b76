using System.Reflection;
using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Everything that can be asked, asked everywhere, at wrong times and with odd arguments.</summary>
public sealed class OddRequestTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int TimesInEachRoom = 2;

    /// <summary>A season, a live event and an adventure run then.</summary>
    static readonly DateTimeOffset busyDay = new(2027, 1, 15, 12, 0, 0, TimeSpan.Zero);

    /// <summary>In bytes.</summary>
    const int LargestRecord = 100_000;

    static readonly (RoomType Type, string Context)[] rooms =
    [
        (RoomType.Anchor, ""), (RoomType.Quests, ""), (RoomType.Tavern, ""), (RoomType.Mail, ""), (RoomType.Social, ""),
        (RoomType.Hero, ""), (RoomType.QuestPass, ""), (RoomType.Season, ""), (RoomType.Shop, ""), (RoomType.Event, ""),
        (RoomType.PvPQuickBattle, ""), (RoomType.PvPTourney, "Open"), (RoomType.Adventure, "1|Event"), (RoomType.Party, ""),
        (RoomType.Instance, ""),
    ];

    /// <summary>But for the moves in battles, which have a test of their own, and what is told of them.</summary>
    static IEnumerable<(string Name, Type Payload)> All =>
        from holder in new object?[] { null, Requests.Item, Requests.Spell, Requests.Minion }
        from request in holder == null
            ? typeof(Requests).GetFields(BindingFlags.Static | BindingFlags.Public).Select(known => known.GetValue(null))
            : holder.GetType().GetProperties().Select(property => property.GetValue(holder))
        where request is Request and not (Request<PuzzleInstanceAction, ValueTuple> or Request<StepReport, ValueTuple>)
        select (((Request)request).Name, request.GetType().GetGenericArguments()[0]);

    /// <summary>With everything open.</summary>
    static ResourceChange[] Open(Member member) =>
    [
        new ChangeIntSet("DateOffset", (int)(busyDay.ToUnixTimeSeconds() - Utc.GetDate())),
        .. Enum.GetValues<AccountFlag>()
            .Where(flag => $"{flag}".EndsWith("Unlocked", StringComparison.Ordinal)).Append(AccountFlag.VersusBattleFought)
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
        .. new[] { "Coin", "Gem", "Crown", "Food", "Ore" }.Select(purse => new ChangeIntSet(purse, 1_000_000)),
        new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 30)), new ChangeIntSet("HighestHeroLevel", 30),
    ];

    /// <summary>Others see it beside the player's name, and every save writes it.</summary>
    [Fact]
    public void WhatADeviceSaysIsKeptShortAndClean()
    {
        using var intruder = new Intruder(Connection.Server, told: $"<\u200bsize=900%>BIG</size>|\n\u202e{new string('w', 100_000)}");
        var kept = $"BIG_{new string('w', 25)}";
        Assert.Equal((kept, kept), (intruder.Member.PlatformUserId, intruder.Member.PlatformUserName));
        Assert.All(ReadAccounts(), account => Assert.InRange(account.Length, 1, LargestRecord));
    }

    /// <summary>Every room finds the story at another place: before a talk, a battle or rewards.</summary>
    [Fact]
    public void NoneIsAFaultOfTheServersAndNoneFillsTheDisk()
    {
        using var log = new RecordedLog();
        using var intruder = new Intruder(Connection.Server, Open);
        var odd = new OddValues(seed: 3);
        HashSet<string> faults = [];
        Enter(intruder, RoomType.Quests, "", 0);
        foreach (var tourney in Connection.Server.Tourneys.FindRunning(busyDay.ToUnixTimeSeconds()))
            intruder.Ask(Requests.JoinTourney.Name, Blob.Of(tourney.TourneyId));
        foreach (var (room, context) in rooms)
        {
            do GoOn(intruder.Member, odd);
            while (room == RoomType.Instance && !BattleData.IsInBattleIdRange((int)odd.Likely));
            foreach (var (name, payload) in All)
                for (var i = 0; i < TimesInEachRoom; i++)
                {
                    if (intruder.Room != room) Enter(intruder, room, context, (int)odd.Likely);
                    intruder.Ask(name, Blob.Of(odd.Create(payload)));
                    faults.UnionWith(log.Errors.Select(error => $"{name} in {room}: {error}"));
                    log.Errors.Clear();
                }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        var largest = Connection.Server.Database.Query(
            $"select kind, max(length(packed)) from record where kind <> 'battle' group by kind", row =>
                (Kind: row.GetString(0), Size: row.GetInt32(1)));
        Assert.Equal([], largest.Where(record => record.Size > LargestRecord));
    }

    /// <summary>The way into a battle leads through the hub.</summary>
    static void Enter(Intruder intruder, RoomType room, string context, int battle)
    {
        var isBattle = room == RoomType.Instance;
        intruder.Ask(Requests.ChangeRoom.Name, Blob.Of((int)(isBattle ? RoomType.Anchor : room), context));
        if (isBattle) intruder.Ask(Requests.StartStoryBattle.Name, Blob.Of(battle));
        Assert.Equal(room, intruder.Room);
    }

    static void GoOn(Member member, OddValues odd)
    {
        var hero = member.GetActiveHero()!;
        var story = member.GetActiveHero()!.StoryQuestProgress!;
        story.GetNextProgress(out var quest, out var progress);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, story.Update(quest, progress, null))));
        odd.Likely = story.GetNextStepId();
        odd.Known.Clear();
        odd.Known.AddRange([new ChangeNavigate("%ActiveHero%", []), new ChangeIntAdd("Gem", 9), new BattleRuleSetData(), story]);
    }
}
