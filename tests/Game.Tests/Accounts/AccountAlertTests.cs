/*
 * Checks the counts behind an account's notification badges: new items, goals, bounties, minions,
 * citadel skills and kingdom notices. A TestAccount is filled with fields and resources and
 * converted to a Member, whose counting methods are then compared with hand-made totals. Several
 * tests read only the citadel or kingdom value from GetAnchorNotificationCounts and discard the
 * rest.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountAlertTests
{
    /// <summary>
    /// The bit in Flags that makes an item or minion count as new; other bits may be set beside it,
    /// as in New + 16.
    /// </summary>
    const int New = 4;

    /// <summary>
    /// The progress is a set of bits: 4 counts as ready to collect, while 12, which is 4 + 8, no
    /// longer does.
    /// </summary>
    static TestResource Task(int id, string context, int progress) => new("Task", id)
    {
        { "Context", context }, { "ProgressFlags", progress },
    };

    [Theory]
    [InlineData(0, 3, 2)]
    [InlineData(1 << 5, 3, 1)]
    public void NewCopiesOfOneKindCountOnce(int seen, int all, int unique)
    {
        Member member = new TestAccount
        {
            { "UniqueItemSeen0", seen },
            new TestResource("Item", 1) { { "ItemId", 300005 }, { "Flags", New } },
            new TestResource("Item", 2) { { "ItemId", 300005 }, { "Flags", New + 16 } },
            new TestResource("Item", 3) { { "ItemId", 300006 }, { "Flags", New } },
            new TestResource("Item", 4) { { "ItemId", 300007 } },
        };
        // Three copies carry the flag, in two kinds. The seen bit takes one kind out of the unique
        // count, but leaves the count of copies at 3.
        Assert.Equal((all, unique), (member.GetNumNewItems(false), member.GetNumNewItems(true)));
    }

    [Fact]
    public void GoalsCountOnceTheMenuShowsThem()
    {
        // Builds a fresh account per call, so the one without the flag and the one with it don't
        // affect each other.
        TestAccount Account() =>
        [
            Task(1, "Goals_Battle", 4), Task(2, "Goals_Battle", 12), Task(3, "Goals_Heroes", 4),
            Task(4, "DailyBounties", 4),
        ];
        // Goals are ready here too, but without the navigation bar flag none is counted.
        Assert.Equal(0, Account().Unpack().GetNumGoalsReadyToCollect(null));

        var account = Account();
        account.Add("AccountFlags0", 1 << (int)AccountFlag.DisplayNavigationBar);
        Member member = account;
        // An empty context takes in the goals of battle and heroes, 1 + 1, but not the bounty; a
        // context without goals gives 0.
        Assert.Equal((2, 1, 0), (
            member.GetNumGoalsReadyToCollect(""), member.GetNumGoalsReadyToCollect("Goals_Heroes"),
            member.GetNumGoalsReadyToCollect("Goals_Progress")));
        Assert.Equal(1, member.GetNumBountiesReadyToCollect());
        member.GetAnchorNotificationCounts(false, out _, out var citadel, out _, out _, out _, true);
        // Two goals and one bounty.
        Assert.Equal(3, citadel);
    }

    /// <summary>Its page of minions counts the same.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1 << 1, 1)]
    public void TheCitadelCallsToEveryNewKindOfMinion(int seen, int kinds)
    {
        Member member = new TestAccount
        {
            { "UniqueMinionSeen0", seen },
            new TestResource("Minion", 1) { { "MinionId", 500001 }, { "Flags", New } },
            new TestResource("Minion", 2) { { "MinionId", 500002 }, { "Flags", New } },
            new TestResource("Minion", 3) { { "MinionId", 500002 }, { "Flags", New } },
        };
        // The two copies of 500002 count as one kind, and a set seen bit removes one kind from the
        // total.
        member.GetAnchorNotificationCounts(false, out _, out var citadel, out _, out _, out _, true);
        Assert.Equal(kinds, citadel);
    }

    /// <summary>The first level takes 1081, the second 1103.</summary>
    [Theory]
    [InlineData(0, 1080, 0)]
    [InlineData(0, 1081, 1)]
    [InlineData(0, 2184, 2)]
    [InlineData(2, 2184, 0)]
    public void TheCitadelCallsWhoeverHasASkillToChoose(int level, long experience, int skills)
    {
        // Experience is a running total: 1081 + 1103 = 2184 reaches two levels. What counts is the
        // levels reached beyond the stored one, so level 2 with 2184 leaves nothing to choose.
        Member member = new TestAccount
        {
            new TestResource("Citadel", 1) { { "Level", level }, { "Experience", experience }, { "Flags", (int)FollowerFlags.Seen } },
        };
        member.GetAnchorNotificationCounts(false, out _, out var citadel, out _, out _, out _, true);
        Assert.Equal(skills, citadel);
    }

    [Theory]
    [InlineData(0, 0, false, 4)]
    [InlineData(1, 3, true, 1)]
    [InlineData(1, 4, true, 0)]
    public void ACollectedBountyLeavesItsSlot(int tokens, int bounties, bool hasOpenSlot, int openSlots)
    {
        var account = new TestAccount
        {
            { "BountyToken", tokens }, { "AccountFlags0", 1 << (int)AccountFlag.AllowBountyNotifications },
        };
        for (var i = 0; i < bounties; i++)
            account.Add(Task(i + 1, "DailyBounties", i == 0 ? 12 : 2));
        Member member = account;
        // The two methods count differently. The number is 4 less the bounties held, including the
        // collected one: 4 - 3 = 1 and 4 - 4 = 0. The yes or no leaves the collected one out, so
        // four bounties still give true, but it also needs a token, which is why the empty account
        // gives false.
        Assert.Equal((hasOpenSlot, openSlots), (member.HasOpenBountySlots(), member.GetNumOpenBountySlots()));
    }

    [Theory]
    [InlineData(9, 2)]
    [InlineData(0, 0)]
    public void TheKingdomCallsItsMembersOnly(long kingdomId, int notifications)
    {
        Member member = new TestAccount { { "KingdomId", kingdomId }, { "KingdomNotificationFlags", 5 } };
        member.GetAnchorNotificationCounts(true, out _, out _, out var kingdom, out var battles, out _, true);
        // The flags 5 have two bits set, hence two notifications. With kingdom id 0 the same flags
        // count for nothing, and the battles value is false as well.
        Assert.Equal((notifications, kingdomId != 0), (kingdom, battles));
    }
}
