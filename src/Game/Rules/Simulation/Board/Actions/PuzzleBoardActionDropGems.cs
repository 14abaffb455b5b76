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

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        puzzleBoard.DropGems(out GemsMoved);
        puzzleGame.OnGemsHaveDropped(GemsMoved);
        if (puzzleBoard.HasMatch())
        {
            if (ResolvingTurn) Cascade(puzzleBoard);
            else LockNewMatches(instance, puzzleGame, puzzleBoard);
            return;
        }
        if (!puzzleBoard.HasPotentialMatch()) instance.QueueAction(new PuzzleBoardActionShuffleBoard(puzzleBoard));
        if (ResolvingTurn)
            puzzleGame.OnTurnEnd(ActiveTurnCharacterId, CumulativeMatchesDestroyed ?? [], PlayerMatchesMade ?? []);
    }

    void Cascade(PuzzleBoard puzzleBoard)
    {
        puzzleBoard.AddCascadeCount();
        PuzzleBoardActionDestroyMatches.FindAndDestroyMatches(
            ActiveTurnCharacterId, puzzleBoard, resolvingTurn: true, CumulativeMatchesDestroyed, PlayerMatchesMade,
            puzzleBoard.CascadeCount);
    }

    void LockNewMatches(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        LockedGemIds = puzzleBoard.LockMatchedGems();
        if (EndTurnOnNoPotentialMatches && !puzzleBoard.HasPotentialMatch())
            instance.QueueAction(new PuzzleBoardActionEndTurn(puzzleGame.ActiveCharacterId, puzzleBoard));
    }
}
