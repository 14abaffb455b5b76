namespace Ostrevan.Client;

/// <summary>A row of the list of timed events.</summary>
public sealed partial class HolidayEventButton : VyrnScrollListCellView
{
    TimedEvent? shown;
    TaskHandle countdown;

    public required TWImage EventIcon { get; init; }
    public required Label EventNameLabel { get; init; }
    public required Label TimerLabel { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; set; }

    public Action<HolidayEventsList.TimedEventType, int>? OnSelected { get; set; }

    public void SetData(TimedEvent timed)
    {
        shown = timed;
        countdown.Kill();
        EventNameLabel.SetLocalizedText(timed.Name);
        EventIcon.SetImageAddress(timed.Icon);
        ProgressBar.ProgressLocalization = timed.ProgressKey;
        ProgressBar.Initialise(timed.Value, timed.Maximum);
        timed.FetchValue?.Invoke(value =>
        {
            if (this.Exists() && shown == timed) ProgressBar.Set(value);
        });
        NotificationIcon?.SetData(timed.Notifications);
        TimerLabel.Object.SetActive(timed.CountdownDate > 0);
        if (timed.CountdownDate > 0)
            countdown = MecUtility.BeginUpdateCountdownLabel(
                TimerLabel, timed.CountdownDate, timed.DateOffset, () => TimerLabel.Object.SetActive(false), timed.CountdownKey);
    }

    public void ButtonOnPress()
    {
        if (shown != null) OnSelected?.Invoke(shown.Type, shown.Id);
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        base.OnDestroyed();
    }
}
