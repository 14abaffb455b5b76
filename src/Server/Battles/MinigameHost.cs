namespace Ostrevan.Server.Battles;

/// <summary>The server's side of a board game for one player: so many gems in so many turns.</summary>
public sealed class MinigameHost : IDisposable
{
    const int MovesPerTurn = 3;

    readonly LuaManager luaManager = new();

    public MinigameHost(MinigameData minigame, ITextAssets scripts, long memberId, string name)
    {
        Instance = new MinigameInstance(
            minigame, luaManager, scripts, minigame.MinigameLuaScript!, PuzzleInstance.MultiplayerModeType.SinglePlayer, rngSeed: 0);
        // The default board gives moves to heroes only, by their speed.
        var board = new PuzzleBoard.Data(GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.ActionPoints))
        {
            BaseMovesPerTurn = MovesPerTurn,
        };
        Follow(new MinigameInstanceAction_CreateMinigameGame(
            Instance, ++Instance.LastPuzzleGameId, memberId, name, name, board, new PlayerSocialData(name, 0)));
        Game = (MinigameGame)Instance.GetPuzzleGameByMemberId(memberId)!;
    }

    public MinigameInstance Instance { get; }
    public MinigameGame Game { get; }
    public bool? IsVictory => Instance.FindResult(Game);

    /// <summary>Makes an action that its player has made already.</summary>
    public void Follow(PuzzleInstanceAction action)
    {
        Instance.QueueAction(action);
        Instance.PopAllActions();
    }

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }
}
