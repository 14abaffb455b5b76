using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Data;

public class RandomItemTests
{
    const int Bow = 300010, Spear = 300011;

    readonly RNGoddess rng = new(RNGoddess.Algorithm.MersenneTwister, false);

    public RandomItemTests() => rng.seed(12345);

    [Fact]
    public void OneSeedGivesOneItem()
    {
        RandomItemGenerator.CreateRandomItemWithChanges(
            Bow, rng, out var changes, 40, RarityType.Legendary, ElementType.None, 4, false);

        Assert.Equal(
            "{ChangeIntSet,\"CurrentRarity\", 4} {ChangeIntSet,\"Element\", 4} {ChangeIntSet,\"ItemId\", 300010} "
            + "{ChangeIntSet,\"Level\", 40} {ChangeStringSet,\"AbilityLuaAddress\",\"Volley\"} "
            + "{ChangeIntFlagAdd,\"Flags\", 4} {ChangeStringSet,\"Attribute0\",\"Speed\"} "
            + "{ChangeStringSet,\"Attribute1\",\"Vitality\"} {ChangeStringSet,\"Attribute2\",\"Power\"}",
            string.Join(' ', changes.Select(change => change.Text())));
        Assert.Equal(5, CountDraws());
    }

    [Theory]
    [InlineData(RarityType.Uncommon, ElementType.Fire, -1, 1)]
    [InlineData(RarityType.Rare, ElementType.Fire, (int)ElementType.Fire, 1)]
    [InlineData(RarityType.Rare, ElementType.None, 4, 2)]
    public void RarityUnlocksTheElement(RarityType rarity, ElementType asked, int element, int draws)
    {
        string[]? attributes = null;
        var item = RandomItemGenerator.CreateRandomItem(
            DataManager<ItemData>.Get(Spear)!, rng, 1, rarity, asked, false, ref attributes);
        Assert.Equal((element, draws), (item.ItemElement, CountDraws()));
    }

    [Fact]
    public void RarityBoundsTheLevel()
    {
        string[]? attributes = null;
        ItemDataProgress Create(bool ignoreMaxLevel) => RandomItemGenerator.CreateRandomItem(
            DataManager<ItemData>.Get(Spear)!, rng, 6, RarityType.Common, ElementType.None, ignoreMaxLevel,
            ref attributes);

        Assert.Equal(6, Create(true).Level);
        Assert.Equal(
            "Item level (6) is too high for Common rarity!",
            Assert.Throws<InvalidOperationException>(() => Create(false)).Message);
    }

    /// <summary>The draws fall on the last entry; the walk back from there is the rule.</summary>
    [Theory]
    [InlineData(Bow, "", "", "Speed")]
    [InlineData(Bow, "", "Speed", "Vitality")]
    [InlineData(Bow, "Power", "", "Masteries_01")]
    [InlineData(Bow, "Masteries_01", "", "Speed")]
    [InlineData(Spear, "Power Vitality", "", "Masteries_00")]
    [InlineData(Spear, "Power Masteries_00", "", "Armor")]
    [InlineData(Spear, "Armor Masteries_00", "", "Armor")]
    public void ARejectedAttributeGivesWayToTheOneBefore(int itemId, string rolled, string ignored, string expected)
    {
        var attributes = rolled.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        List<string> all = [.. attributes];
        var onlyOneMore = GameVariables.Read(
            $$"""{ "ItemSecondaryAbilityUnlockRarity": [{{string.Join(',', new int[attributes.Length + 1])}}] }""");
        var lastEntry = Drawing(0.98f);
        var draws = lastEntry.GetSeedCount();

        RandomItemGenerator.RollItemAttributes(
            all, DataManager<ItemData>.Get(itemId)!, attributes, RarityType.Common, lastEntry, onlyOneMore, [ignored]);

        Assert.Equal([.. attributes, expected], all);
        Assert.Equal(1, lastEntry.GetSeedCount() - draws);
    }

    [Fact]
    public void AnUpgradeTellsWhatIsNew()
    {
        Member member = new TestAccount
        {
            new TestResource("Item", 1)
            {
                { "ItemId", Bow }, { "Level", 20 }, { "CurrentRarity", 2 }, { "Element", 3 },
                { "AbilityLuaAddress", "Snare" }, { "Attribute0", "Power" },
            },
        };

        Assert.Equal("{ChangeIntSet,\"Level\", 25}", Upgrade(25, RarityType.Rare));
        Assert.Equal(
            "{ChangeIntSet,\"Level\", 30} {ChangeIntSet,\"CurrentRarity\", 3} "
            + "{ChangeStringSet,\"Attribute1\",\"Masteries_01\"}",
            Upgrade(30, RarityType.Epic));

        string Upgrade(int level, RarityType rarity)
        {
            RandomItemGenerator.UpgradeItemResource(member.Items[0], rng, level, rarity, out var changes);
            return string.Join(' ', changes.Select(change => change.Text()));
        }
    }

    int CountDraws()
    {
        var next = rng.rand();
        var other = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        other.seed(12345);
        var draws = 0;
        while (other.rand() != next) draws++;
        return draws;
    }
}
