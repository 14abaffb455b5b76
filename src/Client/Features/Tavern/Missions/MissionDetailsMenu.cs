namespace Ostrevan.Client;

/// <summary>Chooses who goes on a mission, with the minions at home beside it.</summary>
public sealed partial class MissionDetailsMenu : VyrnMenu
{
    readonly RecipeParser parser = new();
    readonly VaultFilter filter = new(VaultFilter.VaultMode.Minion) { AvailableOnly = true, ShowEquipped = true };
    readonly SecondClick secondClick = new();
    bool autoChangeSlot = true;
    TaskHandle nextWake;

    public required Label Header { get; init; }
    public required Label Duration { get; init; }
    public required MinionMissionSlot[] MinionSlots { get; init; }

    /// <summary>By stat, what all of the crew have together.</summary>
    public required Label[] TotalStatsLabels { get; init; }
    public required TWResourceIcon RewardPicture { get; init; }
    public required Label Reward { get; init; }
    public required Label BonusReward { get; init; }
    public required InventoryCollectableList VaultList { get; init; }
    public required Button StartButton { get; init; }

    public MinionMissionResource SelectedMission { get; private set; } = null!;

    /// <summary>By slot; none in those that are free.</summary>
    public MinionDataProgress?[] SelectedMinions { get; private set; } = [];
    public int SelectedSlot { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        SelectedMission = menuData!.As<InitData>().Mission;
        SelectedMinions = BestCrew.Find(SelectedMission);
        Header.SetLocalizedText(SelectedMission.Name);
        Duration.SetLocalizedText("[MISSION_TAKES_N]", LocalizationUtility.GetTimeSpan(SelectedMission.Duration));
        var reward = SelectedMission.GetMainRewardChange(parser);
        RewardPicture.SetImage(reward);
        Reward.Text = reward is ChangeIntAdd gain
            ? LocalizationUtility.GetAmountOf(gain.Value.Localize(), LocalizationCodesUtility.GetResourceName(gain, allowPlural: true))
            : MissionTexts.DescribeReward(SelectedMission, parser);
        VaultList.Initialise(this, OnMinionSelected, isForErrands: true);
        VaultList.Salvaged = LetGo;
        VaultList.BeginSetData(InventoryMenu.DisplayModeType.Minion, filter);
        MinionSlots[0].Toggle!.SetIsOnWithoutNotify(true);
        SetElementFilterFromSlot(0);
        RefreshDisplay();
        AwaitSleepers();
        base.LoadData(menuData);
    }

