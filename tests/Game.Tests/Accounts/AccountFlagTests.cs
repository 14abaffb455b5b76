/*
 * Covers the account's flags and settings that are kept as bits, arrays or dated resources, and
 * the choices made from them: phobia modes, the platform in use, kingdom rewards and the right to
 * invite. Most tests build an account, let it become a Member and ask that; the tests of goals use
 * a bare Member, as they need no resources.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountFlagTests
{
    [Fact]
    public void FlagsLieInNumberedWords()
    {
        // The number at the end of a name picks the word and the value is a mask within it. Thus 4
        // is 1 << 2 and means emoji pack 2, while the 1 in AccountFlags1 is the lowest bit of the
        // second word.
        Member member = new TestAccount
        {
            { "AccountFlags0", 1 << 19 }, { "AccountFlags1", 1 }, { "EmojiPacksOwned0", 4 },
            { "PhobiaFirstEncounterFlags0", 2 },
        };
        Assert.True(member.IsDeveloper);
        Assert.False(member.IsQA);
        Assert.True(member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked));
        Assert.True(member.IsEmojiPackOwned(2));
        // A negative pack number is answered with false and does not throw.
        Assert.False(member.IsEmojiPackOwned(-1));
        Assert.True(member.IsPhobiaFlagSet(PhobiaTypeFlag.Arachnophobia));
    }

    [Theory]
    [InlineData("Goals_Heroes", true)]
    [InlineData("Season_3", false)]
    public void GoalsKeepFlags(string context, bool hasFlags) =>
        Assert.Equal(hasFlags, new Member(false).GetCompletedTaskBitArray(context) != null);

    /// <summary>
    /// There are three outcomes: a goals context gives an array, a season gives null, and an
    /// unknown context throws. Callers must handle the null.
    /// </summary>
    [Fact]
    public void OtherContextsKeepNone() =>
        Assert.Throws<ArgumentException>(() => new Member(false).GetCompletedTaskBitArray("DailyBounties"));

    [Theory]
    [InlineData(PhobiaType.Arachnophobia, 3)]
    [InlineData(PhobiaType.None, 0)]
    [InlineData(PhobiaType.Count, 0)]
    public void PhobiaSettingsAreReadByType(PhobiaType type, int value)
    {
        // The array has one entry, which belongs to Arachnophobia. None and Count have no entry
        // and read as 0, so they never switch a mode on.
        Member member = new TestAccount { { "PhobiaSettings", new[] { 3 } } };
        Assert.Equal((value, value > 0), (member.GetPhobiaSettingValue(type), member.IsPhobiaModeEnabled(type)));
    }

    [Fact]
    public void TheLatestPlatformCounts()
    {
        // Both dates are 100, and the tie goes to Android.
        Member member = new TestAccount
        {
            { "LastSeenDate_PS4", 100 }, { "LastSeenDate_Android", 100 },
            { "PreferredGameplayType", GameplayType.Timer },
        };
        Assert.Equal((PlatformType.Android, GameplayType.Timer), (
            member.GetCurrentPlatform(), member.GetPlatformGameplayType()));

        // The same preference for Timer is ignored on PS5, which gets ActionPoints. A stored
        // preference thus counts only on some platforms.
        member = new TestAccount { { "LastSeenDate_PS5", 1 }, { "PreferredGameplayType", GameplayType.Timer } };
        Assert.Equal((PlatformType.PS5, GameplayType.ActionPoints), (
            member.GetCurrentPlatform(), member.GetPlatformGameplayType()));
    }

    [Fact]
    public void KingdomRewardsAreCollectedHereOrElsewhere()
    {
        const long Date = 1790000000;
        // Rewards are looked up by the start of the week, so the resources must carry exactly this
        // date to be found.
        var week = GameVariables.GetLastWeeklyReset(Date);
        Member member = new TestAccount
        {
            new TestResource("MemberWeeklyData", 1) { { "Date", week }, { "KingdomRewardFlags", 1 } },
            new TestResource("MemberWeeklyRemoteData", 2) { { "Date", week }, { "KingdomRewardFlags", 2 } },
            new TestResource("MemberWeeklyData", 3) { { "Date", week - 604800 }, { "KingdomRewardFlags", 4 } },
        };
        // The flags of both resources of this week are joined: 1 gives tier 0 and 2 gives tier 1.
        // The 4 for tier 2 lies 604800 seconds, one week, earlier, and so shows up only for a date
        // before the reset.
        Assert.Equal(
            [true, true, false], Enumerable.Range(0, 3).Select(tier => member.HasKingdomCrestReward(tier, Date)));
        Assert.True(member.HasKingdomCrestReward(2, week - 1));
        Assert.False(member.HasKingdomBazaarReward(0, Date));
    }

    [Theory]
    [InlineData(8, 0, true)]
    [InlineData(8, 3, true)]
    [InlineData(8, 9, false)]
    [InlineData(8, -1, false)]
    [InlineData(7, 0, false)]
    public void StrangersCanBeInvited(long playerId, long kingdomId, bool canInvite)
    {
        // The rank is exactly KingdomInviteRank, so reaching it suffices. A player without a
        // kingdom (0) or in another one can be invited; one in the own kingdom 9, a negative
        // kingdom id and the member's own id 7 are refused.
        Member member = new TestAccount { { "KingdomId", 9 }, { "KingdomRank", GameVariables.Inst.KingdomInviteRank } };
        Assert.Equal(canInvite, member.CanInviteToKingdom(playerId, kingdomId));
    }
}
