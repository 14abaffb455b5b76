namespace Ostrevan.Game.Tests.Accounts;

public class SeasonProgressTests
{
    static TestResource Season(BattlePassType pass, int coin = 0) => new("SeasonProgress", 11)
    {
        { "Coin", coin }, { "FileBase", "Winter" }, new TestResource("BattlePass", 12) { { "BattlePassType", pass } },
    };

    static SeasonProgressResource Attach(TestResource season) => new TestAccount { season }.Unpack().Seasons[0];

    [Fact]
    public void ASeasonKeepsItsPass()
    {
        Member member = new TestAccount { Season(BattlePassType.Free), new TestResource("BattlePass", 13) };
        Assert.Equal(12, member.Seasons[0].SeasonPass!.ResourceId);
        Assert.Equal(13, Assert.Single(member.BattlePasses).ResourceId);
    }

    [Fact]
    public void ASeasonHasOnePass()
    {
        var season = Attach(Season(BattlePassType.Free));
        var other = new TestResource("BattlePass", 13).View;
        Assert.Equal(
            "We already have a Season Pass resource on this SeasonProgress Resource!",
            Assert.Throws<InvalidOperationException>(() => other.OnAdd(season)).Message);
        Assert.Equal(
            "Trying to remove an invalid Season Pass! Stored: 12. Removing: 13",
            Assert.Throws<InvalidOperationException>(() => other.OnRemove(season)).Message);

        season.Member!.Apply(new ChangeNavigate(11, new ChangeObjectRemove(12)));
        Assert.Null(season.SeasonPass);
        Assert.Equal(
            "Trying to remove an invalid Season Pass! Stored: NULL. Removing: 13",
            Assert.Throws<InvalidOperationException>(() => other.OnRemove(season)).Message);
    }

    [Fact]
    public void ASeasonBeginsWithItsPassAndFullEnergy()
    {
        Member member = new TestAccount();
        member.Apply(SeasonProgressResource.Create(3, 1_700_000_000, true, "Winter", 77, BattlePassType.Premium));

        var season = Assert.Single(member.Seasons);
        Assert.Empty(member.BattlePasses);
        Assert.Equal((3, true, 5, 77, "Winter"), (
            season.SeasonId, season.Active, season.Energy, season.RandValue, season.SeasonFileBase));
        Assert.Equal(BattlePassType.Premium, season.SeasonPass!.BattlePassType);
        Assert.Equal(GameVariables.GetLastDailyReset(1_700_000_000), season.GetLong(NameHash.LastResetDate));
    }

    [Theory]
    [InlineData(BattlePassType.Free, 3, 0)]
    [InlineData(BattlePassType.Premium, 5, 50)]
    [InlineData(BattlePassType.PremiumPlus, 9, 150)]
    public void ABetterPassGivesMore(BattlePassType pass, int energy, float goalBonus)
    {
        var season = Attach(Season(pass));
        Assert.Equal((energy, goalBonus), (season.EnergyMax, season.GetTotalSeasonPassGoalBonusPercentage()));
        Assert.Equal(
            (pass >= BattlePassType.Premium, pass >= BattlePassType.PremiumPlus),
            (season.CanCollectGoldPassBonusRewards(4), season.CanCollectPlatinumPassBonusRewards(4)));
    }

    [Fact]
    public void AnUnknownPassGivesTheMostEnergy() => Assert.Equal(9, Attach(Season((BattlePassType)7)).EnergyMax);

    [Theory]
    [InlineData(9999, false)]
    [InlineData(10000, true)]
    public void TheBankIsFullAtItsCap(int gold, bool isFull) =>
        Assert.Equal(isFull, Attach(Season(BattlePassType.Free, gold)).HasReachedBankCap());

    [Fact]
    public void TheBankTakesNoMoreThanItsCap()
    {
        var season = Attach(Season(BattlePassType.Free, 9900));
        season.Member!.Apply(
            new ChangeNavigate(11, [new ChangeIntAdd("Coin", 500), new ChangeIntAdd("SeasonCurrency", 20000)]));
        Assert.Equal((10000, 20000), (season.GetBankedGold(), season.SeasonCurrency));
        Assert.Equal(int.MaxValue, season.GetResourceCap(ResourceCapType.TourneyTokens));
    }

    [Fact]
    public void TokensHaveAnIconOfTheirOwn()
    {
        var season = Attach(Season(BattlePassType.Free));
        var token = NameHash.BankToken;
        var currency = NameHash.SeasonCurrency;
        Assert.Equal(("", "Winter"), (
            season.GetResourceTypeFileBase(ref token), season.GetResourceTypeFileBase(ref currency)));
    }
}
