/*
 * Checks how a client applies the server's change sets: what ends up in the account, what is
 * reported for display, and what remains when a change cannot be applied.
 */
using Reltor;

namespace Ostrevan.Client.Tests.Net;

public sealed class AccountChangeTests(ServerContentFixture fixture)
{
    [Fact]
    public void ANewRecordKeepsTheNumberOfTheServerAndIsNoReward()
    {
        var server = new FakeServer(fixture);
        var date = server.Client.Member!.GetDate() + 30 * TimeUtility.SECONDS_IN_DAY;
        // The order counts: the first change brings the weekly record with id 987654, and the 5
        // crests then go into it.
        var set = ChangeSet.Of(
            date, new ChangeNavigateMemberWeeklyData(date, []) { ResourceId = 987654 }, new ChangeIntAdd("Crests", 5));
        var reply = Blob.Of(set);
        reply.SetOffset(0);
        var shown = server.Client.ApplyChanges(reply);

        // The new record itself is not among the changes to display.
        Assert.IsType<ChangeIntAdd>(Assert.Single(shown));
        Assert.Equal(5, Assert.Single(server.Client.Member.WeeklyDatas, record => record.ResourceId == 987654).GetInt("Crests"));
    }

    [Fact]
    public void AChangeThatDoesNotFitAsksForTheAccountAnew()
    {
        var server = new FakeServer(fixture);
        // No object of the account has this id, so the removal throws, and the client also notes
        // that it needs a reset.
        Assert.Throws<InvalidOperationException>(() => server.Client.Apply(ChangeSet.Of(0, new ChangeObjectRemove(long.MaxValue))));
        Assert.Equal((true, "[ACCOUNT_OUT_OF_STEP]"), (server.Client.ForceReset, server.Client.ForceResetReason));
    }
}
