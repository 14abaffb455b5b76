namespace Ostrevan.Server.Social;

/// <summary>The boss whom a whole kingdom fights. One comes after the other.</summary>
sealed class KingdomDefenses(GameServer server, KingdomKeeper kingdom)
{
    const int Hour = 60 * 60, LongestBattle = Hour / 2;

    /// <summary>Some swords are better with a shield at one's back.</summary>
    const double ShieldBonus = 1.25;

    static GameVariables Rules => GameVariables.Inst;

    readonly long now = Utc.GetDate();

    public static ResourceChange Begin(RNGoddess random, long start, KingdomDefenseProgressResourceKingdom? last = null, int tier = 0) =>
        KingdomDefenseProgressResourceKingdom.CreateKingdomDefenseEvent(
            (last?.DefenseId ?? 0) + 1, start, start + Rules.KingdomDefenseBossActiveDuration,
            Rules.KingdomDefenseBossCharacterIds[random.Range(0, Rules.KingdomDefenseBossCharacterIds.Length)], tier,
            last?.ResourceId ?? 0);

    /// <summary>Whoever is the first player here need not wait for the next boss.</summary>
    public IEnumerable<ResourceChange> Welcome() =>
        kingdom.Players.Length > 1 ? [] : Replace(kingdom.Kingdom.GetActiveKingdomDefenseProgress(), now, tier: 0);

    /// <summary>The one before stays to be looked at.</summary>
    IEnumerable<ResourceChange> Replace(KingdomDefenseProgressResourceKingdom? last, long start, int tier)
    {
        foreach (var old in kingdom.Kingdom.KingdomResource.KingdomDefenseProgressResources.Where(old => old != last))
            yield return new ChangeObjectRemove(old.Type, old.ResourceId);
        if (last != null) yield return new ChangeNavigate(last.ResourceId, new ChangeIntSet("Active", 0));
        yield return Begin(server.Random, start, last, tier);
    }

    // A member's fight.

    public ChangeSet Start(Session session, long defenseId)
    {
        var member = session.Member!;
        if (kingdom.Kingdom.GetActiveKingdomDefenseProgress() is not { } defense || defense.ResourceId != defenseId
            || now < defense.StartDate || now >= defense.EndDate) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var known = defense.GetMemberDefenseProgress(member.MemberId);
        if (defense.CountFightsLeft(member) < 1) throw new RefusedException("[ERROR_KINGDOM_NO_ENERGY]");
        var changes = kingdom.Change(new ChangeNavigate(defense.ResourceId, known != null
            ? new ChangeNavigate(known.ResourceId, new ChangeIntRemove("Energy", -1))
            : KingdomDefenseProgressResourceMember.Create(member, defense.ResourceId, Rules.KingdomDefenseMemberEnergy - 1)));
        kingdom.TellChange(member.MemberId, changes);
        session.MoveTo(Begin(session, defense));
        return changes;
    }

    BattleRoom Begin(Session session, KingdomDefenseProgressResourceKingdom defense)
    {
        var level = GearScoreDataManager.GetDataByDefenseTier(defense.Tier);
        var battle = DefenseBattle.Create(defense.BossCharacterId, level, kingdom.Kingdom.KingdomDefenceEnvironment);
        return BattleStarts.Begin(session, battle, level,
            new BattlePlan { Mode = BattleMode.KingdomDefense, ProgressId = defense.ResourceId }, enemyLife: defense.TargetLife);
    }

    /// <summary>Also a lost fight counts.</summary>
    /// <returns>What the fight and the whole kingdom have done to the boss.</returns>
    public (int Own, int Total) Book(Member member, long defenseId, int damage)
    {
        if (kingdom.Kingdom.GetKingdomDefenseProgress(defenseId) is not { Active: true } defense
            || defense.GetMemberDefenseProgress(member.MemberId) is not { } progress) return (damage, damage);
        return (Hit(defense, progress, damage), defense.GetTotalDamage());
    }

    /// <returns>What it counts.</returns>
    int Hit(KingdomDefenseProgressResourceKingdom defense, KingdomDefenseProgressResourceMember progress, int damage)
    {
        if (defense.HasSpiritShield) damage = (int)(damage * ShieldBonus);
        kingdom.ChangeForAll(new ChangeNavigate(
            defense.ResourceId, new ChangeNavigate(progress.ResourceId, new ChangeIntAdd("DamageDealt", damage))));
        return damage;
    }

    // The course of time.

    public void Advance()
    {
        if (kingdom.Kingdom.GetActiveKingdomDefenseProgress() is not { } defense) return;
        // Only a wrong clock lets a kingdom wait for so long.
        if (defense.StartDate > now + Rules.KingdomDefenseBossCooldownRangeHours.Max * Hour)
            kingdom.ChangeForAll(new ChangeNavigate(defense.ResourceId,
                new ChangeLongSet("StartDate", now), new ChangeLongSet("EndDate", now + Rules.KingdomDefenseBossActiveDuration)));
        // The tier may have become easier since its boss came.
        var life = Rules.KingdomDefenseBossHealthPerTier[defense.Tier];
        if (defense.TargetLife > life)
            kingdom.ChangeForAll(new ChangeNavigate(defense.ResourceId, new ChangeIntSet("TargetLife", life)));
        var due = kingdom.Stored.Seats.Where(seat => !defense.BeganWithout(seat.MemberId, seat.JoinDate))
            .Select(seat => server.People.Find(seat.MemberId)).OfType<MadeUpPerson>().Where(person =>
                defense.GetMemberDefenseProgress(person.MemberId) == null && now >= FindTimeOfBlow(defense, person)).ToArray();
        foreach (var person in due) Strike(defense, person);
        if (due.Length > 0) kingdom.TellMembers(exceptFor: 0);
        if (now >= defense.EndDate && !IsStillFought(defense)) End(defense);
    }

