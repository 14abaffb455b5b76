namespace Ostrevan;

/// <summary>A player in a party.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+MemberInfo")]
public sealed class PartyMemberInfo : MinimalPublicMemberInfo
{
    [BlobPack] public int CitadelLevel;
    [BlobPack] public int ActiveHeroCharacterId;
    [BlobPack] public int ActiveHeroLevel;
    [BlobPack] public string ActiveHeroName = "";
    [BlobPack] public int ActiveHeroElementAffinity;
    [BlobPack] public bool InBattle;
    /// <summary>Present in the party's room.</summary>
    [BlobPack] public bool InRoom;
    [BlobPack] public bool Ready;
    [BlobPack] public bool Leader;
}
