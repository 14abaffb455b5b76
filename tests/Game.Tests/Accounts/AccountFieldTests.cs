/*
 * Reads single fields of an account through the Member's properties and lookups: defaults, flags,
 * VIP days, crowns, counted stock, deals and difficulties. Each test sets only the fields it is
 * about, so everything else is read as it stands in an empty account.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AccountFieldTests
{
    [Fact]
    public void AnEmptyAccountHasItsOwnDefaults()
    {
        Member member = new TestAccount();
        // Defaults differ from field to field: a missing badge setting reads as on, while the
        // collected days start at -1 because day 0 is a real day.
        Assert.True(member.ShowVIPBadge);
        Assert.False(member.ShowLootBoxes);
        Assert.Equal(-1, member.GetShowLootBoxValue);
        Assert.Equal((-1, -1, -1), (
            member.VIPRewardsCollectedDay, member.DailyLoginRewardDayIndex, member.DailyLoginRewardWeekIndex));
        Assert.Equal("", member.Name);
        Assert.Null(member.PhobiaSettings);
        Assert.Equal(PlatformType.XboxSeries, member.GetCurrentPlatform());
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void AFlagIsOnlySetByOne(int value, bool isSet)
    {
        // The value 2 reads as off, so these are compared with 1 and not merely tested for being
        // other than zero. The badge is off here too, although it is on when the field is missing.
        Member member = new TestAccount
        {
            { "ShowVipBadge", value }, { "NewsNew", value }, { "Push_Email_Season", value },
        };
        Assert.Equal((isSet, isSet, isSet), (member.ShowVIPBadge, member.NewsNew, member.Push_Email_Season));
    }

    [Theory]
    [InlineData(3, 30, -1, true, 4)]
    [InlineData(30, 30, -1, false, 30)]
    [InlineData(30, 30, 29, false, 0)]
    public void VipDaysAreUsedUp(int day, int paid, int collected, bool isVip, int daysToCollect)
    {
        // Days count from 0, so on day 3 with nothing collected the days 0 to 3 make 4. On day 30
        // of 30 the VIP time is over, yet days 0 to 29 can still be collected until the collected
        // day is 29.
        Member member = new TestAccount
        {
            { "VipDay", day }, { "VipTotalDays", paid }, { "VipRewardsCollectedDay", collected },
        };
        Assert.Equal((isVip, daysToCollect), (member.IsVIP, member.VIPCollectionDaysAvailable));
    }

    [Fact]
    public void CrownsOfSevenStoresCount()
    {
        Member member = new TestAccount { { "Crown", 5 }, { "CrownSony", 7 }, { "CrownNintendo", 9 } };
        // Only 5 + 7 are summed; the 9 of CrownNintendo stay out.
        Assert.Equal(12, member.Crowns);
    }

    [Fact]
    public void StockIsFoundByTheNameOfItsFamily()
    {
        // Field names are put together from the arguments. The last number is padded to two
        // digits, so relic 7 of family 3 is "Relic3_07", and ElementType.Dark becomes "04" in the
        // rune's name.
        Member member = new TestAccount
        {
            { "ChestKey4", 1 }, { "LootTicketSkirmish", 2 }, { "Relic3_07", 3 }, { "Rune2_04", 4 },
            { "EssenceDark", 5 },
        };
        Assert.Equal((1, 2, 3, 4, 5), (
            member.GetNumKeys(4), member.GetNumLootTickets(BattleData.Type.Skirmish), member.GetNumRelics(3, 7),
            member.GetNumRunes(2, ElementType.Dark),
            member.GetNumConsumables(LiveEventData.ConsumableType.EssenceDark)));
        Assert.True(member.HasPotions());
        // A key number without a field of that name throws instead of counting as zero.
        Assert.Throws<ArgumentException>(() => member.GetNumKeys(5));
    }

    [Fact]
    public void VipDealsHaveFlagsOfTheirOwn()
    {
        // Bit 18 is 16 + 2: the VIP deals share the word with the others but lie 16 bits higher,
        // so the same index gives different answers.
        Member member = new TestAccount { { "DailyDealPurchasedFlags", 1 << 18 } };
        Assert.True(member.IsDailyDealPurchased(2, true));
        Assert.False(member.IsDailyDealPurchased(2, false));
    }

    [Theory]
    [InlineData(-1, 50, true)]
    [InlineData(3, 50, true)]
    [InlineData(5, 50, true)]
    [InlineData(6, 50, false)]
    [InlineData(5, 1, false)]
    [InlineData(2, 1, true)]
    public void HighDifficultiesAreForHighHeroes(int difficulty, int heroLevel, bool isUnlocked)
    {
        // Two conditions must hold: the difficulty is at most the account's 5, and the hero's
        // level is high enough for it. A hero of level 1 may play 2 but not 5, and -1 passes.
        Member member = new TestAccount { { "UnlockedDifficulty", 5 } };
        Assert.Equal(isUnlocked, member.IsDifficultyUnlockedForHero(difficulty, heroLevel));
    }
}
