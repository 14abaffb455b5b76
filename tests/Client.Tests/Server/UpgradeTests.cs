namespace Ostrevan.Client.Tests.Server;

/// <summary>A hero of level 20 makes things better that begin at level 1 and the lowest rarity.</summary>
public sealed class UpgradeTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    [Theory]
    [InlineData(5, 0, null)]
    [InlineData(5, 1, null)]
    [InlineData(15, 2, null)]
    [InlineData(1, 0, "[ERROR]")]
    [InlineData(0, 0, "[ERROR]")]
    [InlineData(6, 0, "[ERROR]")]
    [InlineData(4, 1, "[ERROR]")]
    [InlineData(16, 2, "[ERROR]")]
    [InlineData(25, 6, "[ERROR]")]
    public void PiecesClimbStepByStep(int level, int rarity, string? refusal)
    {
        var hub = EnterRich();
        var item = Member.GetItem(FirstItem)!;
        if (refusal != null) AssertRefused(refusal, hub.Do_UpgradeItem(item, level, rarity));
        else
        {
            var upgraded = Connection.Await(hub.Do_UpgradeItem(item, level, rarity));
            Assert.Same(item, upgraded.GetResult());
            Assert.Equal((level, rarity, rarity >= 2), (item.Level, item.CurrentRarity, item.Element >= 0));
        }
        AssertSameOnServer();
    }

    [Fact]
    public void ASecondTapIsNotPaidAgainAndNothingOutgrowsTheHeroes()
    {
        var hub = EnterRich();
        var spell = Member.GetSpell(FirstSpell)!;
        var first = hub.Do_UpgradeSpell(spell, 2, 0);
        var second = hub.Do_UpgradeSpell(spell, 3, 0);
        AssertDone(first);
        AssertRefused("[ERROR_OUT_OF_DATE]", second);
        Assert.Equal(2, spell.Level);
        AssertRefused("[ERROR_HERO_TOO_LOW]", hub.Do_UpgradeSpell(spell, 21, 2));
        AssertSameOnServer();
    }
}
