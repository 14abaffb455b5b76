namespace Ostrevan.Client;

/// <summary>A minion in a vault: whether it is away or asleep, and for how long; or how long it would take for the chest that
/// waits.</summary>
public sealed partial class MinionVaultCellView : VaultCollectableCellView
{
    public required TWImage MissionStatusImage { get; init; }
    public required Label MissionStatusLabel { get; init; }
    public required Label MissionDurationRemainingLabel { get; init; }

    public TaskHandle TimerUpdateHandle { get; private set; }
    /// <summary>0 for none.</summary>
    public Func<long>? RequestSelectedChestId { get; set; }

    public override void SetData(ICollectable? collectable, Member? member, CollectableVaultMode vaultMode)
    {
        base.SetData(collectable, member, vaultMode);
        CollectableButton.SecondaryButtonCanvasGroup?.Object.SetActive(collectable != null);
        // Only an empty slot has something to say there.
        CollectableButton.EquipSlotLabel?.Object.SetActive(collectable == null);
        // The element stands below.
        CollectableButton.ColoredTextPanels.SetActive(false);
        RefreshMissionDisplay(collectable?.ResourceId ?? -1, member);
    }

    public void RefreshMissionDisplay(long minionResourceId, Member? member)
    {
        TimerUpdateHandle.Kill();
        if (member == null) return;
        var minion = member.GetMinion(minionResourceId);
        if (member.TryGetMinionMission(minionResourceId, out var mission))
            ShowTime("[ON_MISSION]", "crafting_in_progress", "[MISSION_COMPLETE!]", mission.Timer!, minionResourceId, member);
        else if (minion is { IsResting: true }) ShowTime("[RESTING]", "item_list_sleep", "", minion.RestTimer!, minionResourceId, member);
        else if (minion == null) ShowStatus("", "", "");
        else if (member.FindErrand(minionResourceId) is { Timer: { } errand })
            ShowTime("[ON_MISSION]", "crafting_in_progress", "[COMPLETE!]", errand, minionResourceId, member);
        else if (GetWaitingChest(member) is { } chest)
            ShowStatus("", "item_list_mission_time",
                LocalizationUtility.GetDuration(GameVariables.Inst.GetChestMissionTime(chest, minion.GetProgress())));
        else ShowStatus("", "", ((ElementType)minion.ElementIndex).Localize());
    }

    protected override void OnDestroyed()
    {
        TimerUpdateHandle.Kill();
        base.OnDestroyed();
    }

    /// <summary>None when somebody is opening it already.</summary>
    ChestResource? GetWaitingChest(Member member) =>
        RequestSelectedChestId?.Invoke() is > 0 and var id && !member.TryGetChestMission(id, out _) ? member.GetChest(id) : null;

    void ShowTime(string status, string icon, string whenOver, TimerResource timer, long minionResourceId, Member member)
    {
        var isOver = timer.IsFinished(member.GetDate());
        ShowStatus(status, icon, isOver ? whenOver : "");
        if (!isOver)
            TimerUpdateHandle = MecUtility.BeginUpdateCountdownLabel(
                MissionDurationRemainingLabel, timer.EndDate, member.GetDateOffset(), () =>
                    RefreshMissionDisplay(minionResourceId, member));
    }

    void ShowStatus(string status, string icon, string time)
    {
        MissionStatusLabel.SetLocalizedText(status);
        MissionStatusLabel.Object.SetActive(status != "");
        MissionStatusImage.Object.SetActive(icon != "");
        MissionStatusImage.SetImageAddress(
            icon == "" ? "" : AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_GearIcons, icon));
        MissionDurationRemainingLabel.SetLocalizedText(time);
    }
}
