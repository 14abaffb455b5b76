using System.Text;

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
        GameRNGoddess = new RNGoddess(Variables.BoardRNGAlgorithm, reseed: true);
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
        GameRNGoddess = new RNGoddess(Variables.BoardRNGAlgorithm, reseed: true);
        GameRNGoddess.seed(blob.UnpackUint());
        PuzzleBoard = UnpackBoard(blob);
        ActiveCharacterMatches = blob.UnpackObject<MatchData[]>();
        TurnCount = blob.UnpackInt();
        ActiveCharacterId = blob.UnpackInt();
        SequencedPuzzleGameActions = blob.UnpackObject<List<PuzzleInstanceAction>>();
        SubscribeToLuaEvents(instance.LuaManager);
    }

    // It runs on a thread of its own: it may only tell. Who could not make a game has told that already.
    ~PuzzleGame()
    {
        if (Instance?.PuzzleGames.Contains(this) == true) Debug.LogError($"Puzzle Game {PuzzleGameId} was not disposed of correctly!");
    }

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

    public GameVariables Variables => Instance.Variables;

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

    // What lies in a cell. Colour, type and lock can only be asked of a cell that holds a gem.

    public int GetGemId(int x, int y) => PuzzleBoard.GetGemId(x, y);

    public void GetBoardPositionFromId(int gemId, out int x, out int y) =>
        PuzzleBoard.GetBoardPositionFromId(gemId, out x, out y);

    public GemColor GetGemColor(int x, int y) => PuzzleBoard.GetGem(x, y)!.Color;

    public GemColor GetGemColor(int gemId) => PuzzleBoard.GetGem(gemId)!.Color;

    public int GetGemType(int x, int y) => PuzzleBoard.GetGem(x, y)!.Type;

    public int GetGemType(int gemId) => PuzzleBoard.GetGem(gemId)!.Type;

    public bool GetGemLocked(int gemId) => PuzzleBoard.GetGem(gemId)!.IsLockedForMatch;

    public int GetGemLevel(Point point) => PuzzleBoard.GetGem(point)?.GemLevel ?? 0;

    public int GetGemLevel(int x, int y) => PuzzleBoard.GetGem(x, y)?.GemLevel ?? 0;

    public int GetGemLevel(int gemId) => PuzzleBoard.GetGem(gemId)?.GemLevel ?? 0;

    /// <summary>The gems that a spell with this filter can aim at, column by column.</summary>
    public List<int> GetGemsIdsInTargetType(TargetGemType targetType) =>
        [.. GemsByColumn().Where(gem => gem.CanTarget(targetType)).Select(gem => gem.Id)];

    /// <summary>The first by column, -1 without a big gem.</summary>
    public int GetFirstBigGemId() => GemsByColumn().FirstOrDefault(gem => gem.GemLevel > 0)?.Id ?? -1;

    // A grid is walked along its first index first.
    IEnumerable<PuzzleGemData> GemsByColumn() => BoardState.OfType<PuzzleGemData>();

    // What becomes of destroyed, dropped and changed gems.

    MatchData[] ActiveCharacterMatches = [];

    /// <summary>The gems that effects have destroyed for the active character; they count at the end of the turn.
    /// </summary>
    public MatchData[] GetActiveCharacterMatches() => ActiveCharacterMatches;

    /// <summary>The value of those gems by colour.</summary>
    public int[] GetStagedGemCounts()
    {
        var counts = new int[(int)GemColor.BaseGemTypeCount];
        foreach (var match in ActiveCharacterMatches)
            counts[(int)match.MatchColor] += match.Gems!.Sum(gem =>
                Variables.BigGemLevelMultipliers.SafeGet(gem.BigLevel, Variables.MaxBigGemLevelMultiplier));
        return counts;
    }

    /// <summary>Takes off the board what a character has matched that fell in its own turn. Nobody gains from it.</summary>
    /// <param name="except">Matches with one of these gems are somebody else's.</param>
    public void ClearMatchesOfFallen(IReadOnlySet<int> except)
    {
        ActiveCharacterMatches = [];
        var others = PuzzleBoard.FindAllMatches(stopOnMatchFound: false)
            .FindAll(match => match.Gems!.Exists(gem => except.Contains(gem.Id)));
        var matched = GemsByColumn().Where(gem => gem.IsLockedForMatch && !others.Exists(match => match.HasGemId(gem.Id))).ToList();
        foreach (var gem in matched) gem.IsLockedForMatch = false;
        if (matched.Count > 0)
            Instance.QueueAction(new PuzzleBoardActionDestroyGems([.. matched.Select(gem => gem.Id)], 0, [], PuzzleBoard));
    }

    public void DestroyMatches(MatchData[] matchesDestroyed, Action<MatchData>? onMatchMade) =>
        PuzzleBoard.DestroyMatches(
            matchesDestroyed, OnBigGemCreated, OnBigGemMatched, OnPrecreateBigGem, onMatchMade);

    /// <param name="gemEffectMultiplier">0 for gems that have no effect.</param>
    public virtual void OnGemsDestroyed(
        PuzzleGemData?[] gemsDestroyed, float gemEffectMultiplier, bool resolvingPlayerTurn,
        bool endTurnOnNoPotentialMatches)
    {
        if (gemEffectMultiplier > 0)
            ActiveCharacterMatches = [.. ActiveCharacterMatches, .. MatchesByColor(gemsDestroyed)];
        PuzzleBoard.ClearMoveUndoStack();
        Instance.QueueAction(new PuzzleBoardActionDropGems(
            ActiveCharacterId, PuzzleBoard, resolvingPlayerTurn, null, null, endTurnOnNoPotentialMatches));
    }

    public virtual void OnBigGemCreated(int gemId, GemColor color, int level) { }

    public virtual void OnBigGemMatched(int gemId, GemColor color, int level) { }

    /// <summary>Returns the level that the gem gets.</summary>
    public virtual int OnPrecreateBigGem(int gemId, GemColor color, int level) => level;

    public virtual void OnGemsHaveDropped(PuzzleGemData[] gemsMoved) => InvokeOnGemDropped(gemsMoved);

    public virtual void OnGemsTransformed(PuzzleBoardActionTransformGems action) { }

    /// <summary>Clears the whole board, without effect, so that it is filled anew.</summary>
    public virtual void OnNoPossibleMatchesRemaining()
    {
        List<int> allGemIds = [.. Enumerable.Range(0, PuzzleBoard.BoardWidth * PuzzleBoard.BoardHeight)];
        Instance.QueueAction(new PuzzleBoardActionDestroyGems(allGemIds, 0, [], PuzzleBoard));
    }

    static List<MatchData> MatchesByColor(PuzzleGemData?[] gems)
    {
        List<MatchData> matches = [];
        foreach (var gem in gems)
        {
            if (gem == null || gem.Color == GemColor.None) continue;
            if (matches.Find(match => match.MatchColor == gem.Color) is { } match) match.AddToMatch(gem);
            else matches.Add(new MatchData(gem));
        }
        return matches;
    }

    GameTexts? texts;

    /// <summary>Loads the scripts of this game. A text that arrives after the end of the game is dropped.</summary>
    internal ITextAssets Texts => texts ??= new GameTexts(this);

    sealed class GameTexts(PuzzleGame game) : ITextAssets
    {
        ITextAssets Source => game.Instance.AssetManager;

        public void BeginLoadTextAsset(string address, Action<string> onComplete) =>
            Source.BeginLoadTextAsset(
                address, text =>
                {
                    if (!game.isDisposed) onComplete(text);
                });

        public void UnloadTextAsset(string address) => Source.UnloadTextAsset(address);
    }

    // What happens at the fixed points of a turn. Battles and minigames play by rules of their own here.

    /// <summary>Whether this is the player, who plays a timed board against the clock.</summary>
    public virtual bool IsPlayerId(int characterId) => false;

    public virtual void OnTurnStart(int characterId)
    {
        ActiveCharacterId = characterId;
        ResetMoveCounter();
        Instance.QueueAction(new PuzzleBoardActionDoTurn(characterId, PuzzleBoard));
    }

    public virtual void OnTurn(int characterId) { }

    public void OnTurnEnd(int characterId, MatchData[] cumulativeMatchesDestroyed, MatchData[] matchesMade)
    {
        ApplyMatchEffects(characterId, cumulativeMatchesDestroyed, matchesMade, resolvingTurn: true, 1, endTurnOnNoPotentialMatches: false);
        PuzzleBoard.ResetCascadeCount();
        ActiveCharacterMatches = [];
        TurnCount++;
    }

    /// <summary>The same character plays again.</summary>
    public virtual void OnTurnResolved(int characterId) =>
        Instance.QueueAction(new PuzzleBoardActionStartTurn(characterId, PuzzleBoard));

    public virtual void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        Instance.QueueAction(new PuzzleBoardActionTurnResolved(characterId, PuzzleBoard));

    public int GetBaseCharacterActionPoints(int characterSpeed) =>
        PuzzleBoard.GetBaseCharacterActionPoints(characterSpeed);

    public virtual void ResetMoveCounter() => PuzzleBoard.ResetMoveCounter(ActiveCharacterId, 0);

    public virtual bool ShouldGameFinish() => false;

    /// <param name="matchCount">The number of the match in this turn, from 1.</param>
    public virtual void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog) { }
}
