namespace Ostrevan.Client;

/// <summary>A battle that was made by a set of rules.</summary>
public class ClientRoom_InstanceRuleSet : ClientRoom_Instance, IClientInstanceDungeon
{
    public ClientRoom_InstanceRuleSet(InstanceRoomStart start) : base(start) =>
        Accept(Requests.DifficultyDone);

    public SyncInfo<ValueTuple> Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar) => SelectAltarPower(choosenAltar);
}
