/*
 * Checks the change that moves a hero's standing with an NPC, found by name among the hero's
 * records. An existing standing is altered, a missing one is created, and a resource other than a
 * hero is refused. Applying also fills in the change, so that its text describes the result.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class NpcStandingTests
{
    readonly Member member = new TestAccount
    {
        new TestResource("Hero", 11)
        {
            new TestResource("NpcStanding", 21) { { "Name", "Ann" }, { "Value", 12 } },
            new TestResource("NpcStanding", 22) { { "Name", "Ann" }, { "Value", 1 } },
        },
    };

    HeroResource Hero => member.Heroes[0];

    /// <summary>
    /// The first of two records named Ann moves, 12 + 5 = 17, and the second stays at 1. The
    /// follow-ons passed in are replaced by a navigation to record 21 that sets the final 17, not
    /// the difference of 5.
    /// </summary>
    [Fact]
    public void AKnownStandingMoves()
    {
        var change = new ChangeNpcStandingModify("Ann", 5) { Then = [new ChangeEmpty()] };
        change.ApplyTo(Hero, member);
        Assert.Equal([17, 1], Hero.NpcStandings.Select(standing => standing.Value));
        Assert.Equal(
            "{ChangeNpcStandingModify,\"Ann\", [{ChangeNavigate,\"21\",[{ChangeIntSet,\"Value\", 17}]}]}",
            change.Text());
    }

    /// <summary>The first standing starts from the usual one, unless the sender has filled the record.</summary>
    [Theory]
    [InlineData(0, 5, 15)]
    [InlineData(0, 0, 10)]
    [InlineData(42, 5, 3)]
    public void AMissingStandingIsCreated(long resourceId, int value, int standing)
    {
        var change = new ChangeNpcStandingModify("Bo", value)
        {
            ResourceId = resourceId, Then = [new ChangeStringSet("Name", "Bo"), new ChangeIntSet("Value", 3)],
        };
        // With id 0 the given follow-ons are passed over and the standing is 10 + value. With id
        // 42 they fill the record, so it is 3 and the 5 is not added on top.
        change.ApplyTo(Hero, member);
        Assert.Equal((standing, 3), (Hero.GetNpcStanding("Bo"), Hero.NpcStandings.Count));
        Assert.Equal((resourceId, resourceId), (change.ResourceId, Hero.NpcStandings[2].ResourceId));
    }

    /// <summary>
    /// Evaluating on the wrong resource just gives false, while applying there throws.
    /// </summary>
    [Fact]
    public void OnlyHeroesHaveStandings()
    {
        var change = new ChangeNpcStandingModify("Ann", 5);
        Assert.True(change.HoldsFor(Hero));
        Assert.False(change.HoldsFor(member.RootResource));
        Assert.Equal(
            "parent resource is not a hero resource!",
            Assert.Throws<InvalidOperationException>(() => change.ApplyTo(member.RootResource, member)).Message);
    }
}
