using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Words that tell what has become of the gems.</summary>
public sealed class BoardChangeTextTests
{
    readonly Engine engine = new();
    readonly RectTransform board = new() { SizeDelta = new(800, 600) };
    readonly PuzzleMinigameUI ui;

    public BoardChangeTextTests()
    {
        Screens.Register(engine);
        ui = new PuzzleMinigameUI { Board = board, Buttons = Kit.Row(), EndTurnButton = Kit.Button("") };
        new SceneObject("Frame",
            new RectTransform { SizeDelta = new(1920, 1080) }) { ui, new SceneObject("Board", board), ui.Build() }.Awaken();
        engine.Frame(0.1f);
    }

    /// <summary>Only the newest one keeps the place.</summary>
    [Fact]
    public void TheyStackUpWithoutAPlaceOfTheirOwn()
    {
        ui.PlayBoardChangeEffect("Three gems broken", 0, null);
        var first = Assert.Single(ui.LastActiveTextEffects).Value;
        ui.PlayBoardChangeEffect("Two gems made", 1, null);
        var second = Assert.Single(ui.LastActiveTextEffects).Value;
        Assert.Equal(first.Rectangle!.Height, MathF.Abs(second.StartPosition.Y - first.StartPosition.Y), 0.01f);
        for (var tenths = 0; tenths < 30; tenths++) engine.Frame(0.1f);
        Assert.Empty(ui.LastActiveTextEffects);
    }

    [Fact]
    public void PlayersCanDoWithoutThem()
    {
        var before = UserPreferences.PuzzleGame.BattleGameBoardEventNotifications;
        UserPreferences.PuzzleGame.BattleGameBoardEventNotifications = false;
        ui.PlayBoardChangeEffect("Three gems broken", 0, null);
        UserPreferences.PuzzleGame.BattleGameBoardEventNotifications = before;
        Assert.Empty(ui.LastActiveTextEffects);
    }
}
