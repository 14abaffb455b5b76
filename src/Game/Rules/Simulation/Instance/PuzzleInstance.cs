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

    /// <summary>In the order in which they joined; none in the place of a game that has ended with the encounter.
    /// </summary>
    public readonly List<PuzzleGame?> PuzzleGames = [];

    /// <summary>Draws what belongs to the whole encounter, above all the seeds of its games.</summary>
    public RNGoddess InstanceRNG;

    /// <summary>The id of the latest game; the first one gets the next.</summary>
    public int LastPuzzleGameId = 356;

    /// <summary>The id of the latest character; the first one gets the next.</summary>
    public int LastCharacterId = 665;

    /// <param name="rngSeed">0 for one from the clock.</param>
    public PuzzleInstance(
        LuaManager luaManager, ITextAssets assetManager, string gameLuaAddress, MultiplayerModeType multiplayerMode,
        uint rngSeed)
    {
        LuaManager = luaManager;
        AssetManager = assetManager;
        GameLuaAddress = gameLuaAddress;
        MultiplayerMode = multiplayerMode;
        InstanceRNG = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        if (rngSeed == 0) InstanceRNG.seed();
        else InstanceRNG.seed(rngSeed);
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

    public virtual void Pack(Blob blob)
    {
        blob.Pack(InstanceRNG.GetNextSeed());
        blob.Pack(GameLuaAddress);
        blob.Pack(LastCharacterId);
        blob.Pack(Complete);
        blob.Pack((int)MultiplayerMode);
        blob.Pack(PuzzleGames.Count);
        foreach (var game in PuzzleGames) game!.Pack(blob);
    }

    /// <summary>Fills an encounter that has no games yet.</summary>
    public virtual void Unpack(Blob blob)
    {
        InstanceRNG = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        InstanceRNG.seed(blob.UnpackUint());
        GameLuaAddress = blob.UnpackString();
        LastCharacterId = blob.UnpackInt();
        Complete = blob.UnpackBool();
        MultiplayerMode = (MultiplayerModeType)blob.UnpackInt();
        for (var count = blob.UnpackInt(); count > 0; count--)
        {
            var game = CreateGame(blob);
            BeginLoadGameScript(game, null);
            AddPuzzleGame(game);
        }
    }
}
