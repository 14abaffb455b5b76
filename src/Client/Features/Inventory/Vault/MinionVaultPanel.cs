using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>The player's minions: they are taken along, sent for a chest, woken, improved or let go.</summary>
public sealed partial class MinionVaultPanel : CollectableVaultPanel<MinionDataProgress>
{
    readonly SecondClick secondClick = new();

    public required PanelMinionData SelectedMinionPanel { get; init; }
    /// <summary>How many sorts of minions the player has found.</summary>
    public Label? UniqueMinionsOwnedText { get; init; }
    /// <summary>Shows minions as good as they are for the active hero.</summary>
    public bool LevelSyncMinions { get; init; }

    /// <summary>The slot that is being filled; −1 for none.</summary>
    public int EquipMinionSlot
    {
        get;
        private set
        {
            field = value;
            EquippedItemDisplay?.MinionEquipSlot = value;
        }
    } = -1;

    /// <summary>The chest that a minion is wanted for; 0 for none.</summary>
    public long ChestResourceId { get; set; }

    public MissionResource? SelectedChestMission => NetMember.TryGetChestMission(ChestResourceId, out var mission) ? mission : null;

    /// <summary>A minion has been taken along, or sent for the chest: the screen has done its work.</summary>
    public Action? Done { get; set; }
    /// <summary>With what was in the chest.</summary>
    public Action<List<ResourceChange>>? ChestOpened { get; set; }

    public override CollectableKind Kind => CollectableKind.Minion;
    protected override string VaultFilterMenuAddress => AssetAddressConstants.Menu_VaultFilterMinion;
    protected override ResourceCapType VaultResourceCapType => ResourceCapType.Minion;
    protected override PanelCollectableData SelectedCollectablePanel => SelectedMinionPanel;
    bool IsEquipping => EquipMinionSlot is >= 0 and < ResourceCache.MaxEquippedMinions;

    public override void Initialise(CollectableVaultMenu<MinionDataProgress>.InitData? initData, VyrnMenu parentMenu)
    {
        if (initData is MinionVaultMenu.MinionVaultInitData minions) EquipMinionSlot = minions.EquipMinionSlot;
        SelectedMinionPanel.GetSelectedChestMission = () => SelectedChestMission;
        SelectedMinionPanel.IsWanted = id => IsEquipping || CanFetchChest(id);
        base.Initialise(initData, parentMenu);
        ChooseForChest();
    }

    /// <summary>Another minion or slot, while the vault is open.</summary>
    public void SetData(MinionVaultMenu.MinionVaultInitData initData)
    {
        EquipMinionSlot = initData.EquipMinionSlot;
        Take(initData);
        ChooseForChest();
        if (PanelActive) RefreshToDefaults(keepPosition: false);
    }

    protected override void ShowSelectedItem(ICollectable collectable)
    {
        base.ShowSelectedItem(collectable);
        if (SelectedMinionPanel.ButtonEquip is not { } equip) return;
        var comesAlong = IsEquipping && NetMember.GetActiveLoadoutMinion(EquipMinionSlot)?.ResourceId == collectable.ResourceId;
        equip.SetText(!IsEquipping ? "[START_MISSION_HEADER]" : comesAlong ? "[GEAR_UNEQUIP_HEADER]" : "[EQUIP_MINION_HEADER]");
        equip.Button!.SetCallToAction(!comesAlong);
    }

    protected override VaultFilter CreateFilter() => VaultFilter.Create(VaultFilter.VaultMode.Minion)!;
    protected override string GetHeaderText() => "[MINION_VAULT]";

    protected override IEnumerable<MinionDataProgress> GetOwned()
    {
        if (NetMember.Minions is not [var first, ..] minions) return [];
        // All of them want the same slots.
        var now = NetMember.GetDate();
        var rivals = first.GetRivals(NetMember);
        return minions.Select(minion => Describe(minion, now, rivals));
    }

    protected override MinionDataProgress? GetMemberCollectableProgress(long resourceId) =>
        NetMember.GetMinion(resourceId) is { } minion
            ? Describe(minion, NetMember.GetDate(), minion.GetRivals(NetMember)) : null;

    protected override ICollectable? GetEquippedCollectable() =>
        CurrentVaultMode == CollectableVaultMode.Equip && IsEquipping ? NetMember.GetActiveLoadoutMinion(EquipMinionSlot) : null;

    protected override bool IsCollectableVaultItemEquipped(long resourceId) =>
        IsEquipping && NetMember.GetActiveLoadoutMinionEquipSlot(resourceId) >= 0;

    /// <summary>While a slot is filled, only that one counts.</summary>
    protected override int GetMarks(ICollectable minion)
    {
        if (CurrentVaultMode == CollectableVaultMode.Mission) return minion.GetMarksAtWork();
        if (!IsEquipping) return minion.DisplayFlags;
        var isGain = !IsCollectableVaultItemEquipped(minion.ResourceId)
            && minion.IsImprovementOn(NetMember.GetActiveLoadoutMinion(EquipMinionSlot), NetMember.GetActiveHero()!.Level);
        return isGain ? minion.DisplayFlags | FlagTypes.Improvement : minion.DisplayFlags & ~FlagTypes.Improvement;
    }

    /// <summary>Whoever searches for a word finds it whatever else is left out, but not against the rules of a fight.</summary>
    protected override bool IsInCollectableFilter(MinionDataProgress minion)
    {
        if (VaultFilter.AvailableOnly && NetMember.GetMinion(minion.ResourceId)?.IsBusy != false) return false;
        return VaultFilter.SearchFilter == ""
            ? base.IsInCollectableFilter(minion)
            : (ElementRule == 0 || VaultFilter.HasElement(ElementRule, minion.ElementIndex))
                && CollectableSearch.Matches(minion, VaultFilter.SearchFilter);
    }

