/*
 * Checks the adventure steps that hold a player up or sell something: blockers, date gates and
 * merchant products. Player builds an account whose clock stands at 1000, with one adventure and
 * one hero of character 1, the Shaman. The tests set up a step or product directly or from JSON
 * and ask it about that player.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

public class AdventureStepTests
{
    static T Read<T>(string json) => JsonUtility.DeserializeObject<T>(json)!;

    static Member Player(int difficulty = 0, bool completed = false) => new TestAccount(date: 1000)
    {
        new TestResource("AdventureProgress", 1)
        {
            { "Difficulty", difficulty }, { "Completed", completed ? 1 : 0 },
        },
        new TestResource("Hero", 2) { { "CharacterId", 1 } },
    };

    /// <summary>
    /// The text names the first condition set, in the order difficulty, profession, toll, while the
    /// check needs both difficulty and profession to fit. A null profession list asks for nothing,
    /// but an empty one is a requirement no hero meets. A toll does not fail the check.
    /// </summary>
    [Theory]
    [InlineData(-1, null, 0, "", true)]
    [InlineData(2, new[] { (int)ProfessionType.Shaman }, 0, "_DIFFICULTY", true)]
    [InlineData(2, new[] { (int)ProfessionType.Paladin }, 0, "_DIFFICULTY", false)]
    [InlineData(3, null, 5, "_DIFFICULTY", false)]
    [InlineData(-1, new int[0], 5, "_PROFESSION", false)]
    [InlineData(-1, null, 5, "_TOLL", true)]
    public void ABlockerAsksForACondition(int difficulty, int[]? professions, int cost, string kind, bool passes)
    {
        var blocker = new NodeStepBlocker
        {
            DifficultyMinimum = difficulty, ProfessionRequired = professions, CostResourceType = "Coin",
            CostAmount = cost,
        };
        var player = Player(difficulty: 2);

        Assert.Equal($"[ADVENTURE_STEP_BLOCKER{kind}_DESC]", blocker.GetDesciptionTextCode());
        Assert.Equal(passes, blocker.CheckConditions(player.Adventures[0], player.Heroes[0]));
    }

    /// <summary>
    /// No amount means no cost object. An adventure currency gets a different kind of change than
    /// an ordinary resource, yet both carry the amount as a negative number.
    /// </summary>
    [Theory]
    [InlineData("Coin", 0, null)]
    [InlineData("Coin", 5, "ChangeIntRemove")]
    [InlineData("AdventureCurrency1", 5, "ChangeNavigate")]
    public void ABlockerMayTakeAToll(string currency, int amount, string? kind)
    {
        var cost = new NodeStepBlocker { CostResourceType = currency, CostAmount = amount }.GetCost();
        Assert.Equal(kind, cost?.GetType().Name);
        if (cost != null)
            Assert.Equal((-amount, ResourceCache.TypeHash[currency]), (cost.GetAmount(), cost.GetResourceHash()));
    }

    /// <summary>
    /// A keyword with a valid number wins over the gate's own date: ChapterUnlock_1 takes the entry
    /// at index 1, counted from zero, which is 5000. A keyword that does not parse falls back to
    /// 70. Without either the date is -1, and the gate is open.
    /// </summary>
    [Theory]
    [InlineData("{ }", -1)]
    [InlineData("{ 'UnlockDate': 70 }", 70)]
    [InlineData("{ 'UnlockDate': 70, 'UnlockKeyword': 'ChapterUnlock_1' }", 5000)]
    [InlineData("{ 'UnlockDate': 70, 'UnlockKeyword': 'ChapterUnlock_one' }", 70)]
    [InlineData("{ 'UnlockDate': 70, 'UnlockKeyword': 'ChapterUnlock' }", 70)]
    [InlineData("{ 'UnlockDate': 70, 'UnlockKeyword': 'Chapter_1' }", 70)]
    public void AGateOpensAtItsDate(string json, long date)
    {
        var season = Read<SeasonData>("{ 'ChapterQuestUnlockDates': [{ 'Date': 1 }, { 'Date': 5000 }] }");
        var gate = Read<NodeStepDateBlocker>(json);
        Assert.Equal(date, gate.GetUnlockDate(season));
        Assert.Equal(date <= 1000, gate.CanCompleteInvisibly(Player(), season));
    }

    /// <summary>
    /// The time is inclusive: at 1000 a product for 1000 is on offer, one for 1001 is not. The
    /// energy product disappears once the adventure is completed.
    /// </summary>
    [Theory]
    [InlineData("Potion", 0, true, true)]
    [InlineData("Potion", 1000, false, true)]
    [InlineData("Potion", 1001, false, false)]
    [InlineData("adventure_shop_energy", 0, false, true)]
    [InlineData("adventure_shop_energy", 0, true, false)]
    public void SomeProductsAreOfferedForATime(string recipe, long date, bool isCompleted, bool expected)
    {
        var player = Player(completed: isCompleted);
        var product = new NodeStepMerchant.Product { RecipeId = recipe, AvailableTime = date };
        Assert.Equal(expected, product.IsAvailable(player, player.Adventures[0]));
    }
}
