namespace Ostrevan;

/// <summary>Somebody in a party that a player could join.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+PartySearch_Result_Party_Member")]
public sealed class FoundPartyMember
{
    [BlobPack] public int HeroLevel;
    [BlobPack] public bool Leader;
    [BlobPack] public long MemberId;

    /// <summary>With what is known of the player, as one text.</summary>
    [BlobPack] public string MemberName = "";

    /// <summary>Comes behind the answer: see <see cref="PartySearchResult.Heroes"/>.</summary>
    public int HeroCharacterId { get; set; } = -1;
}
