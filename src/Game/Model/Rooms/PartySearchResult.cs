namespace Ostrevan;

/// <summary>The parties that a player could join, each once.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+PartySearch_Result")]
public sealed class PartySearchResult
{
    [BlobPack] public List<FoundParty> FriendParties = [];
    [BlobPack] public List<FoundParty> InvitedParties = [];
    [BlobPack] public List<FoundParty> KingdomParties = [];
    [BlobPack] public List<FoundParty> PublicParties = [];
}
