using Newtonsoft.Json;
using Ostrevan.Adventure;

namespace Ostrevan;

/// <summary>What each fight is worth, as a gear score, so that the word for how hard it is holds for heroes in the usual gear. A test
/// fights them all and writes the numbers down.</summary>
public sealed class MeasuredScores
{
    public const string DataAddress = "GameData/MeasuredScores.json";

    public static MeasuredScores Inst { get; private set; } = new();

    /// <summary>Of stories, by battle: for each difficulty by the hero's level.</summary>
    public SortedList<int, SortedList<int, int>[]> Battles = [];

    /// <summary>Of the stops of maps, by map and node. See <see cref="Skirmishes"/>.</summary>
    public SortedList<int, SortedList<int, SortedList<int, int>[]>> Stops = [];

    /// <summary>Where players choose the difficulty: for each of them, by the hero's level.</summary>
    public SortedList<int, int>[] Skirmishes = [], Dungeons = [];

    /// <summary>Of live events, by battle: for each tier and number of battles won before, by the hero's level.</summary>
    public SortedList<int, SortedList<int, int>[][]> Events = [];

    /// <summary>Of a kingdom's defence: for each tier, by the hero's level.</summary>
    public SortedList<int, int>[] Defenses = [];

    [JsonIgnore] public string DataHash { get; private set; } = "";

    public static void Add(string? json, string dataHash)
    {
        if (string.IsNullOrEmpty(json)) return;
        Inst = JsonUtility.DeserializeObject<MeasuredScores>(json) ?? throw new FormatException("The file holds no scores.");
        Inst.DataHash = dataHash;
    }

    public void GiveTo(AdventureData map, int mapId)
    {
        if (!Stops.TryGetValue(mapId, out var stops)) return;
        foreach (var node in (map.NodeGroups ?? []).SelectMany(group => group.Nodes ?? []))
            foreach (var step in (node.StepData ?? []).OfType<NodeStepBattle>())
                if (step.RuleSetData is { } rules) rules.Worth = stops.GetValueOrDefault(node.Id);
    }

    /// <summary>A battle of the story or of a season.</summary>
    public static EnemyGear OfStory(BattleData? battle, int heroLevel, int difficulty = 0)
    {
        if (battle == null) return 0;
        var worn = battle.GetGearScore(difficulty).GetEnemyGearScore(battle);
        return Inst.Battles.TryGetValue(battle.Id, out var scores)
            ? Measured(Find(scores[Math.Clamp(difficulty, 0, scores.Length - 1)], heroLevel), worn) : worn;
    }

    /// <summary>A skirmish or a dungeon, of the story or of a season.</summary>
    public static EnemyGear OfChoice(BattleData.Type type, GearScoreData level, int heroLevel) => OfLevel(
        type.IsDungeon() ? Inst.Dungeons : Inst.Skirmishes, level, heroLevel, level.MatchedGearScore);

    /// <summary>One of the day's.</summary>
    public static EnemyGear OfChallenge(DailyBattleResource challenge, int heroLevel) =>
        OfChoice(challenge.BattleType, GearScoreDataManager.GetDataByLevel(challenge.BattleLevel), heroLevel);

    /// <summary>A hunt that has not begun. Its fights are skirmishes.</summary>
    public static EnemyGear OfHunt(GearScoreData level, int heroLevel) => OfChoice(BattleData.Type.Skirmish, level, heroLevel);

    /// <summary>It stays as hard as it began.</summary>
    public static EnemyGear OfHunt(HuntProgressResource hunt) => OfHunt(hunt.GetGearScoreData(), hunt.HeroLevel);

    /// <summary>A stop on a map.</summary>
    public static EnemyGear OfStop(BattleRuleSetData rules, BattleDifficultyData difficulty, int heroLevel)
    {
        var worn = difficulty.GetGearScoreForBattle(rules).GearScore;
        return rules.Worth?.ElementAtOrDefault(difficulty.Difficulty) is { } scores ? Measured(Find(scores, heroLevel), worn) : worn;
    }

    /// <summary>The next battle of a live event. The tier need not be that of the player.</summary>
    public static EnemyGear OfLiveEvent(Member member, LiveEventData liveEvent, int tier) => OfLiveEvent(
        liveEvent, tier, GameVariables.Inst.LiveEvent.CountVictories(member, liveEvent, tier), member.GetActiveHero()?.Level ?? 1);

    public static EnemyGear OfLiveEvent(LiveEventData liveEvent, int tier, int battlesWon, int heroLevel)
    {
        var battle = DataManager<BattleData>.Get(liveEvent.BattleId)
            ?? throw new InvalidOperationException($"Unknown battle id {liveEvent.BattleId}");
        var worn = GearScoreDataManager.BuildDataForLiveEventTier(liveEvent, tier, battlesWon).GetEnemyGearScore(battle);
        return Inst.Events.TryGetValue(liveEvent.BattleId, out var tiers)
            ? Measured(Find(tiers.ClampedGet(tier).ClampedGet(battlesWon), heroLevel), worn) : worn;
    }

    /// <summary>A boss at a kingdom's wall, whom nobody has to fell alone: who wins has earned their whole share.</summary>
    public static EnemyGear OfDefense(int tier, int heroLevel)
    {
        var worn = GearScoreDataManager.GetDataByDefenseTier(tier).GearScoreMax;
        return Inst.Defenses.Length > 0 ? Measured(Find(Inst.Defenses.ClampedGet(tier), heroLevel), worn) : worn;
    }

    static EnemyGear Measured(int score, int worn) => new(score, worn, IsMeasured: true);

    /// <summary>The day's battles have levels between those of the difficulties, and below.</summary>
    static EnemyGear OfLevel(SortedList<int, int>[] byDifficulty, GearScoreData level, int heroLevel, int worn)
    {
        if (byDifficulty.Length == 0) return worn;
        var scores = new SortedList<int, int> { [0] = 0 };
        foreach (var (difficulty, byHero) in byDifficulty.Index())
            scores[GameVariables.GetBattleDifficultyLevel(difficulty, heroLevel)] = Find(byHero, heroLevel);
        return Measured(Find(scores, level.Level), worn);
    }

    /// <summary>Evenly between the levels that are known, and beyond them as at the nearest.</summary>
    public static int Find(SortedList<int, int> scores, int level)
    {
        var next = scores.Keys.Count(known => known < level);
        if (next == scores.Count) return scores.Values[^1];
        if (next == 0 || scores.Keys[next] == level) return scores.Values[next];
        var part = (level - scores.Keys[next - 1]) / (float)(scores.Keys[next] - scores.Keys[next - 1]);
        return MathUtility.Round(scores.Values[next - 1] + part * (scores.Values[next] - scores.Values[next - 1]));
    }
}
