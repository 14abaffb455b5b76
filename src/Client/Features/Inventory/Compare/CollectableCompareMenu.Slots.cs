using System.Numerics;

namespace Ostrevan.Client;

// What fits several slots can be compared with each of them.
public partial class CollectableCompareMenu
{
    /// <summary>Leads to the other slots that the collectable fits.</summary>
    public required VyrnToggle EquipSlotToggle { get; init; }
    public required TWImage ToggleBase { get; init; }
    public required TWImage ToggleActive { get; init; }

    public void ShowEquipSlotFilterMenu()
    {
        var toggle = EquipSlotToggle.Rectangle!;
        var lowerEdge = toggle.Parent!.ToWorldPoint(toggle.LocalPosition - new Vector3(0, toggle.Height * toggle.Pivot.Y, 0));
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_EquipSlotFilter, new SelectCollectableEquipSlotMenu.InitData(
            availableEquipSlots, OnEquipSlotSelected, Transform.ToLocal(lowerEdge), EquipSlotToggle.Object));
    }

    /// <summary>Its button stays at hand while the list is open.</summary>
    void HideEquipSlotFilterMenu() => (Owner!.CurrentMenu as SelectCollectableEquipSlotMenu)?.CloseMenu();

    public void OnEquipSlotSelected(string slot)
    {
        EquipSlotToggle.SetIsOnWithoutNotify(false);
        if (slot == "") return;
        var equipped = FindWorn(slot);
        SetData(equipped, SelectedCollectable?.ResourceId == equipped?.ResourceId ? null : SelectedCollectable, slot);
    }

    void SetEquipSlot(string slot)
    {
        CurrentEquipSlot = slot;
        EquipSlotToggle.Object.SetActive(availableEquipSlots.Length > 1);
        if (availableEquipSlots.Length <= 1) return;
        var icon = "filter_" + slot.Replace("EquipSlotType", "", StringComparison.Ordinal).ToLowerInvariant();
        ToggleBase.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, icon));
        ToggleActive.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, icon + "_hi"));
    }

    ICollectable? FindWorn(string slot) =>
        NetMember!.GetCollectable(Loadout.GetEquippedCollectable(slot))?.CreateLoadoutProgress(Hero.Level);
}