    static long FindTimeOfBlow(KingdomDefenseProgressResourceKingdom defense, MadeUpPerson person) =>
        defense.StartDate + person.LuckOn(defense.StartDate, "time") % Rules.KingdomDefenseBossActiveDuration;

    /// <summary>0 for who has not struck any boss that the kingdom remembers.</summary>
    public static long FindLastBlow(Kingdom kingdom, MadeUpPerson person) => kingdom.KingdomResource.KingdomDefenseProgressResources
        .Where(defense => defense.GetMemberDefenseProgress(person.MemberId) != null)
        .Select(defense => FindTimeOfBlow(defense, person)).DefaultIfEmpty().Max();

    /// <summary>About what a player of that level would do.</summary>
    void Strike(KingdomDefenseProgressResourceKingdom defense, MadeUpPerson person)
    {
        const int Least = 30, Spread = 41;
        var strength = Math.Min(1, person.HeroLevel / (double)Rules.KingdomDefenseBossLevelPerTier[defense.Tier]);
        var share = (Least + person.LuckOn(defense.StartDate, "blow") % Spread) / 100.0;
        kingdom.ChangeForAll(new ChangeNavigate(defense.ResourceId,
            KingdomDefenseProgressResourceMember.Create(person.Account, defense.ResourceId, Rules.KingdomDefenseMemberEnergy - 1)));
        Hit(defense, defense.GetMemberDefenseProgress(person.MemberId)!,
            (int)(Rules.KingdomDefenseSilverGoldRequirementsPerTier[defense.Tier][0] * share * strength));
    }

    bool IsStillFought(KingdomDefenseProgressResourceKingdom defense) =>
        now < defense.EndDate + LongestBattle && kingdom.Players.Any(player =>
            server.Battles.Find(player) is { Host.IsVictory: null } battle && battle.Plan.ProgressId == defense.ResourceId);

    void End(KingdomDefenseProgressResourceKingdom defense)
    {
        var isWon = defense.GetSuccess();
        var tier = defense.Tier;
        foreach (var progress in defense.MemberDefenseProgresses.Where(progress => progress.HasShare)) Reward(progress, tier, isWon);
        var best = defense.MemberDefenseProgresses.MaxBy(progress => progress.DamageDealt);
        ResourceChange[] fame = best is not { DamageDealt: > 0 } ? [] : [new ChangeNavigate(defense.ResourceId,
            new ChangeLongSet("MvpMemberId", best.MemberId), new ChangeStringSet("MvpName", ((IMemberInfo)best).Name))];
        ResourceChange[] spoils = isWon ? [new ChangeIntAdd("Ingot", Rules.KingdomIngotBossRewardTiers[tier]),
            new ChangeIntSetIfGreater("KingdomDefenseHighestTier", tier)] : [];
        var rest = server.Random.Range(Rules.KingdomDefenseBossCooldownRangeHours.Min, Rules.KingdomDefenseBossCooldownRangeHours.Max + 1);
        var start = Math.Max(defense.EndDate + rest * Hour, now);
        kingdom.ChangeForAll(
            [.. fame, .. spoils, .. Replace(defense, start, Math.Clamp(tier + (isWon ? 1 : -1), 0, Rules.KingdomDefenseMaxTier - 1))]);
        kingdom.TellStanding();
    }

    void Reward(KingdomDefenseProgressResourceMember progress, int tier, bool isWon)
    {
        if (MadeUpPeople.Include(progress.MemberId) || !kingdom.Has(progress.MemberId)) return;
        var earned = 1 + Rules.KingdomDefenseSilverGoldRequirementsPerTier[tier].Count(least => progress.DamageDealt >= least);
        var rewards = new List<ResourceChange>();
        for (var rank = Kingdom.DefenseRank.Basic; (int)rank < earned; rank++)
            ResourceUtility.AddOrConsolidateRange(rewards, server.Recipes.ChangesOf(RewardOf(tier, rank, isWon)));
        server.ChangeOther(progress.MemberId, MailResource.Create(
            isWon ? "[MAIL_KINGDOM_DEFENSE_WON_TITLE]" : "[MAIL_KINGDOM_DEFENSE_LOST_TITLE]",
            isWon ? "[MAIL_KINGDOM_DEFENSE_WON_BODY]" : "[MAIL_KINGDOM_DEFENSE_LOST_BODY]", now, rewards));
    }

    public static string RewardOf(int tier, Kingdom.DefenseRank rank, bool isWon) => isWon
        ? Kingdom.GetKingdomDefenseRewardRecipeId(tier, rank) : Kingdom.GetKingdomDefenseFailedRewardRecipeId(tier, rank);
}
