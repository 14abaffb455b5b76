namespace Ostrevan;

public partial class PuzzleInstance
{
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

    /// <summary>The place of the next action to execute.</summary>
    public int CurrentActionIndex { get; set; }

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

    public PuzzleInstanceAction? PeekAction() =>
        CurrentActionIndex < PuzzleInstanceActions.Count ? PuzzleInstanceActions[CurrentActionIndex] : null;

    /// <summary>Executes the next action; none when nothing waits. An action that fails counts as executed.</summary>
    public PuzzleInstanceAction? PopAction()
    {
        if (PeekAction() is not { } action) return null;

        InsertActionIndex = ++CurrentActionIndex;
        try
        {
            action.Execute(this);

            // What the handlers queue goes ahead of what the action itself has queued.
            InsertActionIndex = CurrentActionIndex;
            if (DeepActionLogging) LogDeeply(action);
            OnClientActionExecute?.Invoke(action);
            if (action is PuzzleGameAction { Sequenced: true } gameAction)
            {
                CopyToOtherGames(gameAction);
                OnClientSequencedActionExecute?.Invoke(gameAction);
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
}
