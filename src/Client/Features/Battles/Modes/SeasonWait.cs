namespace Ostrevan.Client;

/// <summary>Tells those who have played all that is open when the story of a season goes on.</summary>
static class SeasonWait
{
    /// <summary>None while there is something to play, and after the end.</summary>
    public static string? Tell(SeasonChapter? next, long now)
    {
        if (next == null || next.IsOpen(now)) return null;
        var remaining = LocalizationUtility.GetTimeSpan(next.Opens - now);
        return next.IsRepeated
            ? "[DIFFICULTY_RELEASES_IN]".Localize(LocalizationCodesUtility.GetStoryDifficulty(next.Difficulty).Localize(), remaining)
            : "[CHAPTER_N_RELEASES_IN]".Localize(next.Place.ChapterIndex.ToNumeral(), remaining);
    }
}
