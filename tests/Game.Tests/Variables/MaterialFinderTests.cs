/*
 * Checks the lookup that tells where a material can be found. A table key matches when it occurs
 * inside the resource type, regardless of case, and the first match in table order wins. The order
 * of the entries is therefore part of the rule, including for entries that a file adds.
 */
namespace Ostrevan.Game.Tests.Variables;

public class MaterialFinderTests
{
    static GameVariables.MaterialFinderVariables Finder => GameVariables.Inst.MaterialFinder;

    /// <summary>
    /// The key comes back in the table's spelling, so shardminion yields ShardMinion.
    /// Crystal_Runesmith also contains Rune, so its own entry has to stand before that one.
    /// </summary>
    [Theory]
    [InlineData("shardminion", "ShardMinion", "menu0=Tavern&tab0=MinionVault")]
    [InlineData("Rune2_04", "Rune", "menu0=Tavern&tab0=Followers&data0=Hunter")]
    [InlineData("Relic3_07", "Relic3_07", "menu0=Battles&menu1=Dungeon&data1=700007")]
    [InlineData("Crystal_Runesmith", "Crystal_Runesmith", "menu0=Tavern&tab0=Followers&data0=Runesmith")]
    [InlineData("AncientCoin", "Coin", "menu0=Inventory&data0=Gear")]
    public void TheFirstNameInsideTheTypeCounts(string resourceType, string expectedKey, string link)
    {
        Assert.True(Finder.TryGetMaterialFinderData(resourceType, out var data, out var key));
        Assert.Equal((expectedKey, link), (key, data.LocationDeepLinks[1]));
    }

    /// <summary>
    /// Without a match the key is an empty string, not null, while the data is null.
    /// </summary>
    [Fact]
    public void SomeTypesHaveNoPlace()
    {
        Assert.False(Finder.TryGetMaterialFinderData("Gem", out var data, out var key));
        Assert.Equal((null, ""), (data, key));
    }

    /// <summary>
    /// Coin still wins for AncientCoin, because the file's entries are searched after the built-in
    /// ones. Gem has no built-in match, so its new entry is found.
    /// </summary>
    [Fact]
    public void TheFileAddsBehindTheBuiltInPlaces()
    {
        var finder = GameVariables.Read(
            """
            {
              "MaterialFinder": {
                "MaterialFinderData": {
                  "AncientCoin": { "Locations": ["Season"], "LocationDeepLinks": ["menu0=Season"] },
                  "Gem": { "Locations": ["Shop"], "LocationDeepLinks": ["menu0=Shop"], "Data": 4 }
                }
              }
            }
            """).MaterialFinder;
        Assert.True(finder.TryGetMaterialFinderData("AncientCoin", out _, out var key));
        Assert.Equal("Coin", key);
        Assert.True(finder.TryGetMaterialFinderData("Gem", out var gem, out _));
        Assert.Equal(("menu0=Shop", 4L), (gem.LocationDeepLinks[0], gem.Data));
    }
}