    /// <summary>Whoever wakes while the player chooses can go, too.</summary>
    void AwaitSleepers() => nextWake = MecUtility.DoActionAtNextDate(
        this, nextWake, NetMember!.Minions.Select(minion => minion.RestTimer?.EndDate ?? 0), NetMember.GetDate(), () =>
        {
            VaultList.Expire();
            VaultList.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: true);
            AwaitSleepers();
        });

    public override void OnPop()
    {
        CollectableKind.Minion.SeeAll(this, NetMember!.Minions);
        base.OnPop();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        // What the player has seen is told also while the menu is busy.
        if (message == MenuMessages.Minion.See.Name) return false;
        if (MenuMessages.StartSalvage.TryRead(message, data, out var picked)) SetSalvaging(true, picked);
        else if (message == MenuMessages.CancelSalvage.Name) SetSalvaging(false, 0);
        return base.OnControllerEvent(message, data);
    }

    void SetSalvaging(bool active, long picked)
    {
        VaultList.SetMassSalvageDisplayActive(active, picked, clearResourceIds: true);
        VaultList.RefreshCellViews();
    }

    /// <summary>Who has been taken apart goes nowhere.</summary>
    void LetGo()
    {
        SelectedMinions = Array.ConvertAll(SelectedMinions, minion => NetMember!.GetMinion(minion?.Id ?? 0) == null ? null : minion);
        RefreshDisplay();
    }

    /// <summary>From now on the player chooses the slots. Another press on the one that they chose sends home who is in it.</summary>
    public void OnMinionSlotPressed(int slot)
    {
        if (!IsChosenByPlayer(slot))
        {
            autoChangeSlot = false;
            SelectSlot(slot);
            secondClick.Expect();
        }
        else if (!secondClick.MayCome) SelectedMinions[slot] = null;
        RefreshDisplay();
    }

    bool IsChosenByPlayer(int slot) => slot == SelectedSlot && !autoChangeSlot;

    /// <summary>Nobody goes twice.</summary>
    public void OnMinionSelected(ICollectable? collectable)
    {
        if (collectable is not MinionDataProgress minion || SelectedMinions[SelectedSlot]?.Id == minion.Id) return;
        // The filter's menu can bring them into the list.
        if (NetMember!.GetMinion(minion.Id) is { IsBusy: true })
        {
            MessageDialog.ShowError("[CONSUME_ERROR_MINION_BUSY]");
            return;
        }
        if (Array.FindIndex(SelectedMinions, other => other?.Id == minion.Id) is >= 0 and var before) SelectedMinions[before] = null;
        SelectedMinions[SelectedSlot] = minion.AtWork();
        if (autoChangeSlot && SelectedSlot + 1 < SelectedMinions.Length)
        {
            MinionSlots[SelectedSlot + 1].Toggle!.SetIsOnWithoutNotify(true);
            SelectSlot(SelectedSlot + 1);
        }
        RefreshDisplay();
    }

    /// <summary>What is refused has changed meanwhile, and the list of missions shows how.</summary>
    public void OnStartMission() => Ask(
        (ClientRoom_Tavern room) => room.Do_MinionMissionStart(
            SelectedMission.ResourceId, [.. SelectedMinions.Select(minion => minion?.Id ?? -1)]), _ => CloseMenu(), CloseMenu);

    void SelectSlot(int slot)
    {
        SelectedSlot = slot;
        SetElementFilterFromSlot(slot);
    }

    /// <summary>Shows only those who fit. The player cannot add others, who would be refused.</summary>
    void SetElementFilterFromSlot(int slot)
    {
        var before = filter.ElementFlags;
        var element = SelectedMission.GetRequiredElementForSlot(slot);
        filter.SetElementFlags(element == ElementType.None ? -1 : 0);
        if (element != ElementType.None) filter.SetElementActive(element, active: true);
        filter.SetLockedElementFlags(element == ElementType.None ? 0 : -1);
        if (filter.ElementFlags != before)
            VaultList.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: false);
    }

    void RefreshDisplay()
    {
        var stats = SelectedMission.StatRequirements;
        for (var slot = 0; slot < MinionSlots.Length; slot++)
        {
            MinionSlots[slot].Object.SetActive(slot < SelectedMinions.Length);
            var minion = SelectedMinions.ElementAtOrDefault(slot);
            MinionSlots[slot].SetData(SelectedMission.GetRequiredElementForSlot(slot), minion, stats);
            MinionSlots[slot].WayOut!.SetActive(minion != null && IsChosenByPlayer(slot));
        }
        StartButton.Interactable = SelectedMinions.Any(minion => minion != null);
        RefreshStats();
    }

    void RefreshStats()
    {
        for (var stat = MinionStatType.Might; stat < MinionStatType.Count; stat++)
        {
            var total = SelectedMinions.Sum(minion => minion?.GetStat(stat) ?? 0);
            var needed = SelectedMission.GetStatRequirement(stat);
            var label = TotalStatsLabels[(int)stat];
            label.Text = MissionTexts.Describe(stat, needed < 1 ? total.Localize() : "[TOTAL_MINION_REQ]".Localize(total, needed));
            label.Color = total < needed ? Palette.Bad : Palette.Cream;
        }
        float? chance = SelectedMinions.Any(minion => minion != null)
            ? SelectedMission.CalcBonusRewardChance(NetMember!, SelectedMinions) : null;
        BonusReward.Text = MissionTexts.DescribeBonus(SelectedMission, parser, chance);
    }

    public sealed class InitData(MinionMissionResource mission) : MenuData
    {
        public MinionMissionResource Mission { get; } = mission;
    }
}
