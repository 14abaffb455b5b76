using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class MinigameGameController
{
    const float ButtonSize = 60;

    [Template("PuzzleMinigameGame/PF_MinigameGameController")]
    static SceneObject Build()
    {
        MinigameGameController game = null!;
        var picture = new RawImage();
        var input = new InputHandler3DUI();
        var fitter = new AspectFitter { Mode = AspectMode.HeightControls };
        var board = new RectTransform { SizeDelta = new Vector2(640) };
        var group = new CanvasGroup();
        var boardGroup = new CanvasGroup();
        var overlayGroup = new CanvasGroup();
        var undo = (VyrnButton)Kit.IconButton("SA_MenuIcons[undo]", () => game.ButtonUndoSwap(), ButtonSize);
        var speed = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        var speedUp = BattleGameController.Switch(isOn => game.ToggleEnableResolutionSpeedUp(isOn), Kit.Stretched(speed, 8));
        var pause = Kit.IconButton("SA_MenuIcons[menu]", () => game.ButtonShowPauseMenu(), ButtonSize);
        var ui = new PuzzleMinigameUI
        {
            Board = board, EndTurnButton = Kit.CallToAction("[END_TURN]", () => game.ButtonEndTurn()), Buttons = Kit.Row(
                10, Kit.IconButton("SA_MenuIcons[close]", () => game.OfferRetreat(), ButtonSize),
                pause, Kit.IconButton("SA_MenuIcons[book]", () => game.ButtonHelpGuide(), ButtonSize), undo, speedUp),
        };
        game = new MinigameGameController
        {
            UI3DRawImage = picture, GemBoardFitter = fitter, InputHandler = input, UndoButton = undo, SpeedToggle = speedUp,
            SpeedToggleLabel = speed, UI = ui, PrimaryMenu = true, SystemBarMode = SystemBarModeType.None,
            BoardCanvasController = new CanvasGroupController { CanvasGroup = boardGroup },
            BoardOverlayCanvasController = new CanvasGroupController { CanvasGroup = overlayGroup },
            RootCanvas = new Canvas(), RootCanvasGroup = new CanvasGroupController { CanvasGroup = group },
        };
        return new SceneObject("Minigame", new RectTransform().Stretch())
        {
            game, game.RootCanvas, group, game.RootCanvasGroup,
            new SceneObject("Frame", new RectTransform().Stretch(24, 20, 24, 24))
            {
                ui, new SceneObject("Board", board) { picture, fitter, input, boardGroup, game.BoardCanvasController },
                new SceneObject("Overlay", new RectTransform().Stretch()) { overlayGroup, game.BoardOverlayCanvasController, ui.Build() },
            },
        };
    }
}
