using System.Globalization;

namespace Ostrevan;

/// <summary>A dated stretch of play with its own chapters, difficulties, map and pass.</summary>
[BlobPack]
public class SeasonData : IGameData, IAdventureContainerData
{
    public const string GOAL_CONTEXT_PREFIX = "Season_";
    public static readonly string SEASON_BANK_FULL_FREE_MAIL_IDENTIFIER = "BankMailFree";
    public static readonly string SEASON_BANK_FULL_PASS_MAIL_IDENTIFIER = "BankMailPass";

    [BlobPack] public int Id;
    [BlobPack] public long StartDate;

    /// <summary>The first second after the season.</summary>
    [BlobPack] public long EndDate;
    [BlobPack] public string? FileBase;

    /// <summary>The season's map, -1 for none.</summary>
    [BlobPack] public int AdventureId = -1;

    /// <summary>The chapter whose dungeon is the season's; with -1 all dungeons of the open chapters are.</summary>
    [BlobPack] public int DungeonId = -1;
    [BlobPack] public string? BattleTabIconAddress;
    [BlobPack] public float SeasonVersion;
    [BlobPack] public UnlockDate[]? ChapterQuestUnlockDates;
    [BlobPack] public UnlockDate[]? DifficultyUnlockDates;
    [BlobPack] public BasicMetroTileData[]? WhatsNewData;
    [BlobPack] public string[]? SeasonPassExtraRewardRecipeIds;

    string? _upperFileBase;

    string UpperFileBase => _upperFileBase ??= FileBase?.ToUpperInvariant() ?? "";

    public string Name => LocalizationCodesUtility.SeasonName(UpperFileBase);
    public string Subtitle => LocalizationCodesUtility.SeasonSubtitle(UpperFileBase);
    public string NewContentString => LocalizationCodesUtility.SeasonNewContent(UpperFileBase);
    /// <summary>What the Duchess says about a chapter.</summary>
    public string GetHostWords(int chapter) => LocalizationCodesUtility.SeasonHostWords(UpperFileBase, chapter);
    public string GoalGroupContext => GetTaskContextId(FileBase);
    public int MaxDifficulty => DifficultyUnlockDates![^1].Data;
    public bool HasAdventureData => AdventureId >= 0;
    public string SeasonVersionString => SeasonVersion.ToString("F1", CultureInfo.InvariantCulture);

    public static string GetTaskContextId(string? filebase) => GOAL_CONTEXT_PREFIX + filebase;

    public int GetId() => Id;

    public BattleDifficultyData GetBattleDifficultyData(AdventureProgressResource adventureProgress) =>
        BattleDifficultyData.CreateOriginal(adventureProgress.Difficulty);

    public override string ToString() => GameServices.Texts.GetText(Name);

    public string GetSeasonBankFullFreeMailIdentifier() => $"{SEASON_BANK_FULL_FREE_MAIL_IDENTIFIER}{Id}";

    public string GetSeasonBankFullPassMailIdentifier() => $"{SEASON_BANK_FULL_PASS_MAIL_IDENTIFIER}{Id}";

    // Battles of the chapters that are open. The caller draws the number that chooses one.

    /// <summary>The skirmish or the dungeon of the day. Those of a map have no record, and the id −1.</summary>
    /// <param name="map">None for a season whose story is told in chapters.</param>
    public BattleData? GetBattle(BattleData.Type type, long date, int rand, AdventureData? map) => (type, map) switch
    {
        (BattleData.Type.Dungeon, null) => DataManager<BattleData>.Get(GetBattleDungeonId(date, rand)),
        (_, null) => DataManager<BattleData>.Get(GetBattleSkirmishId(date, rand)),
        (BattleData.Type.Dungeon, _) => GetBattleDungeonRuleSetData(date, rand, map).CreateBattleData(),
        _ => GetBattleSkirmishRuleSetData(date, rand, map).CreateBattleData(),
    };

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
