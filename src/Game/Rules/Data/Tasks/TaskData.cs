using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Something that the player is asked to do a number of times, for a reward.</summary>
[BlobPack]
public class TaskData
{
    [BlobPack] public string? Id;

    /// <summary>What is counted: one of the TYPE names.</summary>
    [BlobPack] public string? Type;
    [BlobPack] public int Amount;
    [BlobPack] public ResourceChange[]? Rewards;

    /// <summary>What filters the count, by the CONDITION names.</summary>
    [BlobPack] public Dictionary<string, ConditionPair>? Conditions;
    [BlobPack] public string? LocalizationBase;
    [BlobPack] public string? IconFileBase;
    public Dictionary<string, ConditionPair>? Requirements;
    public string? RewardRecipeId;

    /// <summary>The achievement that this task drives.</summary>
    public AchievementID AchievementId = AchievementID.None;

    /// <summary>The task's number within its context.</summary>
    public int ContextId = -1;

    string? _localizationId;

    /// <summary>The task that must be finished first, and those that wait for this one.</summary>
    [JsonIgnore] public TaskData? PreviousTask { get; private set; }
    [JsonIgnore] public List<TaskData>? NextTasks { get; private set; }

    public string LocalizationId
    {
        get
        {
            if (string.IsNullOrEmpty(_localizationId))
                _localizationId = string.IsNullOrEmpty(LocalizationBase) ? Id!.ToUpperInvariant() : LocalizationBase;
            return _localizationId;
        }
    }

    public static string GetTaskName(string taskId) => $"[{taskId.ToUpperInvariant()}_NAME]";

    public static string GetTaskDescription(string localizationBaseUpper) => $"[{localizationBaseUpper}_DESC]";

    public static string GetTaskHelp(string localizationBaseUpper) =>
        $"[{localizationBaseUpper.ToUpperInvariant()}_HELP]";

    /// <summary>Links the task to the one that must be finished first. Achievements need no other task.</summary>
    public void Init()
    {
        if (Requirements?.TryGetValue(REQUIREMENT_TASK_ID, out var requirement) != true)
            return;
        if (AchievementId != AchievementID.None)
        {
            Requirements.Remove(REQUIREMENT_TASK_ID);
            return;
        }
        PreviousTask = TaskDataManager.TryGetTask(requirement!.String!, out var previous) ? previous : null;
        if (previous != null)
            (previous.NextTasks ??= []).AddIfUnique(this);
    }

    public GameNotificationContext GetNotificationContext() => Type switch
    {
        TYPE_EVENT_WIN_STREAK or TYPE_KILL_ENEMIES or TYPE_TOURNEY_BATTLE or TYPE_WIN_BATTLE =>
            GameNotificationContext.EnemyDefeated,
        TYPE_EARN_RESOURCE => GameNotificationContext.ResourceReward,
        TYPE_LEVEL when Conditions?.GetValueOrDefault(CONDITION_LEVEL_TYPE)?.String
            is CONDITION_TYPE_HERO or CONDITION_TYPE_HEROORCITADEL or CONDITION_TYPE_CITADEL =>
            GameNotificationContext.HeroLevelUp,
        _ => LocalizationBase is "TASK_REACHLEVELWITHCLASS" or "TASK_REACHHEROLEVEL" or "TASK_LEVELAHEROTO"
            or "TASK_LEVELHEROESTO"
            ? GameNotificationContext.HeroLevelUp
            : GameNotificationContext.None,
    };

    public override string ToString() => $"{Id} - {Type} - {Amount}";

    /// <summary>A value of a condition or requirement; each key uses the member that fits it.</summary>
    [BlobPack]
    public class ConditionPair
    {
        [BlobPack] public string? String;
        [BlobPack] public string[]? StringArray;
        [BlobPack] public int Int;
        [BlobPack] public int[]? IntArray;
    }

    public bool IsPlatformAchievement => AchievementId > AchievementID.None && AchievementId < AchievementID.Count;

    public void UpdateAchievement(TaskResource? taskResource)
    {
        if (taskResource != null)
            UpdateAchievement(taskResource.Count);
    }

    protected void UpdateAchievement(int progressValue)
    {
        if (IsPlatformAchievement)
            GameServices.Platform.UpdateAchievement((int)AchievementId, progressValue);
    }

    public void ForceCompleteAchievementForTask() => UpdateAchievement(Amount);

    public static string GetLockedAchievementIcon() =>
        AssetAddressConstants.AchievementIcon("achievement_locked");

    public string GetAchievementIcon() =>
        string.IsNullOrEmpty(IconFileBase)
            ? AssetAddressConstants.AchievementIcon(AchievementId)
            : AssetAddressConstants.AchievementIcon(IconFileBase);

