namespace Ostrevan.Client;

/// <summary>What comes next in a season whose story is told in chapters. After the last one all are told again, harder.</summary>
/// <param name="Opens">May lie ahead.</param>
/// <param name="IsRepeated">The story begins anew with it.</param>
public sealed record SeasonChapter(
    QuestProgressUtility.CurrentQuestProgessData Place, int Difficulty, long Opens, bool IsRepeated = false)
{
    /// <returns>None when all has been told as hard as can be.</returns>
    public static SeasonChapter? FindNext(SeasonData season, QuestProgressResource? story)
    {
        if (QuestProgressUtility.GetCurrentProgressData(story) is { QuestComplete: false } place)
            return new SeasonChapter(place, story!.Difficulty, season.GetQuestUnlockDate(place.QuestId));
        var first = season.ChapterQuestUnlockDates![0];
        var beginning = QuestProgressUtility.GetBeginning(first.Data);
        if (story == null) return new SeasonChapter(beginning, Difficulty: 0, first.Date);
        return season.GetNextDifficultyUnlock(story.Difficulty) is { } next
            ? new SeasonChapter(beginning, next.Data, next.Date, IsRepeated: true) : null;
    }

    /// <summary>The next chapter when it is open, or else the one that the player has come to.</summary>
    public static int FindOpen(SeasonData season, QuestProgressResource story, long now) =>
        FindNext(season, story) is { } next && next.IsOpen(now) ? next.Place.QuestId : story.QuestId;

    public bool IsOpen(long now) => Opens <= now;
}
