using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleGameController
{
    [Template("PuzzleBattleGame/PF_BattleGameController")]
    static SceneObject Build()
    {
        BattleGameController battle = null!;
        var picture = new RawImage();
        var input = new InputHandler3DUI();
        var board = new RectTransform { SizeDelta = new Vector2(640, 640) };
        var fitter = new AspectFitter { Mode = AspectMode.HeightControls };
        var group = new CanvasGroup();
        var boardGroup = new CanvasGroup();
        var help = (VyrnButton)Kit.IconButton("SA_MenuIcons[book]", () => battle.ButtonHelpGuide(), 60);
        var undo = (VyrnButton)Kit.IconButton("SA_MenuIcons[undo]", () => battle.ButtonUndoSwap(), 60);
        var pause = Kit.IconButton("SA_MenuIcons[menu]", () => battle.ShowBattleGameCharacterSummary(), 60);
        var speed = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        var countdown = Countdown();
        var speedUp = Switch(isOn => battle.ToggleEnableResolutionSpeedUp(isOn), Kit.Stretched(speed, 8));
        var autoPlay = Switch(isOn => battle.ToggleEnableAutoPlay(isOn),
            Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_MenuIcons[auto]"), RaycastTarget = false }, 12), Kit.Stretched(countdown, 6));
        var wait = (VyrnButton)Kit.IconButton("SA_MenuIcons[wait]", () => battle.ButtonPauseAIExtended(), 60);
        wait.Object.SetActive(false);
        var ui = new PuzzleBattleUI
        {
            Buttons = Kit.Row(10, pause, help, undo, speedUp, autoPlay, wait), Board = board,
            Cast = index => battle.OnPlayerSpellUIClicked(index), CanCast = () => battle.CanCast && Engine.Current.Events.AcceptsMouse,
            CancelCast = () => battle.CancelSpellCast(), EndTurnButton = Kit.CallToAction("[END_TURN]", () => battle.ButtonEndTurn()),
            OfferEndOfTurn = () => battle.ButtonShowEndTurn(),
        };
        battle = new BattleGameController
        {
            HelpGuideButton = help, OptionsButton = pause, UndoButton = undo, SpeedToggle = speedUp, SpeedToggleLabel = speed,
            AutoPlayToggle = autoPlay, AutoPlayCountdownTimer = countdown, WaitButton = wait,
            UI3DRawImage = picture, GemBoardFitter = fitter, InputHandler = input, UI = ui, PrimaryMenu = true,
            SystemBarMode = SystemBarModeType.None, BoardCanvasController = new CanvasGroupController { CanvasGroup = boardGroup },
            RootCanvas = new Canvas(), RootCanvasGroup = new CanvasGroupController { CanvasGroup = group },
        };
        return new SceneObject("Battle", new RectTransform().Stretch())
        {
            battle, battle.RootCanvas, group, battle.RootCanvasGroup,
            new SceneObject("Frame", new RectTransform().Stretch(24, 20, 24, 24))
            {
                ui, new SceneObject("Board", board) { picture, fitter, input, boardGroup, battle.BoardCanvasController }, ui.Build(),
            },
        };
    }

    /// <summary>A small button that stays lit while it is on.</summary>
    internal static VyrnToggle Switch(Action<bool> onChange, params SceneObject[] content)
    {
        var light = Kit.Ornament("chosen");
        var toggle = new VyrnToggle { ValueChanged = onChange, Mark = light };
        Kit.Pressable("Switch", toggle, "button", [.. content, Kit.Stretched(light)]).Sized(60, 60);
        return toggle;
    }

    /// <summary>Runs round the button until the next move is made.</summary>
    static Image Countdown() => new()
    {
        Sprite = Kit.Sprite("SA_PuzzleBattleUI[spellready_ring]"), Mode = ImageMode.Filled, FillMethod = FillMethod.Radial,
        FillAmount = 0, RaycastTarget = false,
    };
}
