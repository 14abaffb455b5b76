namespace Ostrevan;

// Citadel, quests, dungeons, difficulties, kingdoms, goals, adventures and help.
public static partial class LocalizationCodesUtility
{
    public static string CitadelFollowerName(
        string fileBase, bool locked = false, bool header = false, bool list = false) =>
        CitadelFollowerNameUpper(Upper(fileBase), locked, header, list);

    public static string CitadelFollowerNameUpper(
        string fileBase, bool locked = false, bool header = false, bool list = false) =>
        $"[CITADEL_FOLLOWER_NAME_{fileBase}{Locked(locked)}{(list ? "_LIST" : "")}{Header(header)}]";

    public static string CitadelTitle(string fileBase, bool locked = false, bool header = false) =>
        CitadelTitleUpper(Upper(fileBase), locked, header);

    public static string CitadelTitleUpper(string fileBase, bool locked = false, bool header = false) =>
        locked ? "[CITADEL_TITLE_LOCKED]" : $"[CITADEL_TITLE_{fileBase}{Header(header)}]";

    public static string CitadelDescription(string fileBase, bool locked = false) =>
        CitadelDescriptionUpper(Upper(fileBase), locked);

    public static string CitadelDescriptionUpper(string fileBase, bool locked = false) =>
        $"[CITADEL_DESC_{fileBase}{Locked(locked)}]";

    public static string QuestChapterName(int questId) => Key($"[QUEST_{questId}_CHAPTER_NAME]");

    /// <param name="partIndex">Counts from 0, the keys from 1.</param>
    public static string QuestChapterPartName(int questId, int partIndex) =>
        Key($"[QUEST_{questId}_{partIndex + 1:00}_NAME]");

    public static string QuestChapterRegionName(int questId) => Key($"[QUEST_{questId}_REGION_NAME]");

    public static string GetDungeonName(int questId) => Key($"[QUEST_{questId}_DUNGEON_NAME]");

    public static string GetDungeonAltarHeader(DungeonAltarType type) => $"[ALTAR_OF_{Upper(type)}_HEADER]";

    public static string GetDungeonAltarDescription(DungeonAltarType type) => $"[ALTAR_OF_{Upper(type)}_DESCRIPTION]";

    public static string GetDungeonBannerTitle(string typeTag) => $"[DUNGEON_BANNER_TITLE_{Upper(typeTag)}]";

    public static string GetBossBannerTitle(string typeTag) => $"[BANNER_TITLE_{Upper(typeTag)}]";

    public static string HuntName(int huntId) => Key($"[HUNT_NAME_{huntId:0000}]");

    public static string GetDifficulty(int difficultyIndex) =>
        IsBaseDifficulty(difficultyIndex) ? BaseDifficulty(difficultyIndex) : "[DIFFICULTY_N]";

    /// <param name="argParam">What the text shows at its placeholder, if it has one.</param>
    public static string GetDifficulty(int difficultyIndex, out string? argParam, bool withBaseDifficultyPrefix = false)
    {
        argParam = null;
        if (!IsBaseDifficulty(difficultyIndex))
        {
            argParam = HelperExtensions.ToRoman(difficultyIndex - GameVariables.Inst.DifficultyNumberOffset);
            return "[DIFFICULTY_N]";
        }
        if (!withBaseDifficultyPrefix) return BaseDifficulty(difficultyIndex);
        argParam = BaseDifficulty(difficultyIndex);
        return "[DIFFICULTY:_N]";
    }

    public static string GetStoryDifficulty(int difficultyIndex, bool header = false) =>
        Key($"[STORY_DIFFICULTY_{difficultyIndex:00}_MODE{Header(header)}]");

    public static string AdventureDifficulty(int difficultyIndex) =>
        Key($"[ADVENTURE_DIFFICULTY_{difficultyIndex:00}]");

    public static string GetEnvironmentName(int environmentId) => Key($"[SCN_ENV_{environmentId:0000}]");

    public static string GetKingdomRankName(int rankIndex, string? gender) =>
        Key($"[KINGDOM_RANK_{Upper(gender)}_{rankIndex:00}]");

