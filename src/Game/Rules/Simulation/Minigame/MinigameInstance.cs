namespace Ostrevan;

/// <summary>The encounter of a board game without a battle.</summary>
public class MinigameInstance : PuzzleInstance
{
    /// <summary>So many gems in so many turns.</summary>
    public const int GemsToDestroy = 30, Turns = 3;

    public MinigameData? MinigameInformation;

    public MinigameInstance(
        MinigameData? minigameInformation, LuaManager luaManager, ITextAssets assetManager, string gameLuaAddress,
        MultiplayerModeType multiplayerMode, uint rngSeed)
        : base(luaManager, assetManager, gameLuaAddress, multiplayerMode, rngSeed) =>
        MinigameInformation = minigameInformation;

    public MinigameInstance(LuaManager luaManager, ITextAssets assetManager, Blob blob)
        : base(luaManager, assetManager, blob)
    {
    }

    public override PuzzleGame CreateGame(Blob blob) => new MinigameGame(this, blob);

    public override void Pack(Blob blob)
    {
        blob.Pack(MinigameInformation!);
        base.Pack(blob);
    }

    public override void Unpack(Blob blob)
    {
        MinigameInformation = blob.UnpackObject<MinigameData?>();
        base.Unpack(blob);
    }

    /// <summary>Whether the player has won; none while the game goes on.</summary>
    public bool? FindResult(MinigameGame game)
    {
        if (new MinigameGameCompleteData(this, game).GemsDestroyedPerColor!.Sum() >= GemsToDestroy) return true;
        return game.TurnCount >= Turns ? false : null;
    }

    public bool IsGameOverForPlayers(long latestDeathDateMs, long ignoreMemberId) => true;
}
