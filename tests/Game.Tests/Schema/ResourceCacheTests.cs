namespace Ostrevan.Game.Tests.Schema;

public class ResourceCacheTests
{
    [Fact]
    public void EveryThreadHasAnEqualCopyOfItsOwn()
    {
        var here = ResourceCache.TypeHash;
        Dictionary<string, int>? there = null;
        int[]? currencies = null;
        var thread = new Thread(() => (currencies, there) = (ResourceCache.CurrencyHashes, ResourceCache.TypeHash));
        thread.Start();
        thread.Join();

        Assert.Same(here, ResourceCache.TypeHash);
        Assert.NotSame(here, there);
        Assert.Equal(here, there);
        Assert.Equal(ResourceCache.CurrencyHashes, currencies);
    }

    [Fact]
    public void ADefinitionIsFoundByNameHashAndView()
    {
        var hero = ResourceCache.TypeDefinition["Hero"];
        Assert.Same(hero, ResourceCache.HashDefinition[Crypto.DumbHash("Hero")]);
        Assert.Same(hero, ResourceCache.SharpHashDefinition[Crypto.DumbHash(typeof(HeroResource))]);
    }

    [Fact]
    public void TheLastTypeOfASharedViewAnswersForIt()
    {
        var shared = ResourceCache.SharpHashDefinition[Crypto.DumbHash(typeof(TourneyStatsResource))];
        Assert.Equal("TourneyStatsRestricted", shared.Type);
        Assert.Equal("TourneyStats", ResourceCache.HashDefinition[Crypto.DumbHash("TourneyStats")].Type);
    }

    [Fact]
    public void NamesStandInAscendingOrder()
    {
        ResourceCache.HashTypes(["AccountFlags", "AccountFlags", "AccountFlags0"]);
        var error = Assert.Throws<InvalidOperationException>(() => ResourceCache.HashTypes(["Coin", "Bard"]));
        Assert.Equal("not in alphabetical order! Coin -> Bard", error.Message);
    }
}