    public static string GetKingdomRankName(int rankIndex, int characterId) =>
        GetKingdomRankName(rankIndex, DataManager<CharacterData>.Get(characterId)!.Gender);

    public static string NotificationName(string notificationType) => $"[NOTIFICATION_{Upper(notificationType)}_NAME]";

    public static string NotificationDescription(string notificationType) =>
        $"[NOTIFICATION_{Upper(notificationType)}_DESC]";

    public static string GetOldGoalGroupName(string fileBase) => $"[GOAL_GROUP_{Upper(fileBase)}_HEADER]";

    public static string GetOldGoalContextName(string fileBase) => $"[GOAL_CONTEXT_{Upper(fileBase)}]";

    public static string GetGoalCategoryName(string fileBase) => $"[GOALS_CATEGORY_{Upper(fileBase)}]";

    public static string GetGoalCategoryHeading(string fileBase) => $"[GOALS_CATEGORY_{Upper(fileBase)}_HEADER]";

    public static string GetTaskFileBaseName(string fileBase) => $"[TASK_{Upper(fileBase)}_NAME]";

    public static string GetNumberedTaskFileBaseName(string fileBase) => $"[TASK_N_{Upper(fileBase)}_NAME]";

    public static string TutorialDescription(Tutorials.StepId tutorialId) => $"[TUTORIAL_{Upper(tutorialId)}]";

    public static string TutorialDescription(int tutorialId) => Key($"[TUTORIAL_{tutorialId:0000}]");

    public static string AdventurersGuideTitle(Tutorials.Id tutorialId) => $"[GUIDE_{Upper(tutorialId)}_TITLE]";

    public static string GetLoadingTipHeader(string loadingTipBase) => $"[LOADING_TIP_{loadingTipBase}_HEADING]";

    public static string GetLoadingTip(string loadingTipBase) => $"[LOADING_TIP_{loadingTipBase}]";

    public static string LevelUpFeatureUnlocked(AccountFlag accountFlag) => $"[FEATURE_UNLOCKED_{Upper(accountFlag)}]";

    public static string GetMaterialFinderLocationName(string location) =>
        $"[MATERIAL_FINDER_LOCATION_{Upper(location)}_NAME]";

    public static string GetMaterialFinderLocationDescription(string resourceType, string location) =>
        $"[MATERIAL_FINDER_LOCATION_{Upper(location)}_{Upper(resourceType)}_DESC]";

    public static string GetRecipeName(string recipeId) => $"[{Upper(recipeId)}_NAME]";

    public static string AdventureModifier(BattleData.BattleMod.TargetType target) =>
        $"[ADVENTURE_MODIFIER_{Upper(target)}]";

    public static string AdventureName(int adventureId) => Key($"[ADVENTURE_{adventureId}_NAME]");

    public static string AdventureDescription(int adventureId) => Key($"[ADVENTURE_{adventureId}_DESC]");

    public static string AdventureBoosterTitle(string? upperFileBase) =>
        $"[ADVENTURE_BOOSTER{OptionalPart(upperFileBase)}_TITLE]";

    public static string AdventureBoosterSubtitle(string? upperFileBase) =>
        $"[ADVENTURE_BOOSTER{OptionalPart(upperFileBase)}_SUBTITLE]";

    public static string GetPhobiaTitle(PhobiaType phobiaType, bool header = false) =>
        phobiaType == PhobiaType.Arachnophobia ? $"[PHOBIA_{(int)phobiaType:00}{Header(header)}]" : "";

    public static string GetPhobiaTypeName(PhobiaType phobiaType, bool header = false) =>
        phobiaType == PhobiaType.Arachnophobia ? $"[PHOBIA_TYPE_{(int)phobiaType:00}_NAME{Header(header)}]" : "";

    static bool IsBaseDifficulty(int difficultyIndex) => difficultyIndex < GameVariables.Inst.BaseDifficultyCount;

    static string BaseDifficulty(int difficultyIndex) => Key($"[DIFFICULTY_{difficultyIndex:00}_NAME]");

    static string Locked(bool locked) => locked ? "_LOCKED" : "";

    static string OptionalPart(string? part) => string.IsNullOrEmpty(part) ? "" : "_" + part;
}
