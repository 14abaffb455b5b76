namespace Ostrevan.Server.Rooms;

/// <summary>Where a player fights beside others. Who falls rises by themselves, and who leaves is missed by nobody's rewards but their
/// own.</summary>
public sealed class PartyBattleRoom : GameRoom
{
    readonly PartyFight fight;
    List<(string Name, Blob Payload)>? ending;

    /// <summary>The player's side was told to begin anew: what it still sends is from before.</summary>
    bool isAbandoned;

    internal PartyBattleRoom(Session session, PartyFight fight) : base(session)
    {
        var fighter = fight.FighterOf(Member.MemberId)!;
        this.fight = fight;
        Fighter = fighter;
        Accept(Requests.Act, action =>
        {
            // Somebody who was given up may still be moving.
            if (isAbandoned || !Battle.Fighters.Contains(fighter)) return;
            if (IsLearningClock || fighter.MayClockStand) fighter.OpenTurn();
            Battle.Play(fighter, action, Member.IsDeveloper);
        });
        Accept(Requests.TellBattleStart, _ => Begin());
        Accept(Requests.ChooseAltar, altar =>
        {
            // Partners may have won meanwhile.
            if (isAbandoned || Battle.IsVictory != null) return;
            if (!Battle.ChooseAltar(fighter, altar)) throw new RefusedException("[ERROR]");
        });
        Accept(Requests.TellStep, Compare);
        Ignore(Requests.LogAction);
    }

    public override RoomType RoomType => RoomType.Instance;
    public PartyFighter Fighter { get; }
    PartyBattle Battle => fight.Battle;
    BattleEnd End => new(Session, Fighter, this);

    public override Blob CreateRefreshData() => Fighter.Describe(Battle.Welcome(Fighter));

    internal override void WelcomeBack() => Fighter.OpenTurn();

    /// <summary>Rewards come before the result, with which the player may leave.</summary>
    internal void Finish()
    {
        ending = End.Pay(Battle.IsVictory == true);
        if (Fighter.IsPresent && Session.Room == this) TellEnd();
    }

    protected override void ChangeRoom(RoomType type, string context)
    {
        // Whoever comes back to a battle that is over has been paid before.
        var changes = Fighter.Rewards == null ? End.GiveUp() : null;
        base.ChangeRoom(type, context);
        if (changes != null) Session.Push(this, Requests.AccountChanged, changes);
        fight.Leave(Member.MemberId);
    }

    private protected override void RememberOpened(long chest, List<ResourceChange> contents)
    {
        if (Fighter.RememberOpened(chest, contents)) Battle.HasChanged = true;
        else base.RememberOpened(chest, contents);
    }

    void Begin()
    {
        if (isAbandoned || Fighter.IsPresent) return;
        Fighter.Listen(action => Session.Push(this, Requests.Act.Name, action), Restart);
        if (!isAbandoned && ending != null) TellEnd();
    }

    void Restart()
    {
        isAbandoned = true;
        // Whoever has opened the game elsewhere goes on there.
        if (Session.Member != null) Session.Reset("[ERROR]", Server.Url);
    }

    void TellEnd()
    {
        foreach (var (name, payload) in ending!) Session.Push(this, name, payload);
        Session.Push(this, Requests.Act.Name, Blob.Of(Battle.Result!));
    }

    void Compare(StepReport step)
    {
        if (isAbandoned || Battle.IsVictory != null || Fighter.FindDifference(step) is not { } difference) return;
        Debug.LogError($"The sides of a party's battle differ after {difference}. {Fighter.Game.GetGameDebugInfo()}");
        Battle.NoteDifference(Fighter);
    }
}
