namespace Ostrevan;

// The names of families of resources and fields, formed by rule.
public partial class ResourceCache
{
    public static string GetChestKeyResourceName(int tier) => $"ChestKey{tier}";

    public static string GetDungeonMarkResourceName(int markId) => $"DungeonMark{markId}";

    public static string GetShardResourceName(string shardBase) => "Shard" + shardBase;

    public static string GlyphResourceName(string shardBase) => "Glyph" + shardBase;

    public static string GetRuneResourceName(int runeId, ElementType element) =>
        $"Rune{runeId}{ElementSuffix(element)}";

    public static string GetScrollResourceName(int scrollId, ElementType element) =>
        $"Scroll{scrollId}{ElementSuffix(element)}";

    /// <summary>Only the highest quality has a relic for each type.</summary>
    public static string RelicResourceName(int qualityIndex, int relicType) =>
        qualityIndex < RelicQualityTypesUniversal ? $"Relic{qualityIndex}" : $"Relic{qualityIndex}_{relicType:00}";

    public static string FollowerCrystalResourceName(string followerRole) => "Crystal_" + followerRole;

    public static string FollowerCrystalResourceName(int followerRoleHash) =>
        FollowerCrystalResourceName(HashType[followerRoleHash]);

    /// <summary>The role whose crystals these are; 0 for anything else.</summary>
    public static int FindFollowerOfCrystal(string? resource) =>
        Array.Find(FollowerRoleHashes, role => FollowerCrystalResourceName(role) == resource);

    public static string MedalResourceType(LiveEventType liveEventType) => $"Medal{liveEventType}";

    public static string EventScore(LiveEventType liveEventType) => $"EventScore{liveEventType}";

    public static string BazaarRecipeType(int bazaarDealType) => $"BazaarRecipe{bazaarDealType}";

    public static string BazaarRecipeTierType(int bazaarDealType) => BazaarRecipeType(bazaarDealType) + "Tier";

    public static string BazaarRecipePurchaseCountType(int bazaarDealType) =>
        BazaarRecipeType(bazaarDealType) + "PurchaseCount";

    public static string BazaarDealResourceName(int index, bool isVIP) => $"BazaarDeal{VipMark(isVIP)}{index}";

    public static string BazaarDealPurchasesResourceName(int index, bool isVIP) =>
        BazaarDealResourceName(index, isVIP) + "PurchaseCount";

    public static string DailyDealResourceName(int index, bool isVIP) => $"DailyDeal{VipMark(isVIP)}{index}";

    public static string DailyBountyResourceName(int index) => $"DailyBountyId{index}";

    public static string AttributeIndex(int index) => $"Attribute{index}";

    /// <summary>Of what has been drawn for an item, and is not chosen yet.</summary>
    public static string DrawnAttributeIndex(int index) => $"DrawnAttribute{index}";

    public static string EquippedMinion(int index) => EquippedMinionBase + index;

    public static string TourneyBestPoints(int index) => $"TourneyBestPoints{index}";

    public static string TourneyTrophies(PvPTourneyData.TourneyType tourneyType) =>
        $"Versus{tourneyType}TourneyTrophies";

    public static string TourneyCount(PvPTourneyData.TourneyType tourneyType) => $"Versus{tourneyType}TourneyCount";

    public static string TourneyStats(PvPTourneyData.TourneyType tourneyType) =>
        TourneyStatsIdentifier + tourneyType;

    public static string LootTicketResourceName(BattleData.Type battleType) => $"LootTicket{battleType}";

    public static string PushNotification(string notificationType) => "Push_" + notificationType;

    /// <param name="filebase">The file base of a character, such as "Paladin_Male".</param>
    public static string SkinsOwned(string filebase) => $"{CharacterSkinsOwned}_{filebase}";

    public static string SkinsOwned(string filebase, int index) => SkinsOwned(filebase) + index;

    public static string CompletedTaskContextId(string context) => CompletedTaskContextIdFieldName + context;

    public static string CompletedTaskContextId(string context, int index) => CompletedTaskContextId(context) + index;

    /// <param name="resourceHash">The name of a collectable type: "Item", "Spell" or "Minion".</param>
    public static string UniqueCollectableSeenBitArrayFieldName(string resourceHash) => $"Unique{resourceHash}Seen";

    public static string CompletedTutorialsBitArray(int word) => CompletedTutorialsFieldName + word;
    public static string AccountFlagsBitArray(int word) => AccountFlags + word;
    public static string RateUsFlagsBitArray(int word) => RateUsFlags + word;
    public static string AppliedAccountPatchesBitArray(int word) => AppliedAccountPatches + word;
    public static string AppliedKingdomPatchesBitArray(int word) => AppliedKingdomPatches + word;
    public static string CollectedFreebieBitArray(int word) => CollectedFreebieFieldName + word;
    public static string PhobiaFirstEncounterFlagsBitArray(int word) => PhobiaFirstEncounterFlags + word;
    public static string SeasonPassOwnedBitArray(int word) => SeasonPassOwned + word;
    public static string PortraitFramesOwnedBitArray(int word) => PortraitFramesOwned + word;
    public static string EmojiPacksOwnedBitArray(int word) => EmojiPacksOwned + word;
    public static string EnemiesDefeatedBitArray(int word) => EnemiesDefeatedFieldName + word;
    public static string UniqueItemSeenBitArray(int word) => UniqueItemSeenFieldName + word;
    public static string UniqueSpellSeenBitArray(int word) => UniqueSpellSeenFieldName + word;
    public static string UniqueMinionSeenBitArray(int word) => UniqueMinionSeenFieldName + word;
    public static string CompletedNodesBitArray(int word) => CompletedNodes + word;
    public static string RewardedNodesBitArray(int word) => RewardedNodes + word;

    public static int GetChestKeyResourceHash(int tier) => TypeHash[GetChestKeyResourceName(tier)];

    public static int GetDungeonMarkResourceHash(int dungeonMarkId) =>
        TypeHash[GetDungeonMarkResourceName(dungeonMarkId)];

    public static int GetShardResourceHash(string shardBase) => TypeHash[GetShardResourceName(shardBase)];

    public static int GetGlyphResourceHash(string shardBase) => TypeHash[GlyphResourceName(shardBase)];

    public static int GetRelicResourceHash(int qualityIndex, int relicType) =>
        TypeHash[RelicResourceName(qualityIndex, relicType)];

    public static int GetRuneResourceHash(int runeId, ElementType element) =>
        TypeHash[GetRuneResourceName(runeId, element)];

    public static int GetScrollResourceHash(int scrollId, ElementType element) =>
        TypeHash[GetScrollResourceName(scrollId, element)];

    public static int GetFollowerCrystalResourceHash(string followerRole) =>
        TypeHash[FollowerCrystalResourceName(followerRole)];

    static string ElementSuffix(ElementType element) => element == ElementType.None ? "" : $"_{(int)element:00}";

    static string VipMark(bool isVIP) => isVIP ? "VIP" : "";
}
