namespace Ostrevan.Client;

/// <summary>A card with a bounty, or with the place for one.</summary>
public sealed partial class PanelTaskData : VyrnScrollListCellView
{
    public required Label TaskName { get; init; }
    public required Label TaskDescription { get; init; }
    public required Label TaskProgressLabel { get; init; }
    public required ProgressBar TaskProgressBar { get; init; }
    public required ResourceList ResourceList { get; init; }
    /// <summary>Edge, medal and ring tell the tier.</summary>
    public required TWImage BountyFrame { get; init; }
    public required TWImage BountyMedalIcon { get; init; }
    public required TWImage BountyIconFrame { get; init; }
    public required TWImage BountyIcon { get; init; }
    public required SceneObject CompletedGroup { get; init; }
    public required SceneObject CollectedRewardsGroup { get; init; }
    public required SceneObject EmptyTaskGroup { get; init; }
    public required SceneObject ActiveTaskGroup { get; init; }
    public required SceneObject AbandonButton { get; init; }
    public required VyrnToggle ItemToggle { get; init; }

    public Action<int>? OnItemSelected { get; set; }
    public Action? OnItemDeselected { get; set; }
    public Action<string>? OnTryAbandon { get; set; }
    public Func<int, bool>? GetIsSelected { get; set; }
    public Func<TaskData, IEnumerable<ResourceChange>>? GetRewards { get; set; }

    /// <summary>Empty when none is shown.</summary>
    public string TaskId { get; private set; } = "";
    public SceneObject BountyMedalIconGroup => BountyMedalIcon.Image!.Object;

    protected override void OnCreated()
    {
        base.OnCreated();
        ResourceList.BeginInitialise();
    }

    public void SetTaskData(TaskData? task, bool completed, bool collected, bool showProgressBar, bool showAbandonButton)
    {
        SetEmpty(task == null);
        if (task == null) return;
        SetCompletedGroupActive(completed);
        SetCollectedGroupActive(collected);
        TaskProgressBar.Object.SetActive(showProgressBar);
        // Only a bar stands at the bottom.
        TaskDescription.Object.Growing(showProgressBar ? 1 : 0);
        AbandonButton.SetActive(showAbandonButton);
        (TaskName.Text, TaskDescription.Text, TaskId) = (task.Name(), task.Description(), task.Id!);
        var tier = FindTier(TaskId);
        BountyFrame.SetImageAddress(AssetAddressUtility.BountyFrame(tier));
        BountyMedalIcon.SetImageAddress(AssetAddressUtility.BountyMedal(tier));
        BountyIconFrame.SetImageAddress(AssetAddressUtility.BountyIconFrame(tier));
        BountyIcon.SetImageAddress(AssetAddressUtility.BountyIcon(task.IconFileBase));
        // A card that is shown anew does not fade in once more.
        ResourceList.SetResources(
            RewardUtility.GetDisplayResourceChangeRewards(GetRewards?.Invoke(task) ?? task.Rewards ?? []), [], delay: 0);
    }

    static int FindTier(string taskId)
    {
        if (TaskDataManager.Inst!.TaskDataLookup!.TryGetValue(taskId, out var place)
            && GameVariables.Inst.TaskGroupToBountyTier.TryGetValue(place.Key, out var tier)) return tier;
        Debug.LogError("Failed to find a Bounty Tier for TaskId: " + taskId);
        return 0;
    }

    /// <summary>Only what is not done yet can be given up.</summary>
    public void SetTaskProgress(TaskResource progress, TaskData task)
    {
        SetTaskData(task, progress.IsReadyToCollect, progress.Collected, showProgressBar: true, showAbandonButton: !progress.Completed);
        var count = Math.Min(progress.Count, task.Amount);
        TaskProgressBar.Initialise(count, task.Amount);
        TaskProgressLabel.SetLocalizedText("[BOUNTY_PROGRESS_N_N]", count.Localize(), task.Amount.Localize());
    }

    public void SetEmpty(bool empty)
    {
        EmptyTaskGroup.SetActive(empty);
        ActiveTaskGroup.SetActive(!empty);
        AbandonButton.SetActive(!empty);
        if (!empty) return;
        SetCompletedGroupActive(false);
        SetCollectedGroupActive(false);
        BountyFrame.ClearImage();
        BountyMedalIcon.ClearImage();
        TaskId = "";
    }

    public void SetCompletedGroupActive(bool active) => CompletedGroup.SetActive(active);
    public void SetCollectedGroupActive(bool active) => CollectedRewardsGroup.SetActive(active);

    public override void RefreshCellView() => ItemToggle.SetIsOnWithoutNotify(GetIsSelected?.Invoke(DataIndex) == true);

    void OnSelected(bool isOn)
    {
        if (isOn) OnItemSelected?.Invoke(DataIndex);
        else OnItemDeselected?.Invoke();
    }

    void ButtonAbandon()
    {
        if (TaskId != "") OnTryAbandon?.Invoke(TaskId);
    }
}
