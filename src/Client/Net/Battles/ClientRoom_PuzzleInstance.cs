namespace Ostrevan.Client;

/// <summary>A game of gems. The server has one copy of it and this room another; both make the same actions.</summary>
public abstract class ClientRoom_PuzzleInstance<T> : ClientRoom, IPuzzleRoom<T> where T : PuzzleInstance
{
    readonly T instance;

    /// <summary>Reads the game itself; <see cref="Begin"/> reads whether it has ended.</summary>
    protected ClientRoom_PuzzleInstance(InstanceRoomStart start, T instance) : base(start.Client, start.RoomId)
    {
        this.instance = instance;
        instance.OnClientSequencedActionExecute = OnClientSequencedActionExecute;
        instance.OnClientActionExecute = OnClientActionExecute;
        instance.OnCaughtUp = GoOn;
        DeepActionLogging = start.RefreshData.UnpackBool();
        if (start.RefreshData.UnpackObject<PuzzleInstanceAction>() is not PuzzleInstanceAction_Reset reset)
            throw new InvalidOperationException("expected reset action");
        instance.QueueAction(reset);
    }

    /// <summary>The game had ended before the player came back to it.</summary>
    public bool AlreadyComplete { get; private set; }

    /// <summary>Tells only of a game that is complete already.</summary>
    public bool GameResultWasVictory { get; private set; }

    /// <summary>Whether the server wants to hear all about every action that is made here.</summary>
    public bool DeepActionLogging { get; }

    /// <summary>None once the game has been cleaned up: what still arrives is nobody's.</summary>
    protected PuzzleGame? OwnGame => instance.GetPuzzleGameByMemberId(Client.Member!.MemberId);

    /// <summary>A game goes on as it has begun, whatever the player prefers meanwhile.</summary>
    public GameplayType? Gameplay => OwnGame switch
    {
        null => null,
        { TimedPuzzleBoard: null } => GameplayType.ActionPoints,
        _ => GameplayType.Timer,
    };

    /// <summary>In some games together only the server decides what happens next.</summary>
    bool IsServerAhead => GameVariables.Inst.ServerAuthoritativeCoop && instance.Coop;

    public virtual T GetPuzzleInstance() => instance;

    public virtual void Do_ActionExecute(PuzzleInstanceAction puzzleInstanceAction) =>
        Client.SendPatiently(this, () => Execute(puzzleInstanceAction));

    void Execute(PuzzleInstanceAction action)
    {
        Request(Requests.Act, action);
        if (!IsServerAhead) instance.QueueAction(action);
    }

    public virtual string GetRetreatString() => "[RETREAT_CONFIRM]";

    /// <summary>An action of another player takes its place among the own ones; the server learns where.</summary>
    public int OnClientSequencedActionExecute(PuzzleGameAction action)
    {
        if (OwnGame is not { } game) return 0;
        if (action.PuzzleGameId == game.PuzzleGameId) return game.PuzzleGameId;
        var seed = game.GameRNGoddess.GetNextSeed();
        PlayCopy(game, action.PuzzleGameId, action.SequentialId);
        var nextSeed = game.GameRNGoddess.GetNextSeed();
        return seed == nextSeed
            ? game.PuzzleGameId
            : throw new InvalidOperationException(
                $"RNG Seed updated after sequenced execute! {seed} -> {nextSeed} {action.GetType().Name}");
    }

    /// <summary>Plays what others have done while the player was away.</summary>
    void GoOn()
    {
        if (OwnGame is not { } game) return;
        game.TimedPuzzleBoard?.OpenTurn();
        foreach (var copy in game.SequencedPuzzleGameActions.Cast<PuzzleGameAction>())
            PlayCopy(game, copy.SequencedOriginPuzzleGameId, copy.SequentialId);
    }

    /// <summary>Its place is where the server hears of it: behind the own moves that were sent before.</summary>
    void PlayCopy(PuzzleGame game, int origin, int sequentialId) => Client.SendPatiently(this, () =>
    {
        var copy = new PuzzleGameAction_SequencedExecute(game, origin, sequentialId);
        Client.SyncSend(this, Requests.Act.Name, Blob.Of(copy), canRoomChange: false, null);
        if (!IsServerAhead) instance.QueueActionLast(copy);
    });

    public virtual void OnClientActionExecute(PuzzleInstanceAction action)
    {
        if (!DeepActionLogging) return;
        var gameAction = action as PuzzleGameAction;
        Tell(Requests.LogAction, (action.Stringify(0), action.ActionType, gameAction?.PuzzleGameId ?? 0, gameAction?.SequentialId ?? 0));
    }

    protected void Begin(Blob refreshData)
    {
        AlreadyComplete = refreshData.UnpackBool();
        if (AlreadyComplete)
        {
            GameResultWasVictory = refreshData.UnpackBool();
            instance.RegisterGameRewards(UnpackRewards(refreshData));
        }
        SyncAcceptRegister(Requests.Act.Name, Accept_ActionExecute);
        SyncAcceptRegister(Requests.BattleRewards.Name, Accept_UpdateResources);
        SyncAcceptRegister(Requests.TimeRunsOut.Name, (_, _) => instance.ShowTimeOutWarning = true);
    }

    /// <summary>Called while the room is still being made, when the game has ended already.</summary>
    protected virtual PuzzleGameRewards UnpackRewards(Blob blob) => UnpackRewards<PuzzleGameRewards>(blob);

    protected static TRewards UnpackRewards<TRewards>(Blob blob) where TRewards : PuzzleGameRewards => blob.UnpackObject<TRewards>();

    protected virtual void Accept_UpdateResources(int syncId, Blob message)
    {
        var rewards = UnpackRewards(message);
        Apply(rewards.BattleRewards, rewards.LevelUpRewards, rewards.ChestRewards, rewards.MerchantVaultRewards);
        instance.RegisterGameRewards(rewards);
    }

    /// <summary>Makes the changes on the account, as far as there are any.</summary>
    protected void Apply(params ReadOnlySpan<ChangeSet?> rewards)
    {
        foreach (var changes in rewards)
            if (changes != null) Client.Apply(changes);
    }

    /// <summary>The next enemy steps up once this side has agreed to it.</summary>
    void Accept_ActionExecute(int syncId, Blob message)
    {
        var action = message.UnpackObject<PuzzleInstanceAction>();
        instance.QueueAction(action);
        if (action is BattleActionQueuePlayerEnemy next && OwnGame is BattleGame game && next.PuzzleGameId == game.PuzzleGameId)
            Client.SendPatiently(this, () => Execute(new BattleActionSetPlayerEnemy(game)));
    }
}
