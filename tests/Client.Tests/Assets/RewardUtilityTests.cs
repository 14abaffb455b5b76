namespace Ostrevan.Client.Tests.Assets;

public sealed class RewardUtilityTests
{
    [Theory]
    [InlineData("ChestRegular", 3, "HD/SA_Resources[chestregular03]")]
    [InlineData("CrownValve", -1, "HD/SA_Resources[crown]")]
    [InlineData("Spell", -1, "SA_Spells[spell]")]
    public void AResourceHasItsIcon(string type, int data, string expected) =>
        Assert.Equal(expected, RewardUtility.GetResourceIconAddress(Hash(type), data));

    [Theory]
    [InlineData("Weapon2", "HD/SA_ResourcesHuge[weapon2]")]
    [InlineData("Gem", "HD/SA_ResourcesLarge[gem]")]
    public void OnlySomeHaveAHugeIcon(string type, string expected) =>
        Assert.Equal(expected, RewardUtility.GetResourceIconAddress(Hash(type), useLargeIcon: true, allowHugeIcon: true));

    [Theory]
    [InlineData("Armor3", -1, 3)]
    [InlineData("Crown", -1, 5)]
    [InlineData("Energy", -1, 1)]
    [InlineData("Relic3_07", -1, 5)]
    [InlineData("BattlePassType", 2, 5)]
    [InlineData("BattlePassType", 0, 2)]
    [InlineData("ChestRegular", 4, 5)]
    [InlineData("MedalSiege", -1, 4)]
    [InlineData("Rune3_02", -1, 4)]
    public void AResourceHasTheColourOfARarity(string type, int data, int expected) =>
        Assert.Equal(expected, RewardUtility.GetResourceRarityColorIndex(Hash(type), data));

    [Fact]
    public void AChangeHasTheColourOfWhatItGives()
    {
        Assert.Equal(3, RewardUtility.GetResourceRarityColorIndex(ChestResource.Create(0, 2, 1, "", 0)));
        Assert.Equal(5, RewardUtility.GetResourceRarityColorIndex(new ChangeIntAdd("Crown", 1)));
        Assert.Equal(0, RewardUtility.GetResourceRarityColorIndex(change: null));
    }

    [Theory]
    [InlineData("ChestStory", -1, "Chests/PF_ChestStory")]
    [InlineData("ChestRegular", 2, "Chests/PF_ChestRegular_02")]
    public void AChestHasItsTemplate(string type, int tier, string expected) =>
        Assert.Equal(expected, RewardUtility.GetChestPrefabAddress(Hash(type), tier));

    [Theory]
    [InlineData("Scroll2", "Reward_Scroll")]
    [InlineData("ChestKey0", "Reward_Key")]
    [InlineData("Ore", "Reward_Ore")]
    [InlineData("Energy", "Reward_Generic")]
    public void ARevealHasItsSound(string type, string expected) =>
        Assert.Equal(expected, RewardUtility.GetResourceRevealSound(Hash(type)));

    [Fact]
    public void AnyRelicIsOneOfThemAll()
    {
        var highest = 1;
        var hashes = RewardUtility.GetFilteredResourceHashes("SpecificRelic3", ref highest);
        Assert.Equal((25, 5, "Relic3_25"), (hashes.Length, highest, ResourceCache.HashType[hashes[^1]]));
        Assert.Throws<ArgumentException>(() => RewardUtility.GetFilteredResourceHashes("Rune3", ref highest));
    }

    static int Hash(string type) => ResourceCache.TypeHash[type];
}
