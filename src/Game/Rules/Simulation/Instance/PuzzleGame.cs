namespace Ostrevan;

/// <summary>One player's game on one board. It changes the board only by queueing actions.</summary>
public partial class PuzzleGame : LuaObjectBase, IDisposable
{
    /// <summary>Copies of other games' actions that still have to be played here.</summary>
    public List<PuzzleInstanceAction> SequencedPuzzleGameActions = [];

    public readonly List<int> ExecutedSequencedActionIds = [];

    public PuzzleGame(
        PuzzleInstance instance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData, long memberId,
        string memberName, uint rngSeed) =>
        throw new NotImplementedException();

    /// <summary>Reads a game back.</summary>
    public PuzzleGame(Blob blob, PuzzleInstance instance) => throw new NotImplementedException();

    /// <summary>Also the id of the game's Lua machine.</summary>
    public int PuzzleGameId { get; }

    public int LastActionSequentialId { get; protected set; }
    public PuzzleBoard PuzzleBoard { get; }
    public RNGoddess GameRNGoddess { get; }
    public long MemberId { get; }
    public string MemberName { get; }
    public PuzzleInstance Instance { get; }

    /// <summary>The number of turns that have ended.</summary>
    public int TurnCount { get; protected set; }

    public int ActiveCharacterId { get; protected set; }

    protected GameVariables Variables { get; }

    public PuzzleGemData?[,] BoardState => PuzzleBoard.BoardGems;

    /// <summary>The board, if it plays against the clock.</summary>
    public PuzzleBoardTimed? TimedPuzzleBoard => PuzzleBoard as PuzzleBoardTimed;

    /// <summary>The board, if it counts moves.</summary>
    public PuzzleBoardTurnBased? TurnBasedPuzzleBoard => PuzzleBoard as PuzzleBoardTurnBased;

    public int GetNextActionSequentialId() => ++LastActionSequentialId;

    public virtual void Pack(Blob blob) => throw new NotImplementedException();

    public virtual string GetGameDebugInfo() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();

    protected virtual void CleanUp(bool disposing) => throw new NotImplementedException();
}
