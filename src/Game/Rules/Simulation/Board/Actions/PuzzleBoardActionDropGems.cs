namespace Ostrevan;

public class PuzzleBoardActionDropGems : PuzzleBoardAction
{
    public int ActiveTurnCharacterId;
    public bool ResolvingTurn;
    public MatchData[]? CumulativeMatchesDestroyed;
    public MatchData[]? PlayerMatchesMade;
    public bool EndTurnOnNoPotentialMatches;
    public PuzzleGemData[]? GemsMoved;
    public List<int>? LockedGemIds;

    public PuzzleBoardActionDropGems(
        int activeTurnCharacterId, PuzzleBoard board, bool isResolvingPlayerTurn,
        MatchData[]? cumulativeMatchesDestroyed, MatchData[]? playerMatchesMade, bool endTurnOnNoPotentialMatches)
        : base(board)
    {
        ActiveTurnCharacterId = activeTurnCharacterId;
        ResolvingTurn = isResolvingPlayerTurn;
        CumulativeMatchesDestroyed = cumulativeMatchesDestroyed;
        PlayerMatchesMade = playerMatchesMade;
        EndTurnOnNoPotentialMatches = endTurnOnNoPotentialMatches;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
