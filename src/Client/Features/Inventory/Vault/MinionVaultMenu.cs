using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The minions on a screen of their own. With a chest, the chest comes first, and then who is to open it.</summary>
public sealed partial class MinionVaultMenu : CollectableVaultMenu<MinionDataProgress>, IReusableMenu, IUpgradeCaller
{
    VaultModeType startingVaultMode;
    Action<VaultModeType>? onVaultModeSwitched;

    public enum VaultModeType { Invalid = -1, ChestInfo, MinionList, Count }

    public required MinionVaultPanel Vault { get; init; }
    public required PanelChestData ChestPanel { get; init; }
    protected override CollectableVaultPanel<MinionDataProgress> Panel => Vault;

    public VaultModeType VaultMode { get; private set; } = VaultModeType.Invalid;
    public long ChestResourceId => Vault.ChestResourceId;
    /// <summary>Whatever is loaded covers the open vault at once.</summary>
    public override float LoadingMenuFadeDelay => VaultMode == VaultModeType.Invalid ? -1 : 0;
    static VaultFilter MinionFilter => VaultFilter.Create(VaultFilter.VaultMode.Minion)!;
    ChestResource? Chest => NetMember!.GetChest(ChestResourceId);

    public override void LoadData(MenuData? menuData)
    {
        Take(menuData as MinionVaultInitData);
        Vault.SelectedMinionPanel.CancelMission = SalvageChest;
        (Vault.Done, Vault.ChestOpened) = (CloseMenu, ShowContents);
        base.LoadData(menuData);
        ShowPrices(() =>
        {
            Vault.SelectedMinionPanel.RefreshMinionStatus();
            if (VaultMode == VaultModeType.ChestInfo && Chest != null) ShowChest();
        });
    }

    /// <summary>Another minion, slot or chest, while the vault is open.</summary>
    public bool TryReuse(MenuData data)
    {
        if (data is not MinionVaultInitData wanted) return false;
        Take(wanted);
        Vault.SetData(wanted);
        SetVaultMode(startingVaultMode);
        return true;
    }

    public override void OnPush()
    {
        base.OnPush();
        SetVaultMode(startingVaultMode);
    }

    public override void CloseMenu()
    {
        if (VaultMode == VaultModeType.MinionList) onVaultModeSwitched?.Invoke(VaultModeType.ChestInfo);
        base.CloseMenu();
    }

    public override void OnPop()
    {
        RestoreElements();
        base.OnPop();
    }

