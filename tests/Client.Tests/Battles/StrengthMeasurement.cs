using System.Globalization;
using System.Text.RegularExpressions;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Finds how strong enemies must be where players choose how hard a fight is, and writes it into the tables. It goes on from
/// what they say, and leaves what is near enough: most numbers stay unless something else has changed.</summary>
public sealed partial class StrengthMeasurement(ServerContentFixture fixture)
{
    /// <summary>By then hardly anything changes any more.</summary>
    const int Rounds = 3;

    /// <summary>Of any level. Below it players would see enemies strike for nothing.</summary>
    const float SoftestBlows = 0.5f;

    /// <summary>Without a sign nobody strikes much harder than elsewhere: a longer fight is fairer. No kind does so by itself, or the
    /// small ones beside a boss would strike harder than that.</summary>
    const float HardestBlows = 1.6f, HardestBlowsOfKind = 1;

    /// <summary>What a spell usually takes of a hero's life at most. Enemies in better gear than the hero's take a little more.</summary>
    const double HardestSpell = 0.2;

    /// <summary>What an enemy takes of a hero who meets nobody else.</summary>
    static readonly Goal common = new(Turns: 3.6, Life: 0.15), guard = new(Turns: 6, Life: 0.3), boss = new(Turns: 8, Life: 0.45);

    /// <summary>How often each battle is won at some of the last difficulties, by their indices.</summary>
    static readonly (int Difficulty, double Won)[] lateGoals = [(FirstMeasured, 0.8), (10, 0.62), (12, 0.4)];

    /// <summary>The same at a party's table, where also the way to the first of them would be a walk.</summary>
    static readonly (int Difficulty, double Won)[] partyGoals = [(6, 0.87), .. lateGoals];

    /// <summary>By their indices. Even steps lead from the hard one to the first of those by which the battles are measured.</summary>
    const int Normal = 1, Hard = 2, FirstMeasured = 8;

    /// <summary>By their levels. A battle that is right at the last difficulties may be a wall for them on hard, or a walk.</summary>
    static readonly int[] youngHeroes = [12, 25, 36];

    static int Hero => GameVariables.Inst.MaxHeroLevel;

    readonly (int Map, int Node, BattleRuleSetData Rules)[] stops = [.. ChosenFights.FindStopsOfSeasons(fixture.Content)];

    /// <summary>Whoever runs all long tests must not change the tables.</summary>
    [Fact(Explicit = true)]
    public void MeasureStrengths()
    {
        var wanted = Environment.GetEnvironmentVariable("MEASURE_STRENGTHS");
        Assert.SkipUnless(
            wanted is "all" or "alone" or "levels" or "normal" or "parties",
            "MEASURE_STRENGTHS=all writes the strengths anew, alone those for whoever fights alone, levels of these only those that make "
            + "up for the hero's level, normal of these only what normal fights have on top, and parties the others.");
        foreach (var stop in stops) stop.Rules.MatchedStrength ??= new EnemyStrength();
        // Each builds on those before it.
        if (wanted != "normal") MeasureSpells();
        if (wanted is "all" or "alone")
        {
            Repeat(MeasureKinds);
            Repeat(() => MeasureBattles([
                .. ChosenFights.Skirmishes, .. ChosenFights.Dungeons, .. ChosenFights.Hunts, .. ChosenFights.OfSeasons,
                .. stops.Select(stop => stop.Rules.CreateBattleData()),
            ]));
        }
        if (wanted is "all" or "alone" or "levels")
        {
            Repeat(() => MeasureLevels(ChosenFights.Skirmishes, turns: 8, row => row.SkirmishStrength ??= new EnemyStrength()));
            Repeat(() => MeasureLevels(ChosenFights.Dungeons, turns: 12, row => row.DungeonStrength ??= new EnemyStrength()));
        }
        if (wanted != "parties")
        {
            Repeat(() => MeasureNormal(
                ChosenFights.Skirmishes, row => row.SkirmishStrength, row => row.NormalSkirmishStrength ??= new EnemyStrength()));
            Repeat(() => MeasureNormal(
                ChosenFights.Dungeons, row => row.DungeonStrength, row => row.NormalDungeonStrength ??= new EnemyStrength()));
        }
        if (wanted is "all" or "parties")
        {
            Repeat(() => MeasureParties(
                ChosenFights.Skirmishes, times: 6, row => row.SkirmishPartyStrength ??= new EnemyStrength()));
            Repeat(() => MeasureParties(ChosenFights.Dungeons, times: 30, row => row.DungeonPartyStrength ??= new EnemyStrength()));
        }
        Write("GameData/CharacterData", nameof(CharacterData.MatchedStrength),
            DataManager<CharacterData>.Inst!.AllData!.Select(kind => ($"\"Id\": {kind.Id}", kind.MatchedStrength)));
        foreach (var map in stops.GroupBy(stop => stop.Map))
            Write($"Adventure/adv_{map.Key}", nameof(BattleRuleSetData.MatchedStrength),
                map.Select(stop => ($"\"Id\": {stop.Node}", stop.Rules.MatchedStrength)));
        WriteBattles();
        Write(
            "GameData/GearScoreData", nameof(GearScoreData.HardestSpell),
            DataManager<GearScoreData>.Inst!.AllData!.Select(row => ($"\"Level\": {row.Level}", (string?)$"{row.HardestSpell}")));
        WriteLevels(nameof(GearScoreData.SkirmishStrength), row => row.SkirmishStrength);
        WriteLevels(nameof(GearScoreData.DungeonStrength), row => row.DungeonStrength);
        WriteLevels(nameof(GearScoreData.NormalSkirmishStrength), row => row.NormalSkirmishStrength);
        WriteLevels(nameof(GearScoreData.NormalDungeonStrength), row => row.NormalDungeonStrength);
        WriteLevels(nameof(GearScoreData.SkirmishPartyStrength), row => row.SkirmishPartyStrength);
        WriteLevels(nameof(GearScoreData.DungeonPartyStrength), row => row.DungeonPartyStrength);
    }

