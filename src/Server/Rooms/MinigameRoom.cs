namespace Ostrevan.Server.Rooms;

/// <summary>A board game for one player: so many gems in so many turns. Nothing is paid for it or won by it, so it ends with the
/// visit.</summary>
public sealed class MinigameRoom : GameRoom, IDisposable
{
    const string ActionExecute = "Instance_ActionExecute";
    const int MovesPerTurn = 3, Turns = 3, GemsToDestroy = 30;

    readonly LuaManager luaManager = new();
    bool isAbandoned;

    public MinigameRoom(Session session, MinigameData minigame) : base(session)
    {
        Instance = new MinigameInstance(
            minigame, luaManager, Server.Content, minigame.MinigameLuaScript!, PuzzleInstance.MultiplayerModeType.SinglePlayer, rngSeed: 0);
        // The default board gives moves to heroes only, by their speed.
        var board = new PuzzleBoard.Data(GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.ActionPoints)) { BaseMovesPerTurn = MovesPerTurn };
        Follow(new MinigameInstanceAction_CreateMinigameGame(
            Instance, ++Instance.LastPuzzleGameId, Member.MemberId, Member.Name, Member.Name, board, new PlayerSocialData(Member.Name, 0)));
        Accept(ActionExecute, Play);
        Accept("AnalyticsMiniGameStart", _ => new Blob());
        Accept("Instance_ActionLog", _ => new Blob());
    }

    public override RoomType RoomType => RoomType.MinigameInstance;
    public MinigameInstance Instance { get; }
    MinigameGame Game => (MinigameGame)Instance.GetPuzzleGameByMemberId(Member.MemberId)!;

    public override Blob CreateRefreshData() => Blob.Of(0, 0, false, new PuzzleInstanceAction_Reset(Instance), false);

    public void Dispose()
    {
        Instance.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    Blob Play(Blob request)
    {
        if (isAbandoned || Instance.Complete) return new Blob();
        try
        {
            var action = request.UnpackObject<PuzzleInstanceAction>();
            if (!PlayerMoves.AllowOnBoard(action, Game, Game.ActiveCharacterId)) throw new InvalidOperationException($"{action.GetType().Name} is no move now.");
            Follow(action);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            isAbandoned = true;
            Session.Reset("[ERROR]", Server.Url);
            throw;
        }
        if (new MinigameGameCompleteData(Instance, Game).GemsDestroyedPerColor!.Sum() >= GemsToDestroy) End(isVictory: true);
        else if (Game.TurnCount >= Turns) End(isVictory: false);
        return new Blob();
    }

    void Follow(PuzzleInstanceAction action)
    {
        Instance.QueueAction(action);
        Instance.PopAllActions();
    }

    void End(bool isVictory)
    {
        var result = new PuzzleInstanceAction_GameResult(isVictory, Instance);
        Session.Push(this, "Instance_UpdateResources", Blob.Of(new PuzzleGameRewards(new ChangeSet(Member.GetDate()), null, null, null)));
        Session.Push(this, ActionExecute, Blob.Of(result));
        Follow(result);
    }
}
