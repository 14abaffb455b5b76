using System.Reflection;
using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Everything that can be asked, asked everywhere, at wrong times and with odd arguments.</summary>
public sealed class OddRequestTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int TimesInEachRoom = 8, Day = 86400;

    /// <summary>In bytes. What a new account holds takes a tenth of it.</summary>
    const int LargestAccount = 100_000;

    static readonly (RoomType Type, string Context)[] rooms =
    [
        (RoomType.Anchor, ""), (RoomType.Quests, ""), (RoomType.Tavern, ""), (RoomType.Mail, ""), (RoomType.Social, ""), (RoomType.Hero, ""),
        (RoomType.QuestPass, ""), (RoomType.Season, ""), (RoomType.Shop, ""), (RoomType.Event, ""), (RoomType.PvPQuickBattle, ""),
        (RoomType.PvPTourney, ""), (RoomType.Adventure, "1|Event"), (RoomType.Party, ""),
    ];

    static IEnumerable<(string Name, Type Payload)> All =>
        from holder in new object?[] { null, Requests.Item, Requests.Spell, Requests.Minion }
        from request in holder == null
            ? typeof(Requests).GetFields(BindingFlags.Static | BindingFlags.Public).Select(known => known.GetValue(null))
            : holder.GetType().GetProperties().Select(property => property.GetValue(holder))
        where request is Request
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

    [Fact]
    public void NoneIsAFaultOfTheServersAndNoneFillsTheAccount()
    {
        using var log = new RecordedLog();
        using var intruder = new Intruder(Connection.Server, Open);
        var odd = new OddValues(seed: 3);
        HashSet<string> faults = [];
        foreach (var (room, context) in rooms)
            foreach (var (name, payload) in All)
                for (var i = 0; i < TimesInEachRoom; i++)
                {
                    if (intruder.Room != room) intruder.Ask(Requests.ChangeRoom.Name, Blob.Of((int)room, context));
                    odd.Known.Clear();
                    odd.Known.AddRange([new ChangeNavigate("%ActiveHero%", []), new ChangeIntAdd("Gem", 9), .. intruder.Member.GetActiveHero()!.QuestProgress]);
                    intruder.Ask(name, Blob.Of(odd.Create(payload)));
                    faults.UnionWith(log.Errors.Select(error => $"{name} in {room}: {error}"));
                    log.Errors.Clear();
                }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.InRange(Blob.Of(intruder.Member).GetSize(), 0, LargestAccount);
    }
}