    /// <summary>For those few that have gone astray. All others stay as they are.</summary>
    [Fact(Explicit = true)]
    public void MeasureSomeBattles()
    {
        var wanted = Environment.GetEnvironmentVariable("MEASURE_BATTLES");
        Assert.SkipUnless(wanted != null, "MEASURE_BATTLES=400011,400012 writes the strengths of these battles anew.");
        var battles = ChosenFights.Find(wanted!.Split(',').Select(id => int.Parse(id, CultureInfo.InvariantCulture)));
        Repeat(() => MeasureBattles(battles));
        WriteBattles();
    }

    static void Repeat(Action measure)
    {
        for (var round = 0; round < Rounds; round++) measure();
    }

    static void MeasureSpells()
    {
        var lives = Enumerable.Range(1, Hero).Select(heroLevel => Enumerable.Range(0, (int)ProfessionType.NumProfession)
            .Average(hero => SampleHeroes.Create(hero, heroLevel).CurrentStats!.GetMaxLife(applyLifeBonus: true)));
        var hardest = EvenCurve.Rising(lives.Select(life => (int)(HardestSpell * life)));
        foreach (var row in DataManager<GearScoreData>.Inst!.AllData!)
        {
            // Where heroes share a level, it is made for the older ones.
            var heroLevel = Enumerable.Range(1, Hero)
                .LastOrDefault(level => GearScoreDataManager.GetDataByDifficultyIndex(Hard, level).Level <= row.Level, 1);
            row.HardestSpell = hardest[heroLevel - 1];
        }
    }

    void MeasureKinds()
    {
        const int Times = 36;
        // Those of a rank may differ, but not as much as ranks do.
        const double MostTurns = 1.35, MostLife = 2.5;
        foreach (var kind in DataManager<CharacterData>.Inst!.AllData!.Where(kind => CharacterData.IsInEnemyCharacterIdRange(kind.Id)))
        {
            var alone = new BattleData(ChosenFights.Skirmishes[0]) { EnemyIds = [kind.Id], MatchedStrength = null };
            var fights = ChosenFights.Play(fixture.Content, [alone], FirstMeasured, Hero, Times);
            var goal = FindGoal(kind);
            var strength = kind.MatchedStrength ??= new EnemyStrength();
            strength.IsPatient = goal == boss;
            strength.Life *= Correct(goal.Turns / fights.Average(fight => fight.Turns), MostTurns);
            // Whoever is patient strikes less hard than its signs, or it would be better not to answer these.
            if (strength.IsPatient) continue;
            var change = MathF.Sqrt(Correct(goal.Life / Math.Max(0.01, 1 - fights.Average(fight => fight.LifeLeft)), MostLife));
            strength.Blows = Math.Min(HardestBlowsOfKind, strength.Blows * change);
        }
    }

