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

    public MinimalPublicMemberInfo() { }

    public MinimalPublicMemberInfo(Member member) : this(member, member.GetMainHero()) { }

    public MinimalPublicMemberInfo(Member? member, long heroResourceId)
        : this(member ?? throw new ArgumentNullException(nameof(member), "Member is null!"), member.GetHero(heroResourceId)) { }

    public MinimalPublicMemberInfo(Member member, HeroResource? hero)
    {
        MemberId = member.MemberId;
        Name = member.Name;
        PortraitFrameIndex = member.PortraitFrameIndex;
        KingdomId = member.KingdomId;
        KingdomName = member.KingdomNameCached;
        KingdomNameAuthorMemberId = member.KingdomNameAuthorMemberId;
        KingdomJoinDate = member.KingdomJoinDate;
        PlatformUserId = member.PlatformUserId;
        PlatformUsername = member.PlatformUserName;
        (PlatformType, IsDeveloper) = (member.GetCurrentPlatform(), member.IsDeveloper);
        (HeroName, HeroStats) = (member.Name, new CharacterStats(new CharacterStats()));
        if (hero == null) return;

        HeroName = hero.Name;
        HeroCharacterId = hero.CharacterId;
        HeroSkinId = hero.SkinId;
        HeroLevel = hero.Level;
        if (hero.ActiveLoadout == null) return;
        HeroGearScore = hero.GetGearScore();
        HeroStats = hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: true, disableItemAbilities: false, addSpellSetBonuses: true).CurrentStats;
    }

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
