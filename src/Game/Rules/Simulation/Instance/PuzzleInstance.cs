using System.Text;

namespace Ostrevan;

/// <summary>One encounter: the games of its members and the queue of actions through which everything happens.
/// Client and server execute the same actions in the same order and so reach the same state.</summary>
public partial class PuzzleInstance
{
    public enum MultiplayerModeType
    {
        Invalid = -1,
        SinglePlayer = 0,
        CoOp = 1,
        Competitive = 2,
    }

    public delegate int OnClientSequencedActionExecuteDelegate(PuzzleGameAction action);

    public delegate void OnClientActionExecuteDelegate(PuzzleInstanceAction action);

    /// <summary>In the order in which they joined; none in the place of a game that has ended with the encounter.
    /// </summary>
    public readonly List<PuzzleGame?> PuzzleGames = [];

    public RNGoddess InstanceRNG = null!;

    /// <summary>The id of the latest game; the first one gets the next.</summary>
    public int LastPuzzleGameId = 356;

    /// <summary>The id of the latest character; the first one gets the next.</summary>
    public int LastCharacterId = 665;

    public bool DeepActionLogging;
    public readonly StringBuilder DeepActionLogging_Log = new();
    public readonly Blob DeepActionLogging_Blob = new(1024);
    public readonly List<PuzzleInstanceAction> DeepActionLogging_Actions = [];

    public OnClientSequencedActionExecuteDelegate? OnClientSequencedActionExecute;
    public OnClientActionExecuteDelegate? OnClientActionExecute;

    /// <param name="rngSeed">0 for one from the clock.</param>
    public PuzzleInstance(
        LuaManager luaManager, ITextAssets assetManager, string gameLuaAddress, MultiplayerModeType multiplayerMode,
        uint rngSeed)
    {
        LuaManager = luaManager;
        AssetManager = assetManager;
        GameLuaAddress = gameLuaAddress;
        MultiplayerMode = multiplayerMode;
    }

    public PuzzleInstance(LuaManager luaManager, ITextAssets assetManager, Blob blob)
        : this(luaManager, assetManager, "", MultiplayerModeType.Invalid, 0) =>
        Unpack(blob);

    public LuaManager LuaManager { get; }
    public ITextAssets AssetManager { get; }
    public string GameLuaAddress { get; private set; }
    public MultiplayerModeType MultiplayerMode { get; set; }
    public bool Coop => MultiplayerMode == MultiplayerModeType.CoOp;

    /// <summary>Whether the result has been decided.</summary>
    public bool Complete { get; set; }

    public virtual PuzzleGame CreateGame(Blob blob) => throw new NotImplementedException();

    public void CreateGame(long memberId, string memberName, PuzzleBoard.Data puzzleBoardInitData) =>
        throw new NotImplementedException();

    public void AddPuzzleGame(PuzzleGame puzzleGame) => PuzzleGames.Add(puzzleGame);

    public PuzzleGame? GetPuzzleGame(int puzzleGameId) => throw new NotImplementedException();

    public PuzzleGame? GetPuzzleGameByMemberId(long memberId) => throw new NotImplementedException();

    /// <summary>The number of games when there is no such game.</summary>
    public int GetPuzzleGameIndex(int puzzleGameId) => throw new NotImplementedException();

    public int GetPuzzleGameIndexByMemberId(int memberId) => throw new NotImplementedException();

    public virtual void Pack(Blob blob) => throw new NotImplementedException();

    public virtual void Unpack(Blob blob) => throw new NotImplementedException();

    public virtual void CleanUpGames() => throw new NotImplementedException();
}
