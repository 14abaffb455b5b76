namespace Ostrevan.Game.Tests.Schema;

public class ResourceDefinitionTests
{
    [Fact]
    public void ReferencesAreMergedIntoTheLongFields()
    {
        var definition = Define(longs: ["AccountDeletionDate", "BanExpires"], references: ["ActiveHeroId"]);
        Assert.Equal(["AccountDeletionDate", "ActiveHeroId", "BanExpires"], Names(definition.AllowedLongFields));
        Assert.Equal(["ActiveHeroId"], Names(definition.AllowedResourceReferences));
        Assert.True(definition.LongFieldAllowed(Crypto.DumbHash("ActiveHeroId")));
        Assert.False(definition.IntFieldAllowed(Crypto.DumbHash("ActiveHeroId")));
    }

    [Theory]
    [InlineData("duplicated field Coin", "Coin", "Coin")]
    [InlineData("not in alphabetical order! Coin > Active", "Coin", "Active")]
    public void NamesStandInAscendingOrder(string message, params string[] names) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => Define(names)).Message);

    [Fact]
    public void ALongFieldIsNotAReferenceToo() => Assert.Equal(
        "duplicated field Date",
        Assert.Throws<InvalidOperationException>(() => Define(longs: ["Date"], references: ["Date"])).Message);

    [Fact]
    public void EveryNameIsRegistered() => Assert.Throws<KeyNotFoundException>(() => Define(["Nonsense"]));

    static ResourceDefinition Define(string[]? ints = null, string[]? longs = null, string[]? references = null) =>
        new("Hero", "", true, ints, null, longs, null, null, null, null, references, typeof(HeroResource), "table");

    static IEnumerable<string> Names(int[] hashes) => hashes.Select(hash => ResourceCache.HashType[hash]);
}
