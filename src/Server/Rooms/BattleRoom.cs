namespace Ostrevan.Server.Rooms;

/// <summary>Where a player fights. The player's side makes its moves at once; this side makes the same ones, brings the enemies
/// and decides how the battle ends.</summary>
public sealed class BattleRoom : GameRoom
{
    readonly RunningBattle battle;

    /// <summary>The player's side was told to begin anew: what it still sends is from before.</summary>
    bool isAbandoned;

    public BattleRoom(Session session, RunningBattle battle) : base(session)
    {
        this.battle = battle;
        battle.Told = Tell;
        AcceptPacked(Requests.Act.Name, Play);
        Accept(Requests.Revive, _ => Go(Revive));
        Accept(Requests.StayDown, _ => Go(StayDown));
        Accept(Requests.ChooseAltar, altar => Go(() => ChooseAltar(altar)));
        Accept(Requests.UsePotions, potions => Go(() => UsePotions(potions)));
        Accept(Requests.UseAdventurePotions, potions => Go(() => UsePotions(potions)));
        // Makes up for what was due when the player's side was not there.
        Accept(Requests.TellBattleStart, _ => Go(() => Host.Advance(Game)));
        Accept(Requests.TellStep, Compare);
        Ignore(Requests.LogAction);
    }

    public override RoomType RoomType => RoomType.Instance;
    public BattleGame Game => battle.Game;
    BattleHost Host => battle.Host;

    BattleEnd End => new(Session, battle, this);

    public override Blob CreateRefreshData()
    {
        var data = battle.Describe(battle.Start);
        if (SeasonDataManager.Get(battle.Plan.SeasonId) is { } season) DescribeSeason(season, data);
        if (battle.Plan.Duel is { } duel) DescribeDuel(duel, data);
        if (AdventureEvent is { } adventure)
        {
            data.Pack(adventure.GetAdventureId());
            data.Pack(adventure.Id);
            data.Pack(Host.Notes.IsResting);
        }
        if (Host.Instance.LiveEventData is not { } liveEvent) return data;
        data.Pack(liveEvent);
        data.Pack(Host.Notes.IsResting);
        return data;
    }

    /// <summary>The room before hears it, so that this one's screen can show it from the first.</summary>
    public override Blob? Welcome()
    {
        if (Host.Instance.BattleInformation!.BattleType == BattleData.Type.RuleSet)
            Session.Push(Session.Room!, Requests.BattleStops, (Host.Notes.KillsForAltars, Host.Notes.HasRests));
        return null;
    }

    internal override void WelcomeBack() => battle.OpenTurn();

    /// <summary>On its map it is only named.</summary>
    void DescribeSeason(SeasonData season, Blob data)
    {
        if (battle.Plan.Mode != BattleMode.AdventureSeason) data.Pack(season);
        else
        {
            data.Pack(season.AdventureId);
            data.Pack(season.Id);
        }
    }

    void DescribeDuel(DuelPlan duel, Blob data)
    {
        data.Pack(duel.TourneyId);
        data.Pack((int)duel.TourneyType);
        if (duel.TourneyId == 0 || battle.Rewards == null) return;
        data.Pack(duel.Score);
        data.Pack(duel.IsRecorded);
    }

    /// <summary>Who leaves before the end has lost.</summary>
    protected override void ChangeRoom(RoomType type, string context)
    {
        var changes = Host.IsVictory == null ? End.GiveUp() : null;
        base.ChangeRoom(type, context);
        if (changes != null) Session.Push(this, Requests.AccountChanged, changes);
        Server.Battles.Delete(battle.MemberId);
    }

    private protected override void RememberOpened(long chest, List<ResourceChange> contents)
    {
        if (battle.RememberOpened(chest, contents)) Server.Battles.Save(battle);
        else base.RememberOpened(chest, contents);
    }

