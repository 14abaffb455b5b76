/*
 * Checks additions whose amount, resource or both are drawn at random. Each drawing test takes the
 * generator's seed count before and after applying, because two sides that share a seed stay in
 * step only if they draw equally often. Once applied, a change holds its result, so its text can
 * be applied elsewhere without drawing again. NewChange supplies the chest level, which the text
 * form does not carry.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class RandomAmountTests
{
    /// <summary>What is added, and with how many draws: client and server must draw alike.</summary>
    [Theory]
    [InlineData("{ChangeIntAddRandom,'Coin',5,5}", 0, 0.9f, "Coin", 5, 1)]
    [InlineData("{ChangeIntAddRandom,'Coin',5,14}", 0, 0.95f, "Coin", 14, 1)]
    [InlineData("{ChangeIntAddRandomAndDouble,'Coin',5,5 0}", 0, 0.9f, "Coin", 5, 1)]
    [InlineData("{ChangeIntAddRandomAndDouble,'Coin',5,5 1}", 0, 0.9f, "Coin", 10, 2)]
    [InlineData("{ChangeIntAddRandomWithAmountByChestLevel,'Coin',10,19,2.5}", 3, 0.05f, "Coin", 17, 1)]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Rune',5,5}", 25, 0.4f, "Rune1", 5, 2)]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'ShardWeapon',5,5}", 35, 0.9f, "ShardWeapon3", 5, 2)]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Relic',5,5}", 25, 0.9f, "Relic2", 5, 2)]
    public void ARandomAmountIsAdded(
        string text, int chestLevel, float draw, string resource, int amount, int draws)
    {
        // Fixed bounds such as 5,5 still cost a draw. Doubling costs a second one when its chance
        // is 1 but none when it is 0, and the quality costs one besides the amount. In the case by
        // chest level, 17 fits a draw of 10 plus 3 * 2.5 = 7.5 with the fraction dropped.
        var root = Record("Root");
        var rng = Drawing(draw);
        var seeds = rng.GetSeedCount();

        var change = NewChange(text, chestLevel).ApplyTo(root, rng: rng);

        Assert.Equal((amount, amount), (root.GetInt(resource), change.Value));
        Assert.Equal(draws, rng.GetSeedCount() - seeds);
        // In the log the change reads as a plain ChangeIntAdd of the drawn resource and amount.
        Assert.Equal($"{{ChangeIntAdd,\"{resource}\",{amount}(,0)}}", change.Text(forLogs: true));
    }

    /// <summary>
    /// At chest level 35 the quality is 3, and these two materials then get a suffix from _00 to
    /// _04. That takes a third draw, which ShardWeapon at the same level does not need.
    /// </summary>
    [Theory]
    [InlineData("Rune")]
    [InlineData("Scroll")]
    public void RareRunesAndScrollsAreOfAnElement(string material)
    {
        var rng = Drawing(0.9f);
        var seeds = rng.GetSeedCount();
        var change = NewChange($"{{ChangeIntAddRandomWithQualityByChestLevel,'{material}',5,5}}", 35)
            .ApplyTo(Record("Root"), rng: rng);
        Assert.Matches($"^{material}3_0[0-4]$", change.ResourceType);
        Assert.Equal(3, rng.GetSeedCount() - seeds);
    }

    /// <summary>
    /// The checks come before the first draw and before any field is created, so a failure leaves
    /// both the generator and the root as they were.
    /// </summary>
    [Theory]
    [InlineData("{ChangeIntAddRandom,'Coin',6,5}", "Value range is invalid! (6 - 5)")]
    [InlineData("{ChangeIntAddRandomAndDouble,'Level',5,5 1}", "disallowed int field Level")]
    [InlineData("{ChangeIntAddRandomWithAmountByChestLevel,'Coin',1,1,1}",
        "Chest Level is not set on ChangeIntAddRandomWithAmountByChestLevel!")]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Rune',1,1}",
        "Chest Level is not set on ChangeIntAddRandomWithQualityByChestLevel!")]
    [InlineData("{ChangeIntAddRandomFromPool,'Coin',1,[]}", "No Data for weighted data collection!")]
    public void AnImpossibleAdditionDrawsNothing(string text, string message)
    {
        var root = Record("Root");
        var rng = Drawing(0);
        var seeds = rng.GetSeedCount();
        var error = Assert.Throws<InvalidOperationException>(() => Read(text).ApplyTo(root, rng: rng));
        Assert.Equal((message, 0, 0), (error.Message, rng.GetSeedCount() - seeds, root.NumField));
    }

    /// <summary>
    /// Each of the 40 units is drawn separately, so there are 40 draws. Shard0 has the weight 0 and
    /// gets none, which is why gems and coins add up to 40.
    /// </summary>
    [Fact]
    public void UnitsAreDrawnFromAPool()
    {
        // The closing brace is left off so that the drawn list can be put in before it further
        // down.
        const string Text = "{ChangeIntAddRandomFromPool,\"Coin\",40,[{1,\"Coin\"},{0,\"Shard0\"},{1,\"Gem\"}]";
        var root = Record("Root");
        var rng = Drawing(0.9f);
        var seeds = rng.GetSeedCount();
        var pool = (ChangeIntAddRandomFromPool)Read(Text + "}");
        Assert.Equal(Text + "}", pool.Text());
        Assert.Equal(
            ["Coin", "Shard0", "Gem"],
            pool.PossibleChanges.Select(entry => entry.Data.As<ChangeIntAdd>()!.ResourceType));

        pool.ApplyTo(root, rng: rng);

        var gems = root.GetInt("Gem");
        var coins = root.GetInt("Coin");
        Assert.Equal((40, 40), (gems + coins, rng.GetSeedCount() - seeds));
        Assert.InRange(coins, 1, 39);
        Assert.Equal($"{Text},[{{ChangeIntAdd,\"Gem\",{gems}}},{{ChangeIntAdd,\"Coin\",{coins}}}]}}", pool.Text());

        // What arrives drawn is given as it is.
        Read(pool.Text()).ApplyTo(root);
        // No generator is passed this time. The same amounts arrive once more, which doubles both.
        Assert.Equal((2 * gems, 2 * coins), (root.GetInt("Gem"), root.GetInt("Coin")));
    }

    /// <summary>
    /// With an amount of 0 the empty pool is not looked at, whereas an amount of 1 fails above.
    /// Then becomes an empty list, not null.
    /// </summary>
    [Fact]
    public void AnEmptyDrawGivesNothing()
    {
        var pool = new ChangeIntAddRandomFromPool("", 0, []).ApplyTo(Record("Root"));
        Assert.Empty(pool.Then!);
        Assert.True(pool.Applied);
    }

    /// <summary>
    /// Before drawing, the doubling kind is written as a plain addition of 0, so its range and
    /// chance are lost in the text. The kind by quality keeps its name and range.
    /// </summary>
    [Theory]
    [InlineData("{ChangeIntAddRandomAndDouble,'Coin',5,10 0.25}", "{ChangeIntAdd,'Coin',0}")]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Rune',1,2}",
        "{ChangeIntAddRandomWithQualityByChestLevel,'Rune',1, 2}")]
    public void AnUndrawnTextIsWritten(string text, string written) =>
        Assert.Equal(written.Replace('\'', '"'), Read(text).Text());

    /// <summary>
    /// For kinds without a chest level the argument has no effect.
    /// </summary>
    static ChangeIntAdd NewChange(string text, int chestLevel)
    {
        var change = (ChangeIntAdd)Read(text);
        if (change is ChangeIntAddRandomWithAmountByChestLevel byAmount) byAmount.ChestLevel = chestLevel;
        if (change is ChangeIntAddRandomWithQualityByChestLevel byQuality) byQuality.ChestLevel = chestLevel;
        return change;
    }
}
