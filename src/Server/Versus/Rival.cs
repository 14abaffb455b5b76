namespace Ostrevan.Server.Versus;

/// <summary>Another player in a contest. Nobody plays alone, so the server makes some up.</summary>
sealed record Rival(MadeUpPerson Person)
{
    /// <summary>The contest of those who only want to fight.</summary>
    public static readonly PvPTourneyData QuickDuel = new() { Type = PvPTourneyData.TourneyType.Count };

    /// <summary>In one contest. Prizes go to as many.</summary>
    const int Seats = 50;

    /// <summary>Of a rival, to choose from.</summary>
    const int Outfits = 8;

    /// <summary>Levels and trophies around those of the player.</summary>
    const int LevelSpread = 8, LevelsBelow = 3, TrophySpread = 161, TrophiesBelow = 80;

    public long MemberId => Person.MemberId;
    public string Name => Person.Name;

    /// <summary>Of all who are far enough, others each time.</summary>
    public static IEnumerable<Rival> FindIn(GameServer server, long contest, int leastLevel = 0) => server.Rivals
        .Where(rival => rival.Person.HeroLevel >= leastLevel).OrderBy(rival => rival.LuckIn(contest, "seat")).Take(Seats);

    /// <summary>How strong friends and their own kingdom are, players know: those come only when too few others are left.</summary>
    public static List<long> FindFor(Member player, PvPTourneyData contest, GameServer server)
    {
        var everybody = FindIn(server, contest.TourneyId, contest.LevelRequirement).Select(rival => rival.MemberId).ToList();
        var mates = server.Kingdoms.FindOf(player.MemberId)?.Seats.Select(seat => seat.MemberId) ?? [];
        var strangers = everybody.Except(new FriendList(server, player).Ids).Except(mates).ToList();
        return strangers.Count < GameVariables.Inst.PvP.TourneyOpponentChoices ? everybody : strangers;
    }

    /// <summary>Different ones. Another victory over the same one hardly adds to the score, so whoever is beaten only comes again for a
    /// rematch, as long as there are enough others.</summary>
    /// <param name="justBeaten">By a victory that has not been noted yet; 0 for nobody.</param>
    public static long[] Draw(Member player, PvPTourneyData contest, GameServer server, int count, long justBeaten = 0)
    {
        var others = FindFor(player, contest, server);
        var beaten = player.GetTourneyProgress(contest.TourneyId)?.TourneyBattleResultsTop
            .Where(result => result.IsVictory).Select(result => result.MemberId) ?? [];
        var unbeaten = others.Except(beaten.Append(justBeaten)).ToList();
        if (unbeaten.Count >= count) others = unbeaten;
        return [.. Enumerable.Range(0, Math.Min(count, others.Count)).Select(_ =>
        {
            var place = server.Random.Range(0, others.Count);
            var id = others[place];
            others.RemoveAt(place);
            return id;
        })];
    }

    /// <summary>Rises from the start of the contest to its end.</summary>
    public int GetPoints(PvPTourneyData tourney, long now) =>
        GetPoints(tourney.TourneyId, tourney.RewardTierPointRequirement![^1], tourney.StartDate, tourney.EndDate, now);

    /// <param name="points">As many as the last reward asks for.</param>
    /// <inheritdoc cref="GetPoints(PvPTourneyData, long)"/>
    public int GetPoints(long contest, int points, long start, long end, long now) =>
        (int)(points * (10 + LuckIn(contest) % 111) / 100 * Math.Clamp((now - start) / (double)(end - start), 0, 1));

    /// <summary>About as strong as the player, and not too young for the contest, unless the player's own hero is.</summary>
    public Opponent Meet(Member player, PvPTourneyData contest)
    {
        var own = player.GetActiveHero()!;
        var luck = LuckIn(contest.TourneyId);
        var isOld = contest.StartDate < TourneySchedule.NewRulesDate;
        var least = isOld || own.Level < contest.LevelRequirement ? 1 : contest.LevelRequirement;
        var level = Math.Clamp(own.Level + luck % LevelSpread - LevelsBelow, least, GameVariables.Inst.MaxHeroLevel);
        return Meet(player, contest, SampleHeroes.Create(Person.CharacterId, level));
    }

    /// <summary>In gear as good as the player's, for those who only want to fight. What luck has put on it makes heroes very different:
    /// the rival has the outfit in which both last about as long.</summary>
    public Opponent MeetQuickly(Member player)
    {
        var own = player.GetActiveHero()!;
        var life = LifeOf(own.GetCharacterDataProgress(
            player, isPvP: true, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true));
        return Enumerable.Range(0, Outfits)
            .Select(outfit => Meet(
                player, QuickDuel, SampleHeroes.CreateLike(own, Person.CharacterId), LuckIn(QuickDuel.TourneyId, $"{outfit}")))
            .MinBy(rival => Math.Abs(LifeOf(rival.HeroDataProgress!) - life))!;
    }

    static int LifeOf(CharacterDataProgress hero) => hero.CurrentStats!.GetMaxLife(applyLifeBonus: true);

    /// <param name="hero">Whom the rival brings.</param>
    /// <inheritdoc cref="Meet(Member, PvPTourneyData)"/>
    public Opponent Meet(Member player, PvPTourneyData contest, CharacterDataProgress hero) =>
        Meet(player, contest, hero, LuckIn(contest.TourneyId));

    Opponent Meet(Member player, PvPTourneyData contest, CharacterDataProgress hero, int luck)
    {
        var minions = RivalHero.Arm(hero, contest, luck);
        var opponent = new Opponent
        {
            MemberId = MemberId, MemberName = Name, HeroResourceId = MemberId, TourneyLeaderboardEntryId = MemberId,
            HeroDataProgress = hero, GearScore = hero.GearScore,
            HeroPowerLevel = BattleGameUtility.CalculatePowerLevelForVersus(hero, calculateStats: false),
            Minions = Array.ConvertAll(minions, minion =>
                new OpponentMinionData { MinionId = minion.MinionId, Level = minion.Level, Rarity = minion.CurrentRarity }),
            TrophyCount = Math.Max(0, player.GetTourneyTrophies(contest.Type) + luck % TrophySpread - TrophiesBelow),
        };
        opponent.PointValue = opponent.GetPointValue(player);
        return opponent;
    }

    /// <summary>The same for a whole contest.</summary>
    int LuckIn(long contest, string what = "") => LastingLuck.Draw($"{contest}:{MemberId}:{what}");
}
