using Ostrevan.Utility;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

// The slots: what they hold, what they say, and what happens when they are pressed.
public partial class HeroLoadoutDisplay
{
    readonly int[] newItemCountPerGearSlot = new int[(int)GearType.Count];

    public LoadoutCollectableCellView? GetGearLoadoutButton(EquipSlotType equipSlot) =>
        LoadoutButtons.FirstOrDefault(cell => cell.PreSetEquipSlot == equipSlot);
    public LoadoutCollectableCellView? GetSpellLoadoutButton(int spellEquipSlot) =>
        LoadoutButtons.FirstOrDefault(cell => cell.IsSpellSlot && cell.SpellEquipSlot == spellEquipSlot);

    public static int GetNewCollectableCount<T>(IEnumerable<T> collectables) where T : ICollectable =>
        collectables.Count(collectable => (collectable.Flags & CollectableUtility.FlagTypes.New) != 0);

    void RefreshLoadoutButtons(VaultFilter? activeFilter, string selectedEquipSlot)
    {
        SelectedEquipSlot = selectedEquipSlot;
        CountNewItems();
        var calling = DisplayMode == DisplayModeType.Gear ? FindSlotToFill() : null;
        foreach (var cell in LoadoutButtons)
            if (cell.EquipSlotResourceType != "") Fill(cell, IsWaiting(cell, activeFilter), cell.PreSetEquipSlot == calling);
        ModeToggleNotifications[(int)DisplayModeType.Gear].SetData(newItemCountPerGearSlot.Sum());
        ModeToggleNotifications[(int)DisplayModeType.Spell].SetData(GetNewCollectableCount(NetMember.NormalSpells));
        ModeToggleNotifications[(int)DisplayModeType.Minion].SetData(GetNewCollectableCount(NetMember.Minions));
    }

    void CountNewItems()
    {
        Array.Clear(newItemCountPerGearSlot);
        foreach (var item in NetMember.Items)
            if ((item.Flags & CollectableUtility.FlagTypes.New) != 0 && item.GetBaseData<ItemData>() is { } data)
                newItemCountPerGearSlot[(int)data.Type]++;
    }

    /// <summary>The free slot for the best piece that lies unused. Were all of them marked, none would stand out.</summary>
    EquipSlotType? FindSlotToFill()
    {
        var wanted = Enumerable.Range(0, (int)EquipSlotType.Count).Select(slot => (EquipSlotType)slot)
            .Where(slot => Loadout.GetEquippedItemResourceId(slot) == 0).Select(slot => slot.AsGearType()).ToHashSet();
        var best = NetMember.Items.Where(item => item.GetBaseData<ItemData>() is { } data && wanted.Contains(data.Type)
            && BetterGear.FindSlot(item, NetMember) != null).MaxBy(item => item.GetGearScore(Hero.Level));
        return best == null ? null : (EquipSlotType?)BetterGear.FindSlot(best, NetMember);
    }

    /// <summary>The slot that the player has pressed; without one, all for the gear that the list shows.</summary>
    bool IsWaiting(LoadoutCollectableCellView cell, VaultFilter? activeFilter) =>
        SelectedEquipSlot != "" ? SelectedEquipSlot == cell.EquipSlotResourceType
        : cell.IsGearSlot && activeFilter?.FilterGearType == cell.PreSetEquipSlot.AsGearType().AsFlag();

    void Fill(LoadoutCollectableCellView cell, bool isWaiting, bool isCalling)
    {
        var record = FindRecord(cell);
        Bind(cell, record);
        cell.SetData(record, NetMember, showLoadoutMode: false);
        // One that is locked looks so, but says more when it is pressed.
        var isLocked = record == null && cell.IsSpellSlot && !Hero.IsSpellEquipSlotUnlocked(cell.SpellEquipSlot);
        if (isLocked) cell.CollectableButton?.SetInteractable(true);
        if (cell.IsGearSlot)
        {
            var count = newItemCountPerGearSlot[(int)cell.PreSetEquipSlot.AsGearType()];
            cell.SetNotificationData(count > 0 || isCalling, count);
        }
        cell.CollectableButton?.SetCustomVisualState(
            isLocked ? VisualStateFlagType.Disabled
            : isWaiting && record == null ? VisualStateFlagType.PersistentSelected : VisualStateFlagType.None, instant: false);
    }

