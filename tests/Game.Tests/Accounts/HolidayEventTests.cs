/*
 * Checks which reward tiers of a holiday event have been earned and which are still to be claimed.
 * The event record holds no progress of its own: it refers by resource id to a task, whose id and
 * flags give the current tier. Collected tiers are bits in the event record and are left out of
 * the claimable count.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class HolidayEventTests
{
    const int InProgress = TaskResource.ProgressFlag_InProgress;
    /// <summary>
    /// A completed task keeps its in-progress bit.
    /// </summary>
    const int Completed = TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete;

    static HolidayEventProgressResource Attach(string taskId, int taskFlags, int collected = 0, int eventId = 40) =>
        new TestAccount
        {
            new TestResource("Task", 5) { { "TaskId", taskId }, { "ProgressFlags", taskFlags } },
            new TestResource("HolidayEventProgress", 6)
            {
                { "HolidayEventId", eventId }, { "TaskResourceId", 5 }, { "CollectedFlags0", collected },
            },
        }.Unpack().HolidayEvents[0];

    /// <summary>
    /// A running task earns the tier before its own and a completed one its own: Feast moves from 1
    /// to 2, Light from -1 to 0. An unknown task is treated like the first.
    /// </summary>
    [Theory]
    [InlineData("Light", InProgress, -1)]
    [InlineData("Light", Completed, 0)]
    [InlineData("Feast", InProgress, 1)]
    [InlineData("Feast", Completed, 2)]
    [InlineData("Unknown", InProgress, -1)]
    [InlineData("Unknown", Completed, 0)]
    public void EachTaskEarnsATier(string taskId, int flags, int tier) =>
        Assert.Equal(tier, Attach(taskId, flags).GetCurrentTaskRewardTier());

    [Fact]
    public void CollectedTiersAreLeftOut()
    {
        // Tiers 0 to 2 are earned and bit 0 marks tier 0 as collected, leaving two, of which the
        // first is 1.
        var holiday = Attach("Feast", Completed, 0b0001);
        Assert.Equal((2, 1), (holiday.GetUnclaimedRewardCount(out var first), first));
        Assert.True(holiday.HasRewardsToClaim());
        Assert.True(holiday.HasCollectedAllRewards(1));
        Assert.False(holiday.HasCollectedAllRewards(DataManager<HolidayEventData>.Get(40)!));
    }

    [Fact]
    public void WithoutItsTaskNothingIsEarned()
    {
        // Resource 5 exists but is a hero, so the event's task lookup finds no task and no tier is
        // earned.
        Member member = new TestAccount { new TestResource("Hero", 5) };
        member.Apply(HolidayEventProgressResource.Create(40, 1000, 5));
        Assert.False(member.HolidayEvents[0].HasRewardsToClaim(out var first));
        Assert.Equal(-1, first);
    }

    [Fact]
    public void AnUnknownEventIsAnError() =>
        Assert.Equal(
            "Unknown Holiday Event Id 39",
            Assert.Throws<KeyNotFoundException>(() =>
                Attach("Light", Completed, eventId: 39).GetCurrentTaskRewardTier()).Message);
}
