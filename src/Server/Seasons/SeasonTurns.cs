namespace Ostrevan.Server.Seasons;

/// <summary>What the seasons have to settle with a player who comes back. Nobody loses what was earned and not taken.</summary>
sealed class SeasonTurns(GameServer server, Member member, Arrival arrival)
{
    const string Sender = "[MAIL_SENDER_Duchess]";

    public IEnumerable<ResourceChange> BeginDay()
    {
        if (member.AncientCoinsDailyCount > 0) yield return new ChangeIntSet("AncientCoinDaily", 0);
        foreach (var progress in member.Seasons.Where(progress => progress.SeasonPass != null))
            yield return new ChangeNavigate(
                progress.ResourceId, new ChangeIntSet("Energy", progress.EnergyMax), SeasonBeginning.DrawBattles(server.Random));
    }

    /// <summary>A goal begins only when the one before it is collected, and may be reached by then. So there are as many rounds as goals.
    /// </summary>
    public IEnumerable<Func<IEnumerable<ResourceChange>>> Ends =>
    [
        .. Enumerable.Repeat(CollectGoals, Ended.Sum(progress => SeasonGoals.Of(SeasonDataManager.Get(progress.SeasonId)!).Count())),
        () => Ended.SelectMany(End), ForgetGoals,
    ];

    IEnumerable<SeasonProgressResource> Ended =>
        member.Seasons.Where(progress => progress.Active && SeasonDataManager.Get(progress.SeasonId)?.EndDate <= arrival.Now);

    IEnumerable<ResourceChange> CollectGoals() =>
        from progress in Ended
        let season = new PlayedSeason(member, SeasonDataManager.Get(progress.SeasonId)!)
        let goals = new SeasonGoals(season, server.Recipes)
        from goal in season.Goals
        let rewards = goals.FindRewards(goal)
        where rewards.Length > 0
        from change in rewards.Select(reward => reward is ChangeNavigate ? new ChangeNavigate(progress.ResourceId, reward.Then) : reward)
            .Concat(goals.Note(goal))
        select change;

    /// <summary>The goals of a season that is over go when that is certain: a clock that has run ahead may be set right. Until then nothing
    /// counts on them. A season that comes again begins anew.</summary>
    IEnumerable<ResourceChange> ForgetGoals()
    {
        var running = SeasonDataManager.GetActiveSeason(arrival.Now);
        var certain = server.PlayedDays.FindCertain(member);
        var over = member.Seasons.Select(progress => SeasonDataManager.Get(progress.SeasonId))
            .Where(season => season?.EndDate <= certain).Select(season => season!.GoalGroupContext).ToHashSet();
        return
            from goals in member.ActiveGoals
            where goals.Key == running?.GoalGroupContext ? member.GetSeasonProgress(running.Id) == null : over.Contains(goals.Key)
            from goal in goals.Value
            select new ChangeObjectRemove("Task", goal.ResourceId);
    }

    /// <summary>Also for those who were there when seasons opened to them, or whom a wrong clock has brought into another one.</summary>
    public IEnumerable<ResourceChange> Begin()
    {
        if (!member.HasUnlockedSeasons() || SeasonDataManager.GetActiveSeason(arrival.Now) is not { } running) return [];
        var changes = new ChangeSet(arrival.Now);
        ResourceUtility.ActivateEventProgress(member.Seasons, changes, running.Id);
        return [.. changes.Changes, .. new SeasonBeginning(new PlayedSeason(member, running), server.Random).Find()];
    }

    /// <summary>Its money becomes ancient coins. The bank opens for those who have a token left, and comes by mail.</summary>
    IEnumerable<ResourceChange> End(SeasonProgressResource progress)
    {
        var season = SeasonDataManager.Get(progress.SeasonId)!;
        var variables = GameVariables.Inst.Season;
        var tokens = progress.BankTokens;
        var banked = tokens > 0 ? SeasonPurse.FindBanked(progress).ToArray() : [];
        if (banked.Length > 0) tokens--;
        var coins = (int)(progress.SeasonCurrency / variables.SeasonCurrencyToAncientCoinConversionDivider)
            + (int)(tokens * variables.SeasonBankTokenToAncientCoinConversationMultiplier);

        yield return new ChangeNavigate(progress.ResourceId,
        [
            new ChangeIntSet("Active", 0), new ChangeIntSet("Completed", 1), new ChangeIntSet("SeasonCurrency", 0),
            new ChangeIntSet("BankToken", 0),
            .. variables.SeasonBankResourceCaps.Keys.Select(name => new ChangeIntSet(name, 0)),
        ]);
        if (coins > 0) yield return new ChangeIntAdd("AncientCoin", coins);
        var hasGift = banked.Length > 0;
        if (coins == 0 && !hasGift) yield break;
        var body = !hasGift ? "[MAIL_SEASON_BODY]" : coins > 0 ? "[MAIL_SEASON_JAR_BODY]" : "[MAIL_SEASON_ONLY_JAR_BODY]";
        yield return MailResource.Create(
            "[MAIL_SEASON_NAMED_TITLE]", body, arrival.Now, hasGift ? banked : null, Sender,
            hasGift ? MailResource.MAIL_TYPE_GENERAL : MailResource.MAIL_TYPE_NOTIFICATIONS, titleValues: season.Name,
            bodyValues: $"{coins}");
    }
}
