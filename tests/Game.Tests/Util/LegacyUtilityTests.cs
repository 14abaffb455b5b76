using Ostrevan.Game.Tests.Accounts;
using QuestPass = Ostrevan.Utility.LegacyUtility.v0_39;

namespace Ostrevan.Game.Tests.Util;

public class LegacyUtilityTests
{
    static BattlePassResource Pass(int horns, BattlePassType type = BattlePassType.Free, int flags = 0) =>
        (BattlePassResource)new TestResource("BattlePass")
        {
            { "Horns", horns }, { "BattlePassType", type }, { "CollectedFlags", flags },
        }.View;

    [Fact]
    public void AnOldPassOwesWhatItsFlagsDoNotHold()
    {
        var rewards = QuestPass.GetUncollectedRewards(Pass(95, flags: 2), false, out var flags, out var highest);
        Assert.Equal(
            [("Coin", 500), ("Gem", 50)],
            rewards.Cast<ChangeIntAdd>().Select(reward => (reward.ResourceType, reward.Value)));
        Assert.Equal((7, 3), (flags, highest));
    }

    [Theory]
    [InlineData(29, BattlePassType.Free, false, 0, -1)]
    [InlineData(2000, BattlePassType.Free, false, 30, 30)]
    [InlineData(2000, BattlePassType.Free, true, 0, -1)]
    [InlineData(60, BattlePassType.Premium, true, 2, 2)]
    public void LevelsAreCappedAndThePremiumTrackMustBeBought(
        int horns, BattlePassType type, bool premium, int count, int highest)
    {
        Assert.Equal(count, QuestPass.GetUncollectedRewards(Pass(horns, type), premium, out _, out var actual).Count);
        Assert.Equal(highest, actual);
    }

    [Fact]
    public void FamiliesAmongTheRewardsAreDrawnFrom()
    {
        var relics = Assert.IsType<ChangeWeightedRandom>(QuestPass.GetQuestPassRewardResourceChange(true, 29));
        Assert.Equal(25, relics.PossibleChanges.Length);
        Assert.All(relics.PossibleChanges, relic => Assert.Equal(4, relic.Weight));
        Assert.IsType<ChangeIntAddFollowerCrystal>(QuestPass.GetQuestPassRewardResourceChange(true, 1));
        Assert.Null(QuestPass.GetQuestPassRewardResourceChange(true, 30));
        Assert.Null(QuestPass.GetQuestPassRewardResourceChange(false, -1));
    }

    [Fact]
    public void OldNamesAreStillKnown()
    {
        Assert.Equal(ResourceCache.TypeHash["Relic_03_01"], LegacyUtility.v1_4.GetRelicResourceHash(3, 1));
        Assert.Equal("ShardFire2", LegacyUtility.v1_4.GetShardResourceName("Fire", 2));
    }
}
