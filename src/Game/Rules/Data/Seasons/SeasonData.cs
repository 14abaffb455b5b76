using System.Globalization;

namespace Ostrevan;

/// <summary>A dated stretch of play with its own chapters, difficulties, map and pass.</summary>
[BlobPack]
public partial class SeasonData : IGameData, IAdventureContainerData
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
}
