/*
 * Checks the records that describe a battle: modifiers in text form, enemy lists, scores per
 * difficulty, and the rule sets from which battles are made and back. A rule set creates a battle,
 * a battle can be turned into a rule set again, and a difficulty mode picks the gear score from
 * either of them. The last test covers which hunts are open at a chapter.
 */
namespace Ostrevan.Game.Tests.Data;

public class BattleRecordTests
{
    /// <summary>
    /// The text is name, target and an optional count, which is 1 when missing and raised to 1 when
    /// lower. A closing bar adds an empty part: after the count it makes four parts and spoils the
    /// whole text, after the target it is read as an empty number. Targets must be names; the digit
    /// 7 is refused.
    /// </summary>
    [Theory]
    [InlineData("Poison|Enemy|3", "Poison|Enemy|3")]
    [InlineData("Poison|Both", "Poison|Both|1")]
    [InlineData("Poison|Player|-2", "Poison|Player|1")]
    [InlineData("Poison", "Unknown BattleMod string: Poison")]
    [InlineData("Poison|Enemy|3|", "Unknown BattleMod string: Poison|Enemy|3|")]
    [InlineData("Poison|Foe", "Invalid target type string: Foe")]
    [InlineData("Poison|7", "Invalid target type string: 7")]
    [InlineData("Poison|Enemy|", "Invalid int string: ")]
    public void ModifiersAreStoredAsText(string text, string expected)
    {
        // Turns a failure into its message, so that good and bad texts share one expected column.
        string Read()
        {
            try
            {
                return BattleData.BattleMod.FromString(text).ToString();
            }
            catch (FormatException error)
            {
                return error.Message;
            }
        }

        Assert.Equal(expected, Read());
    }

    /// <summary>
    /// A dungeon is a mini dungeon when one of the two boss ids is 0, whichever it is. With both
    /// set it is a full one.
    /// </summary>
    [Theory]
    [InlineData(BattleData.Type.Dungeon, 0, 100000, true)]
    [InlineData(BattleData.Type.Dungeon, 100000, 0, true)]
    [InlineData(BattleData.Type.Dungeon, 100000, 100001, false)]
    [InlineData(BattleData.Type.Regular, 0, 100000, false)]
    public void AMiniDungeonHasOneBoss(BattleData.Type battleType, int miniBoss, int boss, bool expected) =>
        Assert.Equal(
            expected, new BattleData { BattleType = battleType, MiniBossId = miniBoss, BossId = boss }.IsMiniDungeon);

    [Fact]
    public void ABattleKnowsItsEnemiesAndScores()
    {
        var battle = new BattleData { EnemyIds = [1, 2], BossId = 9, BattleScore = 50, BattleScores = [100, 200] };
        Assert.Equal([1, 2, 9], battle.GetAllEnemyIds());
        Assert.Equal((9, 9), (battle.GetMainEnemyId(), battle.GetLastEnemyId()));
        // An index outside the scores takes the nearest end: -1 gives the first, 7 the last.
        Assert.Equal((100, 200), (battle.GetBattleScore(-1), battle.GetBattleScore(7)));
        // The single score is used only when there is no list.
        Assert.Equal(50, new BattleData { BattleScore = 50 }.GetBattleScore(7));
        Assert.Equal(-1, new BattleData().GetMainEnemyId());
    }

    /// <summary>
    /// The shift is rounded on its own and then added, halves going to the even number. For 3 it is
    /// 1.5, rounded to 2, giving 5; for 5 it is 2.5, also rounded to 2, giving 7.
    /// </summary>
    [Theory]
    [InlineData(1000, 12.5f, 1125)]
    [InlineData(3, 50, 5)]
    [InlineData(5, 50, 7)]
    [InlineData(100, -10, 90)]
    [InlineData(7, 0, 7)]
    public void RulesShiftTheGearScore(int gearScore, float percentage, int expected) =>
        Assert.Equal(
            expected,
            new BattleRuleSetData { EnemyGearScorePercentageOffset = percentage }.GetEnemyGearScore(gearScore));

