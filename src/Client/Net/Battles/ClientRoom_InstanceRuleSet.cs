namespace Ostrevan.Client;

/// <summary>A battle that was made by a set of rules.</summary>
public class ClientRoom_InstanceRuleSet : ClientRoom_Instance, IClientInstanceDungeon
{
    public const string SYNC_NAME_UPDATE_DIFFICULTY_PROGRESS = "InstanceRuleSet_UpdateDifficultyProgress";

    public ClientRoom_InstanceRuleSet(InstanceRoomStart start) : base(start) =>
        SyncAcceptRegister(SYNC_NAME_UPDATE_DIFFICULTY_PROGRESS, Accept_ChangeSet);

    public SyncInfo Do_SelectDungeonAltarPower(DungeonAltarType choosenAltar) => SelectAltarPower(choosenAltar);
}
