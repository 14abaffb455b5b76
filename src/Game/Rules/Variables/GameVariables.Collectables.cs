/*
 * Holds the settings for collectables and the small rules that read them: which rarity a level
 * belongs to, how many secondary abilities a rarity opens, and whether a hero may raise an item.
 * The arrays that these rules search are read from the front, so they must stay in ascending
 * order.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public CharacterAttributeData CharacterAttributes { get; private set; } = new();
    public int[] RarityLevelRequirement { get; private set; } = [0, 10, 20, 30, 40, 50];
    public bool ApplyLevelRequirement { get; private set; } = true;
    /// <summary>
    /// Indexed by rarity. Level-up prices and the level of crafted gear depend on it too.
    /// </summary>
    public int[] CollectableMaxLevelPerRarity { get; private set; } = [5, 15, 25, 35, 45, 50];
    public int MaxCollectableLevel => CollectableMaxLevelPerRarity[^1];
    public SpellStrengthVariables SpellStrength { get; private set; } = new();
    public int MaxLevelForScalingStats { get; private set; } = 50;
    public RarityType ItemAbilityUnlockRarity { get; private set; } = RarityType.Rare;
    public RarityType ItemElementUnlockRarity { get; private set; } = RarityType.Rare;
    public int[] ItemSecondaryAbilityUnlockRarity { get; private set; } = [1, 3, 4, 5];
    public float[] CharacterStatMultiplierPerRarity = [1, 1.3f, 1.6f, 1.9f, 2.2f, 2.5f];
    public int[] GearSetEffectPieceRequirements { get; private set; } = [2, 4, 6];
    public string SpellSetEffectName { get; private set; } = "SpellSet";
    public int[] SpellSetEffectPieceRequirements { get; private set; } = [2, 3, 4];
    public int MaxLoadouts { get; private set; } = 8;
    public int[] MinionBonusStatsPerRarity { get; private set; } = [0, 10, 20, 30, 40, 50];
    public float MinionSpeedTimerReductionPerPoint { get; private set; } = 0.2f;
    public float MinionMightRecoveryReductionPerPoint { get; private set; } = 0.2f;
    public float MinionCunningKeyBonusPerPoint { get; private set; } = 0.2f;

    /// <summary>
    /// Level 16 gives 2, the index of the first cap that covers it, 25. A level over the last cap
    /// finds none and counts as Mythic.
    /// </summary>
    public int GetRarityForLevel(int level) =>
        Array.FindIndex(CollectableMaxLevelPerRarity, max => max >= level) is >= 0 and var rarity
            ? rarity
            : (int)RarityType.Mythic;

    public int GetNumSecondaryAbilitiesForRarity(RarityType rarity) => GetNumSecondaryAbilitiesForRarity((int)rarity);

    /// <summary>
    /// Rarity 3 passes the unlocks at 1 and 3 and gives 2, as counting stops at the first unlock
    /// above it.
    /// </summary>
    public int GetNumSecondaryAbilitiesForRarity(int rarityIndex) =>
        ItemSecondaryAbilityUnlockRarity.TakeWhile(unlock => unlock <= rarityIndex).Count();

    /// <summary>
    /// A hero at MaxHeroLevel passes whatever the item's level.
    /// </summary>
    public bool CanUpgradeCollectable(int heroLevel, int itemLevel) =>
        !ApplyLevelRequirement || heroLevel >= MaxHeroLevel || heroLevel >= itemLevel;
}
