using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Game.Tests.Variables;

public class SalvageTests
{
    static GameVariables Variables => GameVariables.Inst;

    static TestCollectable Item(int level, int rarity) => new()
    {
        ResourceHash = ResourceCache.TypeHash["Item"],
        Level = level,
        RarityIndex = rarity,
        ElementIndex = 3,
        RelicType = 7,
    };

    [Theory]
    [InlineData(0, 0, "Coin 5, ShardWeapon 2 to 5")]
    [InlineData(1, 0, "Coin 5, ShardWeapon 2 to 5")]
    [InlineData(10, 2, "Coin 90, ShardWeapon 23 to 35")]
    [InlineData(50, 5, "Coin 1729, ShardWeapon 1141 to 1189")] // ten glyphs tip the shards over
    public void PartOfTheLevelsComesBack(int level, int rarity, string rewards) =>
        Assert.Equal(rewards, Variables.GetSalvageGuaranteedRewards(Item(level, rarity)).InShort());

    [Theory]
    [InlineData(4, 0, "Rune0 1 (0.4)")]
    [InlineData(4, 1, "Rune1 1 (0.4), Relic0 1 (0.4)")]
    [InlineData(50, 5, "Rune4_03 1 (5), Relic3_07 1 (5)")]
    public void ChancesGrowWithTheLevel(int level, int rarity, string rewards)
    {
        var possible = Variables.GetSalvagePossibleRewards(Item(level, rarity));
        Assert.Equal(rewards, string.Join(", ", possible.Select(InShort)));

        static string InShort((ResourceChange Reward, float Chance) possible) =>
            FormattableString.Invariant($"{new[] { possible.Reward }.InShort()} ({possible.Chance})");
    }

    /// <summary>Paid up to level 10, given up to 33 with two rarities, and paid once more.</summary>
    [Fact]
    public void LevelsBeforeAndAfterAGiftComeBack()
    {
        var item = new TestCollectable
        {
            ResourceHash = ResourceCache.TypeHash["Item"], Level = 34, RarityIndex = 3, Given = new GivenLevels(10, 33, 2),
        };
        Assert.Equal("Coin 116, ShardWeapon 41 to 49", Variables.GetSalvageGuaranteedRewards(item).InShort());
    }

    [Theory]
    [InlineData(-1, 2, 0)]
    [InlineData(3, 24, 3)]
    [InlineData(9, 60, 4)]
    public void ShardsOfRarities(int rarity, int fewest, int quality) =>
        Assert.Equal((fewest, quality), (Variables.GetShardAmountRangeForRarity(rarity).X,
            Variables.GetSalvagedShardIndexByRarity(rarity)));
}
