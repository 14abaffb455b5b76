using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Something that the player is asked to do a number of times, for a reward.</summary>
[BlobPack]
public partial class TaskData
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
}
