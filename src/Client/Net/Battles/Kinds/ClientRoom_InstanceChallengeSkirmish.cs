namespace Ostrevan.Client;

/// <summary>The skirmish of a day.</summary>
public sealed class ClientRoom_InstanceChallengeSkirmish : ClientRoom_Instance
{
    public ClientRoom_InstanceChallengeSkirmish(InstanceRoomStart start) : base(start) => Accept(Requests.ChallengeDone);
}
