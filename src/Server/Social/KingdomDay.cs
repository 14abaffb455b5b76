namespace Ostrevan.Server.Social;

/// <summary>The turn of the day in a kingdom: what its people have done, and what tomorrow brings.</summary>
sealed class KingdomDay(GameServer server, KingdomKeeper keeper)
{
    const int Length = 24 * 60 * 60;

    /// <summary>What lies further back is forgotten.</summary>
    const int MostDays = 7;

    Kingdom Kingdom => keeper.Kingdom;
    List<KingdomSeat> Seats => keeper.Stored.Seats;

    public static ResourceChange[] Begin(Kingdom kingdom, RNGoddess random, long now)
    {
        var today = GameVariables.GetLastDailyReset(now);
        return
        [
            new ChangeLongSet("LastResetDate", today),
            .. DailyDealDataManager.GenerateKingdomDeals(kingdom, kingdom.BazaarDealTier, random, today, forceGoldDeal: true),
        ];
    }

    /// <summary>Makes up for all days since the last time.</summary>
    public void Turn()
    {
        var today = GameVariables.GetLastDailyReset(Utc.GetDate());
        // A wrong clock has turned the days before their time.
        if (Kingdom.LastResetDate > today)
            keeper.ChangeForAll(new ChangeLongSet("LastResetDate", today - Length), new ChangeLongSet("BazaarPurchaseLastRewardDate", 0));
        // The bazaar begins anew with each period, also when that was further back.
        if (GameVariables.GetLastBattlePassReset(today - MostDays * Length) > Kingdom.LastResetDate)
            keeper.ChangeForAll([.. BeginBazaar(), new ChangeLongSet("BazaarPurchaseLastRewardDate", 0)]);
        for (var day = Math.Max(Kingdom.LastResetDate + Length, today - (MostDays - 1) * Length); day <= today; day += Length) End(day);
    }

    /// <param name="next">When the next day begins.</param>
    void End(long next)
    {
        foreach (var seat in Seats.ToArray())
            if (server.People.Find(seat.MemberId) is { } person) Act(seat, person, next - 1);
        if (KingdomBazaar.GiveWhatIsEarned(server, keeper, next - 1) is { } given) keeper.ChangeForAll(given);
        var changes = CloseBazaar().ToList();
        if (GameVariables.GetLastBattlePassReset(next) == next) changes.AddRange(BeginBazaar());
        if (GameVariables.GetLastWeeklyReset(next) == next) changes.AddRange([.. AwardTitles(next - 1), .. ForgetWeeksBefore(next - 1)]);
        var turned = keeper.Change(changes);
        turned.AddChanges(keeper.Change([.. Begin(Kingdom, server.Random, next), .. FindRanks()]).Changes);
        keeper.TellChange(exceptFor: 0, turned);
        new KingdomDoor(server, keeper).FindLeader();
        WelcomeSomebody(next);
        keeper.TellStanding();
        // What the stallholders had brought out besides was for today.
        keeper.ChangePlayers([.. FindDeals().Select(field => new ChangeIntSet(field, 0)),
            new ChangeIntFlagRemove("KingdomNotificationFlags", (int)KingdomNotificationFlags.BazaarRestock)]);
    }

    /// <summary>A kingdom of players slowly fills with people whom the game plays.</summary>
    /// <param name="date">Since then they are there: whoever comes back after a week finds them settled.</param>
    void WelcomeSomebody(long date)
    {
        const int MostNewcomers = 8;
        var players = keeper.Players.Length;
        if (!keeper.IsOfPlayers || keeper.IsFull || players == 0 || Seats.Count - players >= MostNewcomers) return;
        var newcomer = server.People.WithoutKingdom.FirstOrDefault(
            person => server.Kingdoms.FindOf(person.MemberId) == null && IsWelcome(person));
        if (newcomer == null) return;
        Seats.Add(new KingdomSeat { MemberId = newcomer.MemberId, JoinDate = date });
        var joined = keeper.Change(
            date, KingdomActivityType.Join, [LocalizationCodesUtility.CreateMemberInformationString(newcomer.Account)],
            new ChangeIntSet("MemberCountCached", Seats.Count));
        keeper.Tell(exceptFor: 0, Requests.MemberJoined, keeper.Describe(newcomer.MemberId));
        keeper.TellChange(exceptFor: 0, joined);
    }

    /// <summary>The door is as open to them as to players. Nobody comes back whom the notice board says has left, or whom a player there
    /// has muted.</summary>
    bool IsWelcome(MadeUpPerson person) => Kingdom.FindObstacle(Seats.Count, person.Account, isInvited: false) == null
        && !Kingdom.ActivityLog.Exists(deed => deed.ActivityType == KingdomActivityType.Leave && deed.Names(person.MemberId))
        && !keeper.Players.Any(player => server.FindMember(player)?.IsMemberBlocked(person.MemberId) == true);

    /// <summary>Those whom the game plays earn their keep.</summary>
    void Act(KingdomSeat seat, MadeUpPerson person, long date)
    {
        const int Base = 10, Spread = 21;
        var luck = person.LuckOn(date / Length, "crests") % Spread - Spread / 2;
        var crests = Math.Max(1, Base + person.HeroLevel / 2 + luck);
        var ingots = GameVariables.Inst.GetBonusIngotRewards(seat.WeeklyCrests + crests, seat.WeeklyCrests, 0, out _);
        new KingdomCrests(server).Book(keeper, seat.MemberId, crests, ingots, date);
        keeper.ChangeForAll(KingdomBazaar.Count(CountPurchases(person, date)));
    }

