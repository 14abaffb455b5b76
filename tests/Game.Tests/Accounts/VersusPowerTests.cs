namespace Ostrevan.Game.Tests.Accounts;

[Collection(GameServicesCollection.Name)]
public class VersusPowerTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void MinionsCountInVersusOnly(bool isPvP)
    {
        using var variables = new OwnVariables("""{ "GearScoreMinionWeighting": 1 }""");
        var account = new TestAccount
        {
            { "HighestHeroLevel", 50 }, new TestResource("Hero", 1) { { "Level", 50 } },
        };
        var power = account.Unpack().GetMemberPowerLevel(isPvP, -1, -1, null);
        account.Add(new TestResource("Minion", 2) { { "MinionId", 500000 }, { "Level", 50 } });
        Assert.Equal(isPvP, account.Unpack().GetMemberPowerLevel(isPvP, -1, -1, null) > power);
    }
}
