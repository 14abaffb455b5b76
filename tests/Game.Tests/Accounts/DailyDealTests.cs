/*
 * Builds daily deals from small resource trees and checks what is derived from them: type and
 * rarity of the reward, the changes that carry out a purchase, and the order in which a member
 * lists its deals. Deal unpacks an account holding a single deal at 20 Gem. The last test applies
 * created changes to a live Member instead, so its steps build on one another.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class DailyDealTests
{
    static DailyDealResource Deal(string rewardType, string reward) => new TestAccount
    {
        new TestResource("DailyDeal", 1)
        {
            { "RewardType", rewardType }, { "RewardResource", reward }, { "RewardAmount", 3 },
            { "CostResource", "Gem" }, { "CostAmount", 20 },
        },
    }.Unpack().DailyDeals[0];

    /// <summary>
    /// Type and rarity are derived separately: lower-case "gear" matches no type, yet Armor3 still
    /// gives rarity 3, while Coin has no digit at its end and gives -1.
    /// </summary>
    [Theory]
    [InlineData("Gear", "Armor3", CollectableType.Gear, 3)]
    [InlineData("Minion", "Minion2", CollectableType.Minion, 2)]
    [InlineData("gear", "Armor3", CollectableType.None, 3)]
    [InlineData("Currency", "Coin", CollectableType.None, -1)]
    [InlineData("", "", CollectableType.None, -1)]
    public void TheRewardNameTellsTheRarity(string rewardType, string reward, CollectableType type, int rarity)
    {
        var deal = Deal(rewardType, reward);
        Assert.Equal((type, rarity), (deal.GetCollectableType(), deal.GetCollectableRarity()));
    }

    [Fact]
    public void ADealIsARewardAndAPrice()
    {
        var gear = Deal("Gear", "Armor3").GetResourceChanges();
        Assert.Equal("Armor3", Assert.IsType<ChangeObjectAdd>(gear[0]).ResourceType);
        // Index 0 holds the reward and index 1 the price, whose value is negative because it is
        // taken away.
        Assert.Equal(-20, Assert.IsType<ChangeIntRemove>(gear[1]).Value);
        Assert.Equal(3, Assert.IsType<ChangeIntAdd>(Deal("Currency", "Coin").GetResourceChanges()[0]).Value);
        Assert.Equal(GearCategory.Armor, Deal("Gear", "Armor3").GetGearCategory());
    }

    [Fact]
    public void VipDealsComeLastAndSlotsAreReused()
    {
        var data = DataManager<DailyDealData>.Get(1000)!;
        Member member = new TestAccount { new TestResource("DailyDeal", 1) { { "DailyDealIndex", 2 } } };
        member.Apply(DailyDealResource.CreateResource(data, 0, true, null));
        member.Apply(DailyDealResource.CreateResource(data, 1, false, null));
        // The deal created with true has index 0 but is listed after 1 and 2.
        Assert.Equal([1, 2, 0], member.DailyDeals.Select(deal => deal.DealIndex));

        // Passing the deal with index 2 makes the change overwrite that resource, so the count
        // stays at 3 instead of growing to 4.
        member.Apply(DailyDealResource.CreateResource(data, 2, false, member.DailyDeals[1]));
        Assert.Equal(3, member.DailyDeals.Count);
        Assert.Equal("1 Armor3 for 20 Gem", member.DailyDeals[1].GetMinimalDescription());
    }
}
