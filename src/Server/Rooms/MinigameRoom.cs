namespace Ostrevan.Server.Rooms;

/// <summary>Where a player plays with gems alone. Nothing is paid for it or won by it, so it ends with the visit.</summary>
public sealed class MinigameRoom : GameRoom, IDisposable
{
    readonly MinigameHost host;
    bool isAbandoned;

    public MinigameRoom(Session session, MinigameData minigame) : base(session)
    {
        host = new MinigameHost(minigame, Server.Content, Member.MemberId, Member.Name);
        AcceptPacked(Requests.Act.Name, Play);
        Ignore(Requests.TellMinigameStart);
        Ignore(Requests.LogAction);
    }

    public override RoomType RoomType => RoomType.MinigameInstance;
    public MinigameInstance Instance => host.Instance;

    public override Blob CreateRefreshData() => Blob.Of(0, 0, false, new PuzzleInstanceAction_Reset(Instance), false);

    public void Dispose() => host.Dispose();

    Blob Play(Blob request)
    {
        if (isAbandoned || Instance.Complete) return new Blob();
        try
        {
            var action = request.UnpackObject<PuzzleInstanceAction>();
            if (!PlayerMoves.AllowOnBoard(action, host.Game, host.Game.ActiveCharacterId) && !(action.IsCheat && Member.IsDeveloper))
                throw new InvalidOperationException($"{action.GetType().Name} is no move now.");
            host.Follow(action);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            isAbandoned = true;
            Session.Reset("[ERROR]", Server.Url);
            throw;
        }
        if (host.IsVictory is { } isVictory) End(isVictory);
        return new Blob();
    }

    void End(bool isVictory)
    {
        var result = new PuzzleInstanceAction_GameResult(isVictory, Instance);
        Session.Push(this, Requests.BattleRewards, new PuzzleGameRewards(new ChangeSet(Member.GetDate()), null, null, null));
        Session.Push(this, Requests.Act.Name, Blob.Of(result));
        host.Follow(result);
    }
}
