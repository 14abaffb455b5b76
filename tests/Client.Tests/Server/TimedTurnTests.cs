using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players against the clock, whose connection is not always there.</summary>
public sealed class TimedTurnTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("turns");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task MovesMadeInTimeCountAlsoWhenTheyArriveLate()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, new ChangeIntSet("PreferredGameplayType", (int)GameplayType.Timer));
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        Assert.NotNull(visit.Game.TimedPuzzleBoard);
        var player = new AutoPlayer(visit.Game, 1);
        visit.Do(player.NextMove()!);
        visit.Client.HaxKillSocket();
        visit.Room.Do_ActionExecute(player.NextMove()!);
        visit.Instance.PopAllActions();
        clock.Lead += TimeSpan.FromSeconds(20);
        visit.Settle();
        visit.AssertInStep("a cut connection");
    }
}
