/*
 * Checks how an account is carried over and how it changes: packed into a blob and read back,
 * altered by change sets, asked whether it can bear a cost, and kept on the server's clock. The
 * tests of applying changes subscribe to the Member's two events, apply a set made by the Set
 * helper and compare both the coins and what was heard.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountChangesTests
{
    [Fact]
    public void AnAccountTravelsAsOneTree()
    {
        var sent = new TestAccount
        {
            { "Coin", 5 },
            new TestResource("Hero", 12) { { "Name", "Ann" }, new TestResource("Loadout", 13) { { "SlotIndex", 2 } } },
            new TestResource("Item", 14) { { "ItemId", 300007 } },
        };
        var blob = new Blob(64);
        blob.Pack(sent.Unpack());
        // Unpacking reads from the current offset, so the blob has to be rewound to where packing
        // began.
        blob.SetOffset(0);

        var member = blob.UnpackObject<Member>()!;
        // Unpacking alone yields the bare tree. PostUnpack sorts the children into collections
        // such as Heroes, so nothing may be looked up in those before it has run.
        Assert.Empty(member.Heroes);
        member.PostUnpack(null);

        Assert.Equal((7, 5), (member.MemberId, member.Coin));
        var hero = Assert.Single(member.Heroes);
        Assert.Equal(("Ann", 2), (hero.Name, Assert.Single(hero.Loadouts).LoadoutSlotIndex));
        Assert.Equal([14], member.Collectables.Select(collectable => collectable.ResourceId));
    }

    [Fact]
    public void EveryChangeIsAppliedOnce()
    {
        Member member = new TestAccount { { "Coin", 5 } };
        List<string> heard = [];
        member.OnResourceChangeAppliedEvent += (change, date, _) =>
            heard.Add($"{((ChangeIntAdd)change).Value} at {date}");
        member.OnChangeSetAppliedEvent += (_, _) => heard.Add("set");
        // The listener prints the date 1000, which comes from the Set helper and not from the
        // single changes.
        var changes = Set(new ChangeIntAdd("Coin", 3), new ChangeIntAdd("Coin", 4));

        member.ApplyChangeSet(changes);
        // Applying the same set again adds nothing, so the coins stay at 5 + 3 + 4 = 12 and no
        // single change is announced. The event for the set is raised again all the same, so its
        // listeners must bear being called twice.
        member.ApplyChangeSet(changes);

        Assert.Equal(12, member.Coin);
        Assert.Equal(["3 at 1000", "4 at 1000", "set", "set"], heard);
    }

    /// <summary>The account is as the server has it.</summary>
    [Fact]
    public void AScreenThatFailsToShowAChangeKeepsNobodyElseFromIt()
    {
        Member member = new TestAccount { { "Coin", 5 } };
        var heard = 0;
        // The failing listener is added first on purpose: the count of 1 proves that the next one
        // is still called, and that the exception does not reach the caller of ApplyChangeSet.
        member.OnChangeSetAppliedEvent += (_, _) => throw new InvalidOperationException("A screen.");
        member.OnChangeSetAppliedEvent += (_, _) => heard++;

        member.ApplyChangeSet(Set(new ChangeIntAdd("Coin", 3)));

        Assert.Equal((8, 1), (member.Coin, heard));
    }

    [Fact]
    public void AChangeThatFailsEndsTheSet()
    {
        Member member = new TestAccount { { "Coin", 5 } };
        var heard = 0;
        member.OnResourceChangeAppliedEvent += (_, _, _) => heard++;
        member.OnChangeSetAppliedEvent += (_, _) => heard += 100;

        // Resource 99 does not exist, so the second change throws. The first is not rolled back (5
        // + 3 = 8), the third is never reached, and the 100 for the whole set is not added to
        // heard.
        Assert.ThrowsAny<Exception>(() => member.ApplyChangeSet(Set(
            new ChangeIntAdd("Coin", 3), new ChangeObjectRemove(99), new ChangeIntAdd("Coin", 4))));

        Assert.Equal((8, 1), (member.Coin, heard));
    }

    [Theory]
    [InlineData("Gem", 50, false, true)]
    [InlineData("Gem", 30, true, false)]
    [InlineData("Crown", 30, false, true)]
    [InlineData("Crown", 20, false, false)]
    [InlineData("Coin", 50, false, false)]
    public void TheShopIsOfferedForWantOfPremiumCurrency(string currency, int cost, bool canBear, bool isOffered)
    {
        // Having exactly the price is enough, as with 30 gems. For 20 crowns the change cannot be
        // borne either, but no shop is offered, since CrownSony holds 25. Missing coins never lead
        // to the shop.
        Member member = new TestAccount { { "Gem", 30 }, { "CrownSony", 25 }, { "Crown", -1 } };
        Assert.Equal(canBear, member.EvaluateChange(new ChangeIntRemove(currency, -cost), 1000, out var offer));
        Assert.Equal(isOffered, offer);
    }

    [Theory]
    [InlineData(1790000000)]
    [InlineData(2147483648)]
    [InlineData(4102444800)]
    public void TheClockFollowsTheServer(long serverTime)
    {
        Member member = new TestAccount { { "DateOffset", 3600 } };
        // A far-off time is set first to show that the second call replaces the offset instead of
        // adding to it. Two of the server times are beyond the range of an int, so seconds must be
        // kept as long.
        member.SetClientClockOffset(4102444800);
        member.SetClientClockOffset(serverTime);
        // The five seconds leave room for the time that passes while the test runs.
        Assert.InRange(member.GetDate(), serverTime, serverTime + 5);
        Assert.Equal(3600, member.GetDateOffset() - member.ClientClockOffset);
    }

    static ChangeSet Set(params ResourceChange[] changes)
    {
        var set = new ChangeSet(1000);
        set.AddChanges([.. changes]);
        return set;
    }
}
