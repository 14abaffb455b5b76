using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

public sealed class StoryTests(ServerContentFixture fixture)
{
    /// <summary>One for each hero that a newcomer can choose.</summary>
    const int Accounts = (int)ProfessionType.NumProfession;

    /// <summary>Far out of what is meant, so that luck alone fails nobody: the report tells the shares exactly.</summary>
    const double LowestShare = 0.25, MostTurns = 16, MostTurnsElsewhere = 25;

    /// <summary>When this fails, look at "./play --battle-report 100".</summary>
    [Fact]
    public void NewAccountsPlayTheStoryToItsEnd()
    {
        var fights = StoryReport.Play(fixture.Content, Accounts).SelectMany(fights => fights).ToArray();

        var battles = DataManager<ChapterQuestData>.Inst!.AllData!.Where(chapter => chapter.Id is >= 700001 and <= 700003)
            .SelectMany(chapter => chapter.Parts!).SelectMany(part => part.Steps!).Where(BattleData.IsInBattleIdRange);
        foreach (var battle in battles)
        {
            var tries = fights.Where(fight => fight.BattleId == battle).ToArray();
            Assert.True(tries.Count(fight => fight.IsVictory) == Accounts, $"Not every account wins battle {battle}.");
            Assert.True(tries.Length * LowestShare <= Accounts, $"Battle {battle} takes {tries.Length} tries of {Accounts} accounts.");
            Assert.True(tries.Average(fight => fight.Turns) <= MostTurns,
                $"Battle {battle} takes {tries.Average(fight => fight.Turns):0} turns.");
        }
    }

    [Fact]
    public void HeroesOfTheirLevelWinTheBattlesOfSeasonsAndLiveEvents()
    {
        const int times = 4;
        foreach (var fights in OtherBattles.Play(fixture.Content, times).GroupBy(fight => (fight.BattleId, fight.Level)))
        {
            Assert.True(fights.Count(fight => fight.IsVictory) >= times * LowestShare, $"Battle {fights.Key} is too hard.");
            Assert.True(fights.Average(fight => fight.Turns) <= MostTurnsElsewhere,
                $"Battle {fights.Key} takes {fights.Average(fight => fight.Turns):0} turns.");
        }
    }
}
