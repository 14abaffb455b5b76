namespace Ostrevan.Client;

/// <summary>The dungeon of a day.</summary>
public sealed class ClientRoom_InstanceChallengeDungeon : ClientRoom_InstanceDungeon
{
    public const string SYNC_NAME_UPDATE_CHALLENGE_PROGRESS = "Instance_UpdateChallengeProgress";

    public ClientRoom_InstanceChallengeDungeon(InstanceRoomStart start) : base(start) => SyncAcceptRegister(SYNC_NAME_UPDATE_CHALLENGE_PROGRESS, Accept_ChangeSet);
}
