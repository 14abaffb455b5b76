namespace Ostrevan;

// How far the story has gone, and what it offers to fight now.
public partial class Member
{
    IEnumerable<QuestProgressResource> StoryQuestProgresses =>
        ProfessionQuestProgressResources.Values.Select(profession => profession.StoryQuestProgress)
            .OfType<QuestProgressResource>();

    /// <summary>The furthest story progress of all professions; the first one of several equal ones.</summary>
    public QuestProgressResource? GetFurthestQuestProgress() => StoryQuestProgresses.MaxBy(progress =>
        (StoryQuestDataManager.GetChapterIndexFromQuestId(progress.QuestId), progress.PartIndex, progress.StepIndex));

    public int GetHighestCompletedChapterIndex()
    {
        if (GetFurthestQuestProgress() is not { } progress)
            return -1;
        var chapterIndex = StoryQuestDataManager.GetChapterIndexFromQuestId(progress.QuestId);
        return progress.IsChapterComplete() ? chapterIndex : chapterIndex - 1;
    }

    public int GetSkirmishBattleId(int questId) => GetSkirmishBattleId(questId, out _);

    /// <returns>-1 when the story has not reached the quest, or it has no skirmish.</returns>
    public int GetSkirmishBattleId(int questId, out int skirmishPartIndex)
    {
        skirmishPartIndex = -1;
        var progress = GetFurthestQuestProgress();
        if (progress == null || progress.QuestId < questId
            || GetActiveHero() is not { } hero || StoryQuestDataManager.Get(questId) is not { } quest)
            return -1;
        var battles = quest.GetPossibleSkirmishBattles(progress, out var parts);
        if (battles.Count == 0)
            return -1;
        var index = hero.SkirmishRand % battles.Count;
        skirmishPartIndex = parts[index];
        return battles[index];
    }

    /// <summary>The hunt on offer. The server's random number tells how many battles it should have, in its last digit,
    /// and which of those hunts it is.</summary>
    public int GetHuntChoiceId(int huntIndex)
    {
        if (huntIndex < 0 || huntIndex >= Variables.MaxHuntChoices || GetActiveHero() is not { } hero)
            return -1;
        var (choice, battleCount) = Math.DivRem(hero.GetInt($"HuntRand{huntIndex}"), 10);
        var chapterIndex = Math.Max(1, GetHighestCompletedChapterIndex());
        var hunts = HuntDataManager.GetAvailableHuntsFromUnlockedChapterIndex(chapterIndex);
        if (Array.FindAll(hunts, hunt => hunt.Battles?.Length == battleCount) is { Length: > 0 } suited)
            hunts = suited;
        return hunts.Length == 0 ? -1 : hunts[choice % hunts.Length].Id;
    }

    public int[] GetAllHuntChoiceIds() => [.. Enumerable.Range(0, Variables.MaxHuntChoices).Select(GetHuntChoiceId)];

    public bool CanLootSeasonDungeons(SeasonData seasonData, long date) => GetSeasonDungeons(seasonData, date).Any();

    public int GetSeasonBattleLootDifficulty(BattleData.Type battleType, SeasonData seasonData, long date)
    {
        if (battleType != BattleData.Type.Dungeon)
            return GetSkirmishLootDifficulty();
        var highest = GetSeasonDungeons(seasonData, date).Select(dungeon => dungeon.DifficultyHighestCompleted)
            .Append(Variables.DefaultDifficultyCompleted).Max();
        return Math.Min(highest, Variables.MaxDifficulties - 1);
    }

    /// <summary>The player's dungeons that belong to the season: its own one, or those of its open chapters.</summary>
    IEnumerable<DungeonResource> GetSeasonDungeons(SeasonData season, long date)
    {
        var chapters = season.DungeonId >= 0
            ? [season.DungeonId]
            : (season.ChapterQuestUnlockDates ?? [])
                .TakeWhile(chapter => chapter.Date <= date).Select(chapter => chapter.Data);
        return chapters.Select(GetDungeonByChapterId).OfType<DungeonResource>();
    }
}