    /// <summary>By its place in dungeons; elsewhere by what players read of it.</summary>
    static Goal FindGoal(CharacterData kind)
    {
        const int HarderThanMost = 3;
        if (kind.IsElite || ChosenFights.Dungeons.Any(dungeon => dungeon.BossId == kind.Id)) return boss;
        return kind.Difficulty >= HarderThanMost || ChosenFights.Dungeons.Any(dungeon => dungeon.MiniBossId == kind.Id) ? guard : common;
    }

    /// <summary>Each is meant to be as hard as others at the last difficulties, and on hard for young heroes. Where only one of them can
    /// be, both are a little off.</summary>
    void MeasureBattles(BattleData[] battles)
    {
        const int Times = 72;
        const double LeastLife = 0.42, MostLife = 0.5, MostApart = 0.1, LongestTurns = 9;
        foreach (var battle in battles)
        {
            var strength = battle.MatchedStrength ??= new EnemyStrength();
            var late = lateGoals.Average(goal => Play(goal.Difficulty, Hero).Won() - goal.Won);
            // Young heroes win most of them, so the life that is left tells more.
            PlayedFight[] hard = [.. youngHeroes.SelectMany(heroLevel => Play(Hard, heroLevel))];
            var lifeLeft = hard.Average(fight => fight.LifeLeft);
            var young = lifeLeft - Math.Clamp(lifeLeft, LeastLife, MostLife);
            Balance(strength, late + young);
            if (young - late > MostApart || (late - young > MostApart && hard.Average(fight => fight.Turns) < LongestTurns))
                Shorten(strength, young - late);

            PlayedFight[] Play(int difficulty, int heroLevel) =>
                ChosenFights.Play(fixture.Content, [battle], difficulty, heroLevel, Times);
        }
    }

    /// <summary>Harder blows in a shorter fight are worse for young heroes, and about the same at the last difficulties.</summary>
    /// <param name="by">Below 0 for softer blows in a longer fight.</param>
    static void Shorten(EnemyStrength strength, double by)
    {
        var blows = Math.Clamp(strength.Blows * (float)Math.Exp(2 * by), Math.Min(SoftestBlows, strength.Blows), HardestBlows);
        strength.Life *= MathF.Sqrt(strength.Blows / blows);
        strength.Blows = blows;
    }

    /// <param name="tooEasy">By how much it is won too often.</param>
    static void Balance(EnemyStrength strength, double tooEasy)
    {
        const double Near = 0.07;
        if (Math.Abs(tooEasy) < Near) return;
        strength.Life *= (float)Math.Exp((strength.Blows < HardestBlows ? 0.2 : 0.5) * tooEasy);
        strength.Blows = Math.Min(HardestBlows, strength.Blows * (float)Math.Exp(0.6 * tooEasy));
    }

    /// <summary>The battle makes up for who meets whom at the table, and the level for players who help each other up.</summary>
    void MeasureParties(BattleData[] battles, int times, Func<GearScoreData, EnemyStrength> strengthOf)
    {
        const int Fewest = 1, Some = 2, Most = 4;
        var tooEasy = (
            from size in new[] { Fewest, Some, Most }
            from goal in partyGoals
            from fights in PartyFights.Play(fixture.Content, battles, goal.Difficulty, Hero, size, times)
            select (Battle: fights.Key, Size: size, goal.Difficulty, By: fights.Average(isWon => isWon ? 1 : 0) - goal.Won)).ToArray();
        foreach (var battle in battles)
            Balance(battle.PartyStrength ??= new EnemyStrength(), tooEasy.Where(one => one.Battle == battle.Id).Average(one => one.By));

        var levels =
            from goal in partyGoals
            let bySize = tooEasy.Where(one => one.Difficulty == goal.Difficulty).ToLookup(one => one.Size, one => one.By)
            let perDoubling = (bySize[Most].Average() - bySize[Fewest].Average()) / Math.Log2(Most / Fewest)
            select new LevelChange(
                GearScoreDataManager.GetDataByDifficultyIndex(goal.Difficulty, Hero).Level, (float)Math.Exp(0.12 * perDoubling),
                (float)Math.Exp(0.2 * perDoubling));
        ChangeLevels([new(Hero, Life: 1, Blows: 1), .. levels], strengthOf);
    }

