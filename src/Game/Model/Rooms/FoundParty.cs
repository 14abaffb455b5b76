namespace Ostrevan;

/// <summary>A party that a player could join.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+PartySearch_Result_Party")]
public sealed class FoundParty
{
    [BlobPack] public int BattleId;
    [BlobPack] public int Difficulty;
    [BlobPack] public int MemberLimit;
    [BlobPack] public List<FoundPartyMember> Members = [];
    [BlobPack] public long PartyId;

    public FoundPartyMember? GetLeader() => Members.Find(member => member.Leader);
}
