namespace Ostrevan.Server.Rooms;

/// <summary>The home hub.</summary>
public sealed class AnchorRoom : ServerRoom
{
    public AnchorRoom(Session session) : base(session)
    {
        Accept("Generic_GetServerTime", _ => Blob.Of(Utc.GetDate()));
        Accept("Generic_ChangeRoom", ChangeRoom);
    }

    public override RoomType RoomType => RoomType.Anchor;

    /// <summary>What a new day brings.</summary>
    public override Blob? CreateJoinData()
    {
        var today = GameVariables.GetLastDailyReset(Member.GetDate());
        return Member.LastResetDate == today ? null : Apply(new ChangeLongSet("LastResetDate", today));
    }

    public override Blob CreateRefreshData() => Blob.Of(new AnchorRoomInfo());

    Blob ChangeRoom(Blob payload)
    {
        if (payload.UnpackInt() != (int)RoomType.Anchor) throw new RefusedException("[FEATURE_OPENS_LATER]");
        Session.MoveTo(new AnchorRoom(Session));
        return new Blob();
    }
}
