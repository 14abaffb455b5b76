namespace Ostrevan.Client;

/// <summary>A place of the chest vault: the chest in it and how far it is from being opened.</summary>
public sealed partial class ChestListEntry : VyrnScrollListCellView
{
    TaskHandle countdown;
    long pricedSeconds;

    public required TWImage ChestImage { get; init; }
    /// <summary>Tells what could stand there.</summary>
    public required SceneObject EmptyPlace { get; init; }
    public required VyrnButton ButtonComponent { get; init; }
    /// <summary>Shines where something can be opened.</summary>
    public required SceneObject ReadyFX { get; init; }
    public required ProgressBar TimerProgressBar { get; init; }
    /// <summary>The time that opening takes, the time that is left, or that it is over.</summary>
    public required Label TimerProgressLabel { get; init; }
    /// <summary>Nobody is opening the chest: the time is what it would take.</summary>
    public required SceneObject LockedGroup { get; init; }
    /// <summary>What it costs to end the waiting.</summary>
    public required SceneObject UnlockNowButtonGroup { get; init; }
    public required Label UnlockNowCostLabel { get; init; }
    public required SceneObject VIPRequiredGroup { get; init; }
    /// <summary>The place is there for as long as the player has VIP.</summary>
    public required SceneObject VIPSign { get; init; }

    public Action<long, ChestListEntry>? OnEntrySelected { get; set; }

    /// <summary>0 for an empty place.</summary>
    public long ChestResourceId { get; private set; }
    public bool IsVIPLocked { get; private set; }
    public RectTransform ChestImageRectTransform => ChestImage.Image!.Rectangle!;

    public void ButtonOnEntrySelected() => OnEntrySelected?.Invoke(ChestResourceId, this);

    public void SetChestData(ChestResource? chest, bool isVIPSlot, Member member)
    {
        countdown.Kill();
        IsVIPLocked = isVIPSlot && !member.IsVIP && chest == null;
        VIPRequiredGroup.SetActive(IsVIPLocked);
        VIPSign.SetActive(isVIPSlot && chest != null);
        ReadyFX.SetActive(false);
        TimerProgressBar.Object.SetActive(false);
        UnlockNowButtonGroup.SetActive(false);
        LockedGroup.SetActive(false);
        TimerProgressLabel.Text = "";
        ChestResourceId = chest?.ResourceId ?? 0;
        ButtonComponent.Interactable = chest != null || IsVIPLocked;
        EmptyPlace.SetActive(chest == null);
        if (chest == null) ChestImage.ClearImage();
        else Show(chest, member);
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        base.OnDestroyed();
    }

    void Show(ChestResource chest, Member member)
    {
        var hasMission = member.TryGetChestMission(chest.ResourceId, out var mission);
        if (chest.IsUnlocked || hasMission && mission!.IsTimerFinished(member.GetDate()))
        {
            SetChestReadyToOpen(chest);
            return;
        }
        ChestImage.SetImageAddress(RewardUtility.GetResourceIconAddress(chest.Hash, chest.Tier));
        if (hasMission) CountDown(mission!, chest, member);
        else ShowLocked(chest, member);
    }

    void ShowLocked(ChestResource chest, Member member)
    {
        LockedGroup.SetActive(true);
        // Without a minion no time would open it.
        if (chest.FindShortestMissionTime() is { } seconds) TimerProgressLabel.Text = LocalizationUtility.GetDuration(seconds);
        ReadyFX.SetActive(member.GetNumKeys(chest.Tier) > 0);
    }

    void CountDown(MissionResource mission, ChestResource chest, Member member)
    {
        TimerProgressBar.Object.SetActive(true);
        TimerProgressBar.Initialise(0, 1);
        UnlockNowButtonGroup.SetActive(true);
        pricedSeconds = -1;
        countdown = MecUtility.BeginUpdateCountdownLabel(
            TimerProgressLabel, mission.Timer!.EndDate, member.GetDateOffset(), () => SetChestReadyToOpen(chest),
            onCountdownUpdated: left => ShowProgress(left, mission, member));
    }

    void ShowProgress(TimeSpan left, MissionResource mission, Member member)
    {
        var share = Math.Clamp(1 - (float)left.TotalSeconds / Math.Max(mission.Timer!.Duration, 1), 0, 1);
        if (share != TimerProgressBar.DisplayValue) TimerProgressBar.Set(share);
        // Called every frame, and the price changes at most once a second.
        if (pricedSeconds == (long)left.TotalSeconds) return;
        pricedSeconds = (long)left.TotalSeconds;
        if (mission.GetSkipCost(member.GetDate()) is { } cost)
            UnlockNowCostLabel.Text = RewardUtility.GetDisplayResourceCosts(cost, iconFirst: true);
    }

    void SetChestReadyToOpen(ChestResource chest)
    {
        TimerProgressBar.Object.SetActive(true);
        TimerProgressBar.Initialise(1, 1);
        UnlockNowButtonGroup.SetActive(false);
        TimerProgressLabel.SetLocalizedText("[COMPLETE!_HEADER]");
        ChestImage.SetImageAddress(RewardUtility.GetOpenChestIconAddress(chest.Hash, chest.Tier));
        ReadyFX.SetActive(true);
    }
}
