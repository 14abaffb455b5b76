using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleGameController
{
    [Template("PuzzleBattleGame/PF_BattleGameController")]
    static SceneObject Build()
    {
        BattleGameController battle = null!;
        var (picture, input) = (new RawImage(), new InputHandler3DUI());
        var board = new RectTransform { SizeDelta = new Vector2(640, 640) };
        var fitter = new AspectFitter { Mode = AspectMode.HeightControls };
        var group = new CanvasGroup();
        var ui = new PuzzleBattleUI { Board = board, Cast = index => battle.OnPlayerSpellUIClicked(index), EndTurnButton = Kit.Button("[END_TURN]", () => battle.ButtonEndTurn()) };
        var help = (VyrnButton)Kit.IconButton("SA_MenuIcons[book]", () => battle.ButtonHelpGuide(), 60);
        var undo = (VyrnButton)Kit.IconButton("SA_MenuIcons[back]", () => battle.ButtonUndoSwap(), 60);
        var pause = Kit.IconButton("SA_MenuIcons[menu]", () => battle.ShowBattleGameCharacterSummary(), 60);
        battle = new BattleGameController
        {
            HelpGuideButton = help, UndoButton = undo,
            UI3DRawImage = picture, GemBoardFitter = fitter, InputHandler = input, UI = ui, PrimaryMenu = true,
            RootCanvas = new Canvas(), RootCanvasGroup = new CanvasGroupController { CanvasGroup = group },
        };
        return new SceneObject("Battle", new RectTransform().Stretch())
        {
            battle, battle.RootCanvas, group, battle.RootCanvasGroup,
            new SceneObject("Frame", new RectTransform().Stretch(24, 20, 24, 24))
            {
                ui, new SceneObject("Board", board) { picture, fitter, input }, ui.Build(),
                Kit.Row(10, pause, help, undo).Placed(Vector2.Zero),
            },
        };
    }
}
