namespace Ostrevan;

public class PuzzleInstanceAction_GameResult : PuzzleInstanceAction
{
    public PuzzleInstanceAction_GameResult()
    {
    }

    public PuzzleInstanceAction_GameResult(bool victory, PuzzleInstance instance) : base(instance) =>
        Victory = victory;

    [BlobPack] public bool Victory { get; private set; }

    public override void Execute(PuzzleInstance instance)
    {
        if (instance.Complete) throw new InvalidOperationException("Already complete!");
        instance.Complete = true;
    }
}
