using BenchmarkDotNet.Attributes;
using Ostrevan;

namespace Ostrevan.Benchmarks;

/// <summary>The searches of a full board with a match and 26 moves. All of them together have 5 µs and allocate
/// nothing.</summary>
[MemoryDiagnoser]
public class BoardBenchmarks
{
    static readonly string[] Rows = ["14530402", "25505453", "43301311", "12534432", "45202011", "22320444"];

    readonly PuzzleBoard board;
    readonly List<MatchData> matches = [];
    readonly List<MatchData> moves = [];

    public BoardBenchmarks()
    {
        new GameVariables().Initialise();

        // Without scripts nothing is loaded.
        var encounter = new PuzzleInstance(new LuaManager(), assetManager: null!, "", PuzzleInstance.MultiplayerModeType.SinglePlayer, 1);
        board = new PuzzleGame(encounter, 1, new PuzzleBoard.Data { BoardWidth = 8, BoardHeight = 6 }, 1, "", 1).PuzzleBoard;
        for (var x = 0; x < 8; x++)
        {
            for (var y = 0; y < 6; y++)
            {
                var color = Rows[5 - y][x] - '0';
                board.SetGemPosition(
                    new PuzzleGemData((GemColor)color, color, 0, x, y, board.GetGemId(x, y), 1), x, y);
            }
        }
    }

    [Benchmark]
    public int AllMatches()
    {
        board.FindAllMatches(matches, stopOnMatchFound: false);
        return matches.Count;
    }

    [Benchmark]
    public int AllPossibleMoves()
    {
        board.GetPossibleMatches(moves, endOnceFound: false);
        return moves.Count;
    }

    [Benchmark]
    public bool WhetherThereIsAMove() => board.HasPotentialMatch();
}
