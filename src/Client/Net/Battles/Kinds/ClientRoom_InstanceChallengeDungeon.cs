namespace Ostrevan.Client;

/// <summary>The dungeon of a day.</summary>
public sealed class ClientRoom_InstanceChallengeDungeon : ClientRoom_InstanceDungeon
{
    public ClientRoom_InstanceChallengeDungeon(InstanceRoomStart start) : base(start) => Accept(Requests.ChallengeDone);
}
