namespace Ostrevan.Server.Rooms;

/// <summary>A tourney that the player has joined: its opponents, its battles, and what it pays.</summary>
public sealed class TourneyRoom : GameRoom
{
    readonly PvPTourneyData data;

    /// <param name="context">The type of the tourney.</param>
    public TourneyRoom(Session session, string context) : base(session)
    {
        // Who comes back from its last battle finds the tourney over, but there. One of a clock that ran ahead is still to come.
        data = Member.Tourneys.Select(progress => Server.Tourneys.Find(progress.TourneyId)).OfType<PvPTourneyData>()
            .Where(tourney => $"{tourney.Type}" == context && tourney.StartDate <= Member.GetDate())
            .MaxBy(tourney => tourney.StartDate) ?? throw new RefusedException("[ERROR]");
        Accept(Requests.GetTourney, _ => Tourney.Describe());
        Accept(Requests.ChooseOpponent, index => (Choose(index), index));
        Accept(Requests.StartTourneyDuel, index => Begin(FindOffered(index)));
        Accept(Requests.StartRematch, memberId => Begin(FindForRematch(memberId)));
        Accept(Requests.GetRematchOpponent, FindForRematch);
        Accept(Requests.CollectTourneyRewards, GiveTierRewards);
    }

    public override RoomType RoomType => RoomType.PvPTourney;

    PlayedTourney Tourney => new(Server, Member, data);
    bool IsRunning => data.IsActive(Member.GetDate());

    TourneyProgressResource Progress =>
        IsRunning && Tourney.Progress is { } progress ? progress : throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");

    /// <summary>Only this tourney is the active one.</summary>
    public override Blob Welcome()
    {
        var changes = Apply([.. new TourneyTurns(Server, Member).Refill()]);
        changes.AddChanges(Apply([.. Member.Tourneys.Select(other =>
            new ChangeNavigate(other.ResourceId, new ChangeIntSet("Active", (IsRunning && other == Tourney.Progress).AsInt())))]).Changes);
        if (IsRunning && Progress.PossibleOpponentMemberIds?.Contains(-1) != false)
            changes.AddChanges(ChangeProgress(new ChangeLongArraySetArray(
                "PossibleOpponentMemberIds", Rival.Draw(Member, data, Server, GameVariables.Inst.PvP.TourneyOpponentChoices))).Changes);
        return Blob.Of(changes);
    }

    public override Blob CreateRefreshData() => Blob.Of(Tourney.Describe());

    private protected override (int Level, int GearScore, CharacterStats? Stats)? FindStrengthHere(long memberId) =>
        Tourney.Offers(memberId) && Tourney.Meet(memberId) is { HeroDataProgress: { } hero } rival
            ? (hero.Level, rival.GearScore, hero.CurrentStats) : base.FindStrengthHere(memberId);

    ChangeSet ChangeProgress(params ResourceChange[] changes) => Apply(new ChangeNavigate(Progress.ResourceId, changes));

    long FindOffered(int index) => Progress.PossibleOpponentMemberIds is { } offered && index >= 0 && index < offered.Length
        ? offered[index] : throw new RefusedException("[ERROR]");

    /// <summary>The choice is kept; the player's side learns of it from the room's description.</summary>
    TourneyRoomInfo Choose(int index)
    {
        Session.Push(this, Requests.AccountChanged, ChangeProgress(new ChangeLongSet("OpponentMemberId", FindOffered(index))));
        return Tourney.Describe();
    }

    Opponent FindForRematch(long memberId) => Progress.TourneyBattleResultsTop.Exists(result => result.MemberId == memberId)
        ? Tourney.Meet(memberId) ?? throw new RefusedException("[ERROR_NO_OPPONENT]") : throw new RefusedException("[ERROR]");

    ChangeSet Begin(long memberId) => Begin(Tourney.Meet(memberId) ?? throw new RefusedException("[ERROR_NO_OPPONENT]"));

    /// <summary>Tokens may have come while the player was looking.</summary>
    ChangeSet Begin(Opponent opponent)
    {
        if (DressCode.FindBreach(data, Member) is { } breach) throw new RefusedException(breach);
        var changes = Apply([.. new TourneyTurns(Server, Member).Refill()]);
        if (Progress.Energy < 1) throw new RefusedException("[ERROR_NO_TOURNEY_TOKENS]");
        changes.AddChanges(ChangeProgress(new ChangeIntRemove("Energy", -1)).Changes);
        DuelTable.Begin(Session, new DuelPlan { Rival = opponent, TourneyId = data.TourneyId, TourneyType = data.Type });
        return changes;
    }

    /// <summary>They wait for their player also when the tourney has just ended.</summary>
    ChangeSet GiveTierRewards()
    {
        var progress = Tourney.Progress!;
        if (!progress.CanCollectRewards(data.RewardTierPointRequirement!)) throw new RefusedException("[ERROR]");
        var rewards = Tourney.FindTierRewards();
        return Apply(
            [.. rewards, new ChangeNavigate(progress.ResourceId, new ChangeIntSet("CollectedRewardTier", Tourney.FindTier()))]);
    }
}