    /// <summary>Splits the parts of a task id.</summary>
    public const string LinearTaskIdSplitter = "_";

    public const string REQUIREMENT_LEVEL = "Level";
    public const string REQUIREMENT_TASK_ID = "CompletedTaskId";

    public const string CONTEXT_GOALS_HEROES = "Goals_Heroes";
    public const string CONTEXT_GOALS_COLLECTION = "Goals_Collection";
    public const string CONTEXT_GOALS_BATTLE = "Goals_Battle";
    public const string CONTEXT_GOALS_PROGRESS = "Goals_Progress";

    public const string TYPE_WIN_BATTLE = "WinBattle";
    public const string TYPE_COMPLETE_QUEST = "CompleteQuest";
    public const string TYPE_COMPLETE_ADVENTURE_NODE = "CompleteAdventureNode";
    public const string TYPE_UNLOCK_FOLLOWERS = "UnlockFollowers";
    public const string TYPE_LEVEL = "Level";
    public const string TYPE_EVOLVE = "Evolve";
    public const string TYPE_OWN = "Own";
    public const string TYPE_EARN_RESOURCE = "EarnResource";
    public const string TYPE_KILL_ENEMIES = "KillEnemies";
    public const string TYPE_OPEN_CHESTS = "OpenChests";
    public const string TYPE_DESTROY_GEMS = "DestroyGems";
    public const string TYPE_CAST_SPELL = "CastSpell";
    public const string TYPE_TOURNEYS = "Tourneys";
    public const string TYPE_TOURNEY_BATTLE = "TourneyBattle";
    public const string TYPE_CRAFT = "Craft";
    public const string TYPE_SALVAGE = "Salvage";
    public const string TYPE_USE_ALTAR = "UseAltar";
    public const string TYPE_COMPLETE_CHALLENGES = "CompleteChallenges";
    public const string TYPE_EVENT_WIN_STREAK = "EventWinStreak";
    public const string TYPE_SHOP_PURCHASE = "ShopPurchase";
    public const string TYPE_JOIN_KINGDOM = "JoinKingdom";
    public const string TYPE_EQUIP_ITEM = "EquipItem";
    public const string TYPE_JOIN_TOURNEY = "JoinTourney";
    public const string TYPE_COMPLETE_HUNT = "CompleteHunt";

    public const string CONDITION_BATTLE_TYPE = "BattleType";
    public const string CONDITION_HERO_CLASS = "HeroClass";
    public const string CONDITION_WEAPON_TYPE = "WeaponType";
    public const string CONDITION_ENEMY_TYPE = "EnemyType";
    public const string CONDITION_ENEMY_TYPE_COUNT = "EnemyTypeCount";
    public const string CONDITION_CO_OP = "CoOp";
    public const string CONDITION_FULL_LIFE = "FullLife";
    public const string CONDITION_ELEMENT_GEAR = "ElementGear";
    public const string CONDITION_ELEMENT_GEAR_COUNT = "ElementGearCount";
    public const string CONDITION_ENEMY_TYPE_LEVEL = "EnemyTypeLevel";
    public const string CONDITION_ENEMY_TYPE_TURNS = "EnemyTypeTurns";
    public const string CONDITION_ENEMY_ELEMENT = "EnemyElement";
    public const string CONDITION_DUNGEON_DIFFICULTY = "DungeonDifficulty";
    public const string CONDITION_DIFFICULTY = "Difficulty";
    public const string CONDITION_BATTLE_ID = "BattleId";
    public const string CONDITION_DAILY_CHALLENGE = "DailyChallenge";
    public const string CONDITION_SEASON_DAILY_BATTLE = "SeasonDailyBattle";
    public const string CONDITION_LEVEL = "Level";
    public const string CONDITION_ADVENTURE_ID = "AdventureId";
    public const string CONDITION_ADVENTURE_NODE_ID = "AdventureNodeId";
    public const string CONDITION_ADVENTURE_NODE_STEP_INDEX = "AdventureNodeStepIndex";
    public const string CONDITION_QUEST_ID = "QuestId";
    public const string CONDITION_QUEST_IDS = "QuestIds";
    public const string CONDITION_FOLLOWER_ROLE = "FollowerRole";
    public const string CONDITION_EVOLVE_TYPE = "EvolveType";
    public const string CONDITION_LEVEL_TYPE = "LevelType";
    public const string CONDITION_OWN_TYPE = "OwnType";
    public const string CONDITION_OWN_SUB_TYPE = "OwnSubType";
    public const string CONDITION_OWN_MINIMUM_LEVEL = "OwnMinimumLevel";
    public const string CONDITION_UNIQUE = "Unique";
    public const string CONDITION_MINIMUM_LEVEL = "MinimumLevel";
    public const string CONDITION_MINIMUM_RARITY = "MinimumRarity";
    public const string CONDITION_MINIMUM_TIER = "MinimumTier";
    public const string CONDITION_RESOURCE_TYPE = "ResourceType";
    public const string CONDITION_MINION_MISSION = "MinionMission";
    public const string CONDITION_EVENT_REWARD = "EventReward";
    public const string CONDITION_GEM_COLOR = "GemColor";
    public const string CONDITION_MANA_SOURCE = "ManaSource";
    public const string CONDITION_MANA_SOURCE_MULTIPLE = "ManaSourceMultiple";
    public const string CONDITION_SPELL_ID = "SpellId";
    public const string CONDITION_TOURNEY_PERFECT_RUN = "TourneyPerfectRun";
    public const string CONDITION_TOURNEY_LEADERBOARD_RANK = "TourneyLeaderboardRank";
    public const string CONDITION_TOURNEY_TYPE = "TourneyType";
    public const string CONDITION_TOURNEY_LEAGUE = "TourneyLeague";
    public const string CONDITION_UNLOCK_TOURNEY_LEAGUE = "UnlockTourneyLeague";
    public const string CONDITION_TOURNEY_REWARD_TIER = "TourneyRewardTier";
    public const string CONDITION_ALTAR_TYPE = "AltarType";
    public const string CONDITION_IN_ONE_DAY = "InOneDay";
    public const string CONDITION_FREE_PRODUCT = "FreeProduct";
    public const string CONDITION_PRODUCT_ID = "ProductId";
    public const string CONDITION_PRODUCT_IDS = "ProductIds";
    public const string CONDITION_EQUIP_TYPE = "EquipType";

