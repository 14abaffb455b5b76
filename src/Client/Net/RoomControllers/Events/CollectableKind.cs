namespace Ostrevan.Client;

/// <summary>How items, spells and minions differ where menus treat them alike.</summary>
/// <param name="FirstId">Where the ids of the game data begin; the account counts seen ones from there.</param>
sealed record CollectableKind(
    int FirstId, Func<Member, long, ICollectable?> Find, Func<Member, BitArrayWrapper> SeenOnce,
    Func<ClientRoom, long, int, bool, SyncInfo> UpdateFlags)
{
    public static readonly CollectableKind Item = new(
        ItemData.BASE_ITEM_ID, (account, id) => account.GetItem(id), account => account.UniqueSeenItemFlags,
        (room, id, flags, isUnique) => room.Do_UpdateItemFlags(id, flags, isUnique));

    public static readonly CollectableKind Spell = new(
        SpellData.BASE_SPELL_ID, (account, id) => account.GetSpell(id), account => account.UniqueSeenSpellFlags,
        (room, id, flags, isUnique) => room.Do_UpdateSpellFlags(id, flags, isUnique));

    public static readonly CollectableKind Minion = new(
        MinionData.BASE_MINION_ID, (account, id) => account.GetMinion(id), account => account.UniqueSeenMinionFlags,
        (room, id, flags, isUnique) => room.Do_UpdateMinionFlags(id, flags, isUnique));

    /// <summary>Protects the collectable from being consumed, or no longer.</summary>
    public void Lock(ControllerEvent call, long id, bool isLocked)
    {
        if (call.Account is not { } account || Find(account, id) is not { } collectable || collectable.IsLocked() == isLocked) return;
        var flags = isLocked
            ? collectable.Flags | CollectableUtility.FlagTypes.UserLocked : collectable.Flags & ~CollectableUtility.FlagTypes.UserLocked;
        call.Request(room => UpdateFlags(room, id, flags, false));
    }

    public void MarkSeen(ControllerEvent call, long id)
    {
        if (call.Account is not { } account || Find(account, id) is not { } collectable) return;
        if (!CollectableUtility.FlagTypes.IsUnseen(collectable.Flags)) return;
        var isFirstOfItsKind = !SeenOnce(account).IsSet(collectable.CollectableId - FirstId);
        call.Request(room => UpdateFlags(room, id, CollectableUtility.FlagTypes.SetAsSeen(collectable.Flags), isFirstOfItsKind));
    }
}
