using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What sits in one slot of the active loadout, and all that can be done with it. The menu goes with the slot: it closes
/// when that is empty.</summary>
public abstract class AnchorCollectableDetailsMenu<T> : VyrnMenu, IReusableMenu, IUpgradeCaller where T : class, ICollectable
{
    const float SalvageDissolveTime = 0.5f, SalvageRewardsStartPortion = 0.5f;

    T? shown;
    TaskHandle dissolving;

    protected abstract PanelCollectableData CollectablePanel { get; }
    /// <summary>None where no vault belongs to the slot.</summary>
    protected virtual MenuMessage<long>? ShowVaultMessage => null;

    CollectableKind Kind => CollectablePanel.Kind;
    public int EquipSlotIndex { get; private set; }

    public override bool InputBlocked => base.InputBlocked || CollectablePanel.IsTransitioning;

    /// <summary>What the account has, as strong as the hero lets it be.</summary>
    protected abstract T GetOwned(long resourceId);

    /// <summary>0 for an empty slot.</summary>
    protected abstract long GetEquippedResourceId();

    public override void LoadData(MenuData? menuData)
    {
        var panel = CollectablePanel;
        panel.Init(this, NetMember!);
        panel.RequestAction += OnCollectableActionRequested;
        panel.RequestUpgradeMenu += OnRequestUpgradeMenuAction;
        panel.RequestHideUpgradeMenu += OnRequestHideUpgradeMenuAction;
        panel.RequestUpgrade += OnRequestUpgradeCollectableAction;
        panel.Unequipped += CloseMenu;
        EquipSlotIndex = menuData!.As<InitData>().EquipSlotIndex;
        base.LoadData(menuData);
    }

    /// <summary>Asked for the same again, the menu closes.</summary>
    public bool TryReuse(MenuData data)
    {
        if (data is not InitData wanted) return false;
        EquipSlotIndex = wanted.EquipSlotIndex;
        if (shown?.ResourceId == wanted.ResourceId) CloseMenu();
        else Show(GetCollectableProgress(wanted.ResourceId));
        return true;
    }

    public override void OnEnter()
    {
        if (dissolving.IsRunning)
        {
            base.OnEnter();
            return;
        }
        if (GetEquippedResourceId() is not (not 0 and var id))
        {
            CloseMenu();
            return;
        }
        Show(GetCollectableProgress(id));
        base.OnEnter();
    }

    /// <summary>The list of upgrades stays open while it is about the same.</summary>
    protected virtual void Show(T collectable)
    {
        var isSame = shown != null && shown.ResourceId == collectable.ResourceId && shown.Level == collectable.Level
            && shown.RarityIndex == collectable.RarityIndex;
        shown = collectable;
        CollectablePanel.SetData(
            collectable, NetMember!.GetActiveHeroStatsWith(collectable), autoHideIfNull: false, updateUpgradeState: !isSame);
    }

    public void OnCollectableUpgraded(ICollectable upgraded)
    {
        Show(GetCollectableProgress(shown!.ResourceId));
        OnRequestHideUpgradeMenuAction();
    }

    public override void OnPop()
    {
        Send(Kind.Messages.HideUpgrade);
        base.OnPop();
    }

    T GetCollectableProgress(long resourceId)
    {
        Send(Kind.Messages.See, resourceId);
        var collectable = GetOwned(resourceId);
        collectable.DisplayFlags = CollectableUtility.FlagTypes.SetAsSeen(collectable.Flags);
        return collectable;
    }

    void OnCollectableActionRequested(PanelCollectableData panel)
    {
        if (ShowVaultMessage is { } message) Send(message, shown!.ResourceId);
    }

    void OnRequestUpgradeMenuAction(PanelCollectableData panel)
    {
        if (InputBlocked) return;
        if (panel.SelectedUpgradeDataIndex == -1) Send(Kind.Messages.HideUpgrade);
        else
            Send(Kind.Messages.ShowUpgrade, new CollectableUpgradeData(
                shown!.ResourceId, panel.TargetUpgradeLevel, panel.TargetEvolveRarity, panel.IconItem?.Rectangle));
    }

    void OnRequestHideUpgradeMenuAction()
    {
        if (!InputBlocked) Send(Kind.Messages.HideUpgrade);
    }

    /// <exception cref="InvalidOperationException">No step has been chosen.</exception>
    void OnRequestUpgradeCollectableAction(PanelCollectableData panel)
    {
        if (shown is not { } collectable) return;
        var level = panel.TargetUpgradeLevel;
        var rarity = panel.TargetEvolveRarity;
        var caps = GameVariables.Inst.CollectableMaxLevelPerRarity;
        if (level < 0 && rarity < 0) throw new InvalidOperationException("No target level, and no target rarity, what do??");
        if (rarity > collectable.RarityIndex && collectable.ActualLevel < caps[rarity - 1])
            MessageDialog.ShowError("[ERROR_ITEM_NOT_HIGH_ENOUGH_LEVEL]", "[ERROR]", "[OKAY]");
        else if (level > caps[Math.Max(rarity, collectable.RarityIndex)])
            MessageDialog.ShowError("[ERROR_ITEM_MAX_LEVEL]", "[ERROR]", "[OKAY]");
        else AskAndShow((ClientRoom room) => Kind.Upgrade(room, collectable.ResourceId, level, rarity),
            upgraded => OnCollectableUpgraded(upgraded!));
    }

    public void OnRequestSalvageCollectable()
    {
        if (shown is not { } collectable) return;
        Owner!.BeginPushChildMenu(SalvageMenu.Address, SalvageMenu.InitData.BuildSalvageMenuData(collectable, isConfirmed =>
        {
            if (isConfirmed) AskAndShow(
                (ClientRoom room) => Kind.Salvage(room, collectable.ResourceId),
                    gained => dissolving = Engine.Tasks.Start(DissolveAsync(gained), under: Object));
        }));
    }

    /// <summary>It falls to dust, and what is left of it flies to the purse.</summary>
    IEnumerator<Wait> DissolveAsync(IReadOnlyList<ResourceChange> gained)
    {
        CollectablePanel.BeginDissolve(SalvageDissolveTime);
        yield return Wait.Seconds(SalvageDissolveTime * SalvageRewardsStartPortion);
        StructureController.UpdateDisplayedCurrenciesWithRewards(
            gained, CollectablePanel.Rectangle!.GetWorldArea(), skipWallet: true);
        yield return Wait.Seconds(SalvageDissolveTime * (1 - SalvageRewardsStartPortion));
        CloseMenu();
    }

    /// <param name="resourceId">What the slot holds now.</param>
    /// <param name="equipSlotIndex">The slot whose content the menu shows from then on.</param>
    public sealed class InitData(long resourceId, int equipSlotIndex) : MenuData
    {
        public long ResourceId { get; } = resourceId;
        public int EquipSlotIndex { get; } = equipSlotIndex;
    }
}
