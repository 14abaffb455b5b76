namespace Ostrevan;

/// <summary>Battles of the chapters that are open. The caller draws the number that chooses one.</summary>
public partial class SeasonData
{
    public BattleRuleSetData GetBattleSkirmishRuleSetData(long date, int rand, AdventureData adventureData) =>
        adventureData.GetAllPossibleSkirmishRegularBattles(ChapterCount(date)).CycledGet(rand);

    public BattleRuleSetData GetBattleDungeonRuleSetData(long date, int rand, AdventureData adventureData) =>
        adventureData.GetAllPossibleSkirmishDungeonBattles(ChapterCount(date)).CycledGet(rand);

    public int GetBattleSkirmishId(long date, int rand)
    {
        List<int> battleIds = [];
        var chapterId = ChapterQuestUnlockDates![0].Data;
        do
        {
            var chapter = DataManager<ChapterQuestData>.Get(chapterId)
                ?? throw new KeyNotFoundException($"There is no chapter {chapterId}.");
            battleIds.AddRange(chapter.GetPossibleSkirmishBattles(false));
            chapterId = chapter.NextChapterId;
        }
        while (QuestData.IsInQuestIdRange(chapterId) && IsQuestUnlocked(chapterId, date));
        return battleIds.Count > 0
            ? battleIds.CycledGet(rand)
            : throw new InvalidOperationException($"No available Skirmish Battles for Season {Id}. Date: {date}");
    }

    /// <summary>The dungeon of the chosen chapter, or of the nearest one before it.</summary>
    public int GetBattleDungeonId(long date, int rand)
    {
        var chapters = ChapterQuestUnlockDates!;
        var dungeonIds =
            from chapter in chapters.Take(rand % chapters.Length + 1).Reverse()
            where chapter.Date <= date
            select DataManager<ChapterQuestData>.Get(chapter.Data)?.GetDungeonId();
        return dungeonIds.FirstOrDefault(id => id != null)
            ?? throw new InvalidOperationException($"Could not get Dungeon Battle Id for Season {Id}. Date: {date}");
    }

    int ChapterCount(long date) => GetHighestChapterIndexUnlocked(date) + 1;
}
