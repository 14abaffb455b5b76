namespace Ostrevan;

public partial class ResourceCache
{
    public const string EquippedMinionBase = "EquippedMinion";
    public const string TourneyStatsIdentifier = "TourneyStats";

    public const int ShardTypes = 5;
    public const int ShardQualityTypes = 5;
    public const int EvolutionMaterialQualityTypes = 5;
    public const int DungeonMarkTypes = 5;
    public const int MaxEquippedMinions = 2;
    public const int RelicTypes = 25;
    public const int RelicQualityTypesUniversal = 3;
    public const int RelicQualityTypesSpecific = 1;
    public const int RelicQualityTypes = RelicQualityTypesUniversal + RelicQualityTypesSpecific;
    public const int MaxDailyBountyChoicesPerSlot = 4;
    public const int MaxDailyBounties = 4;
    public const int NumBestTourneyPointsKept = 10;
    public const int NumTourneyHistoryKept = 20;
    public const int MaxItemAttributes = 4;

    // Bit arrays: a base name, and the number of int fields (words) that carry it with their index.
    public const string CompletedTutorialsFieldName = "CompletedTutorials";
    public const string AccountFlags = "AccountFlags";
    public const int AccountFlagsArrayLength = 2;
    public const string RateUsFlags = "RateUsFlags";
    public const int RateUsFlagsArrayLength = 1;
    public const string AppliedAccountPatches = "AppliedAccountPatches";
    public const int AppliedAccountPatchesArrayLength = 2;
    public const string AppliedKingdomPatches = "AppliedKingdomPatches";
    public const int AppliedKingdomPatchesArrayLength = 1;
    public const string CollectedFreebieFieldName = "CollectedFreebies";
    public const int CollectedFreebieArrayLength = 1;
    public const string PhobiaFirstEncounterFlags = "PhobiaFirstEncounterFlags";
    public const int PhobiaFirstEncounterFlagsArrayLength = 1;
    public const string CharacterSkinsOwned = "SkinsOwned";
    public const string SeasonPassOwned = "SeasonPassOwned";
    public const int SeasonPassOwnedArrayLength = 2;
    public const string PortraitFramesOwned = "PortraitFramesOwned";
    public const int PortraitFramesOwnedArrayLength = 1;
    public const string EmojiPacksOwned = "EmojiPacksOwned";
    public const int EmojiPacksOwnedArrayLength = 1;
    public const string EnemiesDefeatedFieldName = "EnemiesDefeated";
    public const int EnemiesDefeatedArrayLength = 10;
    public const string UniqueItemSeenFieldName = "UniqueItemSeen";
    public const int UniqueItemSeenArrayLength = 8;
    public const string UniqueSpellSeenFieldName = "UniqueSpellSeen";
    public const int UniqueSpellSeenArrayLength = 16;
    public const string UniqueMinionSeenFieldName = "UniqueMinionSeen";
    public const int UniqueMinionSeenArrayLength = 4;
    public const string CompletedTaskContextIdFieldName = "CompletedTaskContext_";
    public const string CompletedNodes = "CompletedNodes";
    public const string RewardedNodes = "RewardedNodes";
    public const int CompletedNodesArrayLength = 2;

    public struct ShardBases
    {
        public const string WEAPON = "Weapon";
        public const string ARMOR = "Armor";
        public const string ACCESSORY = "Accessory";
        public const string MINION = "Minion";
        public const string SPELL = "Spell";

        public static readonly string[] ShardTypes = [ACCESSORY, ARMOR, MINION, SPELL, WEAPON];
    }
}
