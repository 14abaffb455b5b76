namespace Ostrevan;

public partial class SeasonData
{
    public bool IsQuestUnlocked(int questId, long date) => ChapterUnlock(questId).Date <= date;

    public long GetQuestUnlockDate(int questId) => questId == 0 ? 0 : ChapterUnlock(questId).Date;

    public UnlockDate? GetNextQuestUnlockDate(long date) =>
        Array.Find(ChapterQuestUnlockDates ?? [], unlock => unlock.Date > date);

    public int GetHighestChapterIndexUnlocked(long date) =>
        Math.Max(0, Array.FindLastIndex(ChapterQuestUnlockDates ?? [], unlock => unlock.Date < date));

    public long GetChapterUnlockDate(int chapterIndex) =>
        ChapterQuestUnlockDates is { Length: > 0 } unlocks ? unlocks[chapterIndex].Date : 0;

    public bool IsDifficultyUnlocked(int difficulty, long date) =>
        difficulty == 0 || DifficultyUnlock(difficulty).Date <= date;

    public long GetDifficultyUnlockDate(int difficulty) => difficulty == 0 ? 0 : DifficultyUnlock(difficulty).Date;

    public UnlockDate? GetNextDifficultyUnlock(int currentDifficulty) =>
        DifficultyUnlockDates?.ElementAtOrDefault(
            Array.FindIndex(DifficultyUnlockDates, unlock => unlock.Data == currentDifficulty) + 1);

    public UnlockDate? GetNextDifficultyUnlockDate(long date) =>
        Array.Find(DifficultyUnlockDates ?? [], unlock => unlock.Date > date);

    UnlockDate ChapterUnlock(int questId) =>
        Array.Find(ChapterQuestUnlockDates ?? [], unlock => unlock.Data == questId)
        ?? throw new KeyNotFoundException(
            $"Quest Id {questId} not found in the ChapterQuestUnlockDates of Season Id {Id}");

    UnlockDate DifficultyUnlock(int difficulty) =>
        Array.Find(DifficultyUnlockDates ?? [], unlock => unlock.Data == difficulty)
        ?? throw new KeyNotFoundException(
            $"Difficulty {difficulty} not found in the DifficultyUnlockDates of Season Id {Id}");
}
