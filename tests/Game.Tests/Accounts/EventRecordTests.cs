/*
 * Covers the progress records an account keeps for live events, hunts and dungeons. A test either
 * unpacks a record from a resource tree or applies a created change to a Member, then reads the
 * typed object back. Hunts hang below a hero, whereas dungeons may sit on the account or on a
 * hero, and that place decides which list they appear in.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class EventRecordTests
{
    [Fact]
    public void ALiveEventBeginsWithoutRankOrReward()
    {
        Member member = new TestAccount();
        // The single energy argument, 8, fills both Energy and EnergyMax, so an event starts with
        // full energy.
        member.Apply(LiveEventProgressResource.Create(90, 8, 1_700_000_000, true));
        var progress = Assert.Single(member.LiveEvents);
        Assert.Equal((90, true, 8, 8), (
            progress.LiveEventId, progress.Active, progress.Energy, progress.EnergyMax));
        // The value -1 means "none yet" here, which keeps an unranked event apart from rank or
        // tier 0.
        Assert.Equal((-1, -1, -1, -1), (
            progress.Rank, progress.Tier, progress.CollectedRewardTier, progress.UncollectedRewardTier));

        IActiveProgressResource active = progress;
        Assert.Equal(90, active.IdLong);
        // Live events are identified by a number, so callers going through the interface must read
        // IdLong; the Id property throws.
        Assert.Throws<NotSupportedException>(() => active.Id);
    }

    /// <summary>
    /// PartIndex points at the current battle: with two battles, 0 and 1 select their ids, 2 lies
    /// past the end and means complete, and -1 selects nothing without being complete.
    /// </summary>
    [Theory]
    [InlineData(-1, false, -1)]
    [InlineData(0, false, 400010)]
    [InlineData(1, false, 12)]
    [InlineData(2, true, -1)]
    public void AHuntIsAChainOfBattles(int part, bool isComplete, int battleId)
    {
        var hunt = new HuntData { Battles = [new() { BattleId = 400010 }, new() { BattleId = 12 }] };
        Member member = new TestAccount
        {
            new TestResource("Hero", 1) { new TestResource("HuntProgress", 2) { { "PartIndex", part } } },
        };
        var progress = member.Heroes[0].ActiveHuntProgress!;
        Assert.Equal((isComplete, battleId, 1), (
            progress.IsHuntComplete(hunt), progress.GetBattleId(hunt), progress.GetChestTier(hunt)));
        // Hunt data that can't be found is passed as null and reads as an unfinished hunt without
        // a battle.
        Assert.Equal((false, -1), (progress.IsHuntComplete(null), progress.GetBattleId(null)));
    }

    [Fact]
    public void ANewHuntReplacesTheOldOne()
    {
        Member member = new TestAccount { new TestResource("Hero", 1) { new TestResource("HuntProgress", 2) } };
        var hero = member.Heroes[0];
        // Both changes travel in one navigation to hero 1: the old record, resource 2, is removed
        // before the new one is added, and the hero object fetched earlier shows the result.
        member.Apply(
            new ChangeNavigate(1, [new ChangeObjectRemove(2), HuntProgressResource.Create(7, 30, 4)]));
        Assert.Equal((7, 30, 4, 0), (
            hero.ActiveHuntProgress!.HuntId, hero.ActiveHuntProgress.HeroLevel,
            hero.ActiveHuntProgress.DifficultyIndex, hero.ActiveHuntProgress.PartIndex));
    }

    /// <summary>
    /// The loot difficulty is the highest completed one held within 2 to 12, so 0 gives 2, 7 stays
    /// and 20 gives 12. UnlockedDifficulty doesn't follow it and stays at 2.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(7, 7)]
    [InlineData(20, 12)]
    public void DungeonLootFollowsTheHighestDifficulty(int completed, int loot)
    {
        Member member = new TestAccount
        {
            new TestResource("Dungeon", 2) { { "DifficultyHighestCompleted", completed } },
        };
        Assert.Equal((loot, 2), (
            member.Dungeons[0].GetDungeonLootDifficulty(), member.Dungeons[0].UnlockedDifficulty));
    }

    [Fact]
    public void AChapterHasOneDungeonForTheAccountAndOneForEachHero()
    {
        static TestResource Dungeon(int id) => new("Dungeon", id) { { "DungeonChapterId", 4 } };
        Member member = new TestAccount { Dungeon(2), new TestResource("Hero", 1) { Dungeon(3) } };
        Assert.Equal((2, 3), (
            Assert.Single(member.Dungeons).ResourceId, Assert.Single(member.Heroes[0].Dungeons).ResourceId));

        // With no hero between them, both dungeons of chapter 4 land on the account, and unpacking
        // itself throws.
        var twice = new TestAccount { Dungeon(2), Dungeon(3) };
        Assert.Equal(
            "[7] Member already contains a DungeonResource for Chapter 4",
            Assert.Throws<InvalidOperationException>(twice.Unpack).Message);
    }
}
