using Ostrevan.Adventure;

namespace Ostrevan.Server.Battles;

/// <summary>The battles of seasons and live events, fought by heroes as players have them at that level.</summary>
public static class OtherBattles
{
    /// <summary>At which live events are tried: for beginners, for those who have seen the story, and for those who have seen
    /// everything.</summary>
    static readonly int[] tiers = [0, 3, 6, 9];

    const int FirstEventLevel = 5, FirstSeasonLevel = 19;

    /// <summary>So much later players come back for each difficulty of a season.</summary>
    static readonly int[] levelsLater = [0, 4, 9];

    /// <summary>Each battle so many times, by one kind of hero after the other.</summary>
    /// <param name="think">See <see cref="AutoPlayer"/>.</param>
    public static PlayedFight[] Play(ServerContent content, int times, bool think = true) =>
        [.. PlaySeasons(content, times, think), .. Play(FindEventBattles(content), content, times, think)];

    /// <inheritdoc cref="Play(ServerContent, int, bool)"/>
    /// <param name="levelsEarly">So much sooner than others players come there.</param>
    public static PlayedFight[] PlaySeasons(ServerContent content, int times, bool think = true, int levelsEarly = 0) =>
        Play(FindSeasonBattles(levelsEarly).Concat(FindMapBattles(content, levelsEarly)), content, times, think);

    static PlayedFight[] Play(IEnumerable<Fight> fights, ServerContent content, int times, bool think) =>
        [.. fights
            .SelectMany(fight => Enumerable.Range(1, times).Select(seed => (fight, seed)))
            .AsParallel().AsOrdered()
            .Select(next => next.fight((uint)next.seed, next.seed % (int)ProfessionType.NumProfession, think, content))];

    delegate PlayedFight Fight(uint seed, int heroId, bool think, ServerContent content);

    static IEnumerable<Fight> FindSeasonBattles(int levelsEarly) =>
        from season in DataManager<SeasonData>.Inst!.AllData!.DistinctBy(season => season.FileBase)
        where !season.HasAdventureData
        from chapter in season.ChapterQuestUnlockDates!
        from part in DataManager<ChapterQuestData>.Get(chapter.Data)!.Parts!
        from battle in part.Steps!.Select(DataManager<BattleData>.Get).OfType<BattleData>()
        from difficulty in season.DifficultyUnlockDates!
        let level = battle.GetGearScore(difficulty.Data)
        let heroLevel = battle.PlayerFacingLevel + levelsLater[difficulty.Data] - levelsEarly
        let told = MeasuredScores.OfStory(battle, heroLevel, difficulty.Data).GearScore
        select (Fight)((seed, heroId, think, content) =>
            SampleFight.Play(battle, level, heroId, heroLevel, seed, think, content) with { EnemyGearScore = told });

    static IEnumerable<Fight> FindMapBattles(ServerContent content, int levelsEarly) =>
        from season in DataManager<SeasonData>.Inst!.AllData!.Where(season => season.HasAdventureData)
            .DistinctBy(season => season.AdventureId)
        from chapter in PlayedMap.ReadMap(content, season.AdventureId).NodeGroups!
        from node in chapter.Nodes!
        from rules in node.StepData!.OfType<NodeStepBattle>().Select(step => step.RuleSetData!)
        let battle = new BattleData(rules.CreateMapBattle()) { Id = -node.Id }
        from difficulty in season.DifficultyUnlockDates!
        let original = BattleDifficultyData.CreateOriginal(difficulty.Data)
        let level = original.GetGearScoreForBattle(rules).Data
        let heroLevel = FirstSeasonLevel + levelsLater[difficulty.Data] - levelsEarly
        let told = MeasuredScores.OfStop(rules, original, heroLevel).GearScore
        select (Fight)((seed, heroId, think, content) =>
            SampleFight.Play(battle, level, heroId, heroLevel, seed, think, content) with { EnemyGearScore = told });

    static IEnumerable<Fight> FindEventBattles(ServerContent content) =>
        from liveEvent in new LiveEventSchedule(content).Events
        let battle = DataManager<BattleData>.Get(liveEvent.BattleId)!
        from tier in tiers
        let level = battle.GetGearScoreForLiveEvent(liveEvent, tier, battlesWon: 0)
        let heroLevel = Math.Max(FirstEventLevel, GameVariables.Inst.LiveEvent.TierLevelRequirements[tier])
        let told = MeasuredScores.OfLiveEvent(liveEvent, tier, battlesWon: 0, heroLevel).GearScore
        select (Fight)((seed, heroId, think, content) =>
            SampleFight.Play(battle, level, heroId, heroLevel, seed, think, content, liveEvent) with { EnemyGearScore = told });
}
