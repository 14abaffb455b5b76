namespace Ostrevan.Server.Rooms;

/// <summary>What new players live through before they make a hero of their own, step by step.</summary>
public sealed class PrologueRoom : GameRoom
{
    public PrologueRoom(Session session) : base(session)
    {
        Accept(Requests.ProceedPrologue, _ => Proceed());
        Accept(Requests.SkipPrologue, _ => GoTo(Steps.Length));
    }

    public override RoomType RoomType => RoomType.Prologue;

    public override Blob CreateRefreshData() => Blob.Of(new PrologueRoomInfo(Member.PrologueStepIndex));

    static int[] Steps => DataManager<ChapterQuestData>.Get(GameVariables.Inst.Tutorial.PrologueQuestId)?.Parts?[0].Steps ?? [];

    /// <summary>Who has seen all of it makes a hero.</summary>
    public static ServerRoom ForNewcomer(Session session) =>
        session.Member!.PrologueStepIndex < Steps.Length ? new PrologueRoom(session) : new HeroRoom(session, "");

    /// <summary>A battle counts as seen when it is won, so whoever lost one comes back to it.</summary>
    void Proceed()
    {
        var step = Member.PrologueStepIndex;
        GoTo(BattleData.IsInBattleIdRange(Steps[step]) ? step : step + 1);
    }

    void GoTo(int step)
    {
        if (step != Member.PrologueStepIndex) Session.Push(this, Requests.AccountChanged, Apply(See(step)));
        Session.MoveTo(step < Steps.Length && DataManager<BattleData>.Get(Steps[step]) is { } battle
            ? BattleStarts.BeginPrologue(Session, battle) : ForNewcomer(Session));
    }

    /// <summary>That the player has come so far.</summary>
    public static ResourceChange See(int step) => new ChangeIntSet("PrologueStepIndex", step);
}
