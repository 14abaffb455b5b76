namespace Ostrevan.Client;

/// <summary>For followers who take their time: it can be bought, and what they have made waits until it is collected.</summary>
public abstract class BuildingTimerPanel : BuildingPanel
{
    long pricedSeconds;

    public enum ModeType { Idle, Busy, Collect }

    protected BuildingTimerPanel() => TimerPanel = Kit.Row(Kit.Hourglass(TimerDuration));

    public ModeType CurrentMode =>
        BuildingResource.RemainingTime switch { < 0 => ModeType.Idle, 0 => ModeType.Collect, _ => ModeType.Busy };
    public override bool IsAtWork => CurrentMode == ModeType.Busy;

    public Label TimerDuration { get; } = Kit.Text("", bold: true);
    public SceneObject TimerPanel { get; }

    /// <summary>The key of what is said when it is done.</summary>
    protected virtual string ReadyText => "[CRAFTING_READY]";

    ResourceChange[] SpeedUpCost =>
        GameVariables.GetFollowerSpeedUpCostRecipe(NetMember, BuildingResource).Changes.GetResourceCostChanges();

    public override void Refresh()
    {
        base.Refresh();
        TimerPanel.SetActive(CurrentMode != ModeType.Idle);
        switch (CurrentMode)
        {
            case ModeType.Idle: ShowIdle(); break;
            case ModeType.Busy: ShowBusy(); break;
            case ModeType.Collect: ShowReady(); break;
        }
    }

    protected abstract void ShowIdle();

    protected void ShowButton(string text, ResourceChange[]? cost, bool isNext)
    {
        ButtonAction.SetText(text);
        ButtonAction.SetCostText(NetMember, cost, out _);
        ButtonAction.SetInteratable(true);
        ButtonAction.Button!.SetCallToAction(isNext);
        ButtonAction.Object.SetActive(true);
    }

    void ShowBusy()
    {
        ShowButton("[SPEED_UP_HEADER]", SpeedUpCost, isNext: false);
        CountDown(TimerDuration, BuildingResource.Timer!.EndDate, "[CRAFTING_DURATION_N]", ShowSpeedUpCost);
    }

    /// <summary>The less time is left, the less it costs.</summary>
    void ShowSpeedUpCost(TimeSpan left)
    {
        if (left <= TimeSpan.Zero || pricedSeconds == (long)left.TotalSeconds) return;
        pricedSeconds = (long)left.TotalSeconds;
        ButtonAction.SetCostText(NetMember, SpeedUpCost, out _);
    }

    void ShowReady()
    {
        TimerDuration.SetLocalizedText(ReadyText);
        ShowButton("[COLLECT_REWARDS]", cost: null, isNext: true);
    }

    protected override void DoAction()
    {
        var follower = BuildingResource.Hash;
        if (CurrentMode == ModeType.Collect) Ask(room => room.Do_FollowerCollect(follower));
        else if (CurrentMode == ModeType.Busy)
            Menu.ShowResourceSpendConfirmationOrUpsellMenu(SpeedUpCost, () =>
            {
                // It may be done by the time the player has read the price.
                if (IsAtWork) Ask(room => room.Do_FollowerSpeedUp(follower));
            });
    }
}
