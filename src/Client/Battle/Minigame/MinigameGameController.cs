using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A game of gems alone: no heroes and no enemies, only the board, and what the script of the game makes of it.</summary>
public sealed partial class MinigameGameController : PuzzleGameController<MinigameGame, MinigameInstance>
{
    const float BoardFadeSeconds = 0.15f, SecondsBeforeOverlayFades = 0.75f;

    MinigameGameCheatMenu? cheatMenu;

    /// <summary>The server's word about it is still on its way.</summary>
    bool isDecided;

    public required PuzzleMinigameUI UI { get; init; }
    public required CanvasGroupController BoardCanvasController { get; init; }

    /// <summary>All that surrounds the board.</summary>
    public required CanvasGroupController BoardOverlayCanvasController { get; init; }

    public MinigameData? GetCurrentMinigameData => GameInstance.MinigameInformation;

    public override MinigameGameCheatMenu? CheatMenu => cheatMenu;
    protected override PuzzleGameUI GameUI => UI;
    private protected override GameResults Results => field ??= new MinigameResults(this);
    protected override bool HasOpponent => !isDecided;
    internal CanvasGroupController[] BoardPartsControllers => [BoardCanvasController, BoardOverlayCanvasController];

    protected override void OnRectangleChanged()
    {
        base.OnRectangleChanged();
        UI.Arrange(Rectangle!.Width > Rectangle.Height);
    }

    // What the player asks for beside the game.

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case ControllerEvent_Back when PutGemDown():
                return true;
            case ControllerEvent_Back:
                OfferRetreat();
                return true;
            case ControllerEvent_Start:
                SendMenuControllerEvent(MenuEvent_ShowSettingsBattleMenu);
                return true;
            case ControllerEvent_Select:
                SendMenuControllerEvent(MenuEvent_ShowChatBattleMenu);
                return true;
            case ControllerEvent_BumperLeft or ControllerEvent_BumperRight when !InputBlocked:
                return true;
            default:
                return base.OnControllerEvent(message, data);
        }
    }

    void ButtonShowPauseMenu()
    {
        if (CurrentState != BaseGameState.GameComplete) OnControllerEvent(ControllerEvent_Start, null);
    }

    void ButtonEndTurn()
    {
        if (!InputBlocked && CurrentState == BaseGameState.PlayerInput) EndPlayerTurn(playerSkipped: true);
    }

    // The player's turn.

    /// <summary>The largest match; among equals skulls, else any.</summary>
    protected internal override MatchData? FindSuggestedMatch()
    {
        MatchData? best = null;
        foreach (var match in Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false))
            if (best == null || match.Size > best.Size || match.Size == best.Size && IsPreferred(match, best)) best = match;
        return best;
    }

    static bool IsPreferred(MatchData match, MatchData best) =>
        best.MatchColor != GemColor.Power && (match.MatchColor == GemColor.Power || Random.Shared.NextSingle() < 0.5f);

    protected internal override void OnGemSelected(PuzzleGem gem)
    {
        var wantsHelp = CurrentState == BaseGameState.PlayerInput && gem.Exists() && !IsSelected(gem) && !gem.Locked;
        base.OnGemSelected(gem);
        if (!wantsHelp || !IsSelected(gem)) return;
        var data = Game.PuzzleBoard.GetGem(gem.Id)!;
        UI.Help.ShowPlayerHelp(data, canBeActivated: Game.InvokeCanGemActivate(data));
    }

    protected override void SetGemEnlarged(PuzzleGem gem, bool value)
    {
        if (!value) UI.Help.SetPlayerHelpDataActive(false);
        base.SetGemEnlarged(gem, value);
    }

    // What the game has done.

    protected override void ResolveAction(PuzzleInstanceAction action)
    {
        if (action is PuzzleInstanceAction_GameResult result) EndGame(result.Victory);
        else base.ResolveAction(action);
        isDecided = GameInstance.FindResult(Game) != null;
        UI.ShowProgress(GameInstance, Game);
    }

    void EndGame(bool isVictory)
    {
        BoardCanvasController.BeginFade(BoardCanvasController.Alpha, 0, BoardFadeSeconds);
        MecUtility.DoActionAfterDelay(this, SecondsBeforeOverlayFades, () =>
            BoardOverlayCanvasController.BeginFade(BoardOverlayCanvasController.Alpha, 0, BoardFadeSeconds));
        GameVictory = isVictory;
        ChangeState(BaseGameState.GameComplete);
    }

    protected override bool ShowMatch(MatchData match, int activeCharacterId)
    {
        if (match.MatchColor.IsDamageGemType()) return false;
        Shake.EmitFor(match);
        return true;
    }

    protected override void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        switch (instanceAction)
        {
            case MinigameInstanceAction_CreateMinigameGame:
                break;
            case MinigameInstanceAction_DestroyMinigameGame left:
                NotifyPlayer("[PLAYER_RETREATED_TITLE]", "[PLAYER_RETREATED]".Localize(left.PlayerName));
                break;
            default:
                base.ResolvePuzzleInstanceAction(instanceAction);
                break;
        }
    }

    public sealed class InitData : MenuData
    {
        /// <summary>The game was under way when the player came.</summary>
        public bool RejoiningMinigame { get; init; }
    }
}
