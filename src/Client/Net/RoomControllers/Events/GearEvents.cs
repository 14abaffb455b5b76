using static Ostrevan.Client.Answers;

namespace Ostrevan.Client;

/// <summary>What the hero wears and casts. Menus name a slot by its number, or by the loadout's field.</summary>
static class GearEvents
{
    const string CalloutMenu = "Inventory/PF_Menu_EquippedCallout";

    public static readonly ControllerEventTable Table = new()
    {
        { "EquipItem", OnPair<long, EquipSlotType>(EquipItem), On<long, string>(EquipItem) },
        { "EquipSpell", OnPair<long, int>(EquipSpell), On<long, string>(EquipSpell) },
        { "EquipMinion", OnPair<long, int>(EquipMinion), On<long, string>(EquipMinion) },
        { "UnequipItem", On<long>(UnequipItem) },
        { "UnequipSpell", Request<long>((room, id) => room.Do_UnequipSpell(id)) },
        { "UnequipMinion", Request<long>((room, id) => room.Do_UnequipMinion(id)) },
        { "SetLoadoutId", Request<int>((room, slot) => room.Do_SetLoadoutSlotIndex(slot)) },
        { "SetActiveLoadoutName", Request<string>((room, name) => room.Do_SetActiveLoadoutName(name)) },
    };

    static void EquipItem(ControllerEvent call, long id, EquipSlotType slot) => Equip(call, CollectableKind.Item, id, room => room.Do_EquipItem(id, slot));

    /// <summary>What is worn is no news any more.</summary>
    static void Equip(ControllerEvent call, CollectableKind kind, long id, Func<ClientRoom, SyncInfo> request)
    {
        kind.MarkSeen(call, id);
        call.Request(request);
    }

    static void EquipItem(ControllerEvent call, long id, string slotName)
    {
        if (!LoadoutResource.TryParseResourceTypeToEquipSlotType(slotName, out var slot) || slot is < 0 or >= EquipSlotType.Count)
            throw new ArgumentException("Unknown Item EquipSlot " + slotName);
        var loadout = call.Account?.GetActiveHero()?.ActiveLoadout;
        var replaced = loadout?.GetEquippedItemResourceId(slot) ?? 0;
        var slots = slot.AsGearType().AvailableEquipSlots();
        var isMoved = slots.Length > 1 && Array.Exists(slots, other => loadout?.GetEquippedItemResourceId(other) == id);
        EquipItem(call, id, slot);
        if (!isMoved) ShowCallout(call.Account, id, replaced);
    }

    static void UnequipItem(ControllerEvent call, long id)
    {
        call.Request(room => room.Do_UnequipItem(id));
        ShowCallout(call.Account, 0, id);
    }

    static void EquipSpell(ControllerEvent call, long id, int slot) => Equip(call, CollectableKind.Spell, id, room => room.Do_EquipSpell(id, slot));

    static void EquipSpell(ControllerEvent call, long id, string slotName) => EquipSpell(
        call, id,
        slotName == LoadoutResource.UltimateSpellResourceTypeBase
            ? LoadoutResource.UltimateSpellEquipSlot : ParseSlot(slotName, LoadoutResource.SpellResourceTypeBase, "Spell"));

    static void EquipMinion(ControllerEvent call, long id, int slot) => Equip(call, CollectableKind.Minion, id, room => room.Do_EquipMinion(id, slot));

    static void EquipMinion(ControllerEvent call, long id, string slotName) =>
        EquipMinion(call, id, ParseSlot(slotName, ResourceCache.EquippedMinionBase, "Minion"));

    static int ParseSlot(string slotName, string prefix, string kind) =>
        int.TryParse(slotName.Replace(prefix, "", StringComparison.Ordinal), out var slot)
            ? slot : throw new ArgumentException($"Unknown {kind} EquipSlot {slotName}");

    /// <summary>Tells in passing what has changed. Nobody has asked for it, so nobody is told while there is no such menu.</summary>
    static void ShowCallout(Member? account, long equippedId, long unequippedId)
    {
        if (account == null || !Engine.Current.Templates.Exists(CalloutMenu)) return;
        var level = account.GetActiveHero()?.Level ?? 0;
        var change = new EquippedCalloutMenu.InitData(Describe(equippedId), Describe(unequippedId));
        ControllerEvent.Open(MenuSystem.LayerType.Notification, CalloutMenu, change);

        ItemDataProgress? Describe(long id) => account.GetItem(id)?.GetProgress(level, disableItemAbilities: false);
    }
}
