namespace Ostrevan.Client;

/// <summary>Tells those who have played all that is open when the story of a season goes on.</summary>
static class SeasonWait
{
    /// <summary>None while there is something to play, and after the end.</summary>
    public static string? Tell(SeasonData season, QuestProgressResource? story, long now)
    {
        if (QuestProgressUtility.GetCurrentProgressData(story) is not { } place) return null;
        if (!place.QuestComplete)
            return Tell("[CHAPTER_N_RELEASES_IN]", place.ChapterIndex.ToNumeral(), season.GetQuestUnlockDate(place.QuestId) - now);
        return season.GetNextDifficultyUnlock(story!.Difficulty) is not { } next ? null
            : Tell("[DIFFICULTY_RELEASES_IN]", LocalizationCodesUtility.GetStoryDifficulty(next.Data).Localize(), next.Date - now);
    }

    static string? Tell(string text, string what, long seconds) =>
        seconds > 0 ? text.Localize(what, LocalizationUtility.GetTimeSpan(seconds)) : null;
}
