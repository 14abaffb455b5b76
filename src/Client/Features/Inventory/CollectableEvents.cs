using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>What becomes of items, spells, minions and chests.</summary>
static class CollectableEvents
{
    public static readonly RequestTable<ClientRoom> Table = new()
    {
        Answer(CollectableKind.Item),
        Answer(CollectableKind.Spell),
        Answer(CollectableKind.Minion),
        { SalvageChest, (room, id) => room.Do_SalvageChest(id) },
        { OpenChest, (room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: true) },
        { OpenChestWithGems, (room, id) => room.Do_UnlockChest(id, allowKeys: false, allowGems: true) },
        { OpenChestWithKeys, (room, id) => room.Do_UnlockChest(id, allowKeys: true, allowGems: false) },
        { SendMinion, (room, mission) => room.Do_MissionNew(chestId: mission.Value, minionId: mission.Key), WrongData.Typed },
        { EndMission, (room, id) => room.Do_MissionAccept(id), WrongData.Typed },
        { CancelMission, (room, id) => room.Do_MissionCancel(id), WrongData.Typed },
        { SkipMission, (room, id) => room.Do_MissionSkip(id), WrongData.Typed },
        { SkipRest, (room, id) => room.Do_SkipMinionRest(id) },
    };

    static RequestTable<ClientRoom> Answer(CollectableKind kind) => new()
    {
        { kind.Messages.Salvage, kind.Salvage },
        { kind.Messages.SalvageAll, kind.SalvageAll },
        { kind.Messages.Lock, (room, wanted) => kind.Lock(room, wanted.Id, wanted.IsLocked) },
        { kind.Messages.See, kind.MarkSeen },
        { kind.Messages.Upgrade, (room, wanted) => kind.Upgrade(room, wanted.ResourceId, wanted.TargetLevel, wanted.TargetRarity) },
    };
}
