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

    /// <summary>None for who was here last before it was noted.</summary>
    public LocalizationCodesUtility.LanguageType LastSeenLanguage => (LocalizationCodesUtility.LanguageType)RootResource.GetInt(
        NameHash.LastSeenLanguage, (int)LocalizationCodesUtility.LanguageType.Count);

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

    // Sets of flags that the server keeps in numbered fields of the root.

    /// <summary>By tutorial id.</summary>
    public BitArrayWrapper CompletedTutorialFlags { get; set; } =
        new(ResourceCache.CompletedTutorialsFieldName, Tutorials.TutorialFlagsArraySize);

    /// <summary>By item id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenItemFlags { get; set; } =
        new(ResourceCache.UniqueItemSeenFieldName, ResourceCache.UniqueItemSeenArrayLength);

    /// <summary>By spell id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenSpellFlags { get; set; } =
        new(ResourceCache.UniqueSpellSeenFieldName, ResourceCache.UniqueSpellSeenArrayLength);

    /// <summary>By minion id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenMinionFlags { get; set; } =
        new(ResourceCache.UniqueMinionSeenFieldName, ResourceCache.UniqueMinionSeenArrayLength);

    /// <summary>By <see cref="AccountFlag"/>.</summary>
    public BitArrayWrapper AccountFlags { get; set; } =
        new(ResourceCache.AccountFlags, ResourceCache.AccountFlagsArrayLength);

    public BitArrayWrapper CompletedTasksContext_Battle { get; set; } = CompletedGoals(TaskData.CONTEXT_GOALS_BATTLE, 2);
    public BitArrayWrapper CompletedTasksContext_Collection { get; set; } = CompletedGoals(TaskData.CONTEXT_GOALS_COLLECTION, 2);
    public BitArrayWrapper CompletedTasksContext_Heroes { get; set; } = CompletedGoals(TaskData.CONTEXT_GOALS_HEROES, 3);
    public BitArrayWrapper CompletedTasksContext_Progress { get; set; } = CompletedGoals(TaskData.CONTEXT_GOALS_PROGRESS, 2);

    /// <summary>By season id.</summary>
    public BitArrayWrapper SeasonPassOwned { get; set; } =
        new(ResourceCache.SeasonPassOwned, ResourceCache.SeasonPassOwnedArrayLength);

    /// <summary>By character id of the enemy, counted from the first one.</summary>
    public BitArrayWrapper EnemiesDefeated { get; set; } =
        new(ResourceCache.EnemiesDefeatedFieldName, ResourceCache.EnemiesDefeatedArrayLength);

    public BitArrayWrapper FreebiesCollected { get; set; } =
        new(ResourceCache.CollectedFreebieFieldName, ResourceCache.CollectedFreebieArrayLength);
    public BitArrayWrapper PhobiaFirstEncounterFlags { get; set; } =
        new(ResourceCache.PhobiaFirstEncounterFlags, ResourceCache.PhobiaFirstEncounterFlagsArrayLength);
    public BitArrayWrapper PortraitFramesOwned { get; set; } =
        new(ResourceCache.PortraitFramesOwned, ResourceCache.PortraitFramesOwnedArrayLength);
    public BitArrayWrapper EmojiPacksOwned { get; set; } =
        new(ResourceCache.EmojiPacksOwned, ResourceCache.EmojiPacksOwnedArrayLength);
    public BitArrayWrapper RateUsFlags { get; set; } =
        new(ResourceCache.RateUsFlags, ResourceCache.RateUsFlagsArrayLength);

    /// <summary>What was done once for accounts from before.</summary>
    public BitArrayWrapper AppliedPatches { get; } =
        new(ResourceCache.AppliedAccountPatches, ResourceCache.AppliedAccountPatchesArrayLength);

    /// <summary>The skins owned of each player character, by the character's file base.</summary>
    public Dictionary<string, BitArrayWrapper> SkinsOwned { get; set; } = [];

    void AttachFlagSets()
    {
        BitArrayWrapper[] flagSets =
        [
            CompletedTutorialFlags, UniqueSeenItemFlags, UniqueSeenSpellFlags, UniqueSeenMinionFlags, AccountFlags,
            CompletedTasksContext_Battle, CompletedTasksContext_Collection, CompletedTasksContext_Heroes,
            CompletedTasksContext_Progress, FreebiesCollected, PhobiaFirstEncounterFlags, RateUsFlags, SeasonPassOwned,
            EnemiesDefeated, PortraitFramesOwned, EmojiPacksOwned, AppliedPatches,
        ];
        foreach (var flags in flagSets)
            flags.SetParent(RootResource);

        foreach (var character in CharacterDataManager.GetAllPlayerCharacterData() ?? [])
        {
            var skins = new BitArrayWrapper(ResourceCache.SkinsOwned(character.FileBase!), 1);
            skins.SetParent(RootResource);
            SkinsOwned[character.FileBase!] = skins;
        }
    }

    static BitArrayWrapper CompletedGoals(string context, int words) =>
        new(ResourceCache.CompletedTaskContextId(context), words);

    public bool IsAccountFlagSet(AccountFlag flag) => AccountFlags.IsSet((int)flag);
    public bool IsAccountFlagSet(int flag) => AccountFlags.IsSet(flag);
    public bool IsDeveloper => IsAccountFlagSet(AccountFlag.IsDeveloper);
    public bool IsQA => IsAccountFlagSet(AccountFlag.IsQualityAssurance);
    public bool HasCollectedFreebie(int freebieId) => FreebiesCollected.IsSet(freebieId);

    public bool IsPhobiaModeEnabled(PhobiaType phobiaType) => GetPhobiaSettingValue(phobiaType) > 0;

    public int GetPhobiaSettingValue(PhobiaType phobiaType)
    {
        var index = (int)phobiaType;
        return PhobiaSettings is { } settings && index >= 0 && index < settings.Length
            ? Math.Max(0, settings[index])
            : 0;
    }

    /// <summary>The flag's number is the number of its bit.</summary>
    public bool IsPhobiaFlagSet(PhobiaTypeFlag flag) => IsPhobiaFlagSet((int)flag);

    public bool IsPhobiaFlagSet(int flag) => PhobiaFirstEncounterFlags.IsSet(flag);

    /// <param name="skinId">A negative one is the default look, which everybody has.</param>
    public bool IsSkinUnlocked(string characterFileBase, int skinId) =>
        skinId < 0 || (SkinsOwned.TryGetValue(characterFileBase, out var skins) && skins.IsSet(skinId));

    public bool IsEmojiPackOwned(int packId) => packId >= 0 && EmojiPacksOwned.IsSet(packId);

    /// <returns>None for the contexts of seasons, which keep no such flags.</returns>
    public BitArrayWrapper? GetCompletedTaskBitArray(string taskContext) => taskContext switch
    {
        TaskData.CONTEXT_GOALS_BATTLE => CompletedTasksContext_Battle,
        TaskData.CONTEXT_GOALS_COLLECTION => CompletedTasksContext_Collection,
        TaskData.CONTEXT_GOALS_HEROES => CompletedTasksContext_Heroes,
        TaskData.CONTEXT_GOALS_PROGRESS => CompletedTasksContext_Progress,
        _ when taskContext.StartsWith("Season_", StringComparison.Ordinal) => null,
        _ => throw new ArgumentException("Invalid task context " + taskContext),
    };

    // Players who see nothing of each other.

    public BlockedMemberResource? GetMemberBlocked(long blockedMemberId) =>
        BlockedMembers.Find(blocked => blocked.MemberId == blockedMemberId);

    public bool IsMemberBlocked(long blockedMemberId) =>
        BlockedMembers.Exists(blocked => blocked.MemberId == blockedMemberId)
        || PlatformBlockedMembers.Exists(blocked => blocked.MemberId == blockedMemberId)
        || PlatformBlockedByMembers.Exists(blocked => blocked.MemberId == blockedMemberId);

    /// <returns>A single -1 when nobody is blocked.</returns>
    public long[] GetBlockedMemberIds()
    {
        long[] ids =
        [
            .. BlockedMembers.Select(blocked => blocked.MemberId),
            .. PlatformBlockedMembers.Select(blocked => blocked.MemberId),
            .. PlatformBlockedByMembers.Select(blocked => blocked.MemberId),
        ];
        return ids.Length > 0 ? ids : [-1];
    }

    /// <summary>Whether what this player wrote is hidden. The platform never hides the account's own texts.</summary>
    public bool IsMemberUGCBlocked(long memberId) =>
        IsMemberBlocked(memberId) || (memberId != MemberId && IsPlatformUgcBlocked?.Invoke() == true);

    // The player's place in a kingdom.

    public long KingdomId => Long(NameHash.KingdomId);
    public bool IsInKingdom => KingdomId != 0;

    /// <summary>The kingdom's name together with who wrote it.</summary>
    public string KingdomNameCachedUgcString => Text(NameHash.KingdomNameCached);

    public string KingdomNameCached => LocalizationCodesUtility.GetUgcValueFromUgcString(KingdomNameCachedUgcString);

    public long KingdomNameAuthorMemberId =>
        LocalizationCodesUtility.GetUgcValuesFromString(KingdomNameCachedUgcString, out var author, out _, out _, out _) ? author : -1;

    /// <summary>The kingdom's announcement together with who wrote it.</summary>
    public string KingdomAnnouncementCachedUgcString => Text(NameHash.KingdomAnnouncementCached);

    public string KingdomAnnouncementCached =>
        LocalizationCodesUtility.GetUgcValueFromUgcString(KingdomAnnouncementCachedUgcString);

    public long KingdomJoinDate => Long(NameHash.KingdomJoinDate);
    public int KingdomRank => Int(NameHash.KingdomRank);
    public int KingdomRankNameType => Int(NameHash.KingdomRankNameType);

    /// <summary>Bits of <see cref="Ostrevan.KingdomFlags"/>.</summary>
    public int KingdomFlags => Int(NameHash.KingdomFlags);

    /// <summary>Bits of <see cref="Ostrevan.KingdomNotificationFlags"/>.</summary>
    public int KingdomNotificationFlags => Int(NameHash.KingdomNotificationFlags);

    public bool IsKingdomFlagSet(KingdomFlags flag) => (KingdomFlags & (int)flag) != 0;

    public bool IsKingdomNotificationFlagSet(KingdomNotificationFlags flag) =>
        (KingdomNotificationFlags & (int)flag) != 0;

    public bool IsResourceFlagSet(string resourceType, int flag) => (RootResource.GetInt(resourceType) & flag) != 0;

    public bool HasKingdomCrestReward(int rewardTierIndex, long date)
    {
        var collected = GetWeeklyData(date)?.KingdomRewardFlags ?? 0;
        collected |= GetWeeklyRemoteData(date)?.KingdomRewardFlags ?? 0;
        return (collected & (1 << rewardTierIndex)) != 0;
    }

    public bool HasKingdomBazaarReward(int rewardTierIndex, long date) =>
        ((GetFourWeeklyData(date)?.KingdomBazaarRewardFlags ?? 0) & (1 << rewardTierIndex)) != 0;

    public int GetKingdomBazaarDealPurchaseCount(int dealIndex, bool isVIPDeal) =>
        RootResource.GetInt(ResourceCache.BazaarDealPurchasesResourceName(dealIndex, isVIPDeal));

    public bool CanInviteToKingdom(long otherPlayerMemberId, long otherPlayerKingdomId) =>
        IsInKingdom
        && otherPlayerMemberId != MemberId
        && otherPlayerKingdomId != KingdomId
        && otherPlayerKingdomId != -1
        && KingdomRank >= GameVariables.Inst.KingdomInviteRank;
}
