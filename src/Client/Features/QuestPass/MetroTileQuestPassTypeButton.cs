using static Ostrevan.Client.QuestPassTaskPanel;

namespace Ostrevan.Client;

/// <summary>Chooses a kind of tasks, and tells how many are done and when there are new ones.</summary>
public sealed class MetroTileQuestPassTypeButton : VyrnBehaviour
{
    public const float Height = 132;

    Action<TaskTypeMode>? onChosen;

    public required TaskTypeMode TaskType { get; init; }
    public required MetroTile MetroTile { get; init; }
    public required ProgressBar TaskCompletionProgress { get; init; }

    internal static MetroTileQuestPassTypeButton Create(TaskTypeMode type, ToggleGroup group)
    {
        MetroTileQuestPassTypeButton button = null!;
        var tile = MetroTile.Create(new VyrnToggle { Group = group, SwitchedOn = () => button.OnSelected() }, width: 180, Height);
        button = new MetroTileQuestPassTypeButton
        {
            TaskType = type, MetroTile = tile, TaskCompletionProgress = ProgressBar.Create("bar_brass", isTold: true),
        };
        button.TaskCompletionProgress.Object.Within(new(0.07f, 0.66f), new(0.93f, 0.9f));
        tile.Object.Add(button);
        tile.Object.Add(button.TaskCompletionProgress.Object);
        return button;
    }

    public void Initialise(Action<TaskTypeMode> callback, TaskTypeMode initialMode, Member member)
    {
        onChosen = callback;
        MetroTile.SetText($"[QUEST_PASS_{TaskType.ToString().ToUpperInvariant()}]", "");
        MetroTile.SetTheme((ShopColorScheme)(int)TaskType);
        MetroTile.Toggle!.SetIsOnWithoutNotify(TaskType == initialMode);
        if (TaskType != TaskTypeMode.AllTasks)
            TaskCompletionProgress.ImageProgress!.Color = ColorPaletteManager.GetColorForTaskContext(
                Member.TASK_CONTEXT_QUEST_PASS_ALL[(int)TaskType]);
        MecUtility.BeginUpdateCountdownLabel(
            MetroTile.SubTitleText, FindEnd(member.GetDate()), member.GetDateOffset(), () => MetroTile.SetSubtitleText("[SOON]"));
    }

    /// <param name="tasks">By kind.</param>
    public void RefreshData(IReadOnlyList<List<TaskResource>> tasks)
    {
        TaskResource[] counted = [.. TaskType == TaskTypeMode.AllTasks ? tasks.SelectMany(kind => kind) : tasks[(int)TaskType]];
        TaskCompletionProgress.Initialise(counted.Count(task => task.Collected), counted.Length);
    }

    void OnSelected() => onChosen?.Invoke(TaskType);

    long FindEnd(long now) => QuestPassTaskPanel.FindEnd(Member.TASK_CONTEXT_QUEST_PASS_ALL.ElementAtOrDefault((int)TaskType) ?? "", now);
}
