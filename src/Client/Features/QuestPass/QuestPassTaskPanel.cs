namespace Ostrevan.Client;

/// <summary>The tasks that bring horns: all of them, or those of one kind.</summary>
public sealed class QuestPassTaskPanel : VyrnBehaviour
{
    public enum TaskTypeMode { DailyTasks, WeeklyTasks, EpicTasks, AllTasks }

    public static long FindEnd(string context, long now) => context switch
    {
        Member.TASK_CONTEXT_QUEST_PASS_DAILY => GameVariables.GetNextDailyReset(now),
        Member.TASK_CONTEXT_QUEST_PASS_WEEKLY => GameVariables.GetNextWeeklyReset(now),
        _ => GameVariables.GetNextBattlePassReset(now),
    };

    QuestPassMenu menu = null!;

    public required IReadOnlyList<MetroTileQuestPassTypeButton> TaskTypeToggles { get; init; }
    public required ItemList<(TaskResource Task, TaskData? Data)> Scroller { get; init; }
    public TaskTypeMode CurrentTaskMode { get; private set; } = TaskTypeMode.AllTasks;

    IEnumerable<int> ShownKinds =>
        CurrentTaskMode == TaskTypeMode.AllTasks ? Enumerable.Range(0, Member.TASK_CONTEXT_QUEST_PASS_ALL.Length) : [(int)CurrentTaskMode];

    internal static QuestPassTaskPanel Create()
    {
        QuestPassTaskPanel panel = null!;
        var group = new ToggleGroup();
        panel = new QuestPassTaskPanel
        {
            TaskTypeToggles = [.. Enum.GetValues<TaskTypeMode>().Select(type => MetroTileQuestPassTypeButton.Create(type, group))],
            Scroller = Kit.List("[QUEST_PASS_NO_TASKS]", () => new PanelQuestPassTaskData { GetMember = () => panel.menu.NetMember! }),
        };
        var kinds = Kit.Row(10, [.. panel.TaskTypeToggles.Select(toggle => toggle.Object.Growing())])
            .Tall(MetroTileQuestPassTypeButton.Height);
        kinds.Add(group);
        _ = new SceneObject("Tasks",
            new RectTransform()) { panel, new VerticalGroup { Spacing = 14 }, kinds, panel.Scroller.Object }.Growing();
        return panel;
    }

    public void Initialise(QuestPassMenu owner)
    {
        menu = owner;
        foreach (var toggle in TaskTypeToggles) toggle.Initialise(SetTaskType, CurrentTaskMode, owner.NetMember!);
    }

    public void RefreshData()
    {
        foreach (var toggle in TaskTypeToggles) toggle.RefreshData([.. Member.TASK_CONTEXT_QUEST_PASS_ALL.Select(FindTasks)]);
        Scroller.Items = [.. ShownKinds.SelectMany(FindPairs).OrderBy(pair => pair.Task.Collected)];
    }

    void SetTaskType(TaskTypeMode mode)
    {
        if (mode == CurrentTaskMode) return;
        CurrentTaskMode = mode;
        RefreshData();
        Scroller.View.Position = 0;
    }

    List<TaskResource> FindTasks(string context) => menu.NetMember!.ActiveGoals.GetValueOrDefault(context) ?? [];

    IEnumerable<(TaskResource Task, TaskData? Data)> FindPairs(int kind) =>
        FindTasks(Member.TASK_CONTEXT_QUEST_PASS_ALL[kind])
            .Select(task => (task, menu.Room.NetRoomInfo.QuestPassTasksData[kind].FirstOrDefault(data => data.Id == task.TaskId)));
}