    Blob Play(Blob request)
    {
        // What has crossed the result is nobody's fault.
        if (isAbandoned || Host.IsVictory != null) return new Blob();
        Go(() =>
        {
            var action = request.UnpackObject<PuzzleInstanceAction>();
            if (IsLearningClock || battle.MayClockStand) battle.OpenTurn();
            if (!PlayerMoves.Allow(action, Game) && !(action.IsCheat && Member.IsDeveloper))
                throw new InvalidOperationException($"{action.GetType().Name} is no move now: {Game.GetGameDebugInfo()}");
            Host.Follow(action);
            Host.Notes.JoinsInVain = 0;
            Host.Advance(Game);
        });
        return new Blob();
    }

    /// <summary>Does one step and keeps the battle. After a fault the two sides differ, so the player's begins anew with the battle
    /// as it is here.</summary>
    ChangeSet Go(Func<ChangeSet> step)
    {
        if (isAbandoned) return new ChangeSet(Member.GetDate());
        try
        {
            var answer = step();
            Server.Battles.Save(battle);
            return answer;
        }
        catch (Exception exception) when (exception is not (RefusedException or OutOfMemoryException))
        {
            BeginAnew();
            throw;
        }
    }

    void Go(Action step) => Go(() =>
    {
        step();
        return new ChangeSet(Member.GetDate());
    });

    void BeginAnew()
    {
        isAbandoned = true;
        Server.Battles.NoteDifference(battle);
        Session.Reset("[ERROR]", Server.Url);
    }

    void Compare(StepReport step)
    {
        if (isAbandoned || Host.IsVictory != null || battle.Steps.FindDifference(step) is not { } difference) return;
        Debug.LogError($"The sides of a battle differ after {difference}. {Game.GetGameDebugInfo()}");
        BeginAnew();
    }

    ChangeSet Revive()
    {
        if (!Host.CanRevive(Game)) throw new RefusedException("[ERROR]");
        var price = Apply(GameVariables.Inst.SinglePlayerReviveCost.ToCostResourceChanges(collectable: null));
        Host.Revive(Game);
        return price;
    }

    void StayDown()
    {
        if (Host.IsVictory == null && Host.CanRevive(Game)) Host.End(isVictory: false);
    }

    void ChooseAltar(DungeonAltarType altar)
    {
        if (Game.AvaliableAltars?.Contains(altar) != true) throw new RefusedException("[ERROR]");
        Host.ChooseAltar(Game, altar);
    }

    ChangeSet UsePotions(LiveEventData.ConsumableType[] potions)
    {
        var kinds = potions.CountBy(potion => potion).ToArray();
        if (!Host.Notes.IsResting || potions.Length > GameVariables.Inst.LiveEvent.MaxConsumablesPerRest
            || kinds.Any(kind =>
                kind.Key is < 0 or >= LiveEventData.ConsumableType.Count
                || AdventureEvent?.Allows(kind.Key) == false
                || Member.GetNumConsumables(kind.Key) < kind.Value))
            throw new RefusedException("[ERROR]");
        var used = Apply([.. kinds.Select(kind => new ChangeIntRemove(kind.Key.ToString(), -kind.Value))]);
        Host.EndRest(Game, [.. potions.Select(potion => (int)potion)]);
        return used;
    }

    AdventureEventData? AdventureEvent => PlayedAdventure.FindEvent(battle.Plan.AdventureEventId);

    // The end.

    /// <summary>The player has the rewards when the result comes.</summary>
    void Tell(PuzzleInstanceAction action)
    {
        try
        {
            if (action is PuzzleInstanceAction_GameResult result)
                foreach (var (name, payload) in End.Pay(result.Victory)) Session.Push(this, name, payload);
        }
        catch (RefusedException refusal)
        {
            // Nobody has asked for it: it is a fault, after which the battle must not stand still.
            throw new InvalidOperationException($"The account does not take what the battle brings: {refusal.Message}", refusal);
        }
        Session.Push(this, Requests.Act.Name, Blob.Of(action));
    }

    /// <summary>The server may have stopped when the disk had the end of the battle, and not yet the account with its rewards, or the
    /// other way round.</summary>
    /// <returns>False for a battle that has been over for long.</returns>
    public bool Settle()
    {
        var isRewarded = Server.Accounts.GetLastBattle(Member) == Host.Notes.Id;
        if (Host.IsVictory is not { } isVictory) return !isRewarded;
        if (!isRewarded) End.Pay(isVictory);
        return true;
    }
}
