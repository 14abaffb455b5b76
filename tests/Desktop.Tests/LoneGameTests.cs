using Ostrevan.Client;

namespace Ostrevan.Desktop.Tests;

/// <summary>Games that are opened without all that lies around them.</summary>
public sealed class LoneGameTests
{
    const int MostFrames = 1_500, FramesBetweenPresses = 60;

    static VyrnMenu? Shown => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
    static VyrnMenu? Question => MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoLeavesTheGameLeavesTheProgram(bool isMinigame)
    {
        var host = new QuietHost();
        var engine = new Engine(host, Content.Find());
        Screens.Register(engine);
        if (isMinigame) Game.OpenMinigame();
        else Game.OpenBattle(new Options().BattleOrNew, moves: 0);
        Await(() =>
        {
            if (engine.Clock.Frame % FramesBetweenPresses == 0 && Shown is { InputBlocked: false } and IGameController)
                Shown.SendBackButtonEvent();
            return Question is MessageDialog { InputBlocked: false };
        });
        ((MessageDialog)Question!).OnButtonConfirm();
        Await(() => host.HasQuit);
        foreach (var root in engine.Scenes.Roots) root.Destroy();
        engine.Frame(0);

        void Await(Func<bool> isDone)
        {
            for (var frame = 0; !isDone(); frame++)
            {
                Assert.True(frame < MostFrames, $"{Shown}, {Question}");
                engine.Frame(1 / 30f);
            }
        }
    }
}
