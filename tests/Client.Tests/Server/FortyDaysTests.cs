using System.Diagnostics;
using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Accounts;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Time goes by over the real server, and whatever turns with it turns once, however long one was away.</summary>
public sealed class FortyDaysTests(ServerContentFixture fixture) : IAsyncLifetime
{
    /// <summary>In the forty days from here on a season, an adventure and two quest passes end.</summary>
    static readonly DateTimeOffset start = new(2027, 1, 15, 12, 0, 0, TimeSpan.Zero);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("days");
    readonly AdventureDataManager maps = new();
    readonly LaterClock clock = new(start);
    readonly RecordedLog log = new();
    PlayedConnection connection = null!;

    public async ValueTask InitializeAsync()
    {
        maps.Init(fixture.Content);
        connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
    }

    public async ValueTask DisposeAsync()
    {
        await connection.DisposeAsync();
        log.Dispose();
        clock.Dispose();
        maps.Deinit();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void ThreePlayersLiveThroughEverythingThatBeginsAndEnds() => LetPass(days: 40);

    [Fact]
    public void WhateverRunsCanBePlayedAgainOnceAWrongClockIsSetRight()
    {
        const int Ahead = 400;
        var player = new Regular(connection);
        player.Live();
        clock.Lead += TimeSpan.FromDays(Ahead);
        player.Live();
        clock.Lead -= TimeSpan.FromDays(Ahead);
        player.ReturnFromTheFuture();
        for (var day = 0; day < 10; day++)
        {
            clock.Lead += TimeSpan.FromDays(1);
            player.Live();
        }
        Assert.Empty(log.Errors);
    }

    /// <summary>Whoever has played for a year, and owns one of everything, waits no longer than somebody new.</summary>
    [Fact(Explicit = true)]
    public void AnAccountStaysLightForAYear()
    {
        var accounts = connection.Server.Accounts;
        var old = accounts.Load(LetPass(days: 365).Id);
        old.ApplyChangeSet(ChangeSet.Of(0, MonkeyAccounts.CollectAll(copies: 1)));
        var newcomer = new Regular(connection);
        newcomer.Live();
        var young = accounts.Load(newcomer.Id);
        // On a fast disk the things that one owns weigh more than the file itself.
        Assert.InRange(Compare(accounts, old, young), 0, 3);
    }

    /// <summary>One comes daily, one every third day, and one stays away for three weeks.</summary>
    /// <returns>The most faithful one.</returns>
    Regular LetPass(int days)
    {
        var daily = new Regular(connection);
        var thirdDay = new Regular(connection);
        var seldom = new Regular(connection);
        for (var day = 0; day < days; day++, clock.Lead += TimeSpan.FromDays(1))
        {
            daily.Live();
            if (day % 3 == 0) thirdDay.Live();
            if (day % 22 == 0) seldom.Live();
        }
        Assert.Empty(log.Errors);
        return daily;
    }

    /// <summary>How many times as long it takes to save and load the one as the other. They take turns, since the disk has its
    /// moods.</summary>
    static double Compare(AccountStore accounts, Member one, Member other)
    {
        var times = Enumerable.Range(0, 500).Select(_ => (One: Measure(accounts, one), Other: Measure(accounts, other))).ToArray();
        return FindMedian(times.Select(time => time.One)) / FindMedian(times.Select(time => time.Other));
    }

    static TimeSpan Measure(AccountStore accounts, Member member)
    {
        var start = Stopwatch.GetTimestamp();
        accounts.Save(member);
        accounts.Load(member.MemberId);
        return Stopwatch.GetElapsedTime(start);
    }

    static TimeSpan FindMedian(IEnumerable<TimeSpan> times) => times.Order().ToArray() is var sorted ? sorted[sorted.Length / 2] : default;
}
