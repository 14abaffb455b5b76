using System.Reflection;
using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Everything that can be asked, asked everywhere, at wrong times and with odd arguments.</summary>
public sealed class OddRequestTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int TimesInEachRoom = 5, Day = 86400;

    /// <summary>In bytes.</summary>
    const int LargestRecord = 100_000;

    static readonly (RoomType Type, string Context)[] rooms =
    [
        (RoomType.Anchor, ""), (RoomType.Quests, ""), (RoomType.Tavern, ""), (RoomType.Mail, ""), (RoomType.Social, ""),
        (RoomType.Hero, ""), (RoomType.QuestPass, ""), (RoomType.Season, ""), (RoomType.Shop, ""), (RoomType.Event, ""),
        (RoomType.PvPQuickBattle, ""), (RoomType.PvPTourney, ""), (RoomType.Adventure, "1|Event"), (RoomType.Party, ""),
    ];

    /// <summary>But for the moves in battles, which have a test of their own.</summary>
    static IEnumerable<(string Name, Type Payload)> All =>
        from holder in new object?[] { null, Requests.Item, Requests.Spell, Requests.Minion }
        from request in holder == null
            ? typeof(Requests).GetFields(BindingFlags.Static | BindingFlags.Public).Select(known => known.GetValue(null))
            : holder.GetType().GetProperties().Select(property => property.GetValue(holder))
        where request is Request and not Request<PuzzleInstanceAction, ValueTuple>
        select (((Request)request).Name, request.GetType().GetGenericArguments()[0]);

    /// <summary>With everything open, at a time when there is much to do.</summary>
    static ResourceChange[] Open(Member member) =>
    [
        new ChangeIntSet("DateOffset", (int)(AdventureEventDataManager.Get(1).StartDate + Day - Utc.GetDate())),
        .. Enum.GetValues<AccountFlag>()
            .Where(flag => $"{flag}".EndsWith("Unlocked", StringComparison.Ordinal))
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
        .. new[] { "Coin", "Gem", "Crown", "Food", "Ore" }.Select(purse => new ChangeIntSet(purse, 1_000_000)),
        new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 30)), new ChangeIntSet("HighestHeroLevel", 30),
    ];

    /// <summary>Every room finds the story at another place: before a talk, a battle or rewards.</summary>
    [Fact]
    public void NoneIsAFaultOfTheServersAndNoneFillsTheDisk()
    {
        using var log = new RecordedLog();
        using var intruder = new Intruder(Connection.Server, Open);
        var odd = new OddValues(seed: 3);
        HashSet<string> faults = [];
        foreach (var (room, context) in rooms)
        {
            GoOn(intruder.Member, odd);
            foreach (var (name, payload) in All)
                for (var i = 0; i < TimesInEachRoom; i++)
                {
                    if (intruder.Room != room) intruder.Ask(Requests.ChangeRoom.Name, Blob.Of((int)room, context));
                    intruder.Ask(name, Blob.Of(odd.Create(payload)));
                    faults.UnionWith(log.Errors.Where(error => !IsUnknownId(error)).Select(error => $"{name} in {room}: {error}"));
                    log.Errors.Clear();
                }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        var largest = Connection.Server.Database.Query(
            $"select kind, max(length(packed)) from record where kind <> 'battle' group by kind", row => (row.GetString(0), row.GetInt32(1)));
        Assert.Equal([], largest.Where(kind => kind.Item2 > LargestRecord));
    }

    static void GoOn(Member member, OddValues odd)
    {
        var (hero, story) = (member.GetActiveHero()!, member.GetActiveHero()!.StoryQuestProgress!);
        story.GetNextProgress(out var quest, out var progress);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, story.Update(quest, progress, null))));
        odd.Likely = story.GetNextStepId();
        odd.Known.Clear();
        odd.Known.AddRange([new ChangeNavigate("%ActiveHero%", []), new ChangeIntAdd("Gem", 9), new BattleRuleSetData(), story]);
    }

    /// <summary>Tables tell of everything that was looked for in vain.</summary>
    static bool IsUnknownId(string error) => error.Contains("is not at the expected position", StringComparison.Ordinal);
}