    protected override VaultFilter FilterInForce
    {
        get
        {
            if (VaultFilter.SearchFilter == "") return VaultFilter;
            var search = new VaultFilter(VaultFilter.VaultMode.Minion)
            {
                SearchFilter = VaultFilter.SearchFilter, AvailableOnly = VaultFilter.AvailableOnly,
            };
            if (ElementRule != 0) search.SetElementFlags(ElementRule);
            return search;
        }
    }

    protected override void OnCollectableCellViewInstantiated(VaultRowCellView row)
    {
        base.OnCollectableCellViewInstantiated(row);
        foreach (var cell in row.Cells.OfType<MinionVaultCellView>()) cell.RequestSelectedChestId = () => ChestResourceId;
    }

    protected override void PopulateItems(bool keepPosition = true)
    {
        base.PopulateItems(keepPosition);
        UniqueMinionsOwnedText?.SetLocalizedText(
            "[UNIQUE_MINIONS_OWNED_N]", NetMember.Minions.Select(minion => minion.MinionId).Distinct().Count().Localize(),
            MinionDataManager.GetReleasedCount(NetMember.GetDate()).Localize());
        var isElementMissing = ElementRule != 0
            && !NetMember.Minions.Exists(minion => VaultFilter.HasElement(ElementRule, minion.ElementIndex));
        CollectableScroller.WhenEmpty?.GetComponent<Label>()!.SetLocalizedText(Kind.DescribeNone(NetMember, isElementMissing));
    }

    /// <summary>Who is opening it, or would be back first.</summary>
    void ChooseForChest()
    {
        if (ChestResourceId > 0 && InitialSelectedResourceId < 0)
            InitialSelectedResourceId = SelectedChestMission?.MinionResourceId ?? NetMember.Minions
                .Where(minion => CanFetchChest(minion.ResourceId)).MaxBy(minion => minion.GetProgress().Speed)?.ResourceId ?? -1;
    }

    bool CanFetchChest(long minion) => NetMember.GetChest(ChestResourceId) != null && SelectedChestMission == null
        && NetMember.GetMinion(minion) is { IsBusy: false };

    MinionDataProgress Describe(MinionResource minion, long now, IReadOnlyList<ICollectable?> rivals)
    {
        var progress = minion.GetProgress(LevelSyncMinions ? NetMember.GetActiveHero()!.Level : 0);
        progress.Flags = progress.GetUpdatedClientFlags(progress.DisplayFlags, NetMember, now, rivals);
        return progress;
    }

    // What a click on a minion means.

    protected override void OnCollectableVaultCellSelected(VaultCollectableCellView cell)
    {
        if (OnMassSelectionCollectableVaultCellSelected(cell)) return;
        if (!NetMember.TryGetMinion(cell.CollectableResourceId, out var minion)) return;
        if (IsEquipping && IsInSlot(minion)) return;
        if (Find(minion.ResourceId) is { } progress) MarkSeen(cell, progress);
        if (IsEquipping || CanFetchChest(minion.ResourceId)) Act(minion);
        else OnCollectableVaultCellMoreInfoSelected(cell);
    }

    protected override void OnRequestSelectedItemAction(PanelCollectableData panel)
    {
        if (NetMember.GetMinion(panel.CollectableProgress?.ResourceId ?? 0) is { } minion) Act(minion);
    }

    void Act(MinionResource minion)
    {
        var id = minion.ResourceId;
        var now = NetMember.GetDate();
        if (IsEquipping)
        {
            // A double click isn't meant for whoever has moved up under it, nor does it bring back who was put away.
            if (secondClick.MayCome) return;
            var isWorn = IsInSlot(minion);
            var slot = EquipMinionSlot;
            ParentMenu.AskAndShow((ClientRoom room) => isWorn ? Kind.Unequip(room, id) : Wardrobe.EquipMinion(room, id, slot), _ =>
            {
                secondClick.Expect();
                OnEquipmentChanged();
                // An empty slot waits for the next one, and before a duel one tries several.
                if (!isWorn && !IsAboveDuel) Done?.Invoke();
                else if (Find(id) is { } changed) ShowSelectedItem(changed);
            });
        }
        else if (minion.IsResting)
            ParentMenu.ShowResourceSpendConfirmationOrUpsellMenu(
                minion.GetSkipRestCost(now), () => ParentMenu.AskAndShow((ClientRoom room) => room.Do_SkipMinionRest(id), _ => Rebuild()));
        else if (CanFetchChest(id))
            ChestOpening.ConfirmMinion(NetMember.GetChest(ChestResourceId)!, minion, () =>
            {
                if (this.Exists() && CanFetchChest(id))
                    ParentMenu.AskAndShow((ClientRoom room) => room.Do_MissionNew(ChestResourceId, id), _ => Done?.Invoke());
            });
        else if (SelectedChestMission is { } mission && mission.Minion == minion)
            ChestOpening.Open(ParentMenu, mission, contents => ChestOpened?.Invoke(contents));
    }

    bool IsAboveDuel => ParentMenu.Owner!.TryGetMenu<IOwnInventory>(out _);
    bool IsInSlot(MinionResource minion) => NetMember.GetActiveLoadoutMinion(EquipMinionSlot) == minion;
}
