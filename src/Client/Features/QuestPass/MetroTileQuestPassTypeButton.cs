using static Ostrevan.Client.QuestPassTaskPanel;

namespace Ostrevan.Client;

/// <summary>Chooses a kind of tasks, and tells how many are done and when there are new ones.</summary>
public sealed class MetroTileQuestPassTypeButton : VyrnBehaviour
{
    public const float Height = 128;

    Action<TaskTypeMode>? onChosen;

    public required TaskTypeMode TaskType { get; init; }
    public required MetroTile MetroTile { get; init; }
    public required ProgressBar TaskCompletionProgress { get; init; }

    internal static MetroTileQuestPassTypeButton Create(TaskTypeMode type, ToggleGroup group)
    {
        MetroTileQuestPassTypeButton button = null!;
        var name = Kit.Text("", bold: true);
        var time = Kit.Note("");
        var bar = ProgressBar.Create("bar_brass", isTold: true);
        var toggle = new VyrnToggle { SwitchedOn = () => button.OnSelected() };
        var tab = Kit.StateTab(toggle, group, name, time, Kit.Box("Gap").Tall(4), bar.Object);
        var tile = new MetroTile { Toggle = tab, TitleText = name, SubTitleText = time };
        button = new MetroTileQuestPassTypeButton { TaskType = type, MetroTile = tile, TaskCompletionProgress = bar };
        tab.Object.Add(tile);
        tab.Object.Add(button);
        return button;
    }

    public void Initialise(Action<TaskTypeMode> callback, TaskTypeMode initialMode, Member member)
    {
        onChosen = callback;
        MetroTile.SetText($"[QUEST_PASS_{TaskType.ToString().ToUpperInvariant()}]", "");
        MetroTile.Toggle!.SetIsOnWithoutNotify(TaskType == initialMode);
        if (TaskType != TaskTypeMode.AllTasks)
            TaskCompletionProgress.ImageProgress!.Color = ColorPaletteManager.GetColorForTaskContext(
                Member.TASK_CONTEXT_QUEST_PASS_ALL[(int)TaskType]);
        MecUtility.BeginUpdateCountdownLabel(
            MetroTile.SubTitleText, FindEnd(member.LastResetDate), member.GetDateOffset(), () => MetroTile.SetSubtitleText("[SOON]"));
    }

    /// <param name="tasks">By kind.</param>
    public void RefreshData(IReadOnlyList<List<TaskResource>> tasks)
    {
        TaskResource[] counted = [.. TaskType == TaskTypeMode.AllTasks ? tasks.SelectMany(kind => kind) : tasks[(int)TaskType]];
        TaskCompletionProgress.Initialise(counted.Count(task => task.Collected), counted.Length);
    }

    void OnSelected() => onChosen?.Invoke(TaskType);

    long FindEnd(long day) => QuestPassTaskPanel.FindEnd(Member.TASK_CONTEXT_QUEST_PASS_ALL.ElementAtOrDefault((int)TaskType) ?? "", day);
}
