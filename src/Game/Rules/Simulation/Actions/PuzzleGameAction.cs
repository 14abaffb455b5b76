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

    public override void Execute(PuzzleInstance instance)
    {
        var game = instance.GetPuzzleGame(PuzzleGameId)
            ?? throw new InvalidOperationException($"{GetType().Name} is for the unknown puzzle game {PuzzleGameId}.");
        RNGoddess instanceRng = instance.InstanceRNG, gameRng = game.GameRNGoddess;
        var instanceSeeds = instanceRng.GetSeedCount();
        var gameSeeds = gameRng.GetSeedCount();
        DeepLog_InstanceRngSeedPre = instanceRng.GetNextSeed();
        DeepLog_GameRngSeedPre = gameRng.GetNextSeed();

        SequentialId = game.GetNextActionSequentialId();
        Execute(instance, game);

        DeepLog_GameRngSeedPost = gameRng.GetNextSeed();
        DeepLog_GameRngSeedCount = gameRng.GetSeedCount() - gameSeeds;
        DeepLog_InstanceRngSeedPost = instanceRng.GetNextSeed();
        DeepLog_InstanceRngSeedCount = instanceRng.GetSeedCount() - instanceSeeds;
    }

    public abstract void Execute(PuzzleInstance instance, PuzzleGame puzzleGame);

    public override string Stringify(int indent)
    {
        var instanceDraws = Draws(
            DeepLog_InstanceRngSeedCount, DeepLog_InstanceRngSeedPre, DeepLog_InstanceRngSeedPost);
        var gameDraws = Draws(DeepLog_GameRngSeedCount, DeepLog_GameRngSeedPre, DeepLog_GameRngSeedPost);
        return Stringify(
            indent, $"{{{PuzzleGameId}}}", $"[{SequentialId}]", $"iRng: {instanceDraws} gRng: {gameDraws}");
    }

    static string Draws(int count, uint seedBefore, uint seedAfter) =>
        count > 0 || seedBefore != seedAfter ? $"{count} {seedBefore}->{seedAfter}" : $"{count}";
}
