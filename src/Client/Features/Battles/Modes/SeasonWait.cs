namespace Ostrevan.Client;

/// <summary>Tells those who have played all that is open when the story of a season goes on.</summary>
static class SeasonWait
{
    /// <summary>None while there is something to play, and after the end.</summary>
    public static string? Tell(SeasonChapter? next, long now)
    {
        if (next == null || next.IsOpen(now)) return null;
        var (text, name) = Describe(next);
        return text.Localize(name, LocalizationUtility.GetTimeSpan(next.Opens - now));
    }

    /// <summary>The text takes the name, then the time that is left.</summary>
    public static (string Text, string Name) Describe(SeasonChapter next) => next.IsRepeated
        ? ("[DIFFICULTY_RELEASES_IN]", LocalizationCodesUtility.GetStoryDifficulty(next.Difficulty).Localize())
        : ("[CHAPTER_N_RELEASES_IN]", next.Place.ChapterIndex.ToNumeral());
}