    /// <summary>The game may begin anew over the open screen.</summary>
    protected override void OnDestroyed()
    {
        RestoreElements();
        base.OnDestroyed();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back || InputBlocked || Vault.IsMassSelectionActive || VaultMode != VaultModeType.MinionList
            || ChestResourceId == 0 || startingVaultMode == VaultModeType.MinionList) return base.OnControllerEvent(message, data);
        SetVaultMode(VaultModeType.ChestInfo);
        return true;
    }

    /// <exception cref="ArgumentOutOfRangeException">There is no such view.</exception>
    public void SetVaultMode(VaultModeType vaultMode)
    {
        if (vaultMode is not (VaultModeType.ChestInfo or VaultModeType.MinionList))
            throw new ArgumentOutOfRangeException(nameof(vaultMode), $"Should not be setting the Vault Mode to {vaultMode}");
        if (VaultMode == vaultMode) return;
        VaultMode = vaultMode;
        var isList = vaultMode == VaultModeType.MinionList;
        Vault.Object.SetActive(isList);
        DetailsPlace.SetActive(isList);
        if (isList) ChestPanel.Hide(instant: true);
        else ShowChest();
        onVaultModeSwitched?.Invoke(vaultMode);
    }

    public void OnCollectableUpgraded(ICollectable upgraded) => Vault.Rebuild();

    // The chest.

    const float DissolveTime = 0.5f;

    /// <summary>What the player had filtered by before the screen did.</summary>
    int? chosenElements;
    (int Hash, int Tier) chestLook;

    void Take(MinionVaultInitData? initData)
    {
        startingVaultMode = VaultModeType.MinionList;
        RestoreElements();
        if (initData == null) return;
        onVaultModeSwitched = initData.OnVaultModeSwitched;
        if (initData.ElementFilterFlags != 0) chosenElements = MinionFilter.ElementFlags;
        Vault.ChestResourceId = initData.ChestResourceId;
        if (initData.ChestResourceId == 0) return;
        FindChest();
        if (!initData.BeginsWithMinions) startingVaultMode = VaultModeType.ChestInfo;
        if (VaultMode == VaultModeType.ChestInfo) ShowChest();
    }

    /// <summary>The filter is shared; only this visit was about certain elements.</summary>
    void RestoreElements()
    {
        if (chosenElements is { } chosen) MinionFilter.SetElementFlags(chosen);
        chosenElements = null;
    }

    void ShowChest() => ChestPanel.SetChestData(FindChest(), NetMember!, mission => mission.GetSkipCost(NetMember!.GetDate()));

    /// <summary>Once open, the chest is gone, but is still to be shown.</summary>
    ChestResource FindChest()
    {
        var chest = Chest ?? throw new InvalidOperationException($"Player does not own a chest with Id {ChestResourceId}");
        chestLook = (chest.Hash, chest.Tier);
        return chest;
    }

    public void UnlockChest()
    {
        if (Chest is not { } chest) return;
        if (Vault.SelectedChestMission is { } mission) ChestOpening.Open(this, mission, ShowContents);
        else ShowResourceSpendConfirmationOrUpsellMenu(
            ChestPanel.Cost, () => ChestOpening.Open(this, chest.ResourceId, ShowContents));
    }

    /// <summary>A minion that is opening it is called back first.</summary>
    public void SalvageChest()
    {
        if (Chest is not { } chest) return;
        if (Vault.SelectedChestMission is { } mission)
            ChestOpening.CallBack(this, mission, () =>
            {
                Vault.Rebuild();
                ShowChest();
                SetVaultMode(VaultModeType.ChestInfo);
            });
        else
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, SalvageMenu.Address,
                SalvageMenu.InitData.BuildChestSalvageMenuData(chest, NetMember!, isConfirmed =>
                {
                    if (isConfirmed) AskAndShow(
                        (ClientRoom room) => room.Do_SalvageChest(chest.ResourceId),
                            gained => Engine.Tasks.Start(DissolveChestAsync(gained), under: Object));
                }));
    }

    public void OnSendMinionToOpen()
    {
        if (NetMember!.Minions.Count == 0) MessageDialog.ShowMessage("[NO_MINIONS_HEADER]", "[ERROR_CHEST_VAULT_NO_MINIONS]");
        else SetVaultMode(VaultModeType.MinionList);
    }

    /// <summary>The vault makes room for what was in it.</summary>
    void ShowContents(List<ResourceChange> contents)
    {
        var data = new OpenChestData(
            chestLook.Hash, chestLook.Tier, contents, "", Tutorials.StepId.Invalid, isFromRewardsList: false,
            onRewardListCloseOverride: null);
        MecUtility.DoActionWhenDone(this, MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Menu_OpenChest, data), CloseMenu);
    }

    IEnumerator<Wait> DissolveChestAsync(List<ResourceChange> gained)
    {
        SetVaultMode(VaultModeType.ChestInfo);
        var area = ChestPanel.Rectangle!.GetWorldArea();
        for (var (time, isTold) = (0f, false); time < DissolveTime; time += Engine.Clock.Delta)
        {
            ChestPanel.DissolveEffectFactor = time / DissolveTime;
            if (!isTold && time >= DissolveTime / 2)
            {
                isTold = true;
                StructureController.UpdateDisplayedCurrenciesWithRewards(gained, area);
            }
            yield return Wait.NextFrame;
        }
        CloseMenu();
    }

    public sealed class MinionVaultInitData : InitData
    {
        /// <summary>To fill a slot of the loadout, or to look at one minion.</summary>
        public MinionVaultInitData(long minionResourceId, int equipMinionSlot, CollectableVaultMode mode, int elementFilterFlags) :
            base(minionResourceId, mode, elementFilterFlags) => EquipMinionSlot = equipMinionSlot;

        /// <summary>For a chest; 0 for none.</summary>
        public MinionVaultInitData(
            long chestResourceId, Action<VaultModeType>? onVaultModeSwitched, int equipMinionSlot, int elementFilterFlags) :
                base(0, chestResourceId >= 1 ? CollectableVaultMode.Mission : CollectableVaultMode.View, elementFilterFlags) =>
            (ChestResourceId, OnVaultModeSwitched, EquipMinionSlot) = (chestResourceId, onVaultModeSwitched, equipMinionSlot);

        public long ChestResourceId { get; }
        public Action<VaultModeType>? OnVaultModeSwitched { get; }
        public int EquipMinionSlot { get; }

        /// <summary>The player has seen the chest already.</summary>
        public bool BeginsWithMinions { get; init; }
    }
}