    /// <param name="turns">So long a fight lasts, unless that is too hard for those whom weapons hardly hurt already.</param>
    void MeasureLevels(BattleData[] battles, double turns, Func<GearScoreData, EnemyStrength> strengthOf)
    {
        // Younger heroes still learn, and the first level is made for them.
        const int Youngest = 5;
        var byHero = Enumerable.Range(Youngest, Hero - Youngest + 1)
            .ToDictionary(heroLevel => heroLevel, heroLevel => Watch(battles, Hard, heroLevel));
        var hard =
            from heroLevel in byHero.Keys
            // Chance weighs less with the neighbours.
            let near = new[] { -1, 0, 0, 1 }.Select(away => byHero.GetValueOrDefault(heroLevel + away, byHero[heroLevel])).ToArray()
            let seen = new Goal(near.Average(one => one.Turns), near.Average(one => one.Life))
            select FindChange(seen, new Goal(turns, GetLifeLeft(heroLevel)), Hard, heroLevel, strengthOf);

        var first = GetLifeLeft(Hero);
        var last = Watch(battles, FirstMeasured, Hero).Life;
        var steps =
            from difficulty in Enumerable.Range(Hard + 1, FirstMeasured - Hard - 1)
            let seen = Watch(battles, difficulty, Hero)
            let wanted = double.Lerp(first, last, (difficulty - Hard) / (double)(FirstMeasured - Hard))
            select FindChange(seen, seen with { Life = wanted }, difficulty, Hero, strengthOf);

        // Where heroes share a level, it is made for the older ones.
        var changes = hard.Concat(steps).GroupBy(change => change.Level).Select(same => same.Last());
        var measured = GearScoreDataManager.GetDataByDifficultyIndex(FirstMeasured, Hero).Level;
        ChangeLevels([new(Level: 1, Life: 1, Blows: 1), .. changes, new(measured, Life: 1, Blows: 1)], strengthOf);
    }

    /// <summary>Each level is made for those who find it hard. Whoever finds it normal has grown since then, but not evenly.</summary>
    /// <param name="sharedBy">What the level has for everybody.</param>
    void MeasureNormal(
        BattleData[] battles, Func<GearScoreData, EnemyStrength?> sharedBy, Func<GearScoreData, EnemyStrength> strengthOf)
    {
        const int Youngest = 9;
        const double LifeLeft = 0.62, Near = 0.04;
        // Below these a guard would fall as soon as those before it, and take less.
        const float LeastLife = 1, LeastBlows = 0.7f;
        foreach (var heroes in Enumerable.Range(Youngest, Hero - Youngest + 1)
            .GroupBy(heroLevel => GameVariables.GetBattleDifficultyLevel(Normal, heroLevel)))
        {
            var tooEasy = heroes.Average(heroLevel => Watch(battles, Normal, heroLevel).Life) - LifeLeft;
            if (Math.Abs(tooEasy) < Near) continue;
            var level = GearScoreDataManager.GetDataByLevel(heroes.Key);
            var strength = strengthOf(level);
            var leastBlows = Math.Max(LeastBlows, SoftestBlows / (sharedBy(level)?.Blows ?? 1));
            strength.Life = Math.Max(LeastLife, strength.Life * (float)Math.Exp(tooEasy));
            strength.Blows = Math.Max(leastBlows, strength.Blows * (float)Math.Exp(2 * tooEasy));
        }
    }

    /// <summary>After a hard fight. Those for whom harder ones are about to open keep more and more.</summary>
    static double GetLifeLeft(int heroLevel)
    {
        const double Usual = 0.42, Last = 0.5;
        const int RisesFrom = 36;
        return double.Lerp(Usual, Last, Math.Max(0, heroLevel - RisesFrom) / (double)(Hero - RisesFrom));
    }

    /// <returns>The life is what is left.</returns>
    Goal Watch(BattleData[] battles, int difficulty, int heroLevel)
    {
        // So that each kind of hero meets everybody.
        const int Fights = 324;
        var fights = ChosenFights.Play(fixture.Content, battles, difficulty, heroLevel, Fights / battles.Length);
        return new Goal(fights.Average(fight => fight.Turns), fights.Average(fight => fight.LifeLeft));
    }

