/*
 * Checks changes that walk a path through an account or a kingdom and apply their follow-ons where
 * it ends. A path is parsed when the change is constructed, resolved against a resource when it is
 * evaluated or applied, and then kept in the change as the ids that were walked. The member's two
 * heroes, of which the second is active, let the tests tell the first match from the active one.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class NavigationTests
{
    readonly Member member = new TestAccount
    {
        new TestResource("Hero", 11) { new TestResource("Loadout", 21) },
        new TestResource("Hero", 12) { { "Active", 1 }, new TestResource("Loadout", 22) },
    };

    /// <summary>
    /// A bare type takes the first record of that type, here hero 11. Where an id is given it
    /// decides alone: Timer(12) leads to hero 12, and a step may be nothing but an id, as 22 is.
    /// </summary>
    [Theory]
    [InlineData("%ActiveHero%", "12")]
    [InlineData("Hero", "11")]
    [InlineData("Hero(12)/Loadout", "12/22")]
    [InlineData("Timer(12)/22", "12/22")]
    public void APathLeadsToAChildAndRemembersIt(string path, string walked)
    {
        var navigate = new ChangeNavigate(path, new ChangeGroup([new CheckIntEq("Level", 0)]));
        var target = navigate.GetWalkedPathResource(member.RootResource)!;
        Assert.EndsWith(target.ResourceId.ToString(), walked);

        navigate.ApplyTo(member.RootResource, member);

        // After applying, the text holds ids in place of names, so whoever reads it reaches the
        // same record even if another hero is active there.
        Assert.Equal($"{{ChangeNavigate,\"{walked}\",[{navigate.Then![0].Text()}]}}", navigate.Text());
        Assert.Equal(target.Hash, navigate.ResourceMinimalDescription!.Hash);
    }

    /// <summary>
    /// Applying writes the walked path into the change, so a clone must not share it. The original
    /// still says %ActiveHero%.
    /// </summary>
    [Fact]
    public void ACloneWalksOnItsOwn()
    {
        var navigate = new ChangeNavigateActiveHero(new ChangeIntSet("Level", 5));
        navigate.Clone().ApplyTo(member.RootResource, member);
        Assert.Equal([0, 5], member.Heroes.Select(hero => hero.GetInt("Level")));
        Assert.Equal("{ChangeNavigate,\"%ActiveHero%\",[{ChangeIntSet,\"Level\", 5}]}", navigate.Text());
    }

    /// <summary>
    /// Hero leads to 11, which has no Active value, and %ActiveHero% to 12, where it is 1. A path
    /// that leads nowhere evaluates to false instead of throwing, even with a follow-on that asks
    /// for nothing.
    /// </summary>
    [Fact]
    public void FollowOnsAreEvaluatedWhereThePathLeads()
    {
        Assert.True(new ChangeNavigate("Hero", new CheckIntEq("Active", 0)).HoldsFor(member.RootResource));
        Assert.False(new ChangeNavigate("%ActiveHero%", new CheckIntEq("Active", 0)).HoldsFor(member.RootResource));
        Assert.False(new ChangeNavigate("Hero(5)", new ChangeEmpty()).HoldsFor(member.RootResource));
    }

    /// <summary>
    /// A well-formed path without a target fails on applying, but an unknown type or a malformed id
    /// fails in the constructor.
    /// </summary>
    [Fact]
    public void AMissingTargetFails()
    {
        var navigate = new ChangeNavigate("%ActiveSeason%", new ChangeEmpty());
        Assert.Equal(
            "path not found!",
            Assert.Throws<InvalidOperationException>(() => navigate.ApplyTo(member.RootResource)).Message);
        Assert.Throws<KeyNotFoundException>(() => new ChangeNavigate("Moonshine", new ChangeEmpty()));
        foreach (var path in new[] { "Hero(x)", "Hero(" })
            Assert.Equal(
                "id parse problemo",
                Assert.Throws<FormatException>(() => new ChangeNavigate(path, new ChangeEmpty())).Message);
    }

    /// <summary>
    /// Season and member together are the key: 10 + 1 = 11 for member 5 in season 1. All four
    /// changes send the id 77, so the id can't be what selects the record.
    /// </summary>
    [Fact]
    public void AKingdomKeepsOneRecordForEachMemberAndSeason()
    {
        var kingdom = Kingdoms.Trees.Kingdom();
        Give(1, 5, 10);
        Give(1, 5, 1);
        Give(1, 6, 2);
        Give(2, 5, 3);

        Assert.Equal([(5L, 11), (6L, 2)], kingdom.SeasonDatas[1].Select(data => (data.MemberId, data.Crests)));
        Assert.Equal(77, Assert.Single(kingdom.SeasonDatas[2]).ResourceId);

        void Give(int season, long memberId, int crests) =>
            new ChangeNavigateKingdomMemberSeasonData(season, memberId, new ChangeIntAdd("Crests", crests))
            {
                ResourceId = 77,
            }.ApplyTo(kingdom.KingdomResource, kingdom: kingdom);
    }

    /// <summary>
    /// Ids are ignored, so Hero(5) and Hero(9) compare as equal, but the number of steps and their
    /// types must agree.
    /// </summary>
    [Theory]
    [InlineData("Hero(5)", "Hero(9)", true)]
    [InlineData("Hero", "Hero/Loadout", false)]
    [InlineData("Hero", "Timer", false)]
    public void PathsAreComparedByType(string path, string other, bool same)
    {
        var otherPath = new ChangeNavigate(other, new ChangeEmpty()).Path;
        Assert.Equal(same, new ChangeNavigate(path, new ChangeEmpty()).ComparePath(otherPath));
    }
}
