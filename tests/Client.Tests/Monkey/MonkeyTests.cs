using System.Globalization;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Whatever is pressed, there is a way on.</summary>
public sealed class MonkeyTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public Task EveryPressLeavesAWayOn(int seed, bool isRich) => PlayAsync(seed, isRich, presses: 300, mostFaults: 1);

    /// <summary>MONKEY_SEED and MONKEY_PRESSES choose another run.</summary>
    [Theory(Explicit = true)]
    [InlineData(false)]
    [InlineData(true)]
    public Task ManyPressesLeaveAWayOn(bool isRich) => PlayAsync(Read("MONKEY_SEED", 1), isRich, Read("MONKEY_PRESSES", 100_000), mostFaults: 20);

    async Task PlayAsync(int seed, bool isRich, int presses, int mostFaults)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        if (isRich) MakeRich(game);
        else game.CloseTitle();
        var monkey = new Monkey(game, seed);
        var faults = new Dictionary<string, string>();
        while (monkey.Presses < presses && faults.Count < mostFaults)
        {
            try
            {
                monkey.Press();
            }
            catch (Exception exception)
            {
                faults.TryAdd(exception.Message.Split('\n')[0], $"Seed {seed}, press {monkey.Presses}: {exception}\n{string.Join('\n', monkey.LastPresses)}\n{game.Describe()}");
                game.Errors.Clear();
                game.RestartClient();
                game.CloseTitle();
            }
        }
        TestContext.Current.TestOutputHelper!.WriteLine(string.Join(", ", monkey.Screens.OrderByDescending(screen => screen.Value).Select(screen => $"{screen.Key} {screen.Value}")));
        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Values));
    }

    void MakeRich(PlayedGame game)
    {
        var id = game.EnterHub().MemberId;
        game.StopClient();
        game.Server!.Accounts.Save(SampleAccounts.CreateMember(fixture.Content, id));
        game.StartClient();
        game.EnterHub();
    }

    static int Read(string variable, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(variable), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}
