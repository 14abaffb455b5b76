namespace Ostrevan;

public partial class ResourceCache
{
    public const string EquippedMinionBase = "EquippedMinion";
    public const string TourneyStatsIdentifier = "TourneyStats";

    public const int ShardQualityTypes = 5;
    public const int EvolutionMaterialQualityTypes = 5;
    public const int DungeonMarkTypes = 5;
    public const int MaxEquippedMinions = 2;
    public const int RelicTypes = 25;
    public const int RelicQualityTypesUniversal = 3;
    public const int RelicQualityTypesSpecific = 1;
    public const int RelicQualityTypes = RelicQualityTypesUniversal + RelicQualityTypesSpecific;
    public const int MaxDailyBountyChoicesPerSlot = 4;
    public const int NumBestTourneyPointsKept = 10;
    public const int NumTourneyHistoryKept = 20;
    public const int MaxItemAttributes = 4;

    public const string AccountFlags = "AccountFlags";
    public const string RateUsFlags = "RateUsFlags";
    public const string AppliedAccountPatches = "AppliedAccountPatches";
    public const string AppliedKingdomPatches = "AppliedKingdomPatches";
    public const string CollectedFreebieFieldName = "CollectedFreebies";
    public const string PhobiaFirstEncounterFlags = "PhobiaFirstEncounterFlags";
    public const string CharacterSkinsOwned = "SkinsOwned";
    public const string SeasonPassOwned = "SeasonPassOwned";
    public const string PortraitFramesOwned = "PortraitFramesOwned";
    public const string EmojiPacksOwned = "EmojiPacksOwned";
    public const string EnemiesDefeatedFieldName = "EnemiesDefeated";
    public const string CompletedTaskContextIdFieldName = "CompletedTaskContext_";
    public const string CompletedNodes = "CompletedNodes";
    public const string RewardedNodes = "RewardedNodes";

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
