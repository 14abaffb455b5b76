namespace Ostrevan.Client;

/// <summary>The tasks of a holiday, one after the other, and what each of them gives.</summary>
public sealed partial class HolidayEventMenu : VyrnMenu, IListSource
{
    /// <summary>In the second in which it ends, a countdown would begin anew and end at once, again and again.</summary>
    const float SecondsAfterCountdown = 1;

    readonly TWImage place = new(), host = new();
    TaskHandle timer;

    public required Label TitleLabel { get; init; }
    public required Label TaskTierLabel { get; init; }
    public required Label TaskDescriptionLabel { get; init; }
    public required ProgressBar TaskProgressBar { get; init; }
    public required Label ClaimHelpLabel { get; init; }
    public required Label TimerLabel { get; init; }
    public required SceneObject TimerGroup { get; init; }
    public required ListView Scroller { get; init; }

    public HolidayEventData EventData { get; private set; } = null!;
    /// <summary>Of each stage.</summary>
    public ResourceChange[][] TaskRewards { get; private set; } = [];
    /// <summary>The stage that has been reached; -1 for none.</summary>
    public int CurrentRewardTierIndex { get; private set; } = -1;

    /// <summary>None before the event, and for those who were in the hub already when it began.</summary>
    public HolidayEventProgressResource? EventProgress => NetMember!.GetHolidayEventProgressById(EventData.Id);

    /// <exception cref="ArgumentException">There is no such event.</exception>
    /// <exception cref="InvalidOperationException">The room does not know what it gives.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var id = menuData!.As<InitData>().EventId;
        EventData = DataManager<HolidayEventData>.Get(id) ?? throw new ArgumentException($"Unknown event id: {id}");
        var recipes = Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo.HolidayEventRewardRecipes;
        TaskRewards = Array.ConvertAll(EventData.RewardRecipeIds!, recipe => recipes?.GetValueOrDefault(recipe)
            ?? throw new InvalidOperationException($"Failed to find Holiday Event Reward recipe id \"{recipe}\" for event id: {id}"));
        TitleLabel.SetLocalizedText(EventData.Title);
        place.SetImageAddress(EventData.BackgroundAddress);
        host.SetImageAddress(AssetAddressUtility.ConversationPortrait(EventData.CharacterFileBase));
        Scroller.CellCreated += cell => ((HolidayEventRewardEntry)cell).OnRewardSelected = CollectReward;
        Scroller.StartIndex = FindNextStage();
        Scroller.Source = this;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshData();
    }

    /// <summary>Coins from a reward, or from an offer that lies over this menu, may complete a task.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshData();

    protected override void OnDestroyed()
    {
        timer.Kill();
        base.OnDestroyed();
    }

    // How far the player is.

    /// <summary>An answer may come when a new day has closed the menu.</summary>
    public void RefreshData()
    {
        if (!this.Exists()) return;
        CurrentRewardTierIndex = EventProgress?.GetCurrentTaskRewardTier() ?? -1;
        ShowTask();
        ShowTime(NetMember!.GetDate());
        Scroller.RefreshActiveCells();
    }

    void ShowTask()
    {
        var task = EventProgress is { } progress ? NetMember!.GetTaskByResourceId(progress.TaskResourceId) : null;
        var stage = task == null ? 0 : Math.Max(0, EventData.GetTaskIndex(task.TaskId));
        var data = TaskDataManager.GetTask(EventData.TaskIds![stage])!;
        TaskTierLabel.Text = (stage + 1).ToNumeral();
        TaskDescriptionLabel.Text = Chances.Describe(data, task, NetMember!, EventData.EndDate);
        TaskProgressBar.Initialise(task?.Count ?? 0, data.Amount);
    }

    void ShowTime(long now)
    {
        timer.Kill();
        var isRunning = EventData.StartDate <= now && now <= EventData.EndDate && EventProgress != null;
        TimerGroup.SetActive(isRunning);
        if (isRunning)
        {
            timer = CountDown(TimerLabel, EventData.EndDate, "[EVENT_ENDS_IN]", () =>
                MecUtility.DoActionAfterDelay(this, SecondsAfterCountdown, RefreshData));
            ClaimHelpLabel.SetLocalizedText(EventProgress!.HasRewardsToClaim() ? "[YOU_HAVE_REWARDS_TO_COLLECT]"
                : EventProgress.HasCollectedAllRewards(EventData) ? "[ALL_REWARDS_COLLECTED]" : "[PARTICIPATE_TO_EARN_REWARDS]");
        }
        else if (now < EventData.StartDate) timer = CountDown(ClaimHelpLabel, EventData.StartDate, "[STARTS_IN_N]", TellOfBegin);
        else if (now <= EventData.EndDate) TellOfBegin();
        else ClaimHelpLabel.SetLocalizedText(
            EventProgress?.HasRewardsToClaim() == true ? "[HOLIDAY_EVENT_REST_BY_MAIL]" : "[ERROR_EVENT_HAS_FINISHED]");
    }

    /// <summary>The hub hands out the first task.</summary>
    void TellOfBegin() => ClaimHelpLabel.SetLocalizedText("[HOLIDAY_EVENT_WILL_START_SOON]");

    TaskHandle CountDown(Label label, long date, string text, Action onEnded) =>
        MecUtility.BeginUpdateCountdownLabel(label, date, NetMember!.GetDateOffset(), onEnded, text);

    // The stages.

    /// <summary>What waits to be taken comes before the task that is under way.</summary>
    int FindNextStage() =>
        EventProgress?.HasRewardsToClaim(out var waiting) == true ? waiting : (EventProgress?.GetCurrentTaskRewardTier() ?? -1) + 1;

    public int GetNumberOfCells(ListView list) => TaskRewards.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => HolidayEventRewardEntry.Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var entry = list.TakeCell(HolidayEventRewardEntry.Template);
        entry.GetState = FindState;
        entry.SetData(TaskRewards[dataIndex], dataIndex);
        return entry;
    }

    /// <summary>The first that can be taken is what the player does next.</summary>
    (HolidayEventRewardEntry.CollectStateType State, bool IsNext, bool ComesByMail) FindState(int stage)
    {
        if (EventProgress is not { } progress || stage > CurrentRewardTierIndex)
            return (HolidayEventRewardEntry.CollectStateType.Uncollected, false, false);
        progress.GetUnclaimedRewardCount(out var next);
        return (progress.HasCollectedRewardIndex(stage)
            ? HolidayEventRewardEntry.CollectStateType.Collected : HolidayEventRewardEntry.CollectStateType.CollectNow, stage == next,
            NetMember!.GetDate() > EventData.EndDate);
    }

    public void CollectReward(int stage)
    {
        if (EventProgress is not { } progress) return;
        var id = progress.ResourceId;
        Ask((ClientRoom_Anchor room) => room.Do_HolidayEventCollect(id, stage),
            rewards => EventRewards.Show(rewards, Math.Max(0, stage)), RefreshData);
    }

    public sealed class InitData(int eventId) : MenuData
    {
        public int EventId { get; } = eventId;
    }
}
