namespace Ostrevan.Client;

/// <summary>The skirmish of a day.</summary>
public sealed class ClientRoom_InstanceChallengeSkirmish : ClientRoom_Instance
{
    public const string SYNC_NAME_UPDATE_CHALLENGE_PROGRESS = "Instance_UpdateChallengeProgress";

    public ClientRoom_InstanceChallengeSkirmish(InstanceRoomStart start) : base(start) => SyncAcceptRegister(SYNC_NAME_UPDATE_CHALLENGE_PROGRESS, Accept_ChangeSet);
}