    ICollectable? FindRecord(LoadoutCollectableCellView cell)
    {
        if (NetMember.GetCollectable(Loadout.GetEquippedCollectable(cell.EquipSlotResourceType))?.CreateLoadoutProgress(
            Hero.Level) is not { } record) return null;
        if (record.IsWorthUpgrading(NetMember)) record.DisplayFlags |= CollectableUtility.FlagTypes.Upgradable;
        return record;
    }

    /// <summary>An ultimate spell is explained and improved on a screen of its own.</summary>
    void Bind(LoadoutCollectableCellView cell, ICollectable? record)
    {
        cell.OnClicked -= ButtonShowUltimateDetails;
        cell.OnClicked -= OnLoadoutButtonClicked;
        cell.OnMoreInfo -= ButtonShowUltimateDetails;
        cell.OnMoreInfo -= OnLoadoutUpgradeButtonClicked;
        var isUltimate = record?.GetBaseData<SpellData>() is { IsUltimateSpell: true };
        cell.OnClicked += isUltimate ? ButtonShowUltimateDetails : OnLoadoutButtonClicked;
        cell.OnMoreInfo += isUltimate ? ButtonShowUltimateDetails : OnLoadoutUpgradeButtonClicked;
    }

    protected virtual void OnLoadoutButtonClicked(LoadoutCollectableCellView cell)
    {
        if (FindCollectable(cell.CollectableResourceId) is { } collectable)
        {
            ShowAsSeen(cell);
            ParentMenu.Send(Messages.ShowDetails, collectable.CreateLoadoutProgress(Hero.Level));
        }
        else if (cell.IsSpellSlot && !Hero.IsSpellEquipSlotUnlocked(cell.SpellEquipSlot)) ExplainLock(cell);
        else if (cell.EquipSlotResourceType != "") ParentMenu.Send(MenuMessages.FilterBySlot, cell.EquipSlotResourceType);
    }

    protected virtual void OnLoadoutUpgradeButtonClicked(LoadoutCollectableCellView cell)
    {
        if (NetMember.GetCollectable(cell.CollectableResourceId) is not { } collectable) return;
        ShowAsSeen(cell);
        collectable.GetHighestUpgradeData(NetMember, out var level, out var rarity, NetMember.GetDate());
        ParentMenu.Send(Messages.ShowUpgrade,
            new CollectableUpgradeData(collectable.ResourceId, level, rarity, cell.Rectangle));
    }

    /// <summary>As the list has it; while it is being filled, as the account does.</summary>
    ICollectable? FindCollectable(long resourceId) => ConnectedVaultList is { } list && list.Contains(resourceId)
        ? list.GetCollectableFromResourceId<ICollectable>(resourceId) : NetMember.GetCollectable(resourceId);

    static void ShowAsSeen(LoadoutCollectableCellView cell)
    {
        if (cell.CollectableButton is { } button) button.SetFlags(CollectableUtility.FlagTypes.SetAsSeen(button.CurrentFlags));
    }

    static void ExplainLock(LoadoutCollectableCellView cell)
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        var level = GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(cell.SpellEquipSlot);
        popups.BeginPushChildMenu(Menu_SimpleTooltip, new TooltipMenu.InitData(TooltipMenu.PositionOf(cell.Transform, popups),
            anchorPoint: Anchor.LowerCenter)
        {
            DescriptionTextId = LocalizationManager.GetText("[UNLOCKS_AT_LEVEL_N]", level),
        });
    }
}
