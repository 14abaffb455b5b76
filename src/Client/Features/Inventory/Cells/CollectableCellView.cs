namespace Ostrevan.Client;

/// <summary>A collectable in a list, with a button that tells more about it.</summary>
public class CollectableCellView : VyrnScrollListCellView
{
    const int NoSlot = -1;

    public SceneObject? Container { get; init; }
    public Label? Name { get; init; }
    public EquipSlotType PreSetEquipSlot { get; init; } = EquipSlotType.Count;
    public int SpellEquipSlot { get; init; } = NoSlot;
    public required CollectableButton GearItem { get; init; }
    public SelectableVisualController? VisualController { get; init; }
    public VyrnButton? MoreInfoButton { get; init; }

    public event Func<CollectableCellView, bool>? QueryIsEquipped;
    public event Func<CollectableCellView, bool>? QueryShouldDissolve;
    public event Func<CollectableCellView, int>? QueryFlags;
    public event Action<CollectableCellView>? OnClicked;
    public event Action<CollectableCellView>? OnMoreInfo;

    /// <summary>0 for none.</summary>
    public long CollectableResourceId { get; private set; }
    public bool IsEquipped => QueryIsEquipped?.Invoke(this) == true;

    public void OnClickedEvent() => OnClicked?.Invoke(this);
    public void OnMoreInfoEvent() => OnMoreInfo?.Invoke(this);

    public virtual void SetData(ICollectable? collectable, Member? member, bool showLoadoutMode)
    {
        CollectableResourceId = 0;
        GearItem.ResetDissolve();
        if (collectable != null) ShowCollectable(collectable);
        else if (PreSetEquipSlot != EquipSlotType.Count)
        {
            GearItem.SetData(PreSetEquipSlot, RarityType.Common, -1);
            ShowEmptySlot(hasMoreInfo: false);
        }
        else if (SpellEquipSlot != NoSlot)
        {
            var level = member?.GetActiveHero()?.Level ?? 1;
            var (address, alpha) = CollectableButton.GetSpellSlotIcon(SpellEquipSlot, level);
            GearItem.SetData(SpellEquipSlot, level, address, alpha);
            ShowEmptySlot(hasMoreInfo: address == "");
        }
        else
        {
            GearItem.SetEmpty();
            SetMoreInfoButtonData(enabled: false, ignoreElement: false);
        }
    }

    public override void RefreshCellView()
    {
        if (QueryShouldDissolve?.Invoke(this) == true)
        {
            GearItem.PlayDissolve();
            return;
        }
        GearItem.ResetDissolve();
        GearItem.SetFlags(QueryFlags?.Invoke(this) ?? 0);
        RefreshVisualController(IsEquipped);
        base.RefreshCellView();
    }

    public void RefreshVisualController(bool isEquipped) =>
        VisualController?.SetCustomVisualState(
            isEquipped ? VisualStateFlagType.PersistentSelected : VisualStateFlagType.None, instant: false);

    /// <param name="ignoreElement">Shows a "?" whatever the element.</param>
    public void SetMoreInfoButtonData(bool enabled, bool ignoreElement) =>
        CollectableButton.ShowMoreInfo(MoreInfoButton, enabled, ignoreElement ? -1 : GearItem.GearElement);

    public void SetMoreInfoButtonInteractable(bool interactable)
    {
        if (MoreInfoButton.Exists()) MoreInfoButton.Interactable = interactable;
    }

    void ShowCollectable(ICollectable collectable)
    {
        GearItem.SetData(collectable);
        if (collectable.GetBaseData<SpellData>() is { } spell)
            GearItem.SetElementWithManaCost((int)spell.ManaSource, spell.ManaCost.SafeGet(0));
        Name?.SetLocalizedText(collectable.GetName());
        if (PreSetEquipSlot == EquipSlotType.Count) Container?.SetActive(true);
        CollectableResourceId = collectable.ResourceId;
        RefreshVisualController(IsEquipped);
        SetMoreInfoButtonData(enabled: true, ignoreElement: collectable.IsSpell());
    }

    void ShowEmptySlot(bool hasMoreInfo)
    {
        Name?.SetLocalizedText("[EMPTY]");
        RefreshVisualController(IsEquipped);
        SetMoreInfoButtonData(hasMoreInfo, ignoreElement: false);
    }
}
