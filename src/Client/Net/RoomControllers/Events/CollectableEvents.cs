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
        { "UpgradeItem", On<UpgradeData>(CollectableKind.Item.Upgrade) },
        { "UpgradeSpell", On<UpgradeData>(CollectableKind.Spell.Upgrade) },
        { "UpgradeMinion", On<UpgradeData>(CollectableKind.Minion.Upgrade) },
        { "UnlockChest", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: true)) },
        { "UnlockChestWithGems", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: false, allowGems: true)) },
        { "UnlockChestWithKeys", Request<long>((room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: false)) },
        { "SendMinionOnMission", OnPair<long, long>(SendOnMission), WrongData.Typed },
        { "MissionAccept", Request<long>((room, id) => room.Do_MissionAccept(id)), WrongData.Typed },
        { "MissionCancel", Request<long>((room, id) => room.Do_MissionCancel(id)), WrongData.Typed },
        { "MissionSkip", Request<long>((room, id) => room.Do_MissionSkip(id)), WrongData.Typed },
        { "SkipMinionRest", Request<long>((room, id) => room.Do_SkipMinionRest(id)) },
    };

    static void SendOnMission(ControllerEvent call, long minionId, long chestId) =>
        call.Request(room => room.Do_MissionNew(chestId, minionId));
}
