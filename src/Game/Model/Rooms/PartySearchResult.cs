namespace Ostrevan;

/// <summary>The parties that a player could join, each once.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+PartySearch_Result")]
public sealed class PartySearchResult
{
    [BlobPack] public List<FoundParty> FriendParties = [];
    [BlobPack] public List<FoundParty> InvitedParties = [];
    [BlobPack] public List<FoundParty> KingdomParties = [];
    [BlobPack] public List<FoundParty> PublicParties = [];

    IEnumerable<FoundPartyMember> Members =>
        new[] { FriendParties, InvitedParties, KingdomParties, PublicParties }
            .SelectMany(parties => parties).SelectMany(party => party.Members);

    /// <summary>Who everybody plays, in the order of the parties. Older servers don't tell.</summary>
    public int[] Heroes
    {
        get => [.. Members.Select(member => member.HeroCharacterId)];
        set
        {
            foreach (var (member, hero) in Members.Zip(value)) member.HeroCharacterId = hero;
        }
    }
}
