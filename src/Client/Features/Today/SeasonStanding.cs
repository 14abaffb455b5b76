using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>How far a player is in a season, as a bar and a line below it.</summary>
/// <param name="LockedText">Stands on the full bar of what is not open yet.</param>
sealed record SeasonStanding(string Footer, float Value = 0, float Maximum = 0, string Format = "[N_PERCENT]", string LockedText = "")
{
    const int Percent = 100;

    /// <summary>Of a season whose story is told in chapters.</summary>
    public static SeasonStanding OfStory(SeasonData season, QuestProgressResource? story, long now)
    {
        if (SeasonChapter.FindNext(season, story) is not { } next) return new SeasonStanding("[STORY_COMPLETE]".Localize());
        var name = Name(next.Place.ChapterIndex, next.Difficulty);
        return next.IsOpen(now)
            ? new SeasonStanding(name, next.Place.PartsCompletedForChapter, next.Place.PartsForChapter, ProgressBar.PartUnderWay)
            : Locked(name, next.IsRepeated ? "[DIFFICULTY_LOCKED]" : "[CHAPTER_LOCKED]");
    }

    /// <summary>Of a season that is a map.</summary>
    /// <param name="map">None until it is loaded.</param>
    public static SeasonStanding OfAdventure(SeasonData season, AdventureProgressResource? progress, AdventureData? map, long now)
    {
        if (progress == null) return new SeasonStanding(Name(1, 0), 0, Percent);
        if (progress.Completed)
        {
            if (season.GetNextDifficultyUnlock(progress.Difficulty) is not { } next)
                return new SeasonStanding("[STORY_COMPLETE]".Localize(), Percent, Percent);
            var nextName = Name(1, progress.Difficulty + 1);
            return next.Date > now ? Locked(nextName, "[DIFFICULTY_LOCKED]") : new SeasonStanding(nextName, 0, Percent);
        }
        var chapter = progress.GetChapterNumber(map, season, out var isWaiting, out var date);
        if (!isWaiting) return new SeasonStanding(Name(chapter, progress.Difficulty), progress.GetPercentCompleted(map), Percent);
        var name = Name(chapter + 1, progress.Difficulty);
        return date > now ? Locked(name, "[CHAPTER_LOCKED]") : new SeasonStanding(name, 0, Percent);
    }

    static SeasonStanding Locked(string footer, string reason) => new(footer, 1, 1, LockedText: reason);

    static string Name(int chapter, int difficulty) =>
        "[CHAPTER_N_:_DIFFICULTY]".Localize(chapter.ToNumeral(), $"[STORY_DIFFICULTY_{difficulty:00}]".Localize());
}
