namespace Ostrevan.Server.Versus;

/// <summary>Lets players join a tourney, and tells everybody how it stands.</summary>
/// <param name="apply">Makes changes on the account, and answers with them.</param>
sealed class TourneyDesk(Session session, Func<ResourceChange[], ChangeSet> apply)
{
    public void AnswerIn(ServerRoom room)
    {
        room.Accept(Requests.JoinTourney, id => Join(FindRunning(id)));
        room.Accept(Requests.GetTourney, id => new PlayedTourney(Server, Member, FindRunning(id)).Describe());
    }

    GameServer Server => session.Server;
    Member Member => session.Member!;
    long Now => Member.GetDate();

    PvPTourneyData FindRunning(long id) =>
        Array.Find(Server.Tourneys.FindRunning(Now), tourney => tourney.TourneyId == id)
            ?? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");

    ChangeSet Join(PvPTourneyData tourney)
    {
        var variables = GameVariables.Inst;
        if (Member.GetTourneyProgress(tourney.TourneyId) != null || !tourney.IsOpenTo(Member)) throw new RefusedException("[ERROR]");
        var trophies = Member.GetTourneyTrophies(tourney.Type);
        var progress = TourneyProgressResource.Create(
            tourney.TourneyId, tourney.Type, variables.PvP.GetLeagueFromTrophies(trophies),
            variables.PvP.TourneyStartingEnergy + Member.GetBonusDailyTourneyTokens(), trophies, Now);
        progress.Then = [.. progress.Then!, new ChangeIntSet("Rank", -1),
            new ChangeLongArraySetArray(
                "PossibleOpponentMemberIds", Rival.Draw(Member, tourney, Server, variables.PvP.TourneyOpponentChoices))];
        ResourceChange[] statistics = Member.GetTourneyStats(tourney.Type) == null
            ? [TourneyStatsResource.CreateForMember(tourney.Type, 0, 0, 0, 0, 0, 0, 0, 0, 0)] : [];
        return apply(
        [
            .. tourney.EnterCost!, progress, .. statistics,
            new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.TourneyEntered),
        ]);
    }
}
