namespace Ostrevan.Game.Tests.Util;

public class DynamicNameTests
{
    [Theory]
    [InlineData("Rune3", 5, "Rune3_00", "Rune3_04")]
    [InlineData("Scroll2", 5, "Scroll2_00", "Scroll2_04")]
    [InlineData("Glyph", 5, "GlyphAccessory", "GlyphWeapon")]
    [InlineData("Relic3", 25, "Relic3_01", "Relic3_25")]
    [InlineData("Crystal_Follower", 16, "Crystal_Seneschal", "Crystal_Fae")]
    [InlineData("GearCategory_Armor", 6, "Chestpiece", "Helm")]
    [InlineData("GearSet_Legendary", 2, "Dragonking", "EldritchGod")]
    public void FamiliesHaveTheirMembersInOrder(string family, int count, string first, string last)
    {
        var names = ResourceUtility.BuildDynamicNameListForType(family)!;
        Assert.Equal((count, first, last), (names.Length, names[0], names[^1]));
    }

    [Theory]
    [InlineData("Coin")]
    [InlineData("GearCategory_Season")]
    [InlineData("Gear")]
    [InlineData("")]
    [InlineData(null)]
    public void OtherNamesAreNoFamily(string? name) => Assert.Null(ResourceUtility.BuildDynamicNameListForType(name));

    [Fact]
    public void WithoutSubsetAFamilyHasItsDefault()
    {
        Assert.StartsWith(
            Constants.AllGearTypesAccessories[0].ToString(),
            ResourceUtility.BuildDynamicNameListForNonResourceType("GearCategory")![0]);
        Assert.Equal(Constants.GearSets.BaseSets, ResourceUtility.BuildDynamicNameListForNonResourceType("GearSet"));
    }

    [Theory]
    [InlineData("Relic3_07", 3, 7)]
    [InlineData("Relic2", 2, -1)]
    public void RelicNamesTellQualityAndType(string name, int quality, int type)
    {
        var hash = ResourceCache.TypeHash[name];
        Assert.Equal(quality, ResourceUtility.GetRelicHashQuality(hash));
        Assert.Equal(type, ResourceUtility.GetRelicHashType(hash));
    }

    [Fact]
    public void FamiliesBecomeTheMemberThatFitsTheCollectable()
    {
        ResourceChange[] changes =
        [
            new ChangeIntRemove("Scroll3", -1), new ChangeIntRemove("Rune2", -1), new ChangeIntRemove("Relic3", -1),
            new ChangeIntRemove("Coin", -1),
        ];
        ResourceUtility.ReplaceDynamicResourcesWithCollectableTypes(
            changes, new TestCollectable { ElementIndex = 2, RelicType = 7 });
        Assert.Equal(
            ["Scroll3_02", "Rune2_02", "Relic3_07", "Coin"],
            changes.Select(change => ResourceCache.HashType[change.GetResourceHash()]));
    }

    [Fact]
    public void EveryCharacterTypeIsRemoved()
    {
        Assert.Equal("A_B_C", ResourceUtility.RemoveCharacterTypeFromProfessionString("A_FEMALE_B_GOLEM_C"));
        Assert.Equal("Inquisitor", ResourceUtility.RemoveCharacterTypeFromFilebase("Inquisitor_Golem"));
    }

    [Fact]
    public void OnlyPreviewsTakeFakeValues()
    {
        var building = new Accounts.TestResource("Guard", -1) { { "Level", 1 } }.View;
        ResourceUtility.SetFakeInt(building, "Level", 5);
        Assert.Equal(5, building.GetInt("Level"));

        building.ResourceId = 12;
        Assert.Throws<InvalidOperationException>(() => ResourceUtility.SetFakeInt(building, "Level", 6));
        Assert.Equal(5, building.GetInt("Level"));
    }
}
