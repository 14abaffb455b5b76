using Ostrevan.Server.Versus;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Whatever one plays, duels against heroes of equal gear can be won.</summary>
public sealed class DuelBalanceTests(ServerContentFixture fixture)
{
    const int Duels = 720;

    /// <summary>The luck of so few duels is part of it: over thousands it is 40 to 60 in a hundred.</summary>
    const double Least = 0.35, Most = 0.65;

    [Fact]
    public void NeitherProfessionNorLevelDecides()
    {
        var (byProfession, byLevel) = DuelReport.FindShares(fixture.Content, Duels);
        Assert.All([.. byProfession, .. byLevel], share => Assert.InRange(share, Least, Most));
    }
}
