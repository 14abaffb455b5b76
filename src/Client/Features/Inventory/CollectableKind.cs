using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>Items, spells or minions, which menus treat alike. Nothing is asked for one that the account no longer has.</summary>
/// <param name="FirstId">Where the ids of the game data begin; the account counts seen ones from there.</param>
public sealed record CollectableKind(CollectableMessages Messages, CollectableRequests Requests, int FirstId)
{
    public static readonly CollectableKind Item = new(MenuMessages.Item, Ostrevan.Requests.Item, ItemData.BASE_ITEM_ID)
    {
        Find = (account, id) => account.GetItem(id), SeenOnce = account => account.UniqueSeenItemFlags,
        Flag = (room, id, flags, isFirst) => room.Do_UpdateItemFlags(id, flags, isFirst),
        Improve = (room, item, level, rarity) => room.Do_UpgradeItem((ItemResource)item, level, rarity),
        Salvage = (room, id) => room.Do_SalvageItem(id), SalvageAll = (room, ids) => room.Do_MassSalvageItems(ids),
        Equip = Wardrobe.EquipItem, Unequip = Wardrobe.UnequipItem, EquipText = "[EQUIP_HEADER]",
        NoneShownText = "[NO_COLLECTABLES_GEAR]", NoneOfElementText = "[NO_GEAR_WITH_ELEMENT]",
    };

    public static readonly CollectableKind Spell = new(MenuMessages.Spell, Ostrevan.Requests.Spell, SpellData.BASE_SPELL_ID)
    {
        Find = (account, id) => account.GetSpell(id), SeenOnce = account => account.UniqueSeenSpellFlags,
        Flag = (room, id, flags, isFirst) => room.Do_UpdateSpellFlags(id, flags, isFirst),
        Improve = (room, spell, level, rarity) => room.Do_UpgradeSpell((SpellResource)spell, level, rarity),
        Salvage = (room, id) => room.Do_SalvageSpell(id), SalvageAll = (room, ids) => room.Do_MassSalvageSpells(ids),
        Equip = Wardrobe.EquipSpell, Unequip = (room, id) => room.Do_UnequipSpell(id), EquipText = "[EQUIP_SPELL_HEADER]",
        NoneShownText = "[NO_COLLECTABLES_SPELL]",
    };

    public static readonly CollectableKind Minion = new(MenuMessages.Minion, Ostrevan.Requests.Minion, MinionData.BASE_MINION_ID)
    {
        Find = (account, id) => account.GetMinion(id), SeenOnce = account => account.UniqueSeenMinionFlags,
        Flag = (room, id, flags, isFirst) => room.Do_UpdateMinionFlags(id, flags, isFirst),
        Improve = (room, minion, level, rarity) => room.Do_UpgradeMinion((MinionResource)minion, level, rarity),
        Salvage = (room, id) => room.Do_SalvageMinion(id), SalvageAll = (room, ids) => room.Do_MassSalvageMinions(ids),
        Equip = Wardrobe.EquipMinion, Unequip = (room, id) => room.Do_UnequipMinion(id), EquipText = "[EQUIP_MINION_HEADER]",
        NoneShownText = "[NO_COLLECTABLES_MINION]", NoneOfElementText = "[NO_MINION_OF_ELEMENT]",
    };

    public required Func<ClientRoom, long, SyncInfo<List<ResourceChange>>> Salvage { get; init; }
    public required Func<ClientRoom, long[], SyncInfo<List<ResourceChange>>> SalvageAll { get; init; }

    /// <summary>In a slot that is named by its field of the loadout.</summary>
    public required Func<ClientRoom, long, string, SyncInfo<List<ResourceChange>>> Equip { get; init; }
    public required Func<ClientRoom, long, SyncInfo<List<ResourceChange>>> Unequip { get; init; }

    /// <summary>On buttons: gear is worn, spells and minions are taken along.</summary>
    public required string EquipText { get; init; }

    /// <summary>Of a list that leaves out what is worn and what its filter does.</summary>
    public required string NoneShownText { get; init; }

    /// <summary>Nobody asks for the element of a spell.</summary>
    public string? NoneOfElementText { get; init; }

    public required Func<Member, long, ICollectable?> Find { get; init; }
    public required Func<Member, BitArrayWrapper> SeenOnce { get; init; }
    public required Func<ClientRoom, long, int, bool, SyncInfo<long>> Flag { get; init; }
    public required Func<ClientRoom, ICollectable, int, int, SyncInfo<ICollectable?>> Improve { get; init; }

    public static CollectableKind Of(InventoryMenu.DisplayModeType mode) => mode switch
    {
        InventoryMenu.DisplayModeType.Gear => Item,
        InventoryMenu.DisplayModeType.Spell => Spell,
        InventoryMenu.DisplayModeType.Minion => Minion,
        _ => throw new ArgumentOutOfRangeException(nameof(mode), $"Unknown mode {mode}"),
    };

    public static CollectableKind Of(ICollectable collectable) => collectable.IsGear() ? Item : collectable.IsSpell() ? Spell : Minion;

    /// <summary>What an empty list says. No filter helps whoever has no minion.</summary>
    /// <param name="isElementMissing">Nor whoever has nothing of the element that is asked for.</param>
    /// <param name="isAllInUse">Nor whoever has nothing but what the hero wears.</param>
    /// <param name="isNobodyFree">Nor whoever has to wait until somebody is back or awake.</param>
    public string DescribeNone(Member member, bool isElementMissing, bool isAllInUse = false, bool isNobodyFree = false) =>
        this == Minion && member.Minions.Count == 0 ? "[ERROR_CHEST_VAULT_NO_MINIONS]"
            : isElementMissing && NoneOfElementText is { } missing ? missing
            : isNobodyFree ? "[ALL_MINIONS_BUSY]"
            : isAllInUse ? "[ALL_IN_USE]" : NoneShownText;

    /// <summary>Protects it from being consumed, or no longer.</summary>
    public SyncInfo? Lock(ClientRoom room, long id, bool isLocked)
    {
        if (FindOwned(room, id) is not { } collectable || collectable.IsLocked() == isLocked) return null;
        var others = collectable.Flags & ~FlagTypes.UserLocked;
        return Flag(room, id, isLocked ? others | FlagTypes.UserLocked : others, false);
    }

    public SyncInfo? MarkSeen(ClientRoom room, long id)
    {
        if (FindOwned(room, id) is not { } collectable || !FlagTypes.IsUnseen(collectable.Flags)) return null;
        var isFirstOfItsKind = !SeenOnce(room.Client.Member!).IsSet(collectable.CollectableId - FirstId);
        return Flag(room, id, FlagTypes.SetAsSeen(collectable.Flags), isFirstOfItsKind);
    }

    /// <summary>Everything that a menu has shown.</summary>
    public void SeeAll(VyrnMenu menu, IEnumerable<ICollectable> shown)
    {
        // The answers change the list.
        foreach (var collectable in shown.Where(collectable => FlagTypes.IsUnseen(collectable.DisplayFlags)).ToList())
            menu.Send(Messages.See, collectable.ResourceId);
    }

    public SyncInfo<ICollectable?>? Upgrade(ClientRoom room, long id, int level, int rarity) =>
        FindOwned(room, id) is { } collectable ? Improve(room, collectable, level, rarity) : null;

    ICollectable? FindOwned(ClientRoom room, long id) => room.Client.Member is { } account ? Find(account, id) : null;
}
