namespace Ostrevan.Client;

/// <summary>Which of a tourney's steps players read of.</summary>
static class TourneySteps
{
    /// <summary>Names them, and how far it is. Those that are ready are taken at once; without any it is the next to reach. After the last
    /// one only the points go on.</summary>
    /// <returns>Whose rewards belong to it; none when all have been taken.</returns>
    public static IEnumerable<int> Show(Label name, ProgressBar bar, TourneyProgressResource progress, int[] points)
    {
        var first = progress.CollectedRewardTier + 1;
        bar.Object.SetActive(first < points.Length);
        if (first >= points.Length)
        {
            name.SetLocalizedText("[N_PTS]", progress.TotalPoints.Localize());
            return [];
        }
        var next = 0;
        progress.GetNextRewardTierPoints(points, ref next);
        var last = Math.Min(progress.CanCollectRewards(points) ? next - 1 : next, points.Length - 1);
        name.SetLocalizedText("[TOURNEY_TIER_N]", first < last ? $"{NumberOf(first)}–{NumberOf(last)}" : NumberOf(last));
        bar.Initialise(progress.TotalPoints, points[last]);
        return Enumerable.Range(first, last + 1 - first);
    }

    /// <summary>As the list of rewards has it, too.</summary>
    public static string NumberOf(int step) => (step + 1).ToNumeral();
}
