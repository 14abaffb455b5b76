namespace Ostrevan.Server.Social;

/// <summary>Lets time pass for kingdoms and their people while somebody plays.</summary>
sealed class KingdomClock(GameServer server)
{
    const int TimeBetweenTurns = 60;

    /// <summary>One after the other: looked after at once, many players would keep everybody waiting.</summary>
    readonly Queue<Session> waiting = [];
    long lastLook, lastTurn;

    public void Update()
    {
        if (waiting.TryDequeue(out var next) && next.Member is { } member) Try(() => server.Company.LookAfter(member));
        var now = Utc.GetDate();
        if (now == lastLook || !server.Sessions.Any(session => session.Chat != null)) return;
        lastLook = now;
        Try(() => server.Company.Update(now));
        if (Math.Abs(now - lastTurn) < TimeBetweenTurns) return;
        lastTurn = now;
        Try(() => server.PlayedDays.Note(now));
        foreach (var id in server.Kingdoms.All.Select(stored => stored.Id).ToArray()) Try(() => Turn(id));
        Try(() => new KingdomSeasons(server).Close());
        if (waiting.Count > 0) return;
        foreach (var session in server.Sessions.Where(session => session.Chat != null)) waiting.Enqueue(session);
    }

    /// <summary>Nobody has asked for it, so nobody can be told. What fails must not stop the others.</summary>
    void Try(Action act)
    {
        try
        {
            server.Database.Store(act);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Debug.LogException(exception);
        }
    }

    /// <summary>Brings one kingdom up to date.</summary>
    public void Turn(long kingdomId)
    {
        if (WrongClock.IsBehind(Utc.GetDate()) || KingdomKeeper.TryFind(server, kingdomId) is not { } kingdom) return;
        var defenses = new KingdomDefenses(server, kingdom);
        // The week's titles go by the last fight that ended in it, also when nobody was there to see that.
        var week = GameVariables.GetLastWeeklyReset(Utc.GetDate());
        if (kingdom.Kingdom.GetActiveKingdomDefenseProgress()?.EndDate <= week) defenses.Advance();
        new KingdomDay(server, kingdom).Turn();
        defenses.Advance();
    }
}
