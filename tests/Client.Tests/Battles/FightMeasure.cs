using Ostrevan.Server;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Fights as players meet them: with heroes who think, in the usual gear of their level. What is won so often gets the gear score
/// that makes the word for it.</summary>
sealed class FightMeasure(ServerContent content)
{
    const int Times = 144, TimesAtLastLevel = 648;

    /// <summary>From one difficulty to the next, so that players see it.</summary>
    const double SmallestStep = 1.02;

    /// <summary>From one level of the hero to the next. Beginners' gear grows faster.</summary>
    const double LargestStep = 1.15;
    const int LastBeginner = 12;

    /// <summary>Of the hero's gear score an easy fight is worth so much at most.</summary>
    const double EasyPart = 0.78;

    /// <summary>And one that is won less often so much: the word changes at 0.8, 1.2 and 1.5.</summary>
    static readonly (double Won, double Part)[] worth = [(0, 3), (0.5, 2), (0.75, 1.5), (0.9, 1.2), (0.98, 0.8)];

    /// <summary>Away from the hero's level. The nearest count most.</summary>
    static readonly int[] neighbours = [-4, -3, -3, -2, -2, -2, -1, -1, -1, -1, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 3, 3, 4];

    public readonly record struct Outcome(double Won, double LifeLeft, double HeroGearScore)
    {
        public Outcome(IReadOnlyCollection<PlayedFight> fights) : this(
            fights.Won(), fights.Average(fight => fight.LifeLeft), fights.Average(fight => fight.HeroGearScore))
        {
        }

        /// <summary>Chance weighs less with the neighbours, and gear grows by shares.</summary>
        public static Outcome Between(IEnumerable<Outcome> near) => new(
            near.Average(one => one.Won), near.Average(one => one.LifeLeft), Math.Exp(near.Average(one => Math.Log(one.HeroGearScore))));

        /// <summary>What nearly everybody wins is told apart by the life that is left.</summary>
        public int Score => Math.Max(1, (int)Math.Round(HeroGearScore * FindPart()));

        double FindPart()
        {
            var next = 0;
            while (next < worth.Length && worth[next].Won < Won) next++;
            if (next == worth.Length) return EasyPart - 0.5 * Math.Max(0, LifeLeft - 0.6);
            if (next == 0) return worth[0].Part;
            var (before, after) = (worth[next - 1], worth[next]);
            return before.Part + (Won - before.Won) / (after.Won - before.Won) * (after.Part - before.Part);
        }
    }

    public void MeasureChoices(MeasuredScores scores)
    {
        scores.Skirmishes = Measure(MeasuredChoice.Skirmishes);
        scores.Dungeons = Measure(MeasuredChoice.Dungeons);
    }

    SortedList<int, int>[] Measure(MeasuredChoice kind)
    {
        var found = new List<SortedList<int, int>>();
        for (var difficulty = 0; difficulty < GameVariables.Inst.MaxDifficulties; difficulty++)
        {
            int[] scores = difficulty < GameVariables.Inst.BaseDifficultyCount
                ? MeasureForAll(kind, difficulty) : [Play(kind, difficulty, LastLevel).Score];
            var byLevel = new SortedList<int, int>();
            foreach (var (place, score) in scores.Index())
            {
                var heroLevel = LastLevel - scores.Length + 1 + place;
                byLevel[heroLevel] = difficulty == 0 ? score : Math.Max(score, (int)(SmallestStep * found[^1][heroLevel]) + 1);
            }
            found.Add(byLevel);
        }
        return [.. found];
    }

    static int LastLevel => GameVariables.Inst.MaxHeroLevel;

    /// <summary>For heroes of each level. Who gathers gear to reach the number sees it grow as evenly as the hero.</summary>
    int[] MeasureForAll(MeasuredChoice kind, int difficulty)
    {
        var outcomes = Enumerable.Range(1, LastLevel).Select(heroLevel => Play(kind, difficulty, heroLevel)).ToArray();
        // At the last level the first of many steps is easier than it was before.
        var scores = EvenCurve.Rising(outcomes.SkipLast(1).Select((own, place) => Outcome.Between(
            neighbours.Select(away => place + away).Where(near => near >= 0 && near < LastLevel - 1).Select(near => outcomes[near])).Score)
            .Append(outcomes[^1].Score));
        for (var place = LastBeginner; place < scores.Length; place++)
            scores[place] = Math.Min(scores[place], (int)(LargestStep * scores[place - 1]));
        return scores;
    }

    Outcome Play(MeasuredChoice kind, int difficulty, int heroLevel)
    {
        // Neighbours meet others; the last level has only itself.
        var times = heroLevel == LastLevel ? TimesAtLastLevel : Times;
        return new Outcome(kind.Play(difficulty, heroLevel, times, first: heroLevel * times, content));
    }
}
