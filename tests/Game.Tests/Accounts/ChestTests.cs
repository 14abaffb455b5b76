/*
 * Checks how a chest is created from a reward and what its flags tell. ChestResource.Create
 * returns a change, and the chest exists once the change set is applied to the member.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class ChestTests
{
    [Fact]
    public void ARewardBecomesAChest()
    {
        Member member = new TestAccount();
        var changes = new ChangeSet(0);
        changes.Changes.Add(ChestResource.Create(new RewardData("ChestDungeon", 1, 3), 12, "Dungeon_3", 700004));
        member.ApplyChangeSet(changes);

        var chest = Assert.Single(member.Chests);
        // The kind of chest lives in ChestType: a ChestDungeon reward gives 2, while the resource
        // itself is of type "ChestRegular".
        Assert.Equal((2, 3, 12, "Dungeon_3", 700004), (
            chest.ChestType, chest.Tier, chest.Level, chest.RecipeName, chest.DungeonChapterId));
        Assert.Equal("ChestRegular", chest.Type);
    }

    /// <summary>
    /// A reward that is no chest is refused when the change is built, before a member is touched.
    /// </summary>
    [Fact]
    public void OtherRewardsAreNoChests()
    {
        var coins = new RewardData("Coin", 1, 3);
        var error = Assert.Throws<ArgumentException>(() => ChestResource.Create(coins, 1, "", 0));
        Assert.Equal("Trying to create a chest with invalid chest reward data", error.Message);
    }

    /// <summary>
    /// The flags are independent bits: 1 means unlocked, 2 means the mission was skipped, and 3
    /// means both.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, true, false)]
    [InlineData(2, false, true)]
    [InlineData(3, true, true)]
    public void FlagsTellHowAChestWasOpened(int flags, bool isUnlocked, bool wasSkipped)
    {
        Member member = new TestAccount { new TestResource("ChestRegular", 1) { { "Flags", flags } } };
        Assert.Equal((isUnlocked, wasSkipped), (member.Chests[0].IsUnlocked, member.Chests[0].WasMissionSkipped));
    }
}
