namespace Ostrevan.Client;

/// <summary>A collectable in a list. It keeps nothing of its own: how it looks is asked of the list, and its clicks go back there.
/// Of several who answer, the last one counts.</summary>
public partial class VaultCollectableCellView : VyrnScrollListCellView
{
    const int NoSlot = -1;

    public EquipSlotType PreSetEquipSlot { get; init; } = EquipSlotType.Count;
    public int SpellEquipSlot { get; init; } = NoSlot;
    public int MinionEquipSlot { get; set; } = NoSlot;
    public required VaultCollectableButton CollectableButton { get; init; }
    public SceneObject? NameGroup { get; init; }
    public Label? Name { get; init; }

    public Func<VaultCollectableCellView, bool>? QueryIsEquipped { get; set; }
    public Func<VaultCollectableCellView, bool>? QueryIsSelected { get; set; }
    public Func<VaultCollectableCellView, bool>? QueryShouldDissolve { get; set; }
    public Func<VaultCollectableCellView, bool>? QueryDisplayName { get; set; }
    public Func<ICollectable, bool>? QueryIsCollectableInteractable { get; set; }
    public Func<VaultCollectableCellView, int>? QueryFlags { get; set; }
    public Func<VaultCollectableCellView, int>? QueryNumEquippedLoadouts { get; set; }
    public Action<VaultCollectableCellView>? OnPrimaryClicked { get; set; }
    public Action<VaultCollectableCellView>? OnSecondaryClicked { get; set; }

    /// <summary>0 for none.</summary>
    public long CollectableResourceId { get; private set; }

    public void OnClickedEvent() => OnPrimaryClicked?.Invoke(this);
    public void OnMoreInfoEvent() => OnSecondaryClicked?.Invoke(this);
    public void SetSecondaryButtonInteractable(bool interactable) => CollectableButton.SetSecondaryButtonInteractable(interactable);

    /// <summary>For a cell that stands in no list.</summary>
    public virtual void SetEquippedData(ICollectable? collectable, Member? member, CollectableVaultMode vaultMode)
    {
        CellIndex = -1;
        SetData(collectable, member, vaultMode);
    }

    public virtual void SetData(ICollectable? collectable, Member? member, CollectableVaultMode vaultMode)
    {
        CollectableResourceId = 0;
        CollectableButton.ResetDissolve();
        if (collectable != null) ShowCollectable(collectable, member, vaultMode);
        else if (PreSetEquipSlot != EquipSlotType.Count) ShowGearSlot(vaultMode);
        else if (SpellEquipSlot != NoSlot) ShowSpellSlot(member, vaultMode);
        else if (MinionEquipSlot != NoSlot) ShowMinionSlot(member, vaultMode);
        else CollectableButton.SetEmpty();
        ShowName();
        CollectableButton.SetSelected(QueryIsSelected?.Invoke(this) == true);
    }

    public virtual void SetData(GearCategory gearCategory, RarityType rarity, int level)
    {
        CollectableResourceId = 0;
        CollectableButton.ResetDissolve();
        CollectableButton.SetData(gearCategory, rarity, level);
        NameGroup?.SetActive(Name.Exists() && QueryDisplayName?.Invoke(this) == true);
    }

    public override void RefreshCellView()
    {
        if (QueryShouldDissolve?.Invoke(this) == true)
        {
            CollectableButton.PlayDissolve();
            return;
        }
        CollectableButton.ResetDissolve();
        CollectableButton.SetLoadoutEquippedIcon(QueryNumEquippedLoadouts?.Invoke(this) ?? 0);
        CollectableButton.SetSelected(QueryIsSelected?.Invoke(this) == true);
        CollectableButton.SetFlags(QueryFlags?.Invoke(this) ?? 0);
        ShowName();
        base.RefreshCellView();
    }

    protected override void OnDestroyed()
    {
        QueryIsEquipped = QueryIsSelected = QueryShouldDissolve = QueryDisplayName = null;
        QueryFlags = null;
        OnPrimaryClicked = OnSecondaryClicked = null;
        base.OnDestroyed();
    }

    void ShowCollectable(ICollectable collectable, Member? member, CollectableVaultMode vaultMode)
    {
        // Lists go by it in their answers.
        CollectableResourceId = collectable.ResourceId;
        var isEquipped = QueryIsEquipped?.Invoke(this) == true;
        var loadouts = QueryNumEquippedLoadouts?.Invoke(this) ?? 0;
        CollectableButton.SetData(collectable);
        if (vaultMode == CollectableVaultMode.View && collectable.IsMinion()) CollectableButton.SetSecondaryDataAsInfo();
        else CollectableButton.SetSecondaryData(isEquipped, loadouts > 0, vaultMode);
        CollectableButton.SetEquippedIcons(collectable, member, isEquipped, loadouts);
        if (QueryIsCollectableInteractable != null) CollectableButton.SetInteractable(QueryIsCollectableInteractable(collectable));
        if (QueryFlags != null) CollectableButton.SetFlags(QueryFlags(this));
        Name?.SetLocalizedText(collectable.GetName());
    }

    void ShowGearSlot(CollectableVaultMode vaultMode)
    {
        Name?.SetLocalizedText("[EMPTY]");
        CollectableButton.SetData(PreSetEquipSlot, RarityType.Common, -1);
        CollectableButton.SetSecondaryData(isEquipped: true, isEquippedInAnyLoadoud: true, vaultMode);
        CollectableButton.SetEquippedIcons(PreSetEquipSlot, 0);
    }

    void ShowSpellSlot(Member? member, CollectableVaultMode vaultMode)
    {
        Name?.SetLocalizedText("[EMPTY]");
        CollectableButton.SetData(SpellEquipSlot, member?.GetActiveHero()?.Level ?? 1, "", 1);
        CollectableButton.SetSecondaryData(isEquipped: true, isEquippedInAnyLoadoud: true, vaultMode);
        CollectableButton.SetEquippedIcons(SpellEquipSlot, 0);
    }

    void ShowMinionSlot(Member? member, CollectableVaultMode vaultMode)
    {
        Name?.SetLocalizedText("[EMPTY]");
        CollectableButton.SetMinionData(MinionEquipSlot, "", 1);
        CollectableButton.SetSecondaryData(isEquipped: true, isEquippedInAnyLoadoud: true, vaultMode);
        CollectableButton.SetEquippedIcons(null, member, isEquipped: true, loadoutCount: 0);
    }

    void ShowName() => NameGroup?.SetActive(CollectableResourceId != 0 && Name.Exists() && QueryDisplayName?.Invoke(this) != false);
}
