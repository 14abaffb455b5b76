namespace Ostrevan.Client.Tools;

/// <summary>Duels for screens that are opened alone: everybody fights with the player's own hero.</summary>
static class SampleDuels
{
    static readonly (string Name, int Points, int Trophies)[] rivals = [("Marrow", 180, 60), ("Runa", 215, -45), ("Old Pim", 300, 120)];

    static readonly int[] tiers = [50, 150, 400, 900, 2000];

    public static VersusRoomInfo DescribeQuickDuel(Member member) =>
        new() { Context = ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE, CurrentOpponent = Meet(member, 0) };

    public static TourneyRoomInfo DescribeTourney(Member member)
    {
        var progress = member.Tourneys[0];
        var opponents = Enumerable.Range(0, rivals.Length).Select(place => Meet(member, place)).ToArray();
        return new TourneyRoomInfo
        {
            Context = $"{(PvPTourneyData.TourneyType)progress.TourneyType}", CurrentOpponent = opponents[0], PossibleOpponents = opponents,
            TourneyData = new PvPTourneyData
            {
                Type = (PvPTourneyData.TourneyType)progress.TourneyType, TourneyId = progress.TourneyId, Name = "[OPENTOURNEY_NAME]",
                StartDate = member.GetDate() - 3 * TimeUtility.SECONDS_IN_DAY, EndDate = member.GetDate() + 4 * TimeUtility.SECONDS_IN_DAY,
                RewardTierPointRequirement = tiers, LevelRequirement = 10,
            },
            TierRewards = [.. tiers.Select((points, tier) => new ResourceRecipe(
                "tier", [new ChangeNavigate(ChangeNavigate.Paths.ActiveTourney, new CheckIntGte("TotalPoints", points))],
                [new ChangeIntAdd("Coin", 300 * (tier + 1)), new ChangeIntAdd("Honor", 15 * (tier + 1))]))],
            LeaderboardRewards = [new ResourceRecipe("best", [], [new ChangeIntAdd("Gem", 300)])],
            LeaderboardEntries = Rank(best: 2400), PreviousTourneyId = progress.TourneyId - 1, PreviousTourneyElement = ElementType.Ice,
            PreviousTourneyLeaderboardEntries = Rank(best: 3000),
        };
    }

    static TourneyLeaderboardEntry[] Rank(int best) => [.. rivals.Select((rival, rank) =>
        new TourneyLeaderboardEntry { HeroName = rival.Name, MemberId = rank + 1, Points = best - 300 * rank, Rank = rank })];

    static Opponent Meet(Member member, int place)
    {
        var (name, points, trophies) = rivals[place];
        var hero = member.GetActiveHero()!;
        var fighter = hero.GetCharacterDataProgressAsVersusOpponent(member, out var minions);
        var opponent = new Opponent
        {
            MemberId = place + 1, MemberName = name, HeroResourceId = place + 1, TourneyLeaderboardEntryId = place + 1,
            HeroDataProgress = fighter, Minions = minions,
            HeroPowerLevel = BattleGameUtility.CalculatePowerLevelForVersus(fighter, calculateStats: false)
                * points / GameVariables.Inst.PvP.TourneyPointsUsual,
            GearScore = hero.GetGearScore(), TrophyCount = 400 + trophies,
        };
        opponent.PointValue = opponent.GetPointValue(member);
        return opponent;
    }
}