    /// <summary>
    /// The chest type decides the battle type, and the way back derives the creation rule and
    /// altars from it: a dungeon picks enemies at random and has two altars, the others keep their
    /// order and have none.
    /// </summary>
    [Theory]
    [InlineData(ChestType.Dungeon, BattleData.Type.Dungeon, BattleRuleSetData.EnemyCreationRules.Random, 2)]
    [InlineData(ChestType.Skirmish, BattleData.Type.Skirmish, BattleRuleSetData.EnemyCreationRules.Ordered, 0)]
    [InlineData(ChestType.Story, BattleData.Type.Regular, BattleRuleSetData.EnemyCreationRules.Ordered, 0)]
    public void RulesMakeABattleAndComeFromOne(
        ChestType chestType, BattleData.Type battleType, BattleRuleSetData.EnemyCreationRules creation, int altars)
    {
        var battle = new BattleRuleSetData
        {
            ChestType = chestType, Enemies = [100000], EnemyGearScoreByDifficulty = [150], EnvironmentId = 4,
            BossId = 5,
        }.CreateBattleData();
        Assert.Equal((-1, battleType, 4, 5), (battle.Id, battle.BattleType, battle.EnvironmentId, battle.BossId));

        var rules = BattleRuleSetData.CreateFromBattleData(battle);
        Assert.Equal(
            (creation, altars, 1, 4, "genericchest"),
            (rules.EnemyCreationRule, rules.KillsForAltars!.Length, rules.BaseEnemyCount, rules.EnvironmentId,
                rules.ChestRecipe));
        // Both arrays are passed on, not copied, so a change to the rules' enemies or scores also
        // reaches the battle.
        Assert.Same(battle.EnemyIds, rules.Enemies);
        Assert.Same(battle.BattleScores, rules.EnemyGearScoreByDifficulty);
    }

    /// <summary>
    /// The numbers are the score for the battle, the score for the rules, and the level of the row
    /// returned with the latter.
    /// </summary>
    public static TheoryData<BattleDifficultyData, int, int, int> Difficulties => new()
    {
        { BattleDifficultyData.CreateOriginal(1), 150, 450, 22 },
        { BattleDifficultyData.CreateScaled(1, 10), 200, 200, 10 },
        { BattleDifficultyData.CreateOverride(200, 0), 200, 400, 20 },
    };

    /// <summary>
    /// The offset of 100 percent would double a score, but it is applied only to the override: 200
    /// becomes 400. The original mode takes entry 1 of the list as it is, 450, and the scaled mode
    /// gives 200 for battle and rules alike.
    /// </summary>
    [Theory]
    [MemberData(nameof(Difficulties))]
    public void TheModeChoosesTheGearScore(
        BattleDifficultyData difficulty, int ofBattle, int ofRules, int levelOfRules)
    {
        var rules = new BattleRuleSetData
        {
            EnemyGearScoreByDifficulty = [100, 450], EnemyGearScorePercentageOffset = 100,
        };
        var (gearScore, row) = difficulty.GetGearScoreForBattle(rules);
        Assert.Equal((ofRules, levelOfRules), (gearScore, row.Level));
        var battle = new BattleData { BattleScores = [100, 150] };
        Assert.Equal(ofBattle, difficulty.GetGearScoreForBattle(battle).GearScore);
    }

    [Fact]
    public void HuntsOpenWithTheStoryAndCountFromTheFirst()
    {
        // The chapter index is inclusive: hunt 41 belongs to chapter index 3 and is open at 3 but
        // not at 2.
        Assert.Equal([40, 41], HuntDataManager.GetAvailableHuntsFromUnlockedChapterIndex(3).Select(hunt => hunt.Id));
        Assert.Equal([40], HuntDataManager.GetAvailableHuntsFromUnlockedChapterIndex(2).Select(hunt => hunt.Id));
        Assert.Equal(3, DataManager<HuntData>.Get(41)?.ChapterIndex);
    }
}
