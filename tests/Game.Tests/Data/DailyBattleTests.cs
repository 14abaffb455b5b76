/*
 * Checks how DailyBattleDataManager draws daily challenges from the story chapters a member has
 * reached, and when a chapter has a dungeon. The fields put small tables for battles, chapters and
 * rewards in place; xUnit creates the class anew for each case and disposes it afterwards, so no
 * case sees the tables of another. At builds a member with a given quest progress, and
 * GenerateDailyBattles returns changes that count only once they are applied to it, with the pay
 * for won battles handed out separately. The expected texts name table rows, so the tables and the
 * inline data must be changed together.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

/// <summary>
/// Tests of one xUnit collection run one after another. That matters here because the tables are
/// reached through static members such as DataManager&lt;ChapterQuestData&gt;.Get.
/// </summary>
[Collection(GameServicesCollection.Name)]
public sealed class DailyBattleTests : IDisposable
{
    const BattleData.Type Skirmish = BattleData.Type.ChallengeSkirmish;
    const BattleData.Type Dungeon = BattleData.Type.ChallengeDungeon;

    /// <summary>
    /// The amounts 9 and 2 tell which reward row was drawn. Row 2 fits both types and outweighs the
    /// others 1000 to 1, so if its level 99 were let through for a hero of level 5, the expected
    /// level 3 would hardly ever come up.
    /// </summary>
    readonly IDisposable[] tables =
    [
        new OwnTable<BattleData>(new BattleDataManager(), """
            [
              { "Id": 400000, "EnemyIds": [100000] }, { "Id": 400001, "BattleType": "Dungeon" },
              { "Id": 400002, "EnemyIds": [1, 2, 3] }, { "Id": 400003, "BattleType": "Dungeon" }
            ]
            """),
        new OwnTable<ChapterQuestData>(new StoryQuestDataManager(), """
            [
              { "Id": 700000, "NextChapterId": 700001 },
              { "Id": 700001, "ChapterIndex": 1, "Parts": [{ "Steps": [800000, 400000, 400001, 800001] }] },
              { "Id": 700002, "ChapterIndex": 2, "Parts": [{ "Steps": [400003] }, { "Steps": [800002, 400002] }] }
            ]
            """),
        new OwnTable<DailyBattleData>(new DailyBattleDataManager(), """
            [
              { "Id": 0, "Level": 3, "CurrencyType": "Coin", "CurrencyRewards": 9, "Skirmish": true, "Weighting": 1 },
              { "Id": 1, "Level": 3, "CurrencyType": "Gem", "CurrencyRewards": 2, "Dungeon": true, "Weighting": 1 },
              { "Id": 2, "Level": 99, "Skirmish": true, "Dungeon": true, "Weighting": 1000 }
            ]
            """),
        new OwnVariables("""{ "MaxChallengeSlots": 1 }"""),
    ];

    /// <summary>
    /// No seed is set here, so the expected battles must not hang on the numbers drawn: at hero
    /// level 5 just one reward row is left for each type.
    /// </summary>
    readonly RNGoddess rng = new(RNGoddess.Algorithm.MersenneTwister, true);

    public void Dispose()
    {
        foreach (var table in tables) table.Dispose();
    }

    /// <summary>
    /// The flags hold one bit per step, from QuestData.StepStart on. In chapter 700001 the value 3
    /// marks two steps, up to battle 400000, and 15 marks all four, with dungeon 400001. A member
    /// who is at 700002 has 700001 behind them, even with flags 0.
    /// </summary>
    static Member At(int questId, int progressFlags) => new TestAccount
    {
        { "HighestHeroLevel", 5 },
        new TestResource("ProfessionQuestProgress", 1)
        {
            { "Profession", ProfessionType.Paladin },
            new TestResource("QuestProgress", 2) { { "QuestId", questId }, { "ProgressFlags", progressFlags } },
        },
    };

    /// <summary>Chapter, battle, level and reward of the skirmish and the dungeon; how often was drawn.</summary>
    [Theory]
    [InlineData(700000, 0, "0 0 0 0, 0 0 0 0", 0)]
    [InlineData(700001, 3 << QuestData.StepStart, "700001 400000 3 9, 0 0 0 0", 3)]
    [InlineData(700001, 15 << QuestData.StepStart, "700001 400000 3 9, 700001 400001 3 2", 5)]
    [InlineData(700002, 0, "700001 400000 3 9, 700001 400001 3 2", 5)]
    public void ChallengesComeFromReachedChapters(int questId, int progressFlags, string expected, int draws)
    {
        var member = At(questId, progressFlags);
        var seeds = rng.GetSeedCount();

        var changes = DailyBattleDataManager.GenerateDailyBattles(member, rng, out var rewards);

        // A difference is taken because only the numbers used by this one call count; a type
        // without a reached battle uses fewer of them.
        Assert.Equal(draws, rng.GetSeedCount() - seeds);
        foreach (var change in changes) member.Apply(change);
        // Both types get an entry even if no battle was found for them. Such an entry holds zeros,
        // which keeps the order and the number of entries fixed.
        Assert.Equal([Skirmish, Dungeon], member.DailyBattles.Select(battle => battle.BattleType));
        Assert.Equal(expected, string.Join(", ", member.DailyBattles.Select(battle =>
            $"{battle.ChapterId} {battle.BattleId} {battle.BattleLevel} {battle.RewardAmount}")));
        // Nothing is paid, as the member had no won challenge before this draw.
        Assert.Empty(rewards);
    }

    /// <summary>
    /// The first draw is limited to the dungeon, so that a single battle, its reward of 2 gems and
    /// a single replacement can be followed through.
    /// </summary>
    [Fact]
    public void AWonChallengeIsPaidBeforeItIsReplaced()
    {
        var member = At(700001, 15 << QuestData.StepStart);
        foreach (var change in DailyBattleDataManager.GenerateDailyBattles(member, rng, out _, [Dungeon]))
            member.Apply(change);
        var battle = Assert.Single(member.DailyBattles);
        member.Apply(new ChangeNavigate(
            battle.ResourceId, [new ChangeIntSet("DailyBattleState", (int)DailyBattleState.Completed)]));

        var next = DailyBattleDataManager.GenerateDailyBattles(member, rng, out var rewards, [Dungeon]);

        member.Apply(Assert.Single(rewards));
        Assert.Equal(2, member.Gems);
        // The replacement is one change to the same resource, which is why the battle fetched
        // before the second draw now reads Available instead of Completed.
        member.Apply(Assert.Single(next));
        Assert.Equal(DailyBattleState.Available, battle.State);
    }

    /// <summary>
    /// The call itself must throw, as nothing here enumerates its result.
    /// </summary>
    [Fact]
    public void OtherBattlesAreNoChallenges() =>
        Assert.Equal(
            "Unhandled Battle Type for Daily Challenges",
            Assert.Throws<ArgumentException>(() =>
                DailyBattleDataManager.GenerateDailyBattles(At(700001, 0), rng, out _, [BattleData.Type.PvP])).Message);

    /// <summary>
    /// In chapter 700001 the last battle is dungeon 400001; the step 800001 behind it is no battle
    /// and does not count. Chapter 700002 has dungeon 400003 in its first part but ends with battle
    /// 400002, so it has none.
    /// </summary>
    [Fact]
    public void OnlyAChaptersLastBattleMakesItADungeon()
    {
        Assert.Equal(400001, DataManager<ChapterQuestData>.Get(700001)!.GetDungeonId());
        Assert.Null(DataManager<ChapterQuestData>.Get(700002)!.GetDungeonId());

        Member member = new TestAccount
        {
            new TestResource("Dungeon", 1) { { "DungeonChapterId", 700001 }, { "Difficulty", 4 } },
            new TestResource("Dungeon", 2) { { "DungeonChapterId", 700002 } },
        };
        var dungeon = DungeonBattleData.BuildDungeonData(member.Dungeons[0], 12)!;
        Assert.Equal((700001, 12, 4), (dungeon.ChapterId, dungeon.PrimaryPlayerLevel, dungeon.Difficulty));
        // A chapter without a dungeon is an error, whereas a missing dungeon resource just gives
        // null.
        Assert.Throws<InvalidOperationException>(() => DungeonBattleData.BuildDungeonData(member.Dungeons[1], 12));
        Assert.Null(DungeonBattleData.BuildDungeonData(null, 12));
    }
}
