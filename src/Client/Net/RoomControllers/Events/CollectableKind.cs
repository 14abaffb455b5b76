using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>Items, spells or minions, which menus treat alike. Nothing happens to one that the account no longer has.</summary>
/// <param name="FirstId">Where the ids of the game data begin; the account counts seen ones from there.</param>
sealed record CollectableKind(
    int FirstId, Func<Member, long, ICollectable?> Find, Func<Member, BitArrayWrapper> SeenOnce,
    Func<ClientRoom, long, int, bool, SyncInfo> SendFlags, Func<ClientRoom, ICollectable, int, int, SyncInfo> SendUpgrade)
{
    public static readonly CollectableKind Item = new(
        ItemData.BASE_ITEM_ID, (account, id) => account.GetItem(id), account => account.UniqueSeenItemFlags,
        (room, id, flags, isUnique) => room.Do_UpdateItemFlags(id, flags, isUnique),
        (room, item, level, rarity) => room.Do_UpgradeItem((ItemResource)item, level, rarity));

    public static readonly CollectableKind Spell = new(
        SpellData.BASE_SPELL_ID, (account, id) => account.GetSpell(id), account => account.UniqueSeenSpellFlags,
        (room, id, flags, isUnique) => room.Do_UpdateSpellFlags(id, flags, isUnique),
        (room, spell, level, rarity) => room.Do_UpgradeSpell((SpellResource)spell, level, rarity));

    public static readonly CollectableKind Minion = new(
        MinionData.BASE_MINION_ID, (account, id) => account.GetMinion(id), account => account.UniqueSeenMinionFlags,
        (room, id, flags, isUnique) => room.Do_UpdateMinionFlags(id, flags, isUnique),
        (room, minion, level, rarity) => room.Do_UpgradeMinion((MinionResource)minion, level, rarity));

    /// <summary>Protects the collectable from being consumed, or no longer.</summary>
    public void Lock(ControllerEvent call, long id, bool isLocked)
    {
        if (FindOwned(call, id) is not { } collectable || collectable.IsLocked() == isLocked) return;
        var others = collectable.Flags & ~FlagTypes.UserLocked;
        call.Request(room => SendFlags(room, id, isLocked ? others | FlagTypes.UserLocked : others, false));
    }

    public void MarkSeen(ControllerEvent call, long id)
    {
        if (FindOwned(call, id) is not { } collectable || !FlagTypes.IsUnseen(collectable.Flags)) return;
        var isFirstOfItsKind = !SeenOnce(call.Account!).IsSet(collectable.CollectableId - FirstId);
        call.Request(room => SendFlags(room, id, FlagTypes.SetAsSeen(collectable.Flags), isFirstOfItsKind));
    }

    public void Upgrade(ControllerEvent call, AnchorRoomController.CollectableUpgradeData upgrade)
    {
        if (FindOwned(call, upgrade.ResourceId) is { } collectable)
            call.Request(room => SendUpgrade(room, collectable, upgrade.TargetLevel, upgrade.TargetRarity));
    }

    ICollectable? FindOwned(ControllerEvent call, long id) => call.Account == null ? null : Find(call.Account, id);
}
