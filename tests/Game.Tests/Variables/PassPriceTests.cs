/*
 * Checks the prices of passes and their levels, the names of reward categories and the links from
 * tasks to menus. Pass builds an account with a single battle pass and returns its unpacked form,
 * which the price methods read for type, date and horns. A step that can't be bought gives null
 * instead of a price. Tests that need other prices read their own object from text and leave the
 * shared one alone.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Variables;

public class PassPriceTests
{
    const long Reform = 1650326400; // cheaper passes from here on

    static GameVariables Variables => GameVariables.Inst;

    static BattlePassResource Pass(BattlePassType type, long date = Reform, int horns = 0) =>
        new TestAccount
        {
            new TestResource("BattlePass", 1) { { "BattlePassType", type }, { "Date", date }, { "Horns", horns } },
        }.Unpack().BattlePasses[0];

    /// <summary>
    /// The rows agree with 100 horns a level and 1.5 gems a horn, rounded down: 70 missing horns
    /// cost 105 gems, and the last one costs 1. A pass exactly on a level needs the full 100 for
    /// the next.
    /// </summary>
    [Theory]
    [InlineData(130, 70, 105)]
    [InlineData(200, 100, 150)]
    [InlineData(299, 1, 1)] // 1.5 gems
    public void TheNextLevelCostsItsMissingHorns(int horns, int missing, int gems)
    {
        Assert.Equal(gems, Variables.CalculateNextLevelUnlockGemCost(Pass(default, horns: horns), out var required));
        Assert.Equal(missing, required);
    }

    /// <summary>
    /// The date of the pass picks the price list, and a date before the first period has none. The
    /// full price is reported only when an owned step lowers the price: Premium pays 500 of 1000.
    /// </summary>
    [Theory]
    [InlineData(BattlePassType.Free, BattlePassType.Premium, Reform - 1, "Crown -750", 0)]
    [InlineData(BattlePassType.Free, BattlePassType.PremiumPlus, Reform - 1, "Crown -1500", 0)]
    [InlineData(BattlePassType.Premium, BattlePassType.PremiumPlus, Reform, "Crown -500", 1000)]
    [InlineData(BattlePassType.PremiumPlus, BattlePassType.Premium, Reform, null, 0)]
    [InlineData(BattlePassType.Free, BattlePassType.Premium, -1, null, 0)]
    public void APassCostsWhatItsPeriodAsks(
        BattlePassType current, BattlePassType target, long date, string? price, int fullPrice)
    {
        Assert.Equal(price, Variables.GetBattlePassUpgradeCost(Pass(current, date), target, out var full)?.InShort());
        Assert.Equal(fullPrice, full);
    }

    /// <summary>
    /// Steps are added up from the current type: Free pays 500 + 800 = 1300, while Premium pays 800
    /// and gets 1300 as the full price. A type past the end of the price list gives null.
    /// </summary>
    [Theory]
    [InlineData(BattlePassType.Free, BattlePassType.PremiumPlus, "Crown -1300", 0)]
    [InlineData(BattlePassType.Premium, BattlePassType.PremiumPlus, "Crown -800", 1300)]
    [InlineData(BattlePassType.PremiumPlus, BattlePassType.Premium, null, 0)]
    [InlineData(BattlePassType.Free, BattlePassType.PremiumPlus + 1, null, 0)]
    public void ASeasonPassCostsItsSteps(
        BattlePassType current, BattlePassType target, string? price, int fullPrice)
    {
        var season = GameVariables.Read("""{ "Season": { "PremiumSeasonPassUpgradeCost": [500, 800] } }""").Season;
        Assert.Equal(price, season.GetSeasonPassUpgradeCost(Pass(current), target, out var full)?.InShort());
        Assert.Equal(fullPrice, full);
    }

    /// <summary>
    /// The two dates are one second apart, so the change takes effect exactly on the boundary,
    /// where the name gains a number.
    /// </summary>
    [Theory]
    [InlineData(1679356799, "QuestPassReward")]
    [InlineData(1679356800, "QuestPassReward1679356800")]
    public void RewardsHaveACategoryForEachPeriod(long date, string category) =>
        Assert.Equal(category, Variables.GetQuestPassRewardCategoryName(Pass(default, date)));

    /// <summary>
    /// A condition can refine the link of its task type. An unknown BattleType falls back to the
    /// type's general link, CoOp counts by its presence even without a value, and for Craft it
    /// changes nothing. An unknown type has no link, whatever its conditions are.
    /// </summary>
    [Theory]
    [InlineData("WinBattle", "BattleType", "PvP", "menu0=Battles&menu1=Versus")]
    [InlineData("WinBattle", "BattleType", "Dungeon", "menu0=Battles")]
    [InlineData("WinBattle", "CoOp", null, "menu0=Battles&menu1=Party")]
    [InlineData("Craft", "CoOp", null, "menu0=Tavern&tab0=Followers")]
    [InlineData("Unheard", "CoOp", null, null)]
    public void ATaskLeadsToWhereItIsDone(string type, string key, string? value, string? link)
    {
        var task = new TaskData
        {
            Type = type,
            Conditions = new() { ["Difficulty"] = new() { Int = 2 }, [key] = new() { String = value } },
        };
        Assert.Equal(link, Variables.GetTaskDeepLink(task));
    }

    /// <summary>
    /// Conditions stays unset here, and the general link must still be found.
    /// </summary>
    [Fact]
    public void ATaskMayHaveNoConditions() =>
        Assert.Equal("menu0=Shop", Variables.GetTaskDeepLink(new() { Type = "ShopPurchase" }));
}
