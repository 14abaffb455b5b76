namespace Ostrevan.Server.Social;

/// <summary>Lets time pass for kingdoms and their people while somebody plays.</summary>
sealed class KingdomClock(GameServer server)
{
    const int TimeBetweenTurns = 60;

    long lastLook, lastTurn;

    public void Update()
    {
        var now = Utc.GetDate();
        if (now == lastLook || !server.Sessions.Any(session => session.Chat != null)) return;
        lastLook = now;
        server.Company.Update(now);
        if (now < lastTurn + TimeBetweenTurns) return;
        lastTurn = now;
        foreach (var id in server.Kingdoms.All.Select(stored => stored.Id).ToArray()) server.Database.Store(() => Turn(id));
        foreach (var session in server.Sessions)
            if (session is { Chat: not null, Member: { } member }) server.Database.Store(() => server.Company.LookAfter(member));
    }

    /// <summary>Brings one kingdom up to date.</summary>
    public void Turn(long kingdomId)
    {
        if (KingdomKeeper.TryFind(server, kingdomId) is not { } kingdom) return;
        new KingdomDay(server, kingdom).Turn();
        new KingdomDefenses(server, kingdom).Advance();
    }
}
