namespace Ostrevan.Client;

/// <summary>Shows players who hesitate a match that they could make.</summary>
/// <param name="find">The match to show.</param>
sealed class MatchHints(StateMachineMenu game, PuzzleBoardDisplay board, Func<MatchData?> find, Func<bool> canShow)
{
    const float Delay = 5, Duration = 2.3f;

    MatchData? match;
    float nextTime;
    bool isPaused, isStopRequested;

    /// <summary>Whether the player can still make a match.</summary>
    public bool HasMatch => match != null;

    public void Begin()
    {
        Postpone();
        match = find();
    }

    public void BeginAnew()
    {
        Stop();
        Begin();
    }

    public void Stop() => isStopRequested = true;

    /// <summary>The player has done something.</summary>
    public void Postpone(float seconds = 0) => nextTime = game.StateTimer + Delay + seconds;

    public void SetActive(bool active)
    {
        isPaused = !active;
        if (active) Postpone();
        else Stop();
    }

    public void ShowWhenDue()
    {
        if (isPaused || match == null || game.StateTimer < nextTime || !canShow()) return;
        isStopRequested = false;
        board.BeginHighlightMatch(match, ShouldStop, Duration);
        Postpone(Duration);
    }

    public void Show(MatchData shown, Func<bool>? shouldSkip, float seconds)
    {
        if (board.IsDisplayingHint || !canShow()) return;
        isStopRequested = false;
        board.BeginHighlightMatch(shown, () => ShouldStop() || shouldSkip?.Invoke() == true, seconds);
    }

    bool ShouldStop() => isStopRequested || game.CurrentStateIndex != (int)BaseGameState.PlayerInput;

    /// <summary>Whether a hint makes a gem shine now. The one that has to be moved does not.</summary>
    public bool Lights(PuzzleGem gem) =>
        board.IsDisplayingHint && match is { } shown && shown.HasGemId(gem.Id) && board.CellOf(gem.Id) != shown.OriginBoardLocation;
}
