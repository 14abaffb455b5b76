using System.Globalization;
using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Shows kingdoms to a player: those that were looked for, and the best.</summary>
sealed class KingdomSearch(GameServer server, Member member)
{
    const int MostOnLeaderboard = 100;

    /// <summary>Those that have invited the player come first, then those that are open.</summary>
    public KingdomInfo[] Find(int fromStyle, int toStyle, int heroLevel, int citadelLevel, string name, int offset)
    {
        var language = CultureInfo.GetCultureInfo(LocalizationCodesUtility.LocalizationCode[(int)Company.LanguageOf(member)]);
        var found = from stored in server.Kingdoms.All
            let kingdom = stored.Kingdom
            where (fromStyle < 0 || kingdom.PlayStyle >= fromStyle) && (toStyle < 0 || kingdom.PlayStyle <= toStyle)
                && (heroLevel < 0 || kingdom.MinimumHeroLevelRequirement >= heroLevel)
                && (citadelLevel < 0 || kingdom.MinimumCitadelLevelRequirement >= citadelLevel)
                && server.Company.Read(kingdom.Name, member).Mentions(name, language)
            orderby IsInvited(stored) descending, FindObstacle(stored) == null descending,
                kingdom.Crests descending
            select stored;
        return [.. found.Skip(Math.Max(0, offset)).Take(GameVariables.Inst.KingdomSearchLimit).Select(Describe)];
    }

    /// <summary>Nobody takes a name that somebody reads elsewhere, in whatever language.</summary>
    public static StoredKingdom? FindByName(GameServer server, string name) =>
        server.Kingdoms.FindByName(name) ?? server.Kingdoms.All.FirstOrDefault(stored =>
            server.Company.ReadInAll(stored.Kingdom.Name).Contains(name, StringComparer.OrdinalIgnoreCase));

    public KingdomInfo Describe(StoredKingdom stored)
    {
        var info = new KingdomInfo(stored.Kingdom, Utc.GetDate(), IsInvited(stored));
        info.InviteOnly |= IsSentAway(stored);
        info.UgcMemberInfo = server.DescribePlayers(info.GetUgcMemberIds());
        // What the kingdom remembers is as old as its day.
        (info.GlobalRank, info.SeasonRank) = FindRanks(server.Kingdoms, stored.Kingdom);
        // It notes down what kind it is only when its settings are saved, and most never were.
        var kind = KingdomSettings.FindFlags(stored.Kingdom);
        info.SettingsFlags = (int)kind;
        info.Casual = kind.HasFlag(KingdomSettingsFlag.Casual);
        info.Hardcore = kind.HasFlag(KingdomSettingsFlag.Hardcore);
        info.NewPlayerFriendly = kind.HasFlag(KingdomSettingsFlag.NewFriendly);
        return info;
    }

    /// <summary>The key of what keeps the player out; none when they may come.</summary>
    public string? FindObstacle(StoredKingdom stored)
    {
        var isInvited = IsInvited(stored);
        return stored.Kingdom.FindObstacle(stored.Seats.Count, member, isInvited)
            ?? (!isInvited && IsSentAway(stored) ? "[ERROR_KINGDOM_INVITE_ONLY]" : null);
    }

    bool IsInvited(StoredKingdom stored) => KingdomInvitations.IsInvited(server, member, stored);
    bool IsSentAway(StoredKingdom stored) => server.Kingdoms.IsSentAway(stored, member.MemberId);

    public KingdomLeaderboards GetLeaderboards()
    {
        var season = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        return new()
        {
            SeasonId = season,
            AllTimeLeaderboardEntries = Describe(Rank(server.Kingdoms, kingdom => kingdom.Crests)),
            SeasonLeaderboardEntries = Describe(Rank(server.Kingdoms, kingdom => kingdom.GetTotalSeasonCrests(season))),
        };
    }

    /// <summary>Without those that have no points.</summary>
    public static (Kingdom Kingdom, int Points)[] Rank(KingdomStore store, Func<Kingdom, int> count) =>
    [
        .. store.All.Select(stored => (stored.Kingdom, Points: count(stored.Kingdom))).Where(entry => entry.Points > 0)
            .OrderByDescending(entry => entry.Points).ThenBy(entry => entry.Kingdom.KingdomId),
    ];

    /// <returns>The places of all time and of this season; −1 for a kingdom without points.</returns>
    public static (int AllTime, int Season) FindRanks(KingdomStore store, Kingdom kingdom)
    {
        var season = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        return (FindRank(store, kingdom, other => other.Crests), FindRank(store, kingdom, other => other.GetTotalSeasonCrests(season)));
    }

    static int FindRank(KingdomStore store, Kingdom kingdom, Func<Kingdom, int> count) =>
        Array.FindIndex(Rank(store, count), entry => entry.Kingdom.KingdomId == kingdom.KingdomId);

    static KingdomLeaderboardEntry[] Describe((Kingdom Kingdom, int Points)[] ranked) =>
    [
        .. ranked.Take(MostOnLeaderboard).Index().Select(entry => new KingdomLeaderboardEntry
        {
            KingdomId = entry.Item.Kingdom.KingdomId, Points = entry.Item.Points, Rank = entry.Index,
            KingdomName = LocalizationCodesUtility.CreateKingdomNameUgcString(entry.Item.Kingdom),
        }),
    ];
}
