using System.Diagnostics;
using Ostrevan.Server.Net;
using Ostrevan.Server.Storage;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A whole evening's players on one server, which is a program of its own as players have it.</summary>
public sealed class LoadTests(ServerContentFixture fixture) : IDisposable
{
    const int Players = 200;

    /// <summary>A player asks for something every three seconds.</summary>
    const int SecondsBetweenRequests = 3, RequestsPerHour = Players * 3600 / SecondsBetweenRequests;

    static readonly TimeSpan longestAnswer = TimeSpan.FromMilliseconds(50);

    readonly string folder = Directory.CreateTempSubdirectory("load").FullName;
    readonly List<BusyPlayer> players = [];
    readonly Engine engine = new();
    Process? server;

    public void Dispose()
    {
        foreach (var player in players) player.Dispose();
        server?.Kill();
        server?.WaitForExit();
        server?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact(Explicit = true)]
    public async Task TwoHundredPlayersAreAnsweredAtOnce()
    {
        await EnterAsync();
        Play(TimeSpan.FromSeconds(SecondsBetweenRequests), Players * 5);
        var answers = Play(TimeSpan.FromSeconds(SecondsBetweenRequests), Players * 20);
        Report("At their own pace", answers);
        Assert.True(answers[answers.Length * 99 / 100] < longestAnswer, "The slowest hundredth of the answers takes too long.");
    }

    [Fact(Explicit = true)]
    public async Task AnHourOfRequestsLeavesTheMemoryAsItWas()
    {
        const int Parts = 12;
        await EnterAsync();
        var memory = new List<long>();
        for (var part = 0; part < Parts; part++)
        {
            Report($"Five minutes' requests at once, {part + 1}", Play(TimeSpan.Zero, RequestsPerHour / Parts));
            memory.Add(server!.WorkingSet64);
        }
        Assert.True(memory[^3..].Average() < 1.1 * memory[2..5].Average(), string.Join(", ", memory));
    }

    async Task EnterAsync()
    {
        var accounts = await CreateAccountsAsync();
        server = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Ostrevan.Server"), [folder])
        {
            RedirectStandardOutput = true,
        })!;
        var address = (await server.StandardOutput.ReadLineAsync())!;
        foreach (var (place, (id, token)) in accounts.Index())
            players.Add(new BusyPlayer(
                new Client(address, DeviceReport.Version, "PC", new LuaManager(), fixture.Content), id, token, seed: place));
    }

    async Task<List<(long Id, string Token)>> CreateAccountsAsync()
    {
        await using var maker = await GameServer.StartAsync(fixture.Content, GameDatabase.TryOpen(Path.Combine(folder, "Accounts"))!);
        maker.Accounts.GivesHero = true;
        return [.. Enumerable.Range(0, Players).Select(_ =>
        {
            var (member, token) = maker.Accounts.Create();
            var quest = member.GetActiveHero()!.StoryQuestProgress!;
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeStringSet("MemberName", $"Player{member.MemberId}"),
                new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked), new ChangeIntAdd("Coin", 9_000),
                new ChangeNavigate(member.GetActiveHero()!.ResourceId, quest.Update(700001, QuestData.GetProgressFlags(7, 0), null))));
            maker.Accounts.Save(member);
            return (member.MemberId, token);
        })];
    }

    /// <returns>How long each answer took, the quickest first.</returns>
    TimeSpan[] Play(TimeSpan pause, int count)
    {
        var answers = new List<TimeSpan>(count);
        while (answers.Count < count)
        {
            foreach (var player in players)
                if (player.Play(pause) is { } time) answers.Add(time);
            engine.Frame(1 / 60f);
            Thread.Yield();
        }
        answers.Sort();
        return [.. answers];
    }

    void Report(string what, TimeSpan[] answers)
    {
        server!.Refresh();
        TestContext.Current.SendDiagnosticMessage(
            $"{what}: {answers.Length} answers, half within {answers[answers.Length / 2].TotalMilliseconds:0.0} ms, "
            + $"99 of 100 within {answers[answers.Length * 99 / 100].TotalMilliseconds:0.0} ms, "
            + $"the server takes {server.WorkingSet64 >> 20} MB and has worked for {server.TotalProcessorTime.TotalSeconds:0} s");
    }
}
