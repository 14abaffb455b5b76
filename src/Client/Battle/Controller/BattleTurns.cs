namespace Ostrevan.Client;

/// <summary>Shows whose turn it is, and how many moves or how much time is left of it.</summary>
sealed class BattleTurns(PuzzleBattleUI ui, BattleGame game)
{
    const float TransitionSeconds = BattleGameController.TurnTransitionSeconds;

    bool isOver;
    TaskHandle enemyCard;

    public void Begin(bool isPlayer)
    {
        isOver = false;
        if (isPlayer) ShowPlayerTurn();
        else ShowEnemyTurn();
        // What was expected is there.
        (isPlayer ? ui.PlayerActionPointsDisplay : ui.EnemyActionPointsDisplay).SetPreviewOffset(0);
    }

    void ShowPlayerTurn()
    {
        ui.SetEnemyTurnActiveState(false, -1, TransitionSeconds);
        if (game.TimedPuzzleBoard is not { } board)
        {
            ui.SetPlayerTurnActive(true, MovesOf(game.PlayerCharacter), TransitionSeconds);
            return;
        }
        // An enemy that misses its turn leaves no time for the card to turn over, nor for the last clock to run out.
        ui.StopCountdown(TimeOn(board));
        ui.SetBattleMoveTimerValue(1);
        ui.SetPlayerTurnActive(true, () => TimeOn(board), timerValue: 1, TransitionSeconds);
    }

    void ShowEnemyTurn()
    {
        ui.EnemyHealthDisplay.ShowNextMoves(0);
        ui.SetPlayerTurnInactive(TransitionSeconds);
        enemyCard = ui.SetEnemyTurnActiveState(true, MovesOf(game.EnemyCharacter), TransitionSeconds);
        ui.EnemyStatusEffects.Threat?.Bounce();
    }

    /// <summary>The player may move, or move again.</summary>
    public void Resume()
    {
        isOver = false;
        Refresh();
    }

    /// <param name="secondsToDecide">0 for as long as the player likes.</param>
    public void OfferEnd(bool isOffered, float secondsToDecide = 0) => ui.SetEndTurnButtonActive(
        isOffered, BattleGameController.PartsFadeSeconds, secondsToDecide, ExpectedMovesOf(game.PlayerCharacter));

    public void End(bool isPlayer)
    {
        var (character, display) = isPlayer
            ? (game.PlayerCharacter, ui.PlayerActionPointsDisplay) : (game.EnemyCharacter, ui.EnemyActionPointsDisplay);
        isOver = true;
        display.UpdateBaseActionPoints(BaseMovesOf(character));
        display.SetPreviewOffset(ExpectedMovesOf(character) - MovesOf(character));
        if (ui.IsBattleMoveTimerRunning()) ui.BeginCountdownBattleMoveTimer(Utc.GetDateMs(), onComplete: null);
        ui.SetEndTurnButtonActive(false, BattleGameController.PartsFadeSeconds, hideButtonAfterDuration: 0);
    }

    /// <summary>A status effect may have changed what the turn has left.</summary>
    public void Refresh()
    {
        ui.EnemyHealthDisplay.ShowNextMoves(game.EnemyCharacter is { IsDead: false, IsStunned: false } enemy ? NextMovesOf(enemy) : 0);
        if (game.TimedPuzzleBoard is not { } board) UpdateActionCounter(game.PlayerCharacter.CharacterId);
        else if (!ui.IsBattleMoveTimerRunning()) ui.SetMoveTimerLabel(TimeOn(board));
    }

    public void UpdateActionCounter(int characterId)
    {
        var isPlayer = characterId == game.PlayerCharacter.CharacterId;
        // Enemies move while their card still turns over, and nobody would see how many moves they had.
        if (!isPlayer && enemyCard.IsRunning)
        {
            MecUtility.DoActionWhenDone(ui, enemyCard, () => UpdateActionCounter(characterId));
            return;
        }
        // What is won when the turn is over belongs to the next one.
        if (isOver || isPlayer && game.PuzzleBoard is not PuzzleBoardTurnBased) return;
        ui.SetActionCounter(game.PuzzleBoard.MoveCounters.GetValueOrDefault(characterId),
            BaseMovesOf(isPlayer ? game.PlayerCharacter : game.EnemyCharacter), isPlayer);
    }

    /// <summary>The end of a turn shows all that have come before it. Matches bring theirs themselves.</summary>
    public void ShowExtraMoves(PuzzleBoardActionAddExtraMoves more)
    {
        if (!isOver) return;
        var display = more.CharacterId == game.PlayerCharacter.CharacterId ? ui.PlayerActionPointsDisplay : ui.EnemyActionPointsDisplay;
        display.SetPreviewOffset(display.PreviewOffset + more.ExtraMovesCount);
    }

    int MovesOf(PuzzleCharacter character) => game.PuzzleBoard.MoveCounters.GetValueOrDefault(character.CharacterId);
    int NextMovesOf(PuzzleCharacter character) => game.PuzzleBoard.GetMovesOfNextTurn(character.CharacterId, character.Stats.Speed);

    /// <summary>Of whoever is on turn. Matches tell theirs as they break; what effects have destroyed is gone by then.</summary>
    int ExpectedMovesOf(PuzzleCharacter character) =>
        NextMovesOf(character) + game.GetActiveCharacterMatches().Sum(game.Variables.GetAPForMatchSize);

    public int BaseMovesOf(PuzzleCharacter character) => game.GetBaseCharacterActionPoints(character.Stats.Speed);
    float TimeOn(PuzzleBoardTimed board) => board.GetBasePlayerMoveTime(game.PlayerCharacter.Stats.SpeedValue);
}
