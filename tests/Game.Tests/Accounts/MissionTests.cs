/*
 * Checks minion missions and chest missions: stat and element requirements, bonus chance, reward
 * parsing, the cost of skipping the remaining time, and validation. Minion missions ask for stats
 * and elements by place, and the surplus over the required stats feeds the bonus chance. Both
 * kinds read their time from a Timer below them. Dates are passed in explicitly, so prices don't
 * depend on a clock.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class MissionTests
{
    const int Might = (int)MinionStatType.Might;
    const int Speed = (int)MinionStatType.Speed;

    static MinionMissionResource Mission(TestResource mission) =>
        new TestAccount { mission }.Unpack().MinionMissions[0];

    static MinionMissionResource Mission(RarityType rarity, params int[] requiredStats) =>
        Mission(new TestResource("MinionMission", 1) { { "Rarity", rarity }, { "RequiredStats", requiredStats } });

    /// <summary>
    /// The three places ask for 600, 400 and 400, each compared with the team's total for its stat.
    /// Might 500 misses the first place but is 100 over the third, and Speed 450 is 50 over the
    /// second, so the surplus is 150 although the requirements aren't met.
    /// </summary>
    [Theory]
    [InlineData(500, 450, false, 50 + 100)]
    [InlineData(600, 400, true, 0 + 0 + 200)]
    [InlineData(700, 300, false, 100 + 300)]
    public void AnAmountBelongsToAPlaceNotToAStat(int might, int speed, bool areMet, int over)
    {
        var mission = Mission(RarityType.Mythic, Might, Speed, Might);
        // The starting 7 must not show up in the result: the method overwrites the value rather
        // than adding to it.
        var statsOver = 7;
        Assert.Equal(areMet, mission.AreStatRequirementsMet(
            [new() { Might = might, Cunning = 9 }, null, new() { Speed = speed }], ref statsOver));
        Assert.Equal(over, statsOver);
        // Might is asked for twice, and the first place's 600 is returned; a stat not asked for
        // gives -1.
        Assert.Equal((600, 400, -1), (
            mission.GetStatRequirement(MinionStatType.Might), mission.GetStatRequirement(MinionStatType.Speed),
            mission.GetStatRequirement(MinionStatType.Cunning)));
    }

    /// <summary>
    /// An unmet requirement gives no chance, as with 39, and neither does a Common mission. At 100
    /// the Uncommon one has 60 points to spare, so the chance is 0.07 + 0.005 * 60 = 0.37.
    /// </summary>
    [Theory]
    [InlineData(RarityType.Common, 100, 0f)]
    [InlineData(RarityType.Uncommon, 39, 0f)]
    [InlineData(RarityType.Uncommon, 100, 0.07f + 0.005f * 60)]
    public void SurplusStatsRaiseTheBonusChance(RarityType rarity, int might, float chance)
    {
        Member member = new TestAccount { new TestResource("Stablemaster", 1) { { "Level", 7 } } };
        Assert.Equal(chance, Mission(rarity, Might).CalcBonusRewardChance(member, [new() { Might = might }]));
    }

    [Fact]
    public void OnlySomeSlotsNeedAnElement()
    {
        // The array covers slots 0 and 1 only; an index before or after it means no element is
        // required.
        var mission = Mission(new TestResource("MinionMission", 1) { { "RequiredElements", new[] { 2, 4 } } });
        Assert.Equal([ElementType.None, ElementType.Fire, ElementType.Dark, ElementType.None],
            new[] { -1, 0, 1, 2 }.Select(mission.GetRequiredElementForSlot));
    }

    /// <summary>
    /// The text must hold exactly one change. An empty list fails with the same message as two
    /// changes, and anything after the closing bracket is refused as well.
    /// </summary>
    [Theory]
    [InlineData("[{ChangeIntAdd,\"Coin\",5}]", null)]
    [InlineData("[]", "To many rewards")]
    [InlineData("[{ChangeIntAdd,\"Coin\",5},{ChangeIntAdd,\"Gem\",5}]", "To many rewards")]
    [InlineData("[{ChangeIntAdd,\"Coin\",5}][]", "Excess resource change tokens?!")]
    public void ARewardIsOneChange(string text, string? message)
    {
        var parser = new RecipeParser();
        var mission = Mission(new TestResource("MinionMission", 1) { { "Reward", text } });
        var error = Record.Exception(() => mission.GetMainRewardChange(parser));
        Assert.Equal(message, error?.Message);
        // The mission has no bonus reward text, which gives null rather than a parsing error.
        Assert.Null(mission.GetBonusRewardChange(parser));
    }

    [Fact]
    public void MinionMissionsAreInOrder()
    {
        Member member = new TestAccount
        {
            new TestResource("MinionMission", 9), new TestResource("MinionMission", 4),
            new TestResource("MinionMission", 7),
        };
        // The list is sorted by resource id, whatever the order in the tree.
        Assert.Equal([4L, 7, 9], member.MinionMissions.Select(mission => mission.ResourceId));
    }

    /// <summary>
    /// Prices are negative because they are amounts to remove. They shrink as the end at 1000 comes
    /// nearer, and at the end itself there is none. Both kinds cost 20 before the start, but minion
    /// missions get cheaper towards the end: 2 instead of 4 with one second left.
    /// </summary>
    [Theory]
    [InlineData(399, -20, -20)]
    [InlineData(879, -8, -6)]
    [InlineData(999, -4, -2)]
    [InlineData(1000, null, null)]
    public void TheRestOfTheTimeHasAPrice(long date, int? price, int? priceOfMinions)
    {
        var timer = new TestResource("Timer", 3) { { "StartDate", 400 }, { "EndDate", 1000 } };
        Member member = new TestAccount
        {
            new TestResource("Mission", 1) { timer }, new TestResource("MinionMission", 2) { timer },
            new TestResource("MinionMission", 4),
        };
        var chestMission = member.ChestMissions[0];
        var minionMission = member.MinionMissions[0];
        Assert.Equal(600, chestMission.Timer!.Duration);
        Assert.Equal((price, priceOfMinions), (chestMission.GetSkipCost(date)?.Value, minionMission.GetSkipCost(date)?.Value));
        Assert.Equal(price == null, minionMission.IsTimerFinished(date));

        var idle = member.MinionMissions[1];
        // A mission without a timer has no price either, yet it isn't finished, so a null price
        // alone doesn't prove that the time is up.
        Assert.Null(idle.GetSkipCost(date));
        Assert.False(idle.IsTimerFinished(date));
    }

    [Fact]
    public void AChestMissionNeedsItsMinionItsChestAndItsTimer()
    {
        // The checks run in the order minion, chest, timer and stop at the first failure, so
        // adding one resource at a time brings up the next message.
        var account = new TestAccount
        {
            new TestResource("Mission", 1) { { "MinionResourceId", 2 }, { "ChestResourceId", 3 } },
        };
        Assert.Equal("Minion not found: 2", ErrorOf(account));
        // The chest counts as unlocked when the mission names a chest id that is no longer in the
        // account; once chest 3 exists, the result turns false.
        Assert.True(account.Unpack().ChestMissions[0].HasUnlockedChest);
        account.Add(new TestResource("Minion", 2));
        Assert.Equal("Chest not found: 3", ErrorOf(account));
        account.Add(new TestResource("ChestRegular", 3));
        Assert.Equal("Timer not found", ErrorOf(account));
        Assert.False(account.Unpack().ChestMissions[0].HasUnlockedChest);

        // Unpacking again for each call makes sure that resources added in the meantime are seen.
        static string ErrorOf(TestAccount account) => Assert.Throws<InvalidOperationException>(
            () => account.Unpack().ChestMissions[0].OnValidate(null)).Message;
    }
}
