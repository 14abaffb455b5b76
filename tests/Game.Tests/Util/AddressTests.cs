/*
 * Checks the texts by which assets and menus are found, comparing built addresses and deep links
 * with literal values. A second test reads the menu constants by reflection, so a newly added one
 * is checked without touching the test.
 */
using System.Reflection;

namespace Ostrevan.Game.Tests.Util;

public class AddressTests
{
    [Fact]
    public void AddressesAreBuiltFromIdsAndNames()
    {
        Assert.Equal("DungeonBackground_03", AssetAddressConstants.DungeonBackground(3));
        Assert.Equal("goldtoken", AssetAddressConstants.EnergyFileBase("GOLD"));
        Assert.Equal("SCN_WorldMap", AssetAddressConstants.EnvironmentScene_WorldMap);
        Assert.Equal(
            AssetAddressConstants.Menu_LiveEvent_KingdomRaid,
            AssetAddressConstants.LiveEventMenu(LiveEventType.KingdomRaid));
        Assert.Equal("menu0=Battles&menu1=Versus&menu2=TourneySummary&data2=5", DeepLinkConstants.Tourney(5));
        Assert.Equal(
            "menu0=Shop&menu1=ShopItemList&tab1=OtherBundles",
            DeepLinkConstants.ShopItemList(ShopMinorCategory.OtherBundles));
    }

    [Fact]
    public void EveryMenuHasAnAddressOfItsOwn()
    {
        var menus = typeof(AssetAddressConstants).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.Name.StartsWith("Menu_", StringComparison.Ordinal))
            .Select(field => (string)field.GetValue(null)!)
            .ToArray();
        // Without a single field found, the comparison below would pass and prove nothing.
        Assert.NotEmpty(menus);
        // Distinct keeps the first of equal values in order, so the two sequences are equal only
        // if no address occurs twice.
        Assert.Equal(menus.Distinct(), menus);
    }
}
