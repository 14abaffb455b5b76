using Ostrevan.Game.Tests.Util;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class CollectableCostTests
{
    static GameVariables Variables => GameVariables.Inst;

    static TestCollectable Sword(int level, int rarity) =>
        new() { Level = level, RarityIndex = rarity, ElementIndex = 3, RelicType = 7 };

    [Theory]
    [InlineData(1, 5, 0, "Coin -168, ShardWeapon -28")]
    [InlineData(5, 6, 1, "Coin -72, ShardWeapon -8")]
    [InlineData(15, 16, 2, "Coin -192, ShardWeapon -64")]
    [InlineData(45, 46, 5, "Coin -552, ShardWeapon -540, GlyphWeapon -2")]
    [InlineData(9, 9, 1, "")]
    public void Levels(int level, int targetLevel, int rarity, string costs) =>
        Assert.Equal(costs, Variables.GetCollectableLevelUpCost(Sword(level, rarity), targetLevel)!.InShort());

    [Fact]
    public void TheRarityLimitsTheLevel()
    {
        using var log = new RecordedLog();
        Assert.Null(Variables.GetCollectableLevelUpCost(Sword(5, 0), 6));
        Assert.Equal(["Trying to reach a level we are not able to: 6. Current rarity is Common, so our perceived max "
            + "level is 5. ShardType: Weapon"], log.Errors);
    }

    [Fact]
    public void MaterialsHaveNoAmounts()
    {
        var materials = Variables.GetCollectableLevelUpMaterials(Sword(1, 0), 1, 50, ignoreRarity: true);
        Assert.Equal("Coin 0, ShardWeapon 0, GlyphWeapon 0", materials!.InShort());
    }

    [Theory]
    [InlineData(0, 1, "Rune0 -1")]
    [InlineData(2, 3, "Rune2_03 -3, Relic1 -2")]
    [InlineData(4, 5, "Rune4_03 -4, Relic3_07 -4, GlyphWeapon -4")]
    [InlineData(3, 5, "Rune3_03 -4, Relic2 -3, GlyphWeapon -6, Rune4_03 -4, Relic3_07 -4")]
    [InlineData(5, 5, "")]
    public void Evolutions(int rarity, int targetRarity, string costs) => Assert.Equal(
        costs, Variables.GetCollectableEvolveCostToRarity(Sword(1, rarity), targetRarity).InShort());

    [Fact]
    public void NothingComesAfterTheLastRarity()
    {
        AssertError("Cannot evolve collectable any further!",
            () => Variables.GetCollectableEvolveCost(Sword(50, 5), null, null));
        AssertError("[targetRarity] Cannot evolve collectable any further!",
            () => Variables.GetCollectableEvolveCostToRarity(Sword(50, 5), 6));
    }

    [Theory]
    [InlineData(6, 1, "Coin -132, ShardWeapon -18, Rune0 -1")]
    [InlineData(6, 0, "")] // out of reach
    [InlineData(5, 0, "Coin -60, ShardWeapon -10")]
    public void Upgrades(int targetLevel, int targetRarity, string costs)
    {
        using var log = new RecordedLog();
        Assert.Equal(costs, Variables.GetCollectableUpgradeCost(Sword(4, 0), targetLevel, targetRarity).InShort());
    }

    [Fact]
    public void AnEvolutionMayTakeOtherCollectables()
    {
        var variables = GameVariables.Read("""{ "EvolveCostPerRarity": { "Uncommon": { "Collectable": 2 } } }""");
        variables.GetCollectableUpgradeCost(Sword(5, 0), 5, 1, out var sacrifices);
        Assert.Equal(2, sacrifices);
        AssertError("The amount of sacrificing collectables does not match!",
            () => variables.GetCollectableEvolveCost(Sword(5, 0), [81], null));
    }

    [Theory]
    [InlineData(5, 0, 0, 0)]
    [InlineData(6, 0, 1, 1)]
    [InlineData(50, 0, 5, 4)]
    [InlineData(51, 0, 5, 0)]
    [InlineData(6, 3, 1, 3)]
    public void RaritiesAndShardsOfLevels(int level, int startIndex, int rarity, int shardQuality) =>
        Assert.Equal((rarity, shardQuality), (Variables.GetRarityForLevel(level),
            Variables.GetShardQualityRequiredForLevel(level, startIndex)));

    [Fact]
    public void AbilitiesComeWithRarities() => Assert.Equal(
        [0, 1, 1, 2, 3, 4], Enumerable.Range(0, 6).Select(Variables.GetNumSecondaryAbilitiesForRarity));

    [Theory]
    [InlineData(10, 12, false)]
    [InlineData(12, 12, true)]
    [InlineData(50, 60, true)]
    public void TheHeroLimitsTheLevel(int heroLevel, int itemLevel, bool canUpgrade)
    {
        Assert.Equal(canUpgrade, Variables.CanUpgradeCollectable(heroLevel, itemLevel));
        Assert.True(GameVariables.Read("""{ "ApplyLevelRequirement": false }""")
            .CanUpgradeCollectable(heroLevel, itemLevel));
    }
}
