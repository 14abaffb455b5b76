namespace Ostrevan.Server.Social;

/// <summary>Counts what members do for their kingdom.</summary>
public sealed class KingdomCrests(GameServer server)
{
    public const int PerVictory = 5, PerBounty = 10;

    const int CrestsOfCaptain = 100, CrestsOfGeneral = 400;

    /// <summary>Nothing happens for a player without a kingdom.</summary>
    public void Earn(Member member, int crests)
    {
        // Or a week that has just begun would lose them when the kingdom closes the last one.
        server.TurnKingdom(member.KingdomId);
        if (KingdomKeeper.TryFind(server, member.KingdomId) is not { } kingdom || !kingdom.Has(member.MemberId)) return;
        var now = member.GetDate();
        var week = member.GetWeeklyData(member.GetDate());
        var before = week?.Crests ?? 0;
        var ingots = GameVariables.Inst.GetBonusIngotRewards(before + crests, before, week?.IngotsRewardFlags ?? 0, out var flags);
        server.ChangeOther(member.MemberId, new ChangeIntAdd("Crests", crests));
        if (ingots > 0)
            server.ChangeOther(member.MemberId, new ChangeNavigateMemberWeeklyData(
                now, new ChangeIntAdd("Ingot", ingots), new ChangeIntSet("IngotRewardFlags", flags)));
        Book(kingdom, member.MemberId, crests, ingots, Utc.GetDate());
        if (MadeUpPeople.Include(kingdom.Kingdom.LeaderMemberId)) Promote(kingdom, member);
        kingdom.TellStanding();
    }

    /// <summary>A leader whom the game plays sees who does a lot, and leaves them the keys.</summary>
    void Promote(KingdomKeeper kingdom, Member member)
    {
        var crests = kingdom.Kingdom.GetMemberSeasonData(SeasonDataManager.GetActiveSeasonId(Utc.GetDate()), member.MemberId)?.Crests ?? 0;
        var rank = crests >= CrestsOfGeneral ? Kingdom.KingdomRankType.General
            : crests >= CrestsOfCaptain ? Kingdom.KingdomRankType.Captain : Kingdom.KingdomRankType.Grunt;
        if (member.KingdomRank >= (int)rank) return;
        kingdom.SetRank(member.MemberId, rank);
        var leader = server.People.Find(kingdom.Kingdom.LeaderMemberId)!.Account;
        kingdom.Tell(exceptFor: 0, Requests.RankChanged, (member.MemberId, (int)rank, kingdom.Change(
            KingdomActivityType.Promote, KingdomRanks.Describe(leader, member, (int)rank, member.KingdomRankNameType))));
    }

    /// <param name="date">Whose week and season it counts for.</param>
    internal void Book(KingdomKeeper kingdom, long memberId, int crests, int ingots, long date)
    {
        if (kingdom.Stored.Seats.Find(seat => seat.MemberId == memberId) is { } seat)
        {
            seat.WeeklyCrests += crests;
            seat.WeeklyIngots += ingots;
        }
        var season = SeasonDataManager.GetActiveSeasonId(date);
        // The records come first, so that everybody knows their numbers.
        ResourceChange[] records = season < 1 ? [new ChangeNavigateKingdomWeeklyData(date)]
            : [new ChangeNavigateKingdomWeeklyData(date), new ChangeNavigateKingdomMemberSeasonData(season, memberId)];
        kingdom.TellChange(exceptFor: 0, server.Kingdoms.Change(kingdom.Stored,
            [.. records, new ChangeIntAddCrestsToKingdom(crests, memberId), new ChangeIntAdd("Ingot", ingots)], server.Random, date));
        var rewarded = kingdom.Kingdom.GetWeeklyData(date)!.RewardedTiers;
        var reached = kingdom.Kingdom.GetWeeklyKingdomCrestRewardTier(date);
        if (reached <= rewarded) return;
        for (var tier = rewarded; tier < reached; tier++) Reward(kingdom, tier, date);
        kingdom.ChangeForAll(new ChangeNavigateKingdomWeeklyData(date, new ChangeIntSet("Tier", reached)));
    }

    public static string RewardOf(int tier) => $"kingdom_crestreward_{tier}";

    /// <param name="date">In the week that has earned it, which may be over by now.</param>
    void Reward(KingdomKeeper kingdom, int tier, long date)
    {
        foreach (var player in kingdom.Players)
            if (server.FindMember(player) is { } member && !member.HasKingdomCrestReward(tier, date))
                server.ChangeOther(player,
                    MailResource.Create("[MAIL_KINGDOM_CRESTS_TITLE]", "[MAIL_KINGDOM_CRESTS_BODY]", Utc.GetDate(),
                        server.Recipes.ChangesOf(RewardOf(tier))),
                    new ChangeNavigateMemberWeeklyData(date, new ChangeIntFlagAdd("KingdomRewardFlags", 1 << tier)));
    }
}
