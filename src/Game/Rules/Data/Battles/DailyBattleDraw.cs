namespace Ostrevan;

/// <summary>Draws daily challenges from the chapters that the player has reached. The order of the draws is fixed:
/// client and server find the same challenges from one seed.</summary>
class DailyBattleDraw
{
    readonly QuestProgressResource? _progress;
    readonly RNGoddess _rng;

    /// <summary>Indexes of chapters, none above 0 before the first.</summary>
    readonly int _furthestChapter;
    readonly int _completedChapter;

    public DailyBattleDraw(Member member, RNGoddess rng)
    {
        _progress = member.GetFurthestQuestProgress();
        _rng = rng;
        _furthestChapter = _progress == null ? 0 : StoryQuestDataManager.GetChapterIndexFromQuestId(_progress.QuestId);
        _completedChapter = member.GetHighestCompletedChapterIndex();
    }

    public (int ChapterId, int BattleId, DailyBattleData? Record) Draw(
        BattleData.Type battleType, DailyBattleData[] records) => battleType switch
    {
        BattleData.Type.ChallengeSkirmish => DrawSkirmish(records),
        BattleData.Type.ChallengeDungeon => DrawDungeon(records),
        _ => throw new ArgumentException("Unhandled Battle Type for Daily Challenges"),
    };

    (int, int, DailyBattleData?) DrawSkirmish(DailyBattleData[] records)
    {
        if (_furthestChapter <= 0)
            return default;
        var chapterIndex = _rng.Range(1, _furthestChapter + 1);
        var (chapter, battles) = SkirmishesOf(chapterIndex);
        if (battles.Count == 0 && chapterIndex > 1)
            (chapter, battles) = SkirmishesOf(chapterIndex - 1);
        if (battles.Count == 0)
            return default;
        var battleId = battles[_rng.Range(0, battles.Count)];
        return (chapter.Id, battleId, DrawRecord(records, record => record.Skirmish));
    }

    (int, int, DailyBattleData?) DrawDungeon(DailyBattleData[] records)
    {
        if (_completedChapter <= 0)
            return default;
        var record = DrawRecord(records, record => record.Dungeon);
        var chapter = GetChapter(_rng.Range(1, _completedChapter + 1));
        return (chapter.Id, chapter.GetDungeonId() ?? 0, record);
    }

    DailyBattleData? DrawRecord(DailyBattleData[] records, Predicate<DailyBattleData> isCandidate) =>
        Array.FindAll(records, isCandidate).GetRandomWeighted(_rng, record => record.Weighting);

    (ChapterQuestData Chapter, List<int> Battles) SkirmishesOf(int chapterIndex)
    {
        var chapter = GetChapter(chapterIndex);
        return (chapter, chapter.GetPossibleSkirmishBattles(_progress, out _));
    }

    static ChapterQuestData GetChapter(int chapterIndex) =>
        StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(chapterIndex)
        ?? throw new KeyNotFoundException($"There is no story chapter {chapterIndex}.");
}
