using System.Diagnostics;
using Ostrevan.Adventure;
using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Time goes by over the real server, and whatever turns with it turns once, however long one was away.</summary>
public sealed class FortyDaysTests(ServerContentFixture fixture)
{
    /// <summary>In the forty days from here on a season, adventures and two quest passes end.</summary>
    static readonly DateTimeOffset start = new(2027, 1, 15, 12, 0, 0, TimeSpan.Zero);

    [Theory]
    [InlineData(40)]
    [InlineData(400)]
    public async Task ThreePlayersLiveThroughEverythingThatBeginsAndEnds(int days)
    {
        var folder = Directory.CreateTempSubdirectory("days");
        using var log = new RecordedLog();
        using var clock = new LaterClock(start - TimeProvider.System.GetUtcNow());
        var maps = new AdventureDataManager();
        maps.Init(fixture.Content);
        await using (var connection = await PlayedConnection.StartAsync(fixture, folder.FullName))
        {
            (Regular Player, Func<int, bool> Comes)[] players =
                [(new(connection), _ => true), (new(connection), day => day % 3 == 0), (new(connection), day => day is 0 || day % 22 == 21)];
            for (var day = 0; day < days; day++, clock.Lead += TimeSpan.FromDays(1))
            {
                foreach (var (player, comes) in players)
                    if (comes(day))
                    {
                        var watch = Stopwatch.StartNew();
                        player.Come();
                        player.Play();
                        if (day % 20 == 0) Console.WriteLine($"{day}: {watch.ElapsedMilliseconds} ms, size {player.Size}, letters {player.Letters}, sessions {connection.Server.Sessions.Count} "
                            + string.Join(", ", connection.Server.Database.Query($"select kind, count(*), sum(length(packed)), max(length(packed)) from record group by kind", row => $"{row[0]} {row[1]} {row[2]} {row[3]}")));
                    }
            }
        }
        maps.Deinit();
        Assert.Empty(log.Errors);
        folder.Delete(recursive: true);
    }
}
