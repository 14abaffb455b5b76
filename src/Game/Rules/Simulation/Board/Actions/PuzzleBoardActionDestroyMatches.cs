using System.Globalization;
using System.Text;

namespace Ostrevan;

public class PuzzleBoardActionDestroyMatches : PuzzleBoardAction
{
    public int ActiveTurnCharacterId;

    /// <summary>All matches destroyed in this turn.</summary>
    public MatchData[] CumulativeMatchesDestroyed;

    /// <summary>Those of them that the resolution of the turn has found.</summary>
    public MatchData[] MatchesMade;
    public MatchData[] MatchesToDestroy;
    public bool ResolvingTurn;
    public int CascadeCount;

    // The draws of each stretch of the execution.
    public int DeepLog_CountA;
    public int DeepLog_CountB;
    public int DeepLog_CountC;
    public int DeepLog_CountD;
    public StringBuilder DeepLog_Temp = new();

    public PuzzleBoardActionDestroyMatches(
        int activeTurnCharacterId, PuzzleBoard board, List<MatchData> matchesToDestroy,
        MatchData[]? cumulativeMatchesDestroyed, MatchData[]? matchesMade, bool resolvingTurn, int cascadeCount)
        : base(board)
    {
        ActiveTurnCharacterId = activeTurnCharacterId;
        MatchesToDestroy = [.. matchesToDestroy.Select(HelperExtensions.Clone)];
        CumulativeMatchesDestroyed = cumulativeMatchesDestroyed ?? [];
        MatchesMade = matchesMade ?? [];
        ResolvingTurn = resolvingTurn;
        CascadeCount = cascadeCount;
    }

    public static void FindAndDestroyMatches(
        int activeTurnCharacterId, PuzzleBoard board, bool resolvingTurn, MatchData[]? cumulativeMatchesDestroyed,
        MatchData[]? matchesMade, int cascadeCount) =>
        board.PuzzleGame.Instance.QueueAction(
            new PuzzleBoardActionDestroyMatches(
                activeTurnCharacterId, board, board.FindAllMatches(stopOnMatchFound: false),
                cumulativeMatchesDestroyed, matchesMade, resolvingTurn, cascadeCount));

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        var rng = puzzleGame.GameRNGoddess;
        var seeds = rng.GetSeedCount();

        var matchNumber = CumulativeMatchesDestroyed.Length;
        DeepLog_Temp.Append("Start\n");
        puzzleGame.DestroyMatches(
            MatchesToDestroy, match =>
            {
                DeepLog_Temp.Append(CultureInfo.InvariantCulture, $"OnMatchMade {matchNumber}\n");
                puzzleGame.OnMatchMade(++matchNumber, match, DeepLog_Temp);
            });
        DeepLog_Temp.Append("Fin\n");
        DeepLog_CountA = CountDraws();

        puzzleGame.InvokeOnMatchesResolved(MatchesToDestroy);
        DeepLog_CountB = CountDraws();

        var matchCountBefore = MatchesMade.Length;
        CumulativeMatchesDestroyed = [.. CumulativeMatchesDestroyed, .. MatchesToDestroy];
        MatchesMade = [.. MatchesMade, .. MatchesToDestroy];
        var matchesNeeded = puzzleBoard.MatchesNeededForHeroicEffort;
        if (matchCountBefore < matchesNeeded && MatchesMade.Length >= matchesNeeded)
            instance.QueueAction(new PuzzleBoardActionHeroicEffort(ActiveTurnCharacterId, puzzleGame));
        DeepLog_CountC = CountDraws();

        instance.QueueAction(
            new PuzzleBoardActionDropGems(
                ActiveTurnCharacterId, puzzleBoard, ResolvingTurn, CumulativeMatchesDestroyed, MatchesMade,
                endTurnOnNoPotentialMatches: false));
        DeepLog_CountD = CountDraws();

        int CountDraws()
        {
            var before = seeds;
            seeds = rng.GetSeedCount();
            return seeds - before;
        }
    }

    public override void StringifyInner(int indent, StringBuilder text)
    {
        var tabs = new string('\t', indent);
        var destroyed = ToLines(CumulativeMatchesDestroyed, tabs);
        var made = ToLines(MatchesMade, tabs);
        var toDestroy = ToLines(MatchesToDestroy, tabs);
        text.Append('\n')
            .Append(
                CultureInfo.InvariantCulture,
                $"{tabs}RNGCount: {DeepLog_CountA} {DeepLog_CountB} {DeepLog_CountC} {DeepLog_CountD}\n")
            .Append(
                CultureInfo.InvariantCulture,
                $"{tabs}CumulativeMatchesDestroyed: {CumulativeMatchesDestroyed.Length}\n{destroyed}")
            .Append(CultureInfo.InvariantCulture, $"{tabs}PlayerMatchesMade: {MatchesMade.Length}")
            .Append(made == destroyed ? " SAME SAME\n" : $"\n{made}")
            .Append(CultureInfo.InvariantCulture, $"{tabs}MatchesToDestroy: {MatchesToDestroy.Length}")
            .Append(toDestroy == made ? " SAME SAME\n" : $"\n{toDestroy}")
            .Append(CultureInfo.InvariantCulture, $"{tabs}ResolvingPlayerTurn: {ResolvingTurn}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}CascadeCount: {CascadeCount}\n\n")
            .Append(DeepLog_Temp);
    }

    static string ToLines(MatchData[] matches, string tabs) =>
        string.Concat(matches.Select(match => $"{tabs}\t{JsonUtility.SerializeObject(match)}\n"));
}
