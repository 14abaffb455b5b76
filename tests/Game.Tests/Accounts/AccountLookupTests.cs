/*
 * Checks how resources are found in an account: heroes, seasons, adventures, missions, blocked
 * members, followers and timers. Each test gives the resources ids of their own and then compares
 * the id that a lookup returns, which shows the entry chosen when several match. The tests also
 * pin down how a miss is told, since some lookups return null or false and others throw.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountLookupTests
{
    [Fact]
    public void TheMainHeroIsTheFirstOneUnlessNamed()
    {
        var heroes = new[] { new TestResource("Hero", 11), new TestResource("Hero", 12) { { "Active", 1 } } };
        // The named hero is the second one, so taking the first would fail here.
        Member member = new TestAccount { { "MainHeroId", 12 }, heroes[0], heroes[1] };
        Assert.Equal((12, 12), (member.GetMainHero()!.ResourceId, member.GetActiveHero()!.ResourceId));

        // An id that matches no hero falls back to the first. The active hero has no such fallback
        // and is null.
        member = new TestAccount { { "MainHeroId", 99 }, new TestResource("Hero", 11) };
        Assert.Equal(11, member.GetMainHero()!.ResourceId);
        Assert.Null(member.GetActiveHero());
        Assert.Null(((Member)new TestAccount()).GetMainHero());
    }

    [Fact]
    public void OnlySeasonNamesIgnoreCase()
    {
        Member member = new TestAccount
        {
            new TestResource("SeasonProgress", 1) { { "FileBase", "Winter" } },
            new TestResource("ShopProduct", 2) { { "ProductGuid", "abc" } },
        };
        // The file base matches in any case, but the product's GUID must be spelled exactly.
        Assert.True(member.TryGetSeasonProgressByFileBase("WINTER", out _));
        Assert.Null(member.GetProductByGuid("ABC"));
    }

    /// <summary>Else the pass of the first time would open the shop, or close it.</summary>
    [Fact]
    public void OfASeasonThatCameAgainTheRunningTimeCounts()
    {
        // The older Winter comes first in the account, so simply taking the first match would
        // return season 1. Being active is a preference and no condition: Summer is found although
        // it is not running.
        Member member = new TestAccount
        {
            new TestResource("SeasonProgress", 1) { { "SeasonId", 1 }, { "FileBase", "Winter" } },
            new TestResource("SeasonProgress", 2) { { "SeasonId", 5 }, { "FileBase", "Winter" }, { "Active", 1 } },
            new TestResource("SeasonProgress", 3) { { "SeasonId", 2 }, { "FileBase", "Summer" } },
        };
        Assert.Equal(5, member.GetSeasonProgressByFileBase("Winter")!.SeasonId);
        Assert.Equal(2, member.GetSeasonProgressByFileBase("Summer")!.SeasonId);
        Assert.Null(member.GetSeasonProgressByFileBase("Spring"));
    }

    [Fact]
    public void AnEventIsPlayedAtOneDifficulty()
    {
        // ActiveDifficulty is a mark on the entry being played and not the number of a difficulty.
        // Resource 2 is therefore the event's progress, although resource 1 is the one with
        // difficulty 1.
        Member member = new TestAccount
        {
            new TestResource("AdventureEventProgress", 1) { { "EventId", 5 }, { "Difficulty", 1 } },
            new TestResource("AdventureEventProgress", 2)
            {
                { "EventId", 5 }, { "Difficulty", 2 }, { "ActiveDifficulty", 1 },
            },
            new TestResource("AdventureProgress", 3) { { "AdventureId", 6 }, { "ActiveDifficulty", 1 } },
        };
        Assert.Equal(2, member.GetAdventureEventProgress(5)!.ResourceId);
        Assert.Equal(1, member.GetAdventureEventProgressByDifficulty(5, 1)!.ResourceId);
        Assert.Equal(2, member.GetAllAdventureEventProgressResources(5).Count);
        Assert.Equal(3, member.GetAdventureProgressByAdventureId<AdventureProgressResource>(6)!.ResourceId);
        // The progress exists but is of another type. That throws, so a wrong type argument is not
        // mistaken for missing progress.
        Assert.Throws<InvalidCastException>(
            () => member.GetAdventureProgressByAdventureId<AdventureEventProgressResource>(6));
    }

    [Fact]
    public void AMinionCanBeOnTwoKindsOfMission()
    {
        Member member = new TestAccount
        {
            new TestResource("Mission", 1) { { "MinionResourceId", 21 }, { "ChestResourceId", 31 } },
            new TestResource("MinionMission", 2) { { "MinionResourceIds", new[] { 22L, 23L } } },
        };
        // This question covers both kinds of mission, whereas TryGetMinionMission searches only
        // the first kind. So 23 is on a mission and still not found there.
        Assert.Equal([true, true, false], new[] { 21L, 23L, 24L }.Select(member.IsMinionOnMission));
        Assert.True(member.TryGetMinionMission(21, out _));
        Assert.False(member.TryGetMinionMission(23, out _));
        Assert.True(member.TryGetChestMission(31, out _));
    }

    [Fact]
    public void BlocksOfThreeKindsCount()
    {
        Member member = new TestAccount();
        // When the platform blocks all content of other users, the list holds just -1 and no real
        // ids. Everyone then counts as blocked except the member himself.
        member.IsPlatformUgcBlocked = () => true;
        Assert.Equal([-1L], member.GetBlockedMemberIds());
        Assert.True(member.IsMemberUGCBlocked(8));
        Assert.False(member.IsMemberUGCBlocked(member.MemberId));

        member = new TestAccount
        {
            new TestResource("PlatformBlockedByMember", 1) { { "MemberId", 3 } },
            new TestResource("BlockedMember", 2) { { "MemberId", 5 } },
            new TestResource("PlatformBlockedMember", 3) { { "MemberId", 5 } },
        };
        // The ids come grouped by kind of block and not in the order of the account. A member
        // blocked in two ways appears twice, so the length is not the number of blocked people.
        Assert.Equal([5L, 5, 3], member.GetBlockedMemberIds());
        Assert.Equal([false, true, true], new[] { 4L, 3, 5 }.Select(member.IsMemberBlocked));
    }

    [Fact]
    public void FollowersHaveASlotEach()
    {
        // A follower that the account lacks is null, so callers have to check before they read a
        // level.
        Member member = new TestAccount { new TestResource("Guard", 4) { { "Level", 3 } } };
        Assert.Equal(3, member.Guard!.Level);
        Assert.Null(member.Dragon);
        Assert.True(member.TryGetFollower(Constants.Followers.GuardHash, out _));
        // An unknown hash merely gives false here, but the static lookup below throws when the
        // hash belongs to something without a follower's field, such as coins.
        Assert.False(member.TryGetFollower(5L, out _));
        Assert.Throws<InvalidOperationException>(
            () => Member.GetVariableFieldInfoByHash(ResourceCache.TypeHash["Coin"]));
        // There is one place for each follower, so a second guard cannot be held. Adding him to
        // the test account is still possible; the error comes on unpacking.
        var twice = new TestAccount { new TestResource("Guard", 4), new TestResource("Guard", 5) };
        Assert.Equal("Member already has a Guard", Assert.Throws<InvalidOperationException>(twice.Unpack).Message);
    }

    /// <summary>
    /// GetTimer has no null to return for a missing id, so callers must know that the timer exists.
    /// </summary>
    [Fact]
    public void AMissingTimerIsAnError() =>
        Assert.Throws<KeyNotFoundException>(() => new Member(false).GetTimer(1));
}
