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

    /// <summary>Links the task to the one that must be finished first.</summary>
    public void Init() => throw new NotImplementedException();

    public GameNotificationContext GetNotificationContext() => throw new NotImplementedException();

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
