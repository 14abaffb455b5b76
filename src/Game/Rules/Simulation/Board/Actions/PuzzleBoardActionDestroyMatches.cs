using System.Text;

namespace Ostrevan;

public class PuzzleBoardActionDestroyMatches : PuzzleBoardAction
{
    public int ActiveTurnCharacterId;
    public MatchData[] CumulativeMatchesDestroyed;
    public MatchData[] MatchesMade;
    public MatchData[] MatchesToDestroy;
    public bool ResolvingTurn;
    public int CascadeCount;
    public int DeepLog_CountA;
    public int DeepLog_CountB;
    public int DeepLog_CountC;
    public int DeepLog_CountD;
    public StringBuilder DeepLog_Temp = new();

    public PuzzleBoardActionDestroyMatches(
        int activeTurnCharacterId, PuzzleBoard board, List<MatchData> matchesToDestroy,
        MatchData[]? cumulativeMatchesDestroyed, MatchData[]? matchesMade, bool resolvingTurn, int cascadeCount)
        : base(board) =>
        throw new NotImplementedException();

    public static void FindAndDestroyMatches(
        int activeTurnCharacterId, PuzzleBoard board, bool resolvingTurn, MatchData[]? cumulativeMatchesDestroyed,
        MatchData[]? matchesMade, int cascadeCount) =>
        throw new NotImplementedException();

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
