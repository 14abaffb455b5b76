namespace Ostrevan;

/// <summary>One player's game on one board. It changes the board only by queueing actions.</summary>
public partial class PuzzleGame : LuaObjectBase, IDisposable
{
    /// <summary>Copies of other games' actions that still have to be played here.</summary>
    public readonly List<PuzzleInstanceAction> SequencedPuzzleGameActions = [];

    public readonly List<int> ExecutedSequencedActionIds = [];

    bool isDisposed;

    /// <param name="rngSeed">0 for one from the clock.</param>
    public PuzzleGame(
        PuzzleInstance instance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData, long memberId,
        string memberName, uint rngSeed)
    {
        Instance = instance;
        PuzzleGameId = puzzleGameId;
        GameRNGoddess = new RNGoddess(Variables.BoardRNGAlgorithm, true);
        if (rngSeed == 0) GameRNGoddess.seed();
        else GameRNGoddess.seed(rngSeed);
        MemberId = memberId;
        MemberName = memberName;
        PuzzleBoard = CreateBoard(puzzleBoardInitData);
        SubscribeToLuaEvents(instance.LuaManager);
    }

    /// <summary>Reads a game back. It goes on with the draws that the packed one would have made next.</summary>
    public PuzzleGame(Blob blob, PuzzleInstance instance)
    {
        Instance = instance;
        PuzzleGameId = blob.UnpackInt();
        LastActionSequentialId = blob.UnpackInt();
        MemberId = blob.UnpackLong();
        MemberName = blob.UnpackString();
        GameRNGoddess = new RNGoddess(Variables.BoardRNGAlgorithm, true);
        GameRNGoddess.seed(blob.UnpackUint());
        PuzzleBoard = UnpackBoard(blob);
        ActiveCharacterMatches = blob.UnpackObject<MatchData[]>();
        TurnCount = blob.UnpackInt();
        ActiveCharacterId = blob.UnpackInt();
        SequencedPuzzleGameActions = blob.UnpackObject<List<PuzzleInstanceAction>>();
        SubscribeToLuaEvents(instance.LuaManager);
    }

    // It runs on a thread of its own, also for a game that could not be made: it may only tell.
    ~PuzzleGame() => Debug.LogError($"Puzzle Game {PuzzleGameId} was not disposed of correctly!");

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

    protected GameVariables Variables { get; } = GameVariables.Inst;

    public PuzzleGemData?[,] BoardState => PuzzleBoard.BoardGems;

    /// <summary>The board, if it plays against the clock.</summary>
    public PuzzleBoardTimed? TimedPuzzleBoard => PuzzleBoard as PuzzleBoardTimed;

    /// <summary>The board, if it counts moves.</summary>
    public PuzzleBoardTurnBased? TurnBasedPuzzleBoard => PuzzleBoard as PuzzleBoardTurnBased;

    /// <summary>Numbers the actions of this game alike on both sides.</summary>
    public int GetNextActionSequentialId() => ++LastActionSequentialId;

    public virtual void Pack(Blob blob)
    {
        blob.Pack(PuzzleGameId);
        blob.Pack(LastActionSequentialId);
        blob.Pack(MemberId);
        blob.Pack(MemberName);
        blob.Pack(GameRNGoddess.GetNextSeed());
        blob.Pack(TimedPuzzleBoard != null);
        blob.Pack(PuzzleBoard);
        blob.Pack(ActiveCharacterMatches);
        blob.Pack(TurnCount);
        blob.Pack(ActiveCharacterId);
        blob.Pack(SequencedPuzzleGameActions);
    }

    public virtual string GetGameDebugInfo() => $"[{MemberId}] PuzzleGame Turn Count: {TurnCount}";

    /// <summary>To be called before the encounter and the Lua machines go.</summary>
    public void Dispose()
    {
        if (isDisposed) return;
        CleanUp();
        isDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected virtual void CleanUp()
    {
        UnsubscribeToLuaEvents(Instance.LuaManager.GetVM(PuzzleGameId));
        UnloadLuaFile();
        Instance.LuaManager.DestroyVM(PuzzleGameId);
    }

    PuzzleBoard CreateBoard(PuzzleBoard.Data data)
    {
        var kind = data.GetPuzzleBoardType();
        if (kind == typeof(PuzzleBoardTimed)) return new PuzzleBoardTimed(this, data);
        if (kind == typeof(PuzzleBoardTurnBased)) return new PuzzleBoardTurnBased(this, data);
        throw new ArgumentException($"Unknown Puzzle Board Type {kind?.Name}");
    }

    PuzzleBoard UnpackBoard(Blob blob)
    {
        PuzzleBoard board = blob.UnpackBool() ? new PuzzleBoardTimed(this) : new PuzzleBoardTurnBased(this);
        blob.UnpackObject(board.GetType(), board);
        board.CheckBoardIsInitised();
        return board.Initialised
            ? board
            : throw new InvalidOperationException(
                $"Puzzle board was not initialised for the puzzle game for member id {MemberId}");
    }
}
