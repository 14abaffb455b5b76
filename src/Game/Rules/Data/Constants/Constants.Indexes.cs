namespace Ostrevan;

/// <summary>Numbers that stay fixed because stored accounts, data files and scripts use them.</summary>
public static partial class Constants
{
    public const int BattleIndexRegular = 0;
    public const int BattleIndexPvP = 1;
    public const int BattleIndexPvPInterception = 2;
    public const int BattleIndexDungeon = 3;
    public const int BattleIndexSingle = 4;
    public const int BattleIndexChallengeSkirmish = 8;
    public const int BattleIndexChallengeDungeon = 9;

    public const RNGoddess.Algorithm RngAlgorithm = RNGoddess.Algorithm.MersenneTwister;

    public const int MaxChestTier = 5;
    public const int MaxChestKeyTypes = 5;
    public const int MaxSingleBattleSlots = 3;
    public const int CitadelSkillsPerGroup = 3;
    public const int BIT_COUNT = 32;
    public const int INVALID = -1;

    public const int BattleChallengeDifficultyEasy = 0;
    public const int BattleChallengeDifficultyNormal = 1;
    public const int BattleChallengeDifficultyHard = 2;
    public const int BattleChallengeDifficultyVeryHard = 3;

    public const int BattlePassFree = 0;
    public const int BattlePassPremium = 1;
    public const int BattlePassPremiumPlus = 2;
    public const int BattlePassCount = 3;

    public const int CitadelSkillGroupIndexOffense = 0;
    public const int CitadelSkillGroupIndexDefense = 1;
    public const int CitadelSkillGroupIndexIce = 2;
    public const int CitadelSkillGroupIndexPoison = 3;
    public const int CitadelSkillGroupIndexFire = 4;
    public const int CitadelSkillGroupIndexLight = 5;
    public const int CitadelSkillGroupIndexDark = 6;
    public const int CitadelSkillGroupIndexCount = 7;

    public const int DungeonAltarTypeNone = 0;
    public const int DungeonAltarTypeWar = 1;
    public const int DungeonAltarTypeProtection = 2;
    public const int DungeonAltarTypeWealth = 3;
    public const int DungeonAltarTypeHealing = 4;
    public const int DungeonAltarTypeMagic = 5;
    public const int DungeonAltarTypeCount = 6;

    public const int ElementIndexNone = -1;
    public const int ElementIndexIce = 0;
    public const int ElementIndexPoison = 1;
    public const int ElementIndexFire = 2;
    public const int ElementIndexLight = 3;
    public const int ElementIndexDark = 4;
    public const int ElementIndexCount = 5;

    public const int ElementAffinityIndexNormal = 0;
    public const int ElementAffinityIndexLow = 1;
    public const int ElementAffinityIndexHight = 2;

    public const int EquipSlotIndexWeapon = 0;
    public const int EquipSlotIndexShield = 1;
    public const int EquipSlotIndexChestpiece = 2;
    public const int EquipSlotIndexBoots = 4;
    public const int EquipSlotIndexGloves = 5;
    public const int EquipSlotIndexShoulderplates = 6;
    public const int EquipSlotIndexHelm = 7;
    public const int EquipSlotIndexNecklace = 8;
    public const int EquipSlotIndexBelt = 9;
    public const int EquipSlotIndexRing1 = 10;
    public const int EquipSlotIndexRing2 = 11;
    public const int EquipSlotIndexArtefact1 = 12;
    public const int EquipSlotIndexArtefact2 = 13;
    public const int EquipSlotIndexArtefact3 = 14;
    public const int EquipSlotCount = 15;

    public const int GearIndexWeapon = 0;
    public const int GearIndexShield = 1;
    public const int GearIndexChestpiece = 2;
    public const int GearIndexPants = 3;
    public const int GearIndexBoots = 4;
    public const int GearIndexGloves = 5;
    public const int GearIndexShoulderplates = 6;
    public const int GearIndexHelm = 7;
    public const int GearIndexNecklace = 8;
    public const int GearIndexBelt = 9;
    public const int GearIndexRing = 10;
    public const int GearIndexArtefact = 11;
    public const int GearIndexCount = 12;

    public const int LiveEventTypeNone = -1;
    public const int LiveEventTypeSiege = 0;
    public const int LiveEventTypeDungeon = 1;
    public const int LiveEventTypeKingdomRaid = 2;
    public const int LiveEventTypeCount = 3;

    public const int MinionStatTypeMight = 0;
    public const int MinionStatTypeSpeed = 1;
    public const int MinionStatTypeCunning = 2;
    public const int MinionStatTypeCount = 3;

    public const int RarityIndexCommon = 0;
    public const int RarityIndexUncommon = 1;
    public const int RarityIndexRare = 2;
    public const int RarityIndexEpic = 3;
    public const int RarityIndexLegendary = 4;
    public const int RarityIndexMythic = 5;
    public const int RarityIndexCount = 6;

    public const int GameplayTypeTimerIndex = 0;
    public const int GameplayTypeActionPointsIndex = 1;
    public const int GameplayTypeCountIndex = 2;

    public const int PhobiaTypeArachnophobiaIndex = 0;
    public const int PhobiaTypeCountIndex = 1;

    public const int PLATFORM_INT_PS4 = 0;
    public const int PLATFORM_INT_XBOX_ONE = 1;
    public const int PLATFORM_INT_PC = 2;
    public const int PLATFORM_INT_IOS = 3;
    public const int PLATFORM_INT_ANDROID = 4;
    public const int PLATFORM_INT_SWITCH = 5;
    public const int PLATFORM_INT_PS5 = 6;
    public const int PLATFORM_INT_XBOX_SERIES = 7;
    public const int PLATFORM_INT_COUNT = 8;

    public const int GemColorIndexNone = -1;
    public const int GemColorIndexBlue = 0;
    public const int GemColorIndexGreen = 1;
    public const int GemColorIndexRed = 2;
    public const int GemColorIndexYellow = 3;
    public const int GemColorIndexPurple = 4;
    public const int GemColorIndexPower = 5;
    public const int GemColorIndexBaseTypes = 6;

    public const int ManaSourceIndexNone = -1;
    public const int ManaSourceIndexBlue = 0;
    public const int ManaSourceIndexGreen = 1;
    public const int ManaSourceIndexRed = 2;
    public const int ManaSourceIndexYellow = 3;
    public const int ManaSourceIndexPurple = 4;
    public const int ManaSourceIndexPower = 5;
    public const int ManaSourceIndexCombo = 6;
    public const int ManaSourceIndexCount = 7;
}