    static LevelChange FindChange(Goal seen, Goal wanted, int difficulty, int heroLevel, Func<GearScoreData, EnemyStrength> strengthOf)
    {
        const double NearTurns = 1.1, NearLife = 0.01;
        var tooEasy = seen.Life - wanted.Life;
        var level = GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel);
        var blows = Math.Abs(tooEasy) < NearLife ? 1 : (float)Math.Exp(2 * tooEasy);
        // What signs announce goes by the hero's life alone: then only a shorter fight is easier.
        var life = strengthOf(level).Blows * blows <= SoftestBlows ? blows : Correct(wanted.Turns / seen.Turns, NearTurns);
        return new LevelChange(level.Level, life, blows);
    }

    static void ChangeLevels(LevelChange[] measured, Func<GearScoreData, EnemyStrength> strengthOf)
    {
        foreach (var (from, to) in measured.Zip(measured.Skip(1)))
            for (var level = from.Level + 1; level <= to.Level; level++)
            {
                var way = (level - from.Level) / (float)(to.Level - from.Level);
                var strength = strengthOf(GearScoreDataManager.GetDataByLevel(level));
                strength.Life *= float.Lerp(from.Life, to.Life, way);
                strength.Blows = Math.Max(SoftestBlows, strength.Blows * float.Lerp(from.Blows, to.Blows, way));
            }
    }

    /// <returns>1 for what is near enough.</returns>
    static float Correct(double ratio, double near) => ratio > near || ratio < 1 / near ? (float)Math.Clamp(ratio, 0.6, 1.7) : 1;

    static void WriteBattles()
    {
        WriteBattles(nameof(BattleData.MatchedStrength), battle => battle.MatchedStrength);
        WriteBattles(nameof(BattleData.PartyStrength), battle => battle.PartyStrength);
    }

    static void WriteBattles(string column, Func<BattleData, EnemyStrength?> strengthOf) => Write(
        "GameData/Battles", column, DataManager<BattleData>.Inst!.AllData!.Select(battle => ($"\"Id\": {battle.Id}", strengthOf(battle))));

    static void WriteLevels(string column, Func<GearScoreData, EnemyStrength?> strengthOf) => Write(
        "GameData/GearScoreData", column,
        DataManager<GearScoreData>.Inst!.AllData!.Select(row => ($"\"Level\": {row.Level}", strengthOf(row))));

    static void Write(string table, string column, IEnumerable<(string Start, EnemyStrength? Strength)> rows) =>
        Write(table, column, rows.Where(row => row.Strength != null).Select(row => (row.Start, Describe(row.Strength!))));

    /// <param name="rows">How each begins, with what it gets behind all else; null for nothing.</param>
    static void Write(string table, string column, IEnumerable<(string Start, string? Value)> rows)
    {
        var file = Path.Combine(SourceFolder(), "../../../content", table + ".json");
        var lines = File.ReadAllLines(file);
        foreach (var (start, value) in rows)
        {
            var place = Array.FindIndex(lines, line => line.TrimStart().StartsWith($"{{{start},", StringComparison.Ordinal));
            var rest = Regex.Replace(lines[place], $$""", "{{column}}": (\{[^}]*\}|\d+)""", "");
            // On a map the rules of the battle end with its script.
            var end = RulesOnMap().Match(rest) is { Success: true } rules ? rules.Index + rules.Length : rest.LastIndexOf('}');
            lines[place] = value == null ? rest : rest.Insert(end, $", \"{column}\": {value}");
        }
        File.WriteAllLines(file, lines);
    }

    static string? Describe(EnemyStrength strength)
    {
        if (strength is { Life: 1, Blows: 1, IsPatient: false }) return null;
        var numbers = string.Create(CultureInfo.InvariantCulture, $"\"Life\": {strength.Life:0.##}, \"Blows\": {strength.Blows:0.##}");
        var patience = strength.IsPatient ? ", \"IsPatient\": true" : "";
        return $"{{{numbers}{patience}}}";
    }

    [GeneratedRegex("\"RuleSetData\": .*?\\.lua\"")]
    private static partial Regex RulesOnMap();

    static string SourceFolder([System.Runtime.CompilerServices.CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    /// <param name="Life">A share of the hero's.</param>
    sealed record Goal(double Turns, double Life);

    /// <summary>By how much the enemies of a level change. Those between two of them change by what lies between.</summary>
    sealed record LevelChange(int Level, float Life, float Blows);
}
