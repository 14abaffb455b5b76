namespace Ostrevan;

public partial class PuzzleInstance
{
    /// <summary>The place of the next action to execute.</summary>
    public int CurrentActionIndex { get; set; }

    public void QueueAction(PuzzleInstanceAction action) => throw new NotImplementedException();

    public PuzzleInstanceAction? PeekAction() => throw new NotImplementedException();

    /// <summary>Executes the next action; none when nothing waits.</summary>
    public PuzzleInstanceAction? PopAction() => throw new NotImplementedException();

    public void PopAllActions() => throw new NotImplementedException();

    /// <summary>Whether an action of exactly this kind waits.</summary>
    public bool HasActionQueued<T>() where T : PuzzleInstanceAction => throw new NotImplementedException();

    public PuzzleInstanceAction? GetExecutedAction(int index) => throw new NotImplementedException();

    /// <summary>The whole history and what still waits.</summary>
    public List<PuzzleInstanceAction> GetActionQueue(out int currentActionIndex) => throw new NotImplementedException();
}
