namespace Ostrevan.Client;

// What the server tells of its own accord in every room.
public abstract partial class ClientRoom
{
    /// <summary>For what only changes the account.</summary>
    protected void Accept(Notice<ChangeSet> notice) => SyncAcceptRegister(notice.Name, (_, message) => Client.ApplyChanges(message));

    void Accept_UpdateTask(int syncId, Blob message)
    {
        if (Client.Member is not { } member) return;
        var touchedTasks = message.UnpackBool() ? ApplyTaskChanges(member, message) : null;
        var notices = new TaskNotices(member, touchedTasks);
        foreach (var taskId in message.UnpackObject<string[]>())
        {
            if (TaskDataManager.TryGetTask(taskId, out var task)) task.ForceCompleteAchievementForTask();
            if (OnNotificationRequest == null) continue;
            if (notices.Describe(taskId, task) is { } notice) NotifyPlayer(notice);
            if (taskId.StartsWith(TaskNotices.QuestPass, StringComparison.Ordinal))
                Inform(OnQuestPassTaskCompleted, listener => listener());
        }
    }

    long[] ApplyTaskChanges(Member member, Blob message)
    {
        var changeSet = message.UnpackObject<ChangeSet>();
        Client.Apply(changeSet);
        var touchedTasks = TaskResource.GetTaskResourceIdsFromChangeSet(changeSet);
        foreach (var id in touchedTasks) member.GetTaskByResourceId(id)?.UpdateAchievement();
        return touchedTasks;
    }
}
