using System.Text;

namespace Ostrevan;

/// <summary>One encounter: the games of its members and the queue of actions through which everything happens.
/// Client and server execute the same actions in the same order and so reach the same state.</summary>
public class PuzzleInstance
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

    /// <summary>The room closes soon if nobody moves. Only the screen asks.</summary>
    public bool ShowTimeOutWarning;

    /// <param name="rngSeed">0 for one from the clock.</param>
    /// <param name="variables">The current ones when none are named.</param>
    public PuzzleInstance(
        LuaManager luaManager, ITextAssets assetManager, string gameLuaAddress, MultiplayerModeType multiplayerMode,
        uint rngSeed, GameVariables? variables = null)
    {
        Variables = variables ?? GameVariables.Inst;
        LuaManager = luaManager;
        AssetManager = assetManager;
        GameLuaAddress = gameLuaAddress;
        MultiplayerMode = multiplayerMode;
        InstanceRNG = new RNGoddess(Variables.BoardRNGAlgorithm, reseed: true);
        if (rngSeed == 0) InstanceRNG.seed();
        else InstanceRNG.seed(rngSeed);
    }

    public PuzzleInstance(LuaManager luaManager, ITextAssets assetManager, Blob blob)
        : this(luaManager, assetManager, "", MultiplayerModeType.Invalid, 0) =>
        Unpack(blob);

    /// <summary>The numbers by which this encounter is played to its end.</summary>
    public GameVariables Variables { get; }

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
        InstanceRNG = new RNGoddess(Variables.BoardRNGAlgorithm, reseed: true);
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

    // Everything that was executed, for the search after a difference between client and server.

    public bool DeepActionLogging;
    public readonly StringBuilder DeepActionLogging_Log = new();

    /// <summary>The actions packed one behind the other.</summary>
    public readonly Blob DeepActionLogging_Blob = new();

    public readonly List<PuzzleInstanceAction> DeepActionLogging_Actions = [];

    void LogDeeply(PuzzleInstanceAction action)
    {
        DeepActionLogging_Log.Append(action.Stringify(0));
        DeepActionLogging_Actions.Add(action);
        DeepActionLogging_Blob.Pack(action);
    }

    /// <summary>Makes a game for a member and fills its board when the game's script has loaded.</summary>
    public void CreateGame(long memberId, string memberName, PuzzleBoard.Data puzzleBoardInitData)
    {
        if (GetPuzzleGameByMemberId(memberId) != null) throw new InvalidOperationException("game already exists!");

        var id = ++LastPuzzleGameId;
        var seed = (uint)InstanceRNG.Range(1000000000, 1999999999);
        var game = new PuzzleGame(this, id, puzzleBoardInitData, memberId, memberName, seed);
        BeginLoadGameScript(game, _ => game.PuzzleBoard.InitialiseBoard());
        AddPuzzleGame(game);
    }

    /// <summary>Reads a game back.</summary>
    public virtual PuzzleGame CreateGame(Blob blob) => new(blob, this);

    public void AddPuzzleGame(PuzzleGame puzzleGame) => PuzzleGames.Add(puzzleGame);

    public PuzzleGame? GetPuzzleGame(int puzzleGameId)
    {
        // Each action asks for its game: no garbage.
        foreach (var game in PuzzleGames)
            if (game?.PuzzleGameId == puzzleGameId) return game;
        return null;
    }

    public PuzzleGame? GetPuzzleGameByMemberId(long memberId) => PuzzleGames.Find(game => game?.MemberId == memberId);

    /// <summary>The number of games when there is no such game.</summary>
    public int GetPuzzleGameIndex(int puzzleGameId) => IndexOf(game => game?.PuzzleGameId == puzzleGameId);

    /// <inheritdoc cref="GetPuzzleGameIndex"/>
    public int GetPuzzleGameIndexByMemberId(int memberId) => IndexOf(game => game?.MemberId == memberId);

    /// <summary>Ends the encounter. Actions that still arrive are dropped.</summary>
    public virtual void CleanUpGames()
    {
        for (var i = 0; i < PuzzleGames.Count; i++)
        {
            PuzzleGames[i]?.Dispose();
            PuzzleGames[i] = null;
        }
        CleanUpActions();
    }

    int IndexOf(Predicate<PuzzleGame?> isWanted)
    {
        var index = PuzzleGames.FindIndex(isWanted);
        return index < 0 ? PuzzleGames.Count : index;
    }

    internal void BeginLoadGameScript(PuzzleGame game, Action<ILuaObject?>? onComplete) =>
        game.BeginLoadLuaFile(GameLuaAddress, LuaManager, game.PuzzleGameId, game.Texts, onComplete);

    /// <summary>More actions than this are a chain without an end.</summary>
    const int MaxActions = 500000;

    public delegate int OnClientSequencedActionExecuteDelegate(PuzzleGameAction action);

    public delegate void OnClientActionExecuteDelegate(PuzzleInstanceAction action);

    /// <summary>The whole history and what still waits.</summary>
    readonly List<PuzzleInstanceAction> PuzzleInstanceActions = [];

    int InsertActionIndex;
    bool isCleanedUp;

    /// <summary>Called when an action has been executed that the other games have to play too.</summary>
    public OnClientSequencedActionExecuteDelegate? OnClientSequencedActionExecute;

    public OnClientActionExecuteDelegate? OnClientActionExecute;

    /// <summary>From now on the others hear again what is made here.</summary>
    public Action? OnCaughtUp;

    /// <summary>The place of the next action to execute.</summary>
    public int CurrentActionIndex { get; set; }

    /// <summary>Makes what has happened since the state that was read: all who are in it know of it already, so nobody is told.</summary>
    public bool IsCatchingUp { get; private set; }

    /// <summary>To be called before anything else is queued. The caller pops the actions as soon as all scripts are there.</summary>
    public void CatchUpWith(IEnumerable<PuzzleInstanceAction> past)
    {
        foreach (var action in past)
        {
            QueueAction(action);
            IsCatchingUp = true;
        }
    }

    /// <summary>While an action is executed, what it queues comes directly behind it; otherwise at the end.</summary>
    public void QueueAction(PuzzleInstanceAction action)
    {
        if (isCleanedUp) return;
        if (PuzzleInstanceActions.Count > MaxActions)
        {
            var kind = PuzzleInstanceAction.GetActionTypeFromHash(action.ActionType);
            throw new InvalidOperationException(
                $"Over {MaxActions} actions queued, I think you are stick in a loop! {kind}");
        }
        PuzzleInstanceActions.Insert(InsertActionIndex++, action);
    }

    /// <summary>For handlers: at the end also while an action is executed.</summary>
    public void QueueActionLast(PuzzleInstanceAction action)
    {
        InsertActionIndex = PuzzleInstanceActions.Count;
        QueueAction(action);
    }

    public PuzzleInstanceAction? PeekAction() =>
        CurrentActionIndex < PuzzleInstanceActions.Count ? PuzzleInstanceActions[CurrentActionIndex] : null;

    /// <summary>Executes the next action; none when nothing waits. An action that fails counts as executed.</summary>
    public PuzzleInstanceAction? PopAction()
    {
        if (PeekAction() == null && IsCatchingUp)
        {
            IsCatchingUp = false;
            OnCaughtUp?.Invoke();
        }
        if (PeekAction() is not { } action) return null;

        InsertActionIndex = ++CurrentActionIndex;
        try
        {
            action.Execute(this);

            // What the handlers queue goes ahead of what the action itself has queued.
            InsertActionIndex = CurrentActionIndex;
            if (DeepActionLogging) LogDeeply(action);
            if (!IsCatchingUp) OnClientActionExecute?.Invoke(action);
            if (action is PuzzleGameAction { Sequenced: true } gameAction)
            {
                CopyToOtherGames(gameAction);
                if (!IsCatchingUp) OnClientSequencedActionExecute?.Invoke(gameAction);
            }
        }
        finally
        {
            InsertActionIndex = PuzzleInstanceActions.Count;
        }
        return action;
    }

    public void PopAllActions()
    {
        while (PopAction() != null)
        {
        }
    }

    /// <summary>Whether an action of exactly this kind waits.</summary>
    public bool HasActionQueued<T>() where T : PuzzleInstanceAction =>
        PuzzleInstanceActions.Skip(CurrentActionIndex).Any(action => action.GetType() == typeof(T));

    public PuzzleInstanceAction? GetExecutedAction(int index) =>
        index < CurrentActionIndex && index.IsInRange(PuzzleInstanceActions) ? PuzzleInstanceActions[index] : null;

    /// <summary>The list itself, not a copy.</summary>
    public List<PuzzleInstanceAction> GetActionQueue(out int currentActionIndex)
    {
        currentActionIndex = CurrentActionIndex;
        return PuzzleInstanceActions;
    }

    /// <summary>Leaves a copy with every other game, where it waits until that game plays it.</summary>
    void CopyToOtherGames(PuzzleGameAction action)
    {
        if (action.SequencedOriginPuzzleGameId != 0)
            throw new InvalidOperationException($"{action.GetType().Name} has come from another game already.");

        var blob = new Blob();
        blob.Pack(action);
        foreach (var game in PuzzleGames)
        {
            if (game == null || game.PuzzleGameId == action.PuzzleGameId) continue;
            blob.SetOffset(0);
            var copy = (PuzzleGameAction)blob.UnpackObject<PuzzleInstanceAction>();
            copy.PuzzleGameId = game.PuzzleGameId;
            copy.SequencedOriginPuzzleGameId = action.PuzzleGameId;
            game.SequencedPuzzleGameActions.Add(copy);
        }
    }

    void CleanUpActions()
    {
        foreach (var action in PuzzleInstanceActions) action.Cleanup();
        PuzzleInstanceActions.Clear();
        isCleanedUp = true;
    }

    // What a finished encounter has brought, for the result screens.

    public IReadOnlyList<ResourceChange>? GameRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? LevelUpRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? ChestRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? MerchantVaultRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? PvPTourneyChanges { get; private set; }
    public IReadOnlyList<PuzzleGoalReward>? PuzzleGoalRewards { get; private set; }

    public virtual void RegisterGameRewards(PuzzleGameRewards rewards)
    {
        var tourney = rewards as PvPGameRewards;
        RegisterGameRewards(
            rewards.BattleRewards!.Changes, rewards.LevelUpRewards?.Changes, rewards.ChestRewards?.Changes,
            rewards.MerchantVaultRewards?.Changes, tourney?.PvPTourneyChanges?.Changes,
            tourney?.PvPTourneyGoalBonuses);
    }

    public void RegisterGameRewards(
        IReadOnlyList<ResourceChange> rewards, IReadOnlyList<ResourceChange>? levelUpRewards,
        IReadOnlyList<ResourceChange>? chestRewards, IReadOnlyList<ResourceChange>? merchantVaultRewards,
        IReadOnlyList<ResourceChange>? tourneyChanges, IReadOnlyList<PuzzleGoalReward>? goalRewards)
    {
        GameRewards = rewards;
        LevelUpRewards = levelUpRewards;
        ChestRewards = chestRewards;
        MerchantVaultRewards = merchantVaultRewards;
        PvPTourneyChanges = tourneyChanges;
        PuzzleGoalRewards = goalRewards;
    }
}
