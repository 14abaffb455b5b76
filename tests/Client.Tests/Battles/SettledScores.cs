using static Ostrevan.Client.Tests.Battles.FightMeasure;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Makes of what was measured, with all its luck, what players read: whatever is harder has the higher number, for heroes of
/// every level.</summary>
static class SettledScores
{
    /// <summary>Whoever gathers gear to reach a number would see it run away if it rose with their level.</summary>
    /// <param name="byDifficulty">From the easiest on, each by the hero's level.</param>
    public static SortedList<int, int>[] Fall(IEnumerable<SortedList<int, Outcome>> byDifficulty) => Order([.. byDifficulty.Select(Fall)]);

    static SortedList<int, int> Fall(SortedList<int, Outcome> measured)
    {
        int[] scores = [.. measured.Values.Select(outcome => outcome.Score)];
        // The hardest word stays when its number rises, and the easiest when it falls.
        for (var i = scores.Length - 2; i >= 0; i--)
            if (FindWord(i) == BattleChallengeDifficulty.VeryHard) scores[i] = Math.Max(scores[i], scores[i + 1]);
        for (var i = 1; i < scores.Length; i++)
            if (FindWord(i) == BattleChallengeDifficulty.Easy) scores[i] = Math.Min(scores[i], scores[i - 1]);
        return new(measured.Keys.Zip(EvenCurve.Rising(scores.Reverse()).Reverse()).ToDictionary(pair => pair.First, pair => pair.Second));

        BattleChallengeDifficulty FindWord(int place) => (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(
            (int)measured.Values[place].HeroGearScore, measured.Values[place].Score);
    }

    /// <summary>Where enemies grow with the hero, so may the numbers.</summary>
    /// <inheritdoc cref="Fall(IEnumerable{SortedList{int, Outcome}})"/>
    public static SortedList<int, int>[] Order(SortedList<int, int>[] byDifficulty)
    {
        var settled = byDifficulty.Select(_ => new SortedList<int, int>()).ToArray();
        // What is in order at all of these levels is so between them, too.
        foreach (var heroLevel in byDifficulty.SelectMany(scores => scores.Keys).Distinct())
        {
            var most = 0;
            var found = byDifficulty.Select(scores => MeasuredScores.Find(scores, heroLevel));
            foreach (var (difficulty, score) in EvenCurve.Rising(found).Index())
                settled[difficulty][heroLevel] = most = Math.Max(score, most + 1);
        }
        foreach (var scores in settled) LeaveOutWhatIsFoundAnyway(scores);
        return settled;
    }

    /// <summary>Between numbers that are alike, and beyond the first and the last.</summary>
    static void LeaveOutWhatIsFoundAnyway(SortedList<int, int> scores)
    {
        for (var i = scores.Count - 1; i >= 0 && scores.Count > 1; i--)
            if ((i == 0 || scores.Values[i - 1] == scores.Values[i]) && (i == scores.Count - 1 || scores.Values[i + 1] == scores.Values[i]))
                scores.RemoveAt(i);
    }
}
