namespace Ostrevan.Client;

/// <summary>All slots are full: which spell makes room for the new one?</summary>
public sealed partial class EquipSlotPickerMenu : VyrnMenu
{
    public required LoadoutCollectableCellView NewItemButton { get; init; }
    /// <summary>In the order of the slots.</summary>
    public required IReadOnlyList<LoadoutCollectableCellView> EquipSlotButtons { get; init; }
    public required TWButton ConfirmButton { get; init; }

    /// <summary>−1 until one is chosen.</summary>
    public int SelectedEquipSlotIndex { get; private set; } = -1;
    public long NewItemResourceId { get; private set; }
    public Action<long, int>? OnConfirmSelection { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        for (var i = 0; i < EquipSlotButtons.Count; i++)
            Show(EquipSlotButtons[i], FindSpell(data.CurrentlyEquippedItems.ElementAtOrDefault(i)));
        if (data.CurrentlyEquippedItems.Count > EquipSlotButtons.Count) Debug.LogWarning("Not enough equipSlots in our menu!");
        NewItemResourceId = data.NewItem;
        if (FindSpell(NewItemResourceId) is not { } collectable)
        {
            Debug.LogErrorFormat("We don't own this new collectable with id {0}?!", NewItemResourceId);
            CloseMenu();
            return;
        }
        NewItemButton.SetData(collectable, NetMember, showLoadoutMode: false);
        NewItemButton.CollectableButton!.SetInteractable(false);
        OnConfirmSelection = data.OnEquipSlotSelected;
        ConfirmButton.SetInteratable(false);
        base.LoadData(menuData);
    }

    public void OnItemClicked(LoadoutCollectableCellView cell)
    {
        SetSelected(SelectedEquipSlotIndex, VisualStateFlagType.None);
        SelectedEquipSlotIndex = cell.SpellEquipSlot;
        SetSelected(SelectedEquipSlotIndex, VisualStateFlagType.PersistentSelected);
        ConfirmButton.SetInteratable(SelectedEquipSlotIndex != -1);
    }

    public void ButtonConfirmSelection()
    {
        if (SelectedEquipSlotIndex == -1) return;
        OnConfirmSelection?.Invoke(NewItemResourceId, SelectedEquipSlotIndex);
        CloseMenu();
    }

    /// <summary>At the level that it has for the hero, as in the loadout.</summary>
    ICollectable? FindSpell(long resourceId) =>
        NetMember!.GetCollectable(resourceId)?.CreateLoadoutProgress(NetMember.GetActiveHero()!.Level);

    void Show(LoadoutCollectableCellView cell, ICollectable? collectable)
    {
        cell.OnClicked -= OnItemClicked;
        cell.OnClicked += OnItemClicked;
        cell.SetData(collectable, NetMember, showLoadoutMode: false);
        if (collectable == null) cell.CollectableButton!.SetInteractable(false);
    }

    void SetSelected(int index, VisualStateFlagType state)
    {
        if (index.IsInRange(EquipSlotButtons.Count)) EquipSlotButtons[index].CollectableButton!.SetCustomVisualState(state, instant: false);
    }

    /// <param name="currentlyEquippedResourceIds">By slot, 0 for an empty one.</param>
    /// <param name="onEquipSlotSelectedCallback">Takes the new one and the slot.</param>
    public sealed class InitData(
        long newItemResourceId, IReadOnlyList<long> currentlyEquippedResourceIds, Action<long, int>? onEquipSlotSelectedCallback) : MenuData
    {
        public long NewItem { get; } = newItemResourceId;
        public IReadOnlyList<long> CurrentlyEquippedItems { get; } = currentlyEquippedResourceIds;
        public Action<long, int>? OnEquipSlotSelected { get; } = onEquipSlotSelectedCallback;
    }
}
