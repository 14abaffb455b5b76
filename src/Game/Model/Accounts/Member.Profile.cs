namespace Ostrevan;

// Who the player is, what the player chose, bans.
public partial class Member
{
    public string Name => Text(NameHash.MemberName);
    public string NameCode => Text(NameHash.NameCode);
    public string PlatformUserId => Text(NameHash.PlatformUserId);
    public string PlatformUserName => Text(NameHash.PlatformUserName);
    public int PreferredGameplayType => Int(NameHash.PreferredGameplayType);
    public int[]? PhobiaSettings => RootResource.GetIntArray(NameHash.PhobiaSettings, null);
    public int PortraitId => Int(NameHash.PortraitId);
    public int PortraitFrameIndex => Int(NameHash.PortraitFrameIndex);

    public long CreationDate => Long(NameHash.CreateDate);
    public long LastSeenDate => Long(NameHash.LastSeenDate);
    public long LastNameChangeDate => Long(NameHash.LastNameChangeDate);
    public long LastResetDate => Long(NameHash.LastResetDate);
    public string LastSeenVersion => Text(NameHash.LastSeenVersion);
    public string AnalyticsId => Text(NameHash.AnalyticsId);
    public string AnalyticsSessionId => Text(NameHash.AnalyticsSessionId);
    public long AccountDeletionDate => Long(NameHash.AccountDeletionDate);
    public bool NewsNew => Flag(NameHash.NewsNew);
    public long NewsChecksum => Long(NameHash.NewsChecksum);

    public long RateUsLastTriggerDate => Long(NameHash.RateUsLastDate);
    public int RateUsTriggerCount => Int(NameHash.RateUsTriggerCount);
    public long LastOfferSeenDate => Long(NameHash.OfferSeenDate);

    public long BanExpires => Long(NameHash.BanExpires);
    public string BanPublicReason => Text(NameHash.BanPublicReason);
    public int Chat_GlobalChatRoomUniqueId => Int(NameHash.Chat_GlobalChatRoomUniqueId);
    public bool Chat_JoinGlobalChat => Flag(NameHash.Chat_JoinGlobalChat);
    public bool Chat_JoinKingdomChat => Flag(NameHash.Chat_JoinKingdomChat);
    public string Chat_BanPublicReason => Text(NameHash.Chat_BanPublicReason);
    public long Chat_BanExpires => Long(NameHash.Chat_BanExpires);

    string IMemberInfo.PlatformUsername => PlatformUserName;
    PlatformType IMemberInfo.PlatformType => GetCurrentPlatform();
    string IMemberInfo.KingdomName => KingdomNameCached;
    long IMemberInfo.KingdomNameAuthorMemberId => -1;

    public bool GetBanned(long date) => date < BanExpires;
    public bool GetBannedFromChat(long date) => date < Chat_BanExpires;
    public bool IsAccountDeletionActive() => AccountDeletionDate > 0;

    static readonly int[] LastSeenDateHashes = [.. Enumerable.Range(0, (int)PlatformType.Count)
        .Select(platform => Crypto.DumbHash($"LastSeenDate_{(PlatformType)platform}"))];

    public long GetLastSeenDateForPlatform(PlatformType checkPlatform) => Long(LastSeenDateHashes[(int)checkPlatform]);

    /// <summary>The platform the player was last seen on; at the same second the one with the higher number.</summary>
    public PlatformType GetCurrentPlatform()
    {
        var latest = PlatformType.PS4;
        for (var platform = latest; platform < PlatformType.Count; platform++)
            if (GetLastSeenDateForPlatform(platform) >= GetLastSeenDateForPlatform(latest))
                latest = platform;
        return latest;
    }

    public GameplayType GetPlatformGameplayType() =>
        GetCurrentPlatform() is PlatformType.PC or PlatformType.iOS or PlatformType.Android
            ? (GameplayType)PreferredGameplayType
            : GameplayType.ActionPoints;

    int Int(int hash) => RootResource.GetInt(hash);
    bool Flag(int hash) => RootResource.GetInt(hash) == 1;
    long Long(int hash) => RootResource.GetLong(hash);
    string Text(int hash) => RootResource.GetString(hash);
}
