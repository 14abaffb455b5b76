/*
 * Checks which features a member's stored flags, records and season dates open up. Each test
 * builds an account with just the fields that matter, then asks the resulting Member, so a missing
 * field stands for a new player.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountUnlockTests
{
    /// <summary>
    /// Field 0 holds one bit per flag. The bits are added, not or-ed, so a flag passed twice would
    /// carry into the next bit.
    /// </summary>
    static Member With(params AccountFlag[] flags) =>
        new TestAccount { { "AccountFlags0", flags.Sum(flag => 1 << (int)flag) } };

    [Fact]
    public void TourneysOpenAfterAVersusBattle()
    {
        Assert.False(With(AccountFlag.OpenTourneyUnlocked).HasUnlockedTourneys());
        var member = With(AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought);
        Assert.True(member.HasUnlockedTourneyType(PvPTourneyData.TourneyType.Open));
        Assert.False(member.HasUnlockedTourneyType(PvPTourneyData.TourneyType.Elite));
        Assert.False(member.HasUnlockedTourneyType(null));
    }

    [Fact]
    public void KingdomMembersAreSocial()
    {
        Member member = new TestAccount { { "KingdomId", 9 } };
        Assert.True(member.HasUnlockedSocial());
        Assert.False(member.HasUnlockedParty());
    }

    /// <summary>
    /// A flag, bit 22 of the completed tutorials, or owning a chest is enough by itself; an empty
    /// account shows no vault.
    /// </summary>
    [Fact]
    public void TheChestVaultOpensInThreeWays()
    {
        Assert.False(new TestAccount().Unpack().DisplayChestVault);
        Assert.True(With(AccountFlag.DisplayChestVault).DisplayChestVault);
        Assert.True(new TestAccount { { "CompletedTutorials0", 1 << 22 } }.Unpack().DisplayChestVault);
        Assert.True(new TestAccount { new TestResource("ChestRegular", 1) }.Unpack().DisplayChestVault);
    }

    /// <summary>
    /// An empty account answers with null, -1 or false instead of throwing, and the hunt choices
    /// are still two entries of -1.
    /// </summary>
    [Fact]
    public void WithoutAStoryNothingIsOffered()
    {
        Member member = new TestAccount();
        Assert.Null(member.GetFurthestQuestProgress());
        Assert.Equal(-1, member.GetHighestCompletedChapterIndex());
        Assert.False(member.HasUnlockedSkirmish());
        Assert.Equal([-1, -1], member.GetAllHuntChoiceIds());
    }

    [Fact]
    public void ADungeonIsLootedAtTheDifficultyReached()
    {
        var season = new SeasonData
        {
            ChapterQuestUnlockDates =
            [
                new UnlockDate { Date = 100, Data = 700001 }, new UnlockDate { Date = 200, Data = 700002 },
            ],
        };
        Member member = new TestAccount
        {
            new TestResource("Dungeon", 1) { { "DungeonChapterId", 700002 }, { "DifficultyHighestCompleted", 7 } },
        };
        // The record is for chapter 700002, which unlocks at 200. At 199 the season is still in
        // chapter 700001, so there is nothing to loot and the difficulty falls back to 2; at 200
        // the completed 7 counts, though not for a skirmish.
        Assert.Equal([false, true], new[] { 199L, 200 }.Select(date => member.CanLootSeasonDungeons(season, date)));
        Assert.Equal((2, 7, 2), (
            member.GetSeasonBattleLootDifficulty(BattleData.Type.Dungeon, season, 199),
            member.GetSeasonBattleLootDifficulty(BattleData.Type.Dungeon, season, 200),
            member.GetSeasonBattleLootDifficulty(BattleData.Type.Skirmish, season, 200)));
        // A DungeonId on the season takes precedence over the dated chapters, and the member has
        // no record for 700003.
        season.DungeonId = 700003;
        Assert.False(member.CanLootSeasonDungeons(season, 200));
    }
}
