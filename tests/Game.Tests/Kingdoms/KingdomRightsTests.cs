namespace Ostrevan.Game.Tests.Kingdoms;

public class KingdomRightsTests
{
    /// <param name="may">Promote, demote, kick and hand over, by their first letters.</param>
    [Theory]
    [InlineData(1, 0, false, 3, 3, "")]
    [InlineData(2, 1, false, 3, 3, "PDK")]
    [InlineData(2, 2, false, 3, 3, "")]
    [InlineData(3, 2, false, 3, 3, "DKH")]
    [InlineData(0, 0, true, 3, 3, "")]
    [InlineData(1, 1, true, 3, 3, "D")]
    // The leader has not been seen for long.
    [InlineData(2, 3, false, 3, 3, "")]
    [InlineData(2, 3, false, 3, 2, "D")]
    [InlineData(2, 2, true, 3, 2, "D")]
    [InlineData(0, 0, true, 3, 0, "P")]
    // There is none: generals raise themselves, not each other.
    [InlineData(2, 2, true, 2, 2, "PD")]
    [InlineData(2, 2, false, 2, 2, "")]
    public void RanksDecideWhoMayDoWhat(int mine, int theirs, bool isSelf, int highest, int highestActive, string may)
    {
        var rights = new KingdomRights(mine, theirs, isSelf, highest, highestActive);
        Assert.Equal(may, string.Concat(new[] { rights.MayPromote, rights.MayDemote, rights.MayKick, rights.MayHandOver }
            .Zip("PDKH", (isAllowed, letter) => isAllowed ? $"{letter}" : "")));
    }
}
