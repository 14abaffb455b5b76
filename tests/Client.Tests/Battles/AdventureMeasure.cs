using Ostrevan.Adventure;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using static Ostrevan.Client.Tests.Battles.FightMeasure;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Adventures, from the first stop to the last. Each difficulty is for a range of levels, and other heroes come all the same.
/// </summary>
sealed class AdventureMeasure(ServerContent content)
{
    const int Walks = 108;

    /// <summary>Below it whoever thinks rests for a night, or drinks some tea.</summary>
    const float TooLittleLife = 0.5f;

    /// <summary>An adventure is within reach of those of whom so many get through.</summary>
    const float WithinReach = 0.55f;

    static readonly int[] levelsEarly = [2, 5, 10, 15];

    /// <returns>For each adventure the gear from which on each of its difficulties is within reach.</returns>
    public Dictionary<int, int[]> Measure(MeasuredScores scores)
    {
        var needed = new Dictionary<int, int[]>();
        foreach (var adventure in DataManager<AdventureEventData>.Inst!.AllData!.DistinctBy(adventure => adventure.GetAdventureId()))
        {
            var id = adventure.GetAdventureId();
            var difficulties = Enumerable.Range(0, adventure.DifficultyLevel!.Length).Select(slot => Measure(adventure, slot)).ToArray();
            scores.Stops[id] = [];
            foreach (var node in difficulties[0].Values[0].Stops.Keys)
                scores.Stops[id][node] = SettledScores.Order([.. difficulties.Select(byLevel => new SortedList<int, int>(
                    byLevel.ToDictionary(walks => walks.Key, walks => walks.Value.Stops[node].Score)))]);
            needed[id] = [.. difficulties.Select(byLevel => FindGearNeeded([.. byLevel.Values]))];
        }
        return needed;
    }

    /// <param name="Through">A share: of those who never fall.</param>
    readonly record struct Outcomes(double Through, double Gear, Dictionary<int, Outcome> Stops);

    SortedList<int, Outcomes> Measure(AdventureEventData adventure, int slot)
    {
        var map = ReadMap(adventure);
        var (first, last) = (adventure.DifficultyLevel![slot], adventure.DifficultyLevelMax![slot]);
        int[] heroLevels =
        [
            .. levelsEarly.Select(early => first - early).Where(early => early >= map.LevelRequired),
            first, (first + last) / 2, last, GameVariables.Inst.MaxHeroLevel,
        ];
        return new(heroLevels.Distinct().ToDictionary(heroLevel => heroLevel, heroLevel =>
        {
            var walks = Enumerable.Range(1, Walks).AsParallel().AsOrdered()
                .Select(seed => Walk(adventure, map, slot, heroLevel, seed).ToArray()).ToArray();
            return new Outcomes(
                walks.Average(walk => walk.All(stop => stop.Fight.IsVictory) ? 1 : 0), walks[0][0].Fight.HeroGearScore,
                walks.SelectMany(walk => walk).GroupBy(stop => stop.Node, stop => stop.Fight)
                    .ToDictionary(stop => stop.Key, stop => new Outcome([.. stop])));
        }));
    }

    /// <summary>Fair for whoever is the first to get through often enough.</summary>
    static int FindGearNeeded(Outcomes[] byLevel)
    {
        const double Fair = 1.15;
        var next = Array.FindIndex(byLevel, walks => walks.Through >= WithinReach);
        if (next <= 0) return (int)(Fair * byLevel[next == 0 ? 0 : ^1].Gear);
        var (before, after) = (byLevel[next - 1], byLevel[next]);
        var part = (WithinReach - before.Through) / (after.Through - before.Through);
        return (int)(Fair * (before.Gear + part * (after.Gear - before.Gear)));
    }

    public AdventureData ReadMap(AdventureEventData adventure) => AdventureDataManager.Deserialize(
        content.Read(AssetAddressConstants.AdventureData(adventure.GetAdventureId())), adventure.GetAdventureId());

    /// <summary>Whoever falls gets up and goes on, so that all stops are seen.</summary>
    public IEnumerable<(int Node, PlayedFight Fight)> Walk(
        AdventureEventData adventure, AdventureData map, int slot, int heroLevel, int seed)
    {
        var random = new Random(seed);
        var life = 1f;
        for (var node = map.GetNode(map.StartNodeId);; node = map.GetNode(node.ConnectedNodes[random.Next(node.ConnectedNodes.Length)]))
        {
            foreach (var rules in node.StepData!.OfType<NodeStepBattle>().Select(step => step.GetRules()))
            {
                var difficulty = BattleDifficultyData.CreateOverride(adventure.DifficultyGearScores![slot], slot);
                var (score, level) = difficulty.GetGearScoreForBattle(rules);
                var draws = new RNGoddess(RNGoddess.Algorithm.Platform, reseed: false);
                draws.seed((uint)seed);
                var battle = new BattleData(rules.CreateMapBattle())
                {
                    BattleScores = [score], PlayerFacingLevel = level.Level, EnemyIds = rules.DrawEnemies(draws),
                };
                var fight = SampleFight.Play(
                    battle, level, seed % (int)ProfessionType.NumProfession, heroLevel, (uint)(seed * 100 + node.Id), think: true, content,
                    modifiers: map.FindModifiers(rules), life: life < TooLittleLife ? 1 : life);
                yield return (node.Id, fight with { EnemyGearScore = MeasuredScores.OfStop(rules, difficulty, heroLevel).GearScore });
                life = fight.LifeLeft;
            }
            if (node.ConnectedNodes is not { Length: > 0 }) yield break;
        }
    }
}
