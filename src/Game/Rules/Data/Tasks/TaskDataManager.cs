using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>The tasks in their named contexts, and by their ids.</summary>
public class TaskDataManager
{
    public const string DataAddress = "GameData/TaskData.json";

    public static TaskDataManager? Inst { get; private set; }

    readonly object LockObject = new();

    public Dictionary<string, WeightedData<TaskData>[]>? TaskTrackData { get; private set; }

    /// <summary>The context and the place in it, by task id.</summary>
    public Dictionary<string, KeyValuePair<string, int>>? TaskDataLookup { get; private set; }
    public string DataHash { get; private set; } = "";

    static TaskDataManager Instance => Inst ?? throw NotInitialised();

    public static bool IsGoalTask(string id) => id.StartsWith("Goal_", StringComparison.Ordinal);
    public static bool IsGoalsTask(string id) => id.StartsWith("Goals_", StringComparison.Ordinal);
    public static bool IsQuestPassTask(string id) => id.StartsWith("QuestPass_", StringComparison.Ordinal);
    public static bool IsEventTask(string id) => id.StartsWith("Event_", StringComparison.Ordinal);
    public static bool IsSeasonTask(string id) => id.StartsWith("Season_", StringComparison.Ordinal);

    public static TaskData? GetTask(string id) => Instance.GetTaskData(id);

    public static bool TryGetTask(string id, [NotNullWhen(true)] out TaskData? task) =>
        Instance.TryGetTaskData(id, out task);

    public static WeightedData<TaskData>[]? GetTasks(string context) => Instance.GetTasksData(context);

    public static WeightedData<TaskData>[]?[] GetTasks(string[] contexts) => Instance.GetTasksData(contexts);

    public static TaskData? GetTaskFromContextId(string context, int contextId) =>
        Instance.GetTaskDataFromContextId(context, contextId);

    public virtual void Init() => Inst ??= this;

    public virtual void Deinit()
    {
        if (Inst == this)
            Inst = null;
    }

    public virtual void AddData(string? dataJson, string dataHash)
    {
        _ = Instance;
        if (string.IsNullOrEmpty(dataJson))
            return;
        lock (LockObject)
        {
            TaskTrackData = JsonUtility.DeserializeObject<Dictionary<string, WeightedData<TaskData>[]>>(dataJson)
                ?? throw new FormatException("The file of TaskData holds no tasks.");
            DataHash = dataHash;
            TaskDataLookup = [];
            foreach (var (context, tasks) in Tracks)
            {
                for (var i = 0; i < tasks.Length; i++)
                    TaskDataLookup.Add(tasks[i].Data.Id!, new(context, i));
            }
            InitTaskData();
        }
    }

    public virtual TaskData? GetTaskData(string id)
    {
        if (!TryGetTaskData(id, out var task))
            Debug.LogException(new KeyNotFoundException($"There is no task {id}."));
        return task;
    }

    public virtual bool TryGetTaskData(string id, [NotNullWhen(true)] out TaskData? task)
    {
        var isKnown = (TaskDataLookup ?? throw NotInitialised()).TryGetValue(id, out var place);
        task = isKnown ? Tracks[place.Key][place.Value].Data : null;
        return task != null;
    }

    public virtual WeightedData<TaskData>[]? GetTasksData(string context) => Tracks.GetValueOrDefault(context);

    public virtual WeightedData<TaskData>[]?[] GetTasksData(string[] contexts) =>
        Array.ConvertAll(contexts, GetTasksData);

    public virtual TaskData? GetTaskDataFromContextId(string context, int contextId)
    {
        var tasks = Tracks[context];
        return tasks.TryGet(contextId, out var expected) && expected.Data.ContextId == contextId
            ? expected.Data
            : Array.Find(tasks, task => task.Data.ContextId == contextId)?.Data;
    }

    public virtual void InitTaskData()
    {
        foreach (var task in Tracks.Values.SelectMany(tasks => tasks))
            task.Data.Init();
    }

    Dictionary<string, WeightedData<TaskData>[]> Tracks => TaskTrackData ?? throw NotInitialised();

    static InvalidOperationException NotInitialised() => new("Task Manager has not been initialised yet!");
}
