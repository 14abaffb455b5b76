using static Ostrevan.Client.Answers;
using UpgradeData = Ostrevan.Client.AnchorRoomController.CollectableUpgradeData;

namespace Ostrevan.Client;

/// <summary>What becomes of items, spells, minions and chests.</summary>
static class CollectableEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { "SalvageItem", Request<long>((room, id) => room.Do_SalvageItem(id)) },
        { "SalvageSpell", Request<long>((room, id) => room.Do_SalvageSpell(id)) },
        { "SalvageMinion", Request<long>((room, id) => room.Do_SalvageMinion(id)) },
        { "SalvageChest", Request<long>((room, id) => room.Do_SalvageChest(id)) },
        { "MassSalvageItems", Request<long[]>((room, ids) => room.Do_MassSalvageItems(ids)) },
        { "MassSalvageSpells", Request<long[]>((room, ids) => room.Do_MassSalvageSpells(ids)) },
        { "MassSalvageMinions", Request<long[]>((room, ids) => room.Do_MassSalvageMinions(ids)) },
        { "LockItem", On<long, bool>(CollectableKind.Item.Lock) },
        { "LockSpell", On<long, bool>(CollectableKind.Spell.Lock) },
        { "LockMinion", On<long, bool>(CollectableKind.Minion.Lock) },
        { "SeenItem", On<long>(CollectableKind.Item.MarkSeen) },
        { "SeenSpell", On<long>(CollectableKind.Spell.MarkSeen) },
        { "SeenMinion", On<long>(CollectableKind.Minion.MarkSeen) },
        { "UpgradeItem", Upgrade((account, id) => account.GetItem(id), (room, item, level, rarity) => room.Do_UpgradeItem(item, level, rarity)) },
        { "UpgradeSpell", Upgrade((account, id) => account.GetSpell(id), (room, spell, level, rarity) => room.Do_UpgradeSpell(spell, level, rarity)) },
        { "UpgradeMinion", Upgrade((account, id) => account.GetMinion(id), (room, minion, level, rarity) => room.Do_UpgradeMinion(minion, level, rarity)) },
        { "UnlockChest", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: true)) },
        { "UnlockChestWithGems", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: false, allowGems: true)) },
        { "UnlockChestWithKeys", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: false)) },
        { "SendMinionOnMission", On<KeyValuePair<long, long>>((call, mission) => call.Request(room => room.Do_MissionNew(chestId: mission.Value, minionId: mission.Key))), WrongData.Typed },
        { "MissionAccept", Request<long>((room, id) => room.Do_MissionAccept(id)), WrongData.Typed },
        { "MissionCancel", Request<long>((room, id) => room.Do_MissionCancel(id)), WrongData.Typed },
        { "MissionSkip", Request<long>((room, id) => room.Do_MissionSkip(id)), WrongData.Typed },
        { "SkipMinionRest", Request<long>((room, id) => room.Do_SkipMinionRest(id)) },
    };

    /// <summary>Nothing happens for a collectable that the account no longer has.</summary>
    static Answer Upgrade<T>(Func<Member, long, T?> find, Func<ClientRoom, T, int, int, SyncInfo> send) where T : class =>
        On<UpgradeData>((call, upgrade) =>
        {
            if (call.Account is { } account && find(account, upgrade.ResourceId) is { } collectable)
                call.Request(room => send(room, collectable, upgrade.TargetLevel, upgrade.TargetRarity));
        });
}
