namespace Ostrevan.Client.Tests.Assets;

public sealed class RewardDisplayTests
{
    static readonly string dark = TextUtility.ColorToHex("Text_Detail_Dark"), bad = TextUtility.ColorToHex("Resource_CannotAfford");

    [Fact]
    public void OnlyWhatAPlayerWouldCallARewardIsShown()
    {
        ResourceChange[] changes =
        [
            new ChangeEmpty(), new ChangeIntSet("Tier", 3), new ChangeNavigate("%ActiveHero%", [new ChangeIntAdd("Power", 2)]),
            new ChangeIntAdd("Gem", 5),
        ];
        Assert.Equal(["Power", "Gem"],
            RewardUtility.GetDisplayResourceChanges(changes).Select(change => ((ChangeIntAdd)change!).ResourceType));
        Assert.Equal("[NONE]", RewardUtility.GetDisplayResourceRewards(changes[..2]));
    }

    [Fact]
    public void LikeAmountsAddUpAndRangesDoNot()
    {
        ResourceChange[] changes = [new ChangeIntAdd("Gem", 10), new ChangeIntAddRandom("Gem", 1, 9),
            new ChangeApplySelected { ChosenChange = new ChangeWeightedRandom { ChosenChange = new ChangeIntAdd("Gem", 5) } }];
        for (var round = 0; round < 2; round++)
        {
            var merged = RewardUtility.GetConsolidatedResourceChanges(changes);
            Assert.Equal((2, 15), (merged.Length, ((ChangeIntAdd)merged[0]!).Value));
        }
    }

    [Fact]
    public void PricesAddUpByTheirKind()
    {
        ResourceChange[] costs = [new ChangeIntRemove("Gem", -10), new ChangeIntRemove("Crown", -10), new ChangeIntRemove("CrownValve", -5),
            new ChangeIntRemove("Gem", -5)];
        Assert.Equal((10, 15), (RewardUtility.GetGemCost(costs), RewardUtility.GetCrownCost(costs)));
        Assert.True(RewardUtility.HasResourceCost([new ChangeNavigate("%ActiveHero%", costs)]));
        Assert.Equal(3, RewardUtility.GetPremiumResourceCost([new ChangeNavigate("%ActiveHero%", costs)]).Length);
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(99, false)]
    public void OnePaysWithWhatOneHas(int gold, bool expected) =>
        Assert.Equal(expected, RewardUtility.CanAfford([new ChangeIntAdd("Coin", gold)], [new ChangeIntRemove("Coin", -100)]));

    [Fact]
    public void APriceIsATextWithItsIcon()
    {
        var gems = Constants.Resources.GemHash;
        Assert.Equal(
            $"<size=100%><style=\"CurrencyIcon\">gem</style></size> <color=#{dark}><s>200</s> </color>150",
            RewardUtility.BuildResourceCostString(gems, 150, iconFirst: true, discountCost: 200));
        Assert.Equal(
            $"<color=#{bad}>3</color><color=#{TextUtility.ColorToHex("Text_Detail")}><size=75%>/5</size></color> "
                + "<size=50%><style=\"CurrencyIcon\">map</style></size>",
            RewardUtility.BuildCostString("map", 5, 3, iconScale: 0.5f));
        Assert.EndsWith("   ", RewardUtility.GetDisplayResourceCosts([new ChangeIntRemove("Gem", -1), new ChangeIntAdd("Gem", 1)]));
    }

    [Fact]
    public void TheBodiesOfAClassShareTheirSkin()
    {
        ResourceChange[] skins = [new ChangeBitArrayFlagAdd("SkinsOwned_Assassin_Male", 1),
            new ChangeBitArrayFlagAdd("SkinsOwned_Assassin_Female", 1)];
        Assert.Equal("HD/SA_SkinGroups[assassin_01]",
            Assert.Single(RewardUtility.GetGroupSkinPreviewIconAddressFromResourceChanges(skins)));
        Assert.Equal("[SKINSOWNED_ASSASSIN_01_NAME]\n", RewardUtility.GetHeroSkinNamesFromResourceChanges(skins));
    }

    [Fact]
    public void TheShopSellsWhatIsShownFirst() => Assert.Equal(
        (ShopMinorCategory.Gold, ShopMinorCategory.DungeonMarks, ShopMinorCategory.Count),
        (RewardUtility.GetCategoryFromDisplayedResources(["Ore", "Coin", "DungeonMark3"]),
            RewardUtility.GetCategoryFromDisplayedResources(["Coin", "DungeonMark3"], useReverse: true),
            RewardUtility.GetCategoryFromDisplayedResources(["Ore"])));
}
