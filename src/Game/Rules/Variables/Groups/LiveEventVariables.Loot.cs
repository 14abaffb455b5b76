using System.Runtime.CompilerServices;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public partial class LiveEventVariables
    {
        /// <summary>Weights by battle tier and rarity.</summary>
        public WeightedData<RarityType>[][] CollectableRarityChancesPerTier { get; private set; } =
        [
            ByRarity(90, 10),
            ByRarity(80, 13, 7),
            ByRarity(70, 16, 13, 1),
            ByRarity(60, 19, 19, 2),
            ByRarity(50, 22, 25, 3),
            ByRarity(45, 25, 26, 4),
            ByRarity(40, 28, 27, 5),
            ByRarity(35, 31, 28, 6),
            ByRarity(30, 34, 29, 7),
            ByRarity(25, 37, 30, 8),
            ByRarity(20, 40, 31, 9),
            ByRarity(15, 43, 32, 10),
            ByRarity(10, 46, 33, 11),
            ByRarity(5, 49, 34, 12),
            ByRarity(0, 52, 35, 13),
            ByRarity(0, 50, 36, 14),
            ByRarity(0, 48, 37, 15),
            ByRarity(0, 46, 38, 16),
            ByRarity(0, 44, 39, 17),
            ByRarity(0, 42, 40, 18),
        ];

        /// <summary>Weights by battle tier and quality.</summary>
        public WeightedData<int>[][] ShardRuneScrollQualityChancesByTier { get; private set; } =
        [
            ByIndex(90, 10),
            ByIndex(80, 13, 7),
            ByIndex(70, 16, 13, 1),
            ByIndex(60, 18, 20, 2),
            ByIndex(50, 20, 26.5f, 3, 0.5f),
            ByIndex(44, 23, 28, 4, 1),
            ByIndex(38, 26, 29, 5, 2),
            ByIndex(32, 29, 30, 6, 3),
            ByIndex(26, 32, 31, 7, 4),
            ByIndex(20, 35, 32, 8, 5),
            ByIndex(14, 38, 33, 9, 6),
            ByIndex(8, 41, 34, 10, 7),
            ByIndex(2, 44, 35, 11, 8),
            ByIndex(0, 43, 36, 12, 9),
            ByIndex(0, 40, 37, 13, 10),
            ByIndex(0, 37, 38, 14, 11),
            ByIndex(0, 34, 39, 15, 12),
            ByIndex(0, 31, 40, 16, 13),
            ByIndex(0, 28, 41, 17, 14),
            ByIndex(0, 25, 42, 18, 15),
        ];

        /// <summary>Gold from one enemy: <see cref="GetPurse"/> tells from whom.</summary>
        public IntRange[] EventMinMaxGoldPerTierEnemy { get; private set; } =
        [
            new(14, 30), new(18, 40), new(22, 50), new(26, 60), new(30, 70), new(34, 80), new(38, 90), new(42, 100),
            new(46, 110), new(50, 120),
        ];

        /// <summary>Marks from one enemy, by tier and type of mark.</summary>
        public IntRange[][] NumEventMarksPerTier { get; private set; } =
        [
            [new(3, 5), new(3, 5), new(3, 5)],
            [new(3, 5), new(3, 5), new(3, 5), new(3, 5)],
            [new(4, 6), new(3, 5), new(3, 5), new(3, 5), new(3, 5)],
            [new(4, 6), new(4, 6), new(3, 5), new(3, 5), new(3, 5)],
            [new(4, 6), new(4, 6), new(4, 6), new(3, 5), new(3, 5)],
            [new(5, 7), new(4, 6), new(4, 6), new(4, 6), new(4, 6)],
            [new(5, 7), new(5, 7), new(4, 6), new(4, 6), new(4, 6)],
            [new(6, 8), new(5, 7), new(5, 7), new(5, 7), new(4, 6)],
            [new(6, 8), new(6, 8), new(5, 7), new(5, 7), new(5, 7)],
            [new(8, 10), new(7, 9), new(6, 9), new(6, 8), new(5, 8)],
        ];

        /// <summary>Weights by tier and type of mark.</summary>
        public WeightedData<int>[][] EventMarkTypeChancesPerTier { get; private set; } =
        [
            ByIndex(72, 25, 3),
            ByIndex(65, 30, 4, 1),
            ByIndex(40, 40, 16, 3, 1),
            ByIndex(25, 35, 32, 5, 3),
            ByIndex(20, 25, 35, 15, 5),
            ByIndex(16, 20, 44, 15, 5),
            ByIndex(12, 20, 47, 15, 6),
            ByIndex(8, 20, 48, 16, 8),
            ByIndex(5, 20, 45, 18, 12),
            ByIndex(5, 16, 41, 20, 16),
        ];

        /// <summary>Materials from one enemy, by tier and material.</summary>
        public IntRange[][] EventMinMaxLevelUpMaterialsPerTierEnemy { get; private set; } =
        [
            [new(1, 2), new(1, 2), new(1, 2), new(1, 3)],
            [new(1, 2), new(1, 2), new(1, 2), new(1, 3)],
            [new(1, 2), new(1, 2), new(1, 3), new(1, 4)],
            [new(1, 2), new(1, 3), new(2, 3), new(2, 4)],
            [new(1, 3), new(1, 3), new(2, 4), new(2, 5)],
            [new(1, 3), new(2, 3), new(2, 4), new(2, 5)],
            [new(1, 3), new(2, 4), new(3, 5), new(3, 6)],
            [new(1, 3), new(2, 4), new(3, 5), new(3, 6)],
            [new(1, 4), new(2, 4), new(3, 6), new(3, 7)],
            [new(1, 4), new(2, 5), new(4, 6), new(4, 7)],
        ];

        /// <summary>By battle tier.</summary>
        public WeightedData<string>[][] EventEvolutionMaterialChancesPerTier { get; private set; } =
            [.. Enumerable.Range(1, 20).Select(EvolutionMaterialChances)];

        public WeightedData<string>[] EventShardTypeChances { get; private set; } =
        [
            new("ShardAccessory", 5), new("ShardArmor", 35), new("ShardMinion", 20), new("ShardSpell", 20),
            new("ShardWeapon", 20),
        ];

        public WeightedData<string>[] EventShardGearTypeChances { get; private set; } =
            [new("ShardAccessory", 25), new("ShardArmor", 45), new("ShardWeapon", 30)];

        public WeightedData<string>[] EventGlyphTypeChances { get; private set; } =
            [new("Accessory", 5), new("Armor", 35), new("Minion", 20), new("Spell", 20), new("Weapon", 20)];

        public RarityType RollRarityForCollectableLootTier(int battleTier, RNGoddess rng) =>
            RowOf(CollectableRarityChancesPerTier, battleTier, "Battle Difficulty").GetRandomEntryData(rng);

        public WeightedData<int>[] GetLootShardRuneScrollQualityChancesByTier(int battleTier) =>
            RowOf(ShardRuneScrollQualityChancesByTier, battleTier);

        public string GetLootEvolutionMaterial(int battleTier, RNGoddess rng) =>
            RowOf(EventEvolutionMaterialChancesPerTier, battleTier).GetRandomEntryData(rng);

        static T RowOf<T>(
            T[] table, int battleTier, string what = "Battle Tier",
            [CallerArgumentExpression(nameof(table))] string tableName = "") =>
            battleTier.IsInRange(table)
                ? table[battleTier]
                : throw new KeyNotFoundException(
                    $"{what} {battleTier} is not defined in the {tableName}!! (Only goes to {table.Length})");

        static WeightedData<string>[] EvolutionMaterialChances(int step) =>
        [
            new("Rune", (float)(70 - 0.05 * step)),
            new("Scroll", (float)(30 - 0.05 * step)),
            new("Glyph", (float)(0.1 * step)),
        ];
    }
}
