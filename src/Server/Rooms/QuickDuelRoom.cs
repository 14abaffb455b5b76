namespace Ostrevan.Server.Rooms;

/// <summary>One opponent, for those who only want to fight.</summary>
public sealed class QuickDuelRoom : GameRoom
{
    Opponent? opponent;

    public QuickDuelRoom(Session session) : base(session)
    {
        if (!Member.HasUnlockedVersus()) throw new RefusedException("[ERROR]");
        opponent = Draw();
        Accept(Requests.RefreshOpponent, () => (Apply(), opponent = Draw()));
        Accept(Requests.StartQuickDuel, () =>
        {
            DuelTable.Begin(Session, new DuelPlan { Rival = opponent! });
            return Apply();
        });
    }

    public override RoomType RoomType => RoomType.PvPQuickBattle;

    public override Blob CreateRefreshData() => Blob.Of(
        new VersusRoomInfo { Context = "QuickBattle", CurrentOpponent = opponent, RefreshCost = new ResourceRecipe("", [], []) });

    /// <summary>Whoever asks again wants somebody else.</summary>
    Opponent Draw()
    {
        var id = Rival.Draw(Member, Rival.QuickDuel, Server, 2).First(id => id != opponent?.MemberId);
        return Array.Find(Server.Rivals, rival => rival.MemberId == id)!.MeetQuickly(Member);
    }
}
