namespace Ostrevan.Game.Tests.Accounts;

public class OfferedBattleTests
{
    static TestResource Daily(int id, BattleData.Type type, int slot, int battleId = 0) => new("DailyBattle", id)
    {
        { "BattleType", type }, { "DailyBattleSlotIndex", slot }, { "BattleId", battleId }, { "Level", 14 },
        { "DailyBattleState", DailyBattleState.Completed },
    };

    [Fact]
    public void DailyBattlesAreSortedByTypeAndSlot()
    {
        Member member = new TestAccount
        {
            Daily(1, BattleData.Type.Skirmish, 1), Daily(2, BattleData.Type.Regular, 2),
            Daily(3, BattleData.Type.Dungeon, 0),
        };
        Assert.Equal([2L, 3, 1], member.DailyBattles.Select(battle => battle.ResourceId));
        Assert.Equal("1 - Skirmish lv14: Completed", member.DailyBattles[2].ToString());
    }

    [Fact]
    public void ADailySlotIsFilledAgain()
    {
        Member member = new TestAccount { Daily(1, BattleData.Type.Skirmish, 1, 400005) };
        var battle = member.DailyBattles[0];
        var data = new DailyBattleData { Level = 20, CurrencyType = "Gem", CurrencyRewards = 5 };

        member.Apply(DailyBattleResource.Create(member, 1, BattleData.Type.Skirmish, 700002, 400006, data, null));
        Assert.Equal((400006, 20, DailyBattleState.Available), (battle.BattleId, battle.BattleLevel, battle.State));
        member.Apply(battle.GetRewardChange());
        Assert.Equal(5, member.Gems);

        member.Apply(DailyBattleResource.Create(member, 1, BattleData.Type.Skirmish, 700002, 0, data, null));
        Assert.Equal((0, 0, 0, 0, 0, false), (
            battle.BattleId, battle.ChapterId, battle.BattleLevel, battle.RewardHash, battle.RewardAmount,
            battle.IsValid()));

        member.Apply(DailyBattleResource.Create(member, 2, BattleData.Type.Skirmish, 700002, 400007, data, null));
        Assert.Equal([0, 400007], member.DailyBattles.Select(slot => slot.BattleId));
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(40, 40)]
    public void AHeroMeetsADefeatedEnemyAgain(int levelOverride, int level)
    {
        Member member = new TestAccount
        {
            new TestResource("Hero", 1) { { "Level", 3 }, { "EnemiesDefeated1", 1 << 5 } },
        };
        var hero = member.Heroes[0];
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        for (var seed = 1u; seed <= 50; seed++)
        {
            rng.seed(seed);
            member.Apply(new ChangeNavigate(1, SingleBattleResource.CreateResource(2, hero, rng, levelOverride)));
            var battle = Assert.Single(hero.SingleBattles).CreateBattleData();
            Assert.Equal((2, 100037), (battle.Id, Assert.Single(battle.EnemyIds!)));
            Assert.InRange(battle.EnvironmentId, 1, 5);
            Assert.InRange(battle.BattleScore, Math.Max(1, level - 5), level + 5);
        }
    }

    [Fact]
    public void AHeroWithoutVictoriesMeetsTheFirstEnemy()
    {
        Member member = new TestAccount { new TestResource("Hero", 1) };
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        var battle = (ChangeObjectAdd)SingleBattleResource.CreateResource(0, member.Heroes[0], rng, 0);
        Assert.Equal(100000, battle.Then!.OfType<ChangeIntSet>().Single(set => set.ResourceType == "EnemyId").Value);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(3)]
    public void AHeroHasThreeSlots(int index)
    {
        var account = new TestAccount
        {
            new TestResource("Hero", 1) { new TestResource("SingleBattle", 2) { { "BattleIndex", index } } },
        };
        Assert.Equal(
            "Invalid battle index!", Assert.Throws<InvalidOperationException>(account.Unpack).Message);
    }
}
