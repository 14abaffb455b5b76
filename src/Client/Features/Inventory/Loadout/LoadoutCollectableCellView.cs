using Ostrevan.Utility;

namespace Ostrevan.Client;

/// <summary>A slot of the hero's loadout: for gear, for a spell or for a minion.</summary>
public partial class LoadoutCollectableCellView : VyrnBehaviour
{
    const int NoSlot = -1;

    public EquipSlotType PreSetEquipSlot { get; init; } = EquipSlotType.Count;
    public int SpellEquipSlot { get; init; } = NoSlot;
    public int MinionEquipSlot { get; init; } = NoSlot;
    public CollectableButton? CollectableButton { get; init; }
    public Label? Name { get; init; }
    public TWImage? EquipSlotIcon { get; init; }
    public SelectableVisualController? VisualController { get; init; }
    /// <summary>Leads to improving what the slot holds.</summary>
    public VyrnButton? MoreInfoButton { get; init; }
    public Image? InstantUpgradeRaycastTarget { get; init; }
    public MenuNotificationIcon? Notification { get; init; }
    /// <summary>Beside a minion: the spell that it brings.</summary>
    public LoadoutCollectableCellView? ConnectedDisplay { get; init; }
    public SceneObject? ConnectedDisplayGroup { get; init; }

    public event Action<LoadoutCollectableCellView>? OnClicked;
    public event Action<LoadoutCollectableCellView>? OnMoreInfo;

    /// <summary>0 while the slot is empty.</summary>
    public long CollectableResourceId { get; private set; }
    public bool HasConnectedDisplay => ConnectedDisplay.Exists();
    public bool IsGearSlot => PreSetEquipSlot != EquipSlotType.Count;
    public bool IsSpellSlot => !IsGearSlot && SpellEquipSlot != NoSlot;
    public bool IsMinionSlot => !IsGearSlot && !IsSpellSlot && MinionEquipSlot != NoSlot;

    /// <summary>The field of the loadout that the slot stands for; empty for none.</summary>
    public string EquipSlotResourceType =>
        IsGearSlot ? LoadoutResource.EquipSlotTypeToResourceType(PreSetEquipSlot)
        : IsSpellSlot ? LoadoutResource.SpellEquipSlotResourceType(SpellEquipSlot)
        : IsMinionSlot ? ResourceCache.EquippedMinion(MinionEquipSlot) : "";

    public void OnClickedEvent() => OnClicked?.Invoke(this);
    public void OnMoreInfoEvent() => OnMoreInfo?.Invoke(this);

    /// <summary>The gamepad's second button improves what can be improved.</summary>
    public void OnControllerContextualButtonPressed()
    {
        if (CollectableButton is VaultCollectableButton vault)
        {
            if ((vault.CurrentFlags & CollectableUtility.FlagTypes.Upgradable) != 0) OnMoreInfoEvent();
        }
        else if (MoreInfoButton is { Object.ActiveInHierarchy: true }) MoreInfoButton.Clicked?.Invoke();
    }

    public virtual void SetData(ICollectable? collectable, Member? member, bool showLoadoutMode)
    {
        CollectableResourceId = 0;
        var hasConnected = false;
        if (collectable != null) hasConnected = ShowCollectable(collectable, member, showLoadoutMode);
        else ShowEmpty(member);
        ConnectedDisplayGroup?.SetActive(hasConnected);
        SetMoreInfoButtonData(enabled: collectable != null && OnMoreInfo != null, ignoreElement: collectable?.IsSpell() == true);
    }

    /// <param name="ignoreElement">Shows a "?" whatever the element.</param>
    public void SetMoreInfoButtonData(bool enabled, bool ignoreElement) =>
        CollectableButton.ShowMoreInfo(MoreInfoButton, enabled, ignoreElement ? -1 : CollectableButton?.GearElement ?? -1);

    /// <param name="notificationCount">Below 1 a "!" is shown.</param>
    public void SetNotificationData(bool active, int notificationCount)
    {
        Notification?.SetData(active, notificationCount);
        // The count has the same corner as the mark of what is new, and includes it.
        if (active) CollectableButton?.NewIcon?.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        OnClicked = OnMoreInfo = null;
        base.OnDestroyed();
    }

    /// <returns>Whether the cell beside it shows something too.</returns>
    bool ShowCollectable(ICollectable collectable, Member? member, bool showLoadoutMode)
    {
        CollectableResourceId = collectable.ResourceId;
        CollectableButton?.SetData(collectable);
        if (collectable.GetBaseData<SpellData>() is { } spell)
        {
            var cost = spell.ManaCost.SafeGet(0);
            if (spell.IsUltimateSpell) CollectableButton?.SetGemCost(cost);
            else CollectableButton?.SetElementWithManaCost((int)spell.ManaSource, cost);
            EquipSlotIcon?.SetImageAddress(AssetAddressUtility.SpellLoadoutIcon(SpellEquipSlot));
        }
        // Gear is known by its picture.
        if (!collectable.IsGear()) Name?.SetLocalizedText(collectable.GetName());
        if (ConnectedDisplay is not { } connected || !collectable.IsMinion()) return false;
        var minion = (MinionDataProgress)collectable.CreateLoadoutProgress(member?.GetActiveHero()?.Level ?? 1);
        connected.SetData(minion.MinionSpellDataProgress, member, showLoadoutMode);
        return true;
    }

    void ShowEmpty(Member? member)
    {
        EquipSlotIcon?.ClearImage();
        Name?.SetLocalizedText("");
        if (IsGearSlot) CollectableButton?.SetData(PreSetEquipSlot, RarityType.Common, -1);
        else if (IsMinionSlot) CollectableButton?.SetMinionData(MinionEquipSlot, "", 1);
        else if (IsSpellSlot)
        {
            var level = member?.GetActiveHero()?.Level ?? 1;
            var (address, alpha) = CollectableButton.GetSpellSlotIcon(SpellEquipSlot, level);
            CollectableButton?.SetData(SpellEquipSlot, level, address, alpha);
        }
    }
}
