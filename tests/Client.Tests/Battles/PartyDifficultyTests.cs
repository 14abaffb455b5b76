namespace Ostrevan.Client.Tests.Battles;

/// <summary>A difficulty holds at a party's table, too, however many sit there.</summary>
public sealed class PartyDifficultyTests(ServerContentFixture fixture)
{
    static int Hero => GameVariables.Inst.MaxHeroLevel;

    /// <summary>Or whoever waits for it opens all difficulties with geese.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void NoChapterIsTheEasyOne(int partySize)
    {
        const int Times = 6;
        var late = GameVariables.Inst.MaxDifficulties - 3;
        double[] won = [.. ChosenFights.SkirmishesOfChapters.Select(battles => Play(battles, late, Hero, partySize, Times))];
        Assert.InRange(won.Max() - won.Min(), 0, 0.35);
        Assert.InRange(won.Average(), 0.4, 0.92);
    }

    /// <summary>More players meet hardly more enemies there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void ADungeonIsAsHardHoweverManyCome(int partySize)
    {
        const int Times = 50;
        var late = GameVariables.Inst.MaxDifficulties - 3;
        Assert.InRange(Play(ChosenFights.Dungeons, late, Hero, partySize, Times), 0.3, 0.8);
    }

    [Theory]
    [InlineData(10, 2)]
    [InlineData(25, 4)]
    [InlineData(45, 1)]
    public void WhoeverThinksWinsHardBattles(int heroLevel, int partySize)
    {
        const int Hard = 2, Times = 3;
        Assert.InRange(Play([.. ChosenFights.Skirmishes, .. ChosenFights.Dungeons], Hard, heroLevel, partySize, Times), 0.8, 1);
    }

    double Play(BattleData[] battles, int difficulty, int heroLevel, int partySize, int times) =>
        PartyFights.Play(fixture.Content, battles, difficulty, heroLevel, partySize, times)
            .Average(fights => fights.Average(isWon => isWon ? 1.0 : 0));
}
