namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class SeasonPriceTests
{
    [Theory]
    [InlineData(0, 2500, "Crown -300")] // between two seasons the last one is the previous one
    [InlineData(0, 3500, "Crown -300")]
    [InlineData(0, 5000, "Gem -750")]
    [InlineData(1, 5000, "Crown -300")]
    [InlineData(0, 500, "Gem -750")]
    public void TheSeasonThatHasJustEndedCostsCrowns(int season, long date, string price)
    {
        using var seasons = new OwnTable<SeasonData>(new SeasonDataManager(), """
            [
              { "Id": 0, "StartDate": 1000, "EndDate": 2000 }, { "Id": 1, "StartDate": 3000, "EndDate": 4000 },
              { "Id": 2, "StartDate": 4000, "EndDate": 6000 }
            ]
            """);
        Assert.Equal(price, GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(season, date).InShort());
    }

    [Fact]
    public void ABattleFillsTheBank()
    {
        var changes = new ChangeSet(0);
        GameVariables.Inst.Season.AddSeasonBankCurrenciesToChangeSet(12, changes);
        var navigate = Assert.IsType<ChangeNavigate>(Assert.Single(changes.Changes));
        Assert.Equal((12, "Coin 200, Food 30, Ore 30, Gem 10"),
            (Assert.Single(navigate.Path!).Id, navigate.Then!.InShort()));
    }
}
