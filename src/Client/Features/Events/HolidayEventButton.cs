namespace Ostrevan.Client;

/// <summary>A row of the list of timed events.</summary>
public sealed partial class HolidayEventButton : VyrnScrollListCellView
{
    /// <summary>In seconds.</summary>
    public const int AdventureCycleTime = 5;

    TimedEvent? shown;
    int dateOffset;
    TaskHandle countdown, turns;

    public required TWImage BackgroundImage { get; init; }
    public required TWImage EventIcon { get; init; }
    public required Label EventNameLabel { get; init; }
    public required Label TimerLabel { get; init; }
    public required TWImage ProgressBarIcon { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required SceneObject RewardGroup { get; init; }
    public required TWResourceIcon RewardIcon { get; init; }
    public required Label RewardAmountLabel { get; init; }
    public required SceneObject EventCompleteGroup { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; set; }

    public Action<HolidayEventsList.TimedEventType, int>? OnSelected { get; set; }

    /// <param name="dateOffset">How far the server's clock is ahead, in seconds.</param>
    public void SetData(TimedEvent timed, int dateOffset)
    {
        this.dateOffset = dateOffset;
        turns.Kill();
        Show(timed);
        if (timed.Turns.Length > 1) turns = Engine.Tasks.Start(TakeTurnsAsync(timed.Turns), under: Object);
    }

    IEnumerator<Wait> TakeTurnsAsync(TimedEvent[] events)
    {
        for (var next = 1; ; next = (next + 1) % events.Length)
        {
            yield return Wait.Seconds(AdventureCycleTime);
            Show(events[next]);
        }
    }

    void Show(TimedEvent timed)
    {
        shown = timed;
        EventNameLabel.SetLocalizedText(timed.Name);
        EventIcon.SetImageAddress(timed.Icon);
        BackgroundImage.Object.SetActive(timed.Background != "");
        BackgroundImage.SetImageAddress(timed.Background, shade);
        ProgressBarIcon.Object.SetActive(timed.ProgressIcon != "");
        ProgressBarIcon.SetImageAddress(timed.ProgressIcon);
        ProgressBar.ProgressLocalization = timed.ProgressKey;
        ProgressBar.Initialise(timed.Value, timed.Maximum);
        timed.FetchValue?.Invoke(value =>
        {
            if (this.Exists() && shown == timed) ProgressBar.Set(value);
        });
        NotificationIcon?.SetData(timed.Notifications);
        ShowReward(timed);
        CountDown(timed.CountdownDate, timed.CountdownKey, timed.NextCountdownDate);
    }

    void ShowReward(TimedEvent timed)
    {
        EventCompleteGroup.SetActive(timed.IsComplete);
        RewardGroup.SetActive(!timed.IsComplete && timed.Reward != null);
        if (!RewardGroup.ActiveSelf) return;
        RewardIcon.SetImage(timed.Reward);
        var amount = timed.TellsAmount ? timed.Reward.GetAmount(alwaysPositive: true) : 0;
        RewardAmountLabel.Object.SetActive(amount > 1);
        RewardAmountLabel.Text = amount.Localize();
    }

    void CountDown(long date, string text, long nextDate = 0)
    {
        countdown.Kill();
        TimerLabel.Object.SetActive(date > 0);
        if (date > 0)
            countdown = MecUtility.BeginUpdateCountdownLabel(TimerLabel, date, dateOffset, () => CountDown(nextDate, ""), text);
    }

    public void ButtonOnPress()
    {
        if (shown != null) OnSelected?.Invoke(shown.Type, shown.Id);
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        turns.Kill();
        base.OnDestroyed();
    }
}
