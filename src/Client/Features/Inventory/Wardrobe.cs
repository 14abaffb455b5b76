namespace Ostrevan.Client;

/// <summary>What the hero puts on, for whoever asks. Menus name a slot by its number, or by the loadout's field. What is worn is no
/// news any more.</summary>
static class Wardrobe
{
    const string CalloutMenu = AssetAddressConstants.Menu_EquippedItemCallout;

    public static SyncInfo<List<ResourceChange>> EquipItem(ClientRoom room, long id, EquipSlotType slot)
    {
        CollectableKind.Item.MarkSeen(room, id);
        return room.Do_EquipItem(id, slot);
    }

    public static SyncInfo<List<ResourceChange>> EquipItem(ClientRoom room, long id, string slotName)
    {
        if (!LoadoutResource.TryParseResourceTypeToEquipSlotType(slotName, out var slot) || slot is < 0 or >= EquipSlotType.Count)
            throw new ArgumentException("Unknown Item EquipSlot " + slotName);
        var loadout = room.Client.Member?.GetActiveHero()?.ActiveLoadout;
        var replaced = loadout?.GetEquippedItemResourceId(slot) ?? 0;
        var slots = slot.AsGearType().AvailableEquipSlots();
        var isMoved = slots.Length > 1 && Array.Exists(slots, other => loadout?.GetEquippedItemResourceId(other) == id);
        var request = EquipItem(room, id, slot);
        if (!isMoved) ShowCallout(room.Client.Member, id, replaced);
        return request;
    }

    public static SyncInfo<List<ResourceChange>> UnequipItem(ClientRoom room, long id)
    {
        var request = room.Do_UnequipItem(id);
        ShowCallout(room.Client.Member, 0, id);
        return request;
    }

    public static SyncInfo<List<ResourceChange>> EquipSpell(ClientRoom room, long id, int slot)
    {
        CollectableKind.Spell.MarkSeen(room, id);
        return room.Do_EquipSpell(id, slot);
    }

    public static SyncInfo<List<ResourceChange>> EquipSpell(ClientRoom room, long id, string slotName) => EquipSpell(
        room, id,
        slotName == LoadoutResource.UltimateSpellResourceTypeBase
            ? LoadoutResource.UltimateSpellEquipSlot : ParseSlot(slotName, LoadoutResource.SpellResourceTypeBase, "Spell"));

    /// <summary>The same spell twice is seldom wanted.</summary>
    /// <param name="slot">Where it is to go.</param>
    public static void AskBeforeCopy(SpellResource spell, int slot, Member member, Action equip)
    {
        if (member.GetActiveHero()!.ActiveLoadout!.GetDuplicateSpell(spell, member, slot) == 0) equip();
        else MessageDialog.ShowMessage(
            "[ARE_YOU_SURE_HEADER]", "[EQUIP_SPELL_DUPLICATE]", "[CANCEL_HEADER]", CollectableKind.Spell.EquipText, result =>
            {
                if (result == MessageDialog.Result.Accept) equip();
            });
    }

    public static SyncInfo<List<ResourceChange>> EquipMinion(ClientRoom room, long id, int slot)
    {
        CollectableKind.Minion.MarkSeen(room, id);
        return room.Do_EquipMinion(id, slot);
    }

    public static SyncInfo<List<ResourceChange>> EquipMinion(ClientRoom room, long id, string slotName) =>
        EquipMinion(room, id, ParseSlot(slotName, ResourceCache.EquippedMinionBase, "Minion"));

    static int ParseSlot(string slotName, string prefix, string kind) =>
        int.TryParse(slotName.Replace(prefix, "", StringComparison.Ordinal), out var slot)
            ? slot : throw new ArgumentException($"Unknown {kind} EquipSlot {slotName}");

    /// <summary>Tells in passing what has changed.</summary>
    static void ShowCallout(Member? account, long equippedId, long unequippedId)
    {
        if (account == null) return;
        var level = account.GetActiveHero()?.Level ?? 0;
        var equipped = Describe(equippedId);
        var unequipped = Describe(unequippedId);
        // It may have been taken apart in this moment.
        if (equipped == null && unequipped == null) return;
        ControllerEvent.Open(
            MenuSystem.LayerType.Notification, CalloutMenu, new EquippedCalloutMenu.InitData(equipped, unequipped));

        ItemDataProgress? Describe(long id) => account.GetItem(id)?.GetProgress(level, disableItemAbilities: false);
    }
}
