using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestListEntryTests(ServerContentFixture fixture)
{
    /// <summary>The last places are there only for as long as the player has VIP.</summary>
    [Theory]
    [InlineData(30, true, false, true)]
    [InlineData(0, false, true, false)]
    [InlineData(0, true, false, true)]
    public void APlaceForVIPsSaysSo(int days, bool hasChest, bool isLocked, bool isMarked)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", days)));
        using var bench = new MenuBench(member);
        var place = ChestListEntry.Template.Instantiate(bench.Primary.Transform);
        place.SetChestData(hasChest ? member.Chests[0] : null, isVIPSlot: true, member);
        Assert.Equal((isLocked, isMarked), (place.IsVIPLocked, place.VIPSign.ActiveSelf));
        place.SetChestData(member.Chests[0], isVIPSlot: false, member);
        Assert.Equal((false, false), (place.IsVIPLocked, place.VIPSign.ActiveSelf));
    }

    /// <summary>Also by a clock that is a little behind: never more than the whole way.</summary>
    [Fact]
    public void AMinionThatHasJustSetOutCostsWhatItDoesElsewhere()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        var mission = member.ChestMissions[0];
        var start = member.GetDate() + 30;
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeNavigate(mission.ResourceId, new ChangeNavigate("Timer",
            new ChangeLongSet("StartDate", start), new ChangeLongSet("EndDate", start + 3600)))));
        using var bench = new MenuBench(member);
        var place = ChestListEntry.Template.Instantiate(bench.Primary.Transform);
        place.SetChestData(mission.Chest, isVIPSlot: false, member);
        bench.Frames();
        var price = mission.GetSkipCost(member.GetDate())!;
        Assert.Equal(GameVariables.Inst.GetResourceCostToCompleteMission(3600), -price.Value);
        Assert.Equal(RewardUtility.GetDisplayResourceCosts(price, iconFirst: true), place.UnlockNowCostLabel.Text);
    }
}