    static int CountPurchases(MadeUpPerson person, long date)
    {
        const int MostPurchases = 2;
        return person.LuckOn(date / Length, "bazaar") % (MostPurchases + 1);
    }

    static ResourceChange[] BeginBazaar() =>
    [
        new ChangeIntSet("BazaarDealTier", 0), new ChangeIntSet("BazaarPurchaseRewardTier", 0),
        new ChangeIntSet("BazaarPurchaseRewardPurchaseCount", 0),
    ];

    /// <summary>A gift that was earned today makes room for the next one.</summary>
    IEnumerable<ResourceChange> CloseBazaar()
    {
        var rules = GameVariables.Inst;
        var tier = Kingdom.BazaarDealTier;
        if (Kingdom.BazaarTotalDailyPurchases >= rules.GetBazaarUpgradeRequirements(tier))
            yield return new ChangeIntSet("BazaarDealTier", Math.Min(tier + 1, rules.GetMaxBazaarDealsTier() - 1));
        yield return new ChangeIntSet("BazaarTotalDailyPurchases", 0);
        if (Kingdom.BazaarPurchaseLastRewardedDate < Kingdom.LastResetDate || Kingdom.BazaarPurchaseLastRewardedDate == 0) yield break;
        yield return new ChangeIntSet("BazaarPurchaseRewardTier", Kingdom.BazaarRewardTier + 1);
        yield return new ChangeIntSet("BazaarPurchaseRewardPurchaseCount", 0);
    }

    IEnumerable<ResourceChange> ForgetWeeksBefore(long date) =>
        from week in Kingdom.WeeklyDatas
        where week.Date < GameVariables.GetLastWeeklyReset(date)
        select new ChangeObjectRemove(week);

    static IEnumerable<string> FindDeals()
    {
        for (var i = 0; i < GameVariables.Inst.KingdomBazaarDealCount; i++)
            yield return ResourceCache.BazaarDealPurchasesResourceName(i, false);
        for (var i = 0; i < GameVariables.Inst.KingdomBazaarVIPDealCount; i++)
            yield return ResourceCache.BazaarDealPurchasesResourceName(i, true);
    }

    ResourceChange[] FindRanks()
    {
        var (allTime, season) = KingdomSearch.FindRanks(server.Kingdoms, Kingdom);
        return [new ChangeIntSet("KingdomRankGlobalCached", allTime), new ChangeIntSet("KingdomRankSeasonCached", season)];
    }

    /// <summary>For the best of the week that ends. They carry them until the next one does.</summary>
    IEnumerable<ResourceChange> AwardTitles(long week)
    {
        var players = keeper.Players.Select(server.FindMember).OfType<Member>().ToArray();
        var fight = Kingdom.KingdomResource.KingdomDefenseProgressResources.Find(defense => !defense.Active);
        (string Title, KingdomFlags Flag, IEnumerable<(long Id, int Deeds)> Candidates)[] titles =
        [
            ("TitleMasterOfCoin", KingdomFlags.MasterOfCoin, Seats.Select(seat => (seat.MemberId, PurchasesOf(seat)))),
            ("TitleMasterOfArms", KingdomFlags.MasterOfArms,
                (fight?.MemberDefenseProgresses ?? []).Select(progress => (progress.MemberId, progress.DamageDealt))),
            ("TitleMasterOfCrests", KingdomFlags.MasterOfCrests, Seats.Select(seat => (seat.MemberId, CrestsOf(seat)))),
        ];
        var flags = new Dictionary<long, KingdomFlags>();
        var changes = new List<ResourceChange>();
        changes.AddRange(Kingdom.Titles.Select(old => new ChangeObjectRemove(old.Type, old.ResourceId)));
        foreach (var (title, flag, candidates) in titles)
        {
            var best = candidates.Where(candidate => candidate.Deeds > 0 && keeper.Has(candidate.Id))
                .OrderByDescending(candidate => candidate.Deeds).FirstOrDefault();
            if (best.Deeds == 0) continue;
            changes.Add(new ChangeObjectAdd(title, [new ChangeLongSet("MemberId", best.Id)]));
            flags[best.Id] = flags.GetValueOrDefault(best.Id) | flag;
        }
        foreach (var player in players)
            if (player.KingdomFlags != (int)flags.GetValueOrDefault(player.MemberId))
                server.ChangeOther(player.MemberId, new ChangeIntSet("KingdomFlags", (int)flags.GetValueOrDefault(player.MemberId)));
        foreach (var seat in Seats) (seat.WeeklyCrests, seat.WeeklyIngots) = (0, 0);
        return changes;

        int PurchasesOf(KingdomSeat seat)
        {
            if (server.People.Find(seat.MemberId) is not { } person)
                return Array.Find(players, player => player.MemberId == seat.MemberId)?.GetWeeklyData(week)?.BazaarPurchases ?? 0;
            var purchases = 0;
            var begin = Math.Max(GameVariables.GetLastWeeklyReset(week), seat.JoinDate);
            for (var day = week; day > begin; day -= Length) purchases += CountPurchases(person, day);
            return purchases;
        }

        // In a kingdom that was left alone for weeks a seat still has those of an older one.
        int CrestsOf(KingdomSeat seat) => Array.Find(players, player => player.MemberId == seat.MemberId) is not { } player
            ? seat.WeeklyCrests : Math.Min(seat.WeeklyCrests, player.GetWeeklyData(week)?.Crests ?? 0);
    }
}
