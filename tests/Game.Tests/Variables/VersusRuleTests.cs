/*
 * Checks the player-versus-player rules: leagues and trophies in both directions, trophy changes,
 * and which platforms play together. The first three tests read the shared GameVariables.Inst, so
 * their numbers depend on the values loaded there; the last reads its own JSON.
 */
namespace Ostrevan.Game.Tests.Variables;

public class VersusRuleTests
{
    static GameVariables.PvPVariables PvP => GameVariables.Inst.PvP;

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(399, 0)]
    [InlineData(400, 1)]
    [InlineData(9999, 5)]
    public void TrophiesMakeALeague(int trophies, int league) =>
        Assert.Equal(league, PvP.GetLeagueFromTrophies(trophies));

    [Theory]
    [InlineData(-2, 0)]
    [InlineData(7, 5000)]
    public void LeaguesBeyondTheEndsCountAsTheLast(int league, int trophies) =>
        Assert.Equal(trophies, PvP.GetTrophiesRequiredForLeague(league));

    /// <summary>
    /// The win comes first, then the loss. The edges count as outside: 49 gives 4 and -4, but 50
    /// gives 3 and -5.
    /// </summary>
    [Theory]
    [InlineData(50, 3, -5)]
    [InlineData(49, 4, -4)]
    [InlineData(-49, 4, -4)]
    [InlineData(-50, 5, -3)]
    public void StrongerOpponentsAreWorthMore(int difference, int win, int loss) =>
        Assert.Equal([win, loss], PvP.GetTrophyChangesFromTrophyDifference(difference)[..2]);

    [Fact]
    public void PlatformsPlayTogetherInGroups()
    {
        var party = GameVariables.Read(
            """{ "Party": { "PartyPlatformGroups": { "Switch": [5], "PC": null } } }""").Party;
        party.Initialise();
        // Switch's [5] becomes 1 << 5 = 32, and PC with null gets no entry.
        Assert.Equal(new()
        {
            [PlatformType.XboxOne] = 130, [PlatformType.XboxSeries] = 130, [PlatformType.PS4] = 65,
            [PlatformType.PS5] = 65, [PlatformType.iOS] = 28, [PlatformType.Android] = 28, [PlatformType.Switch] = 32,
        }, party.PartyPlatformMasks);
    }
}
