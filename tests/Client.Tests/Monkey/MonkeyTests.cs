using System.Globalization;
using Ostrevan.Client.Tests.Server;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Whatever is pressed, there is a way on.</summary>
public sealed class MonkeyTests(ServerContentFixture fixture)
{
    const int PressesBetweenReports = 1000;

    [Theory]
    [InlineData(1, Beginning.FirstHero)]
    [InlineData(2, Beginning.Rich)]
    public Task EveryPressLeavesAWayOn(int seed, Beginning beginning) => PlayAsync(seed, beginning, presses: 200, mostFaults: 1);

    /// <summary>MONKEY_SEED, MONKEY_PRESSES and MONKEY_ACCOUNT choose another run.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Beginnings))]
    public Task ManyPressesLeaveAWayOn(Beginning beginning) =>
    PlayAsync(Read("MONKEY_SEED", 1), beginning, Read("MONKEY_PRESSES", 100_000 / Enum.GetValues<Beginning>().Length), mostFaults: 20);

    public static TheoryData<Beginning> Beginnings =>
        Environment.GetEnvironmentVariable("MONKEY_ACCOUNT") is { Length: > 0 } name
            ? [Enum.Parse<Beginning>(name)] : [.. Enum.GetValues<Beginning>()];

    async Task PlayAsync(int seed, Beginning beginning, int presses, int mostFaults)
    {
        var circumstances = new Circumstances(seed);
        using var clock = new FrameClock(circumstances.Start);
        await using var game = await PlayedGame.StartAsync(fixture, beginsWithPrologue: beginning == Beginning.Prologue);
        game.TypedKey = MonkeyHand.TypedKey;
        var diary = new MonkeyDiary();
        using var world = new MonkeyWorld(game, clock, diary, seed);
        circumstances.Begin(game, beginning);
        var monkey = new Monkey(game, world, diary, seed);
        world.IsWild = true;
        var faults = new Dictionary<string, string>();
        var output = TestContext.Current.TestOutputHelper!;
        output.WriteLine($"{beginning}, {circumstances}");
        while (diary.Presses < presses && faults.Count < mostFaults)
        {
            try
            {
                monkey.Press();
                if (diary.Presses % PressesBetweenReports == 0)
                    output.WriteLine($"press {diary.Presses}: {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB, sum {diary.Sum:x}");
            }
            catch (Exception exception)
            {
                var fault = $"Seed {seed}, press {diary.Presses}: {exception}\n{string.Join('\n', diary.Last)}\n{game.Describe()}";
                if (faults.TryAdd(exception.Message.Split('\n')[0], fault)) output.WriteLine(fault);
                game.Errors.Clear();
                game.RestartClient();
                game.CloseTitle();
            }
        }
        output.WriteLine(
            string.Join(", ", monkey.Screens.OrderByDescending(screen => screen.Value).Select(screen => $"{screen.Key} {screen.Value}")));
        output.WriteLine("Never seen: " + string.Join(", ", monkey.ScreensNeverSeen));
        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Values));
    }

    internal static void GiveAccount(PlayedGame game, Beginning beginning, params ResourceChange[] changes)
    {
        if (beginning <= Beginning.FirstHero)
        {
            game.CloseTitle();
            return;
        }
        var id = game.EnterHub().MemberId;
        game.StopClient();
        var account = MonkeyAccounts.Create(beginning, game.Server!, id);
        account.ApplyChangeSet(ChangeSet.Of(0, changes));
        game.Server!.Accounts.Save(account);
        game.StartClient();
        game.EnterHub();
    }

    static int Read(string variable, int otherwise) =>
        int.TryParse(Environment.GetEnvironmentVariable(variable), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
}
