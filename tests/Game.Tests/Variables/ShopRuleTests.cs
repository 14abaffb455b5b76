using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Variables;

public class ShopRuleTests
{
    const string SecondStarterPack = "380a977b-4e3d-41d5-bf36-086d2c442012";
    const string LastChapterPack = "15475d6e-9b4e-434c-a7e8-6f65fd9a0b42";

    [Theory]
    [InlineData(-1, "Gem -20")]
    [InlineData(0, "Gem -20")]
    [InlineData(4, "Gem -100")]
    [InlineData(9, "Gem -100")]
    public void NewDealsCostMoreEachTime(int refreshCount, string price) =>
        Assert.Equal(price, new[] { GameVariables.GetDailyDealResetCost(refreshCount) }.InShort());

    [Theory]
    [InlineData(-1, null, -1)]
    [InlineData(1, SecondStarterPack, 7)]
    [InlineData(2, null, -1)]
    public void StarterPacksUnlockAtALevel(int index, string? guid, int level)
    {
        Assert.Equal(guid, GameVariables.GetStarterPackGuid(index, out var unlockLevel));
        Assert.Equal(level, unlockLevel);
    }

    [Theory]
    [InlineData(SecondStarterPack, 1, -1, true)]
    [InlineData(LastChapterPack, -1, 15, true)]
    [InlineData("other", -1, -1, false)]
    public void PacksAreKnownByTheirProducts(string guid, int starterPack, int chapter, bool isBundle) => Assert.Equal(
        (starterPack, chapter, isBundle), (
            GameVariables.GetStarterPackIndexForGuid(guid), GameVariables.GetChapterIndexForPackGuid(guid),
            GameVariables.IsUnlockableShopProductBundle(guid)));

    [Fact]
    public void SomeChaptersHaveNoPack() => Assert.Equal([null, LastChapterPack, null, null],
        new[] { 0, 15, 16, -1 }.Select(GameVariables.GetChapterPackGuid));

    [Theory]
    [InlineData(49, 9, 9, 49)]
    [InlineData(50, 0, 0, 50)]
    [InlineData(50, 4, 3, 60)]
    [InlineData(50, 0, 5, 65)]
    public void ChestsGrowWithTheDifficultiesOnceTheHeroCannot(int level, int skirmish, int dungeon, int chestLevel)
    {
        Member member = new TestAccount
        {
            { "HighestHeroLevel", level }, { "DifficultyMaxCompletedSkirmish", skirmish },
            new TestResource("Dungeon", 3) { { "DifficultyHighestCompleted", dungeon } },
        };
        Assert.Equal(chestLevel, GameVariables.GetShopChestLevel(member));
    }

    [Theory]
    [InlineData(ShopMinorCategory.Honor, ShopMajorCategory.Rewards)]
    [InlineData(ShopMinorCategory.VIP, ShopMajorCategory.Count)]
    public void CategoriesAreGrouped(ShopMinorCategory minor, ShopMajorCategory major) =>
        Assert.Equal(major, GameVariables.Inst.GetMajorCategoryForMinorCategory(minor));
}
