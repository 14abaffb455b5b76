namespace Ostrevan;

/// <summary>The public summary of one player, as it travels between client and server.</summary>
[BlobPack("Ostrevan.Client.ClientRoom+MinimalPublicMemberInfo")]
public class MinimalPublicMemberInfo : IMemberInfo
{
    [BlobPack] public long MemberId;
    [BlobPack] public string Name = "";
    [BlobPack] public int PortraitFrameIndex;
    [BlobPack] public string PlatformUsername = "";
    [BlobPack] public string PlatformUserId = "";
    [BlobPack] public PlatformType PlatformType;
    [BlobPack] public long KingdomId;
    [BlobPack] public string KingdomName = "";
    [BlobPack] public long KingdomNameAuthorMemberId;
    [BlobPack] public long KingdomJoinDate;
    [BlobPack] public bool IsDeveloper;
    [BlobPack] public string HeroName = "";
    [BlobPack] public int HeroCharacterId;
    [BlobPack] public int HeroSkinId;
    [BlobPack] public int HeroLevel;
    [BlobPack] public int HeroGearScore;
    [BlobPack] public CharacterStats? HeroStats;

    long IMemberInfo.MemberId => MemberId;
    string IMemberInfo.Name => Name;
    int IMemberInfo.PortraitFrameIndex => PortraitFrameIndex;
    string IMemberInfo.PlatformUsername => PlatformUsername;
    string IMemberInfo.PlatformUserId => PlatformUserId;
    PlatformType IMemberInfo.PlatformType => PlatformType;
    long IMemberInfo.KingdomId => KingdomId;
    string IMemberInfo.KingdomName => KingdomName;
    long IMemberInfo.KingdomNameAuthorMemberId => KingdomNameAuthorMemberId;

    public override string ToString() => $"{Name} ({PlatformUsername})";
}
