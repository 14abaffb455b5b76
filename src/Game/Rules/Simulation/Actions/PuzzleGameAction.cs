namespace Ostrevan;

/// <summary>An action on one game.</summary>
public abstract class PuzzleGameAction : PuzzleInstanceAction
{
    /// <summary>For a copy made for another game, the game where the action came from; otherwise 0.</summary>
    [BlobPack] public int SequencedOriginPuzzleGameId;

    /// <summary>Its number among the actions of its game, from 1, once it has been executed.</summary>
    [BlobPack] public int SequentialId;

    public uint DeepLog_InstanceRngSeedPre;
    public uint DeepLog_InstanceRngSeedPost;
    public int DeepLog_InstanceRngSeedCount;
    public uint DeepLog_GameRngSeedPre;
    public uint DeepLog_GameRngSeedPost;
    public int DeepLog_GameRngSeedCount;

    protected PuzzleGameAction()
    {
    }

    protected PuzzleGameAction(PuzzleGame puzzleGame) : base(puzzleGame.Instance) =>
        PuzzleGameId = puzzleGame.PuzzleGameId;

    [BlobPack] public int PuzzleGameId { get; set; }

    /// <summary>Whether every other game of the encounter has to play the action too.</summary>
    public virtual bool Sequenced => false;

    public override void Execute(PuzzleInstance instance) => throw new NotImplementedException();

    public abstract void Execute(PuzzleInstance instance, PuzzleGame puzzleGame);
}