    public const string CONDITION_TYPE_HERO = "Hero";
    public const string CONDITION_TYPE_FOLLOWER = "Follower";
    public const string CONDITION_TYPE_CITADEL = "Citadel";
    public const string CONDITION_TYPE_COLLECTABLE = "Collectable";
    public const string CONDITION_TYPE_HEROORCITADEL = "HeroOrCitadel";

    public static void SortTasksByTaskData(List<TaskData>? tasks) => tasks?.StableSort(CompareTasks);

    /// <summary>Not a strict order: of three tasks each may come before the next. List.Sort fails on that,
    /// StableSort does not.</summary>
    public static int CompareTasks(TaskData a, TaskData b)
    {
        var order = Compare(a.Type, b.Type);
        if (order == 0)
            order = CompareConditions(a.Conditions, b.Conditions);
        if (order == 0)
            order = a.Amount.CompareTo(b.Amount);
        return order != 0 ? order : Compare(a.Id, b.Id);
    }

    public static int CompareConditions(Dictionary<string, ConditionPair>? x, Dictionary<string, ConditionPair>? y)
    {
        if (x.IsEmptyOrNull() || y.IsEmptyOrNull())
            return (x?.Count ?? 0).CompareTo(y?.Count ?? 0);
        foreach (var (key, condition) in x)
        {
            if (y.TryGetValue(key, out var other) && Compare(condition, other) is not 0 and var valueOrder)
                return valueOrder;
        }
        var keyOrder = Compare(
            x.Keys.FirstOrDefault(key => !y.ContainsKey(key)), y.Keys.FirstOrDefault(key => !x.ContainsKey(key)));
        return keyOrder != 0 ? keyOrder : x.Count.CompareTo(y.Count);
    }

    public static void SortTasksByAchievementId(List<TaskData>? tasks) => tasks?.StableSort(CompareAchievementTasks);

    /// <summary>Tasks without an achievement come last.</summary>
    public static int CompareAchievementTasks(TaskData a, TaskData b)
    {
        var order = a.AchievementOrder.CompareTo(b.AchievementOrder);
        if (order == 0)
            order = Compare(a.Type, b.Type);
        if (order == 0)
            order = Compare(a.Id, b.Id);
        return order != 0 ? order : b.Amount.CompareTo(a.Amount);
    }

    int AchievementOrder => IsPlatformAchievement ? (int)AchievementId : int.MaxValue;

    /// <summary>The longer of two lists of numbers comes first.</summary>
    static int Compare(ConditionPair a, ConditionPair b)
    {
        var order = Compare(a.String, b.String);
        if (order == 0)
            order = a.Int.CompareTo(b.Int);
        if (order != 0 || a.IntArray == null || b.IntArray == null)
            return order;
        order = b.IntArray.Length.CompareTo(a.IntArray.Length);
        return order != 0 ? order : a.IntArray.AsSpan().SequenceCompareTo(b.IntArray);
    }

    static int Compare(string? a, string? b) => string.Compare(a ?? "", b ?? "", StringComparison.CurrentCulture);
}
