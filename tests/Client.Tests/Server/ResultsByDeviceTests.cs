using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Presentation.Input;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>After a fight one button, pressed again and again, leads to the next one.</summary>
public sealed class ResultsByDeviceTests(ServerContentFixture fixture, ITestOutputHelper output)
{
    const int FramesBetweenPresses = 12, MostPresses = 60;

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneButtonLeadsFromAFightToTheNext(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        var player = new DevicePlayer(game, device);
        player.Wake();
        for (var fights = 0; fights < 4; fights++)
        {
            var presses = 0;
            for (; PlayedGame.Screen is not BattleGameController; presses++)
            {
                Assert.True(presses < MostPresses, $"No way on: {player.Current}, {game.Describe()}");
                if (PlayedGame.Screen is not ConversationMenu) output.WriteLine($"{fights}.{presses}: {PlayedGame.Screen?.GetType().Name} {PlayedGame.Screen?.InputBlocked} {player.Current}");
                if (PlayedGame.Screen is ConversationMenu { InputBlocked: false }) new HeldConversation(game).HoldToEnd();
                player.Touch();
                var frames = 0;
                game.Step(() => ++frames > FramesBetweenPresses, "next press");
            }
            var battle = new BattleOnScreen(game, hand: player);
            battle.Arrive();
            do battle.MakeStep();
            while (TutorialMenu.TutorialActive);
            if (game.Server!.Battles.Find(game.Client.Member!.MemberId)?.Host is { IsVictory: null } host) host.End(isVictory: true);
            game.Step(() => PlayedGame.Screen != battle.Controller, "results");
        }
    }
}
