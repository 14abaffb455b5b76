namespace Ostrevan.Server.Citadel;

/// <summary>Makes a follower's building greater by levels and rarities, in one go.</summary>
sealed class Growth(Session session)
{
    readonly Member member = session.Member!;

    /// <param name="wanted">With the level and the rarity as the player saw them: who taps twice pays once.</param>
    public IEnumerable<ResourceChange> Upgrade((int Follower, int Level, int Rarity, int NewLevel, int NewRarity) wanted)
    {
        var (hash, level, rarity, newLevel, newRarity) = wanted;
        var follower = member.FindFollower(hash);
        if ((level, rarity) != (follower.Level, follower.CurrentRarity)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (follower.Type == Constants.Followers.Citadel || !Collectables.Upgrade.IsStepUp(
            (level, rarity), (newLevel, newRarity), GameVariables.Inst.FollowerMaxLevelPerRarity))
            throw new RefusedException("[ERROR]");
        if (!follower.HasTimeToGrow) throw new RefusedException("[FOLLOWER_BUSY_HEADER]");
        session.Count(tasks => Attainments.CountLevels(tasks, session.Member!));
        if (newRarity > rarity) session.Count(tasks => tasks.Add(Counted.Evolution, newRarity - rarity));
        return
        [
            .. GameVariables.Inst.GetFollowerUpgradeCost(follower, newLevel, newRarity),
            follower.With(new ChangeIntSet("Level", newLevel), new ChangeIntSet("CurrentRarity", newRarity)),
            .. follower.Type == Constants.Followers.Bard ? BringTokens(follower.Hash, newLevel, newRarity) : [],
        ];
    }

    /// <summary>As many more as he brings each day from now on: tokens that are missing count as duels that were fought.</summary>
    IEnumerable<ResourceChange> BringTokens(int bard, int level, int rarity)
    {
        var more = GameVariables.Inst.GetFollowerCapIncrease(bard, level, rarity, ResourceCapType.TourneyTokens)
            - member.GetBonusDailyTourneyTokens();
        return more == 0 ? [] : member.Tourneys.Where(tourney => !tourney.Completed)
            .Select(tourney => new ChangeNavigate(tourney.ResourceId, new ChangeIntAdd("Energy", more)));
    }
}
