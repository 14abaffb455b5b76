namespace Ostrevan;

public abstract class MinigameInstanceAction : PuzzleInstanceAction
{
    protected MinigameInstanceAction()
    {
    }

    protected MinigameInstanceAction(MinigameInstance minigameInstance) : base(minigameInstance)
    {
    }

    public override void Execute(PuzzleInstance instance) => Execute((MinigameInstance)instance);

    public abstract void Execute(MinigameInstance minigameInstance);
}
