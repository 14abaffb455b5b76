namespace Ostrevan.Game.Tests.Util;

[Collection(GameServicesCollection.Name)]
public class SeasonUtilityTests
{
    static ResourceChange[] Rewards(int amount) =>
    [
        new ChangeIntAdd("Coin", 1), new ChangeNavigate(5, new ChangeIntAddSeasonCurrency("Frost", amount)),
    ];

    [Fact]
    public void SeasonCurrencyFromTheArchiveIsPaidInAncientCoins()
    {
        var rewards = Rewards(50);
        Assert.Same(rewards, SeasonUtility.ConvertSeasonCurrencyRewards(rewards, isArchive: false, isReplay: true));
        Assert.IsType<ChangeNavigate>(rewards[1]);

        SeasonUtility.ConvertSeasonCurrencyRewards(rewards, isArchive: true, isReplay: false);
        Assert.Equal((1, 50), (rewards[0].GetAmount(), rewards[1].GetAmount()));
        Assert.Equal(ResourceCache.TypeHash["AncientCoin"], rewards[1].GetResourceHash());
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(7, 4)]
    [InlineData(3, 2)]
    public void AReplayPaysInCoinsRoundedToEven(int amount, int expected)
    {
        using var variables = new OwnVariables("""{"Season":{"AncientCoinToGoldConversionRate":0.5}}""");
        var rewards = SeasonUtility.ConvertSeasonCurrencyRewards(Rewards(amount), isArchive: true, isReplay: true);
        Assert.Equal(ResourceCache.TypeHash["Coin"], rewards[1].GetResourceHash());
        Assert.Equal(expected, rewards[1].GetAmount());
    }

    [Fact]
    public void WhatAPastSeasonSellsCostsAncientCoins()
    {
        var goods = new ChangeIntAdd("Gem", 60);
        var changes = SeasonUtility.ConvertSeasonCurrencyCosts(
            [new ChangeNavigate(5, new ChangeIntSet("Energy", 1), new ChangeIntRemove("SeasonCurrency", -40)), goods]);
        Assert.Equal(("AncientCoin", -40), changes[0] is ChangeIntRemove price ? (price.ResourceType, price.Value) : default);
        Assert.Same(goods, Assert.Single(changes[1..]));

        ResourceChange[] gift = [goods];
        Assert.Same(gift, SeasonUtility.ConvertSeasonCurrencyCosts(gift));
    }
}
