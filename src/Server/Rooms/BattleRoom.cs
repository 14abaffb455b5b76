namespace Ostrevan.Server.Rooms;

/// <summary>Where a player fights. The player's side makes its moves at once; this side makes the same ones, brings the enemies
/// and decides how the battle ends.</summary>
public sealed class BattleRoom : GameRoom
{
    /// <summary>Heroes remember the first of the enemies only.</summary>
    const int FirstEnemyId = 100_000, EnemiesOfHero = 160;

    readonly RunningBattle battle;

    /// <summary>The player's side was told to begin anew: what it still sends is from before.</summary>
    bool isAbandoned;

    public BattleRoom(Session session, RunningBattle battle) : base(session)
    {
        this.battle = battle;
        battle.Told = Tell;
        Host.FindRoomForCoins = () => Member.GetCoinCap() - Member.Coin;
        AcceptPacked(Requests.Act.Name, Play);
        Accept(Requests.Revive, _ => Go(Revive));
        Accept(Requests.StayDown, _ => Go(StayDown));
        Accept(Requests.ChooseAltar, altar => Go(() => ChooseAltar(altar)));
        Accept(Requests.UsePotions, potions => Go(() => UsePotions(potions)));
        // Makes up for what was due when the player's side was not there.
        Accept(Requests.TellBattleStart, _ => Go(() => Host.Advance(Game)));
        Accept(Requests.LogAction, request => Compare(request.Action));
    }

    public override RoomType RoomType => RoomType.Instance;
    public BattleGame Game => battle.Game;
    BattleHost Host => battle.Host;
    BattleData Battle => Host.Instance.BattleInformation!;

    /// <summary>The player has no hero yet who could win anything.</summary>
    bool IsPrologue => Battle.BattleType == BattleData.Type.Tutorial;

    public override Blob CreateRefreshData()
    {
        var data = Blob.Of((int)Battle.BattleType, (int)battle.Plan.Mode, true, battle.Start,
            Host.ChestStars(Game), battle.Rewards != null);
        if (battle.Rewards != null)
        {
            data.Pack(Host.IsVictory == true);
            data.Pack(battle.Rewards);
        }
        if (SeasonDataManager.Get(battle.Plan.SeasonId) is { } season) data.Pack(season);
        if (battle.Plan.Duel is { } duel) DescribeDuel(duel, data);
        if (Host.Instance.LiveEventData is not { } liveEvent) return data;
        data.Pack(liveEvent);
        data.Pack(false);
        return data;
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
        base.ChangeRoom(type, context);
        if (battle.Plan.Mode == BattleMode.KingdomDefense && Host.IsVictory == null) HitBoss();
        Server.Battles.Delete(battle.MemberId);
    }

    Blob Play(Blob request)
    {
        // What has crossed the result is nobody's fault.
        if (isAbandoned || Host.IsVictory != null) return new Blob();
        Go(() =>
        {
            var action = request.UnpackObject<PuzzleInstanceAction>();
            if (!PlayerMoves.Allow(action, Game) && !(action.IsCheat && Member.IsDeveloper))
                throw new InvalidOperationException($"{action.GetType().Name} is no move now: {Game.GetGameDebugInfo()}");
            Host.Follow(action);
            (Host.Notes.JoinsInVain, Host.Notes.LastMoveDate) = (0, Utc.GetDate());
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

    /// <summary>The player's side tells each action that it has made.</summary>
    void Compare(string action)
    {
        if (isAbandoned || Host.IsVictory != null || battle.Draws.Agrees(action)) return;
        Debug.Log($"The sides of a battle differ: {Game.GetGameDebugInfo()}");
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
                kind.Key is < 0 or >= LiveEventData.ConsumableType.Count || Member.GetNumConsumables(kind.Key) < kind.Value))
            throw new RefusedException("[ERROR]");
        var used = Apply([.. kinds.Select(kind => new ChangeIntRemove(kind.Key.ToString(), -kind.Value))]);
        Host.EndRest(Game, [.. potions.Select(potion => (int)potion)]);
        return used;
    }

    // The end.

    /// <summary>The player has the rewards when the result comes.</summary>
    void Tell(PuzzleInstanceAction action)
    {
        try
        {
            if (action is PuzzleInstanceAction_GameResult result)
                foreach (var (name, payload) in Finish(result.Victory)) Session.Push(this, name, payload);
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
        if (!isRewarded) Finish(isVictory);
        return true;
    }

    /// <summary>Rewards the player.</summary>
    /// <returns>What the player's side has to hear of it.</returns>
    List<(string Name, Blob Payload)> Finish(bool isVictory)
    {
        Server.Accounts.SetLastBattle(Member, Host.Notes.Id);
        Session.Save();
        var rewards = isVictory && !IsPrologue ? Reward() : new PuzzleGameRewards(new ChangeSet(Member.GetDate()), null, null, null);
        battle.Rewards = Battle.BattleType == BattleData.Type.LiveEvent
            ? new PuzzleGameRewardsLiveEvent(CountLiveEvent(isVictory), rewards.BattleRewards, rewards.LevelUpRewards,
                rewards.ChestRewards, rewards.MerchantVaultRewards)
            : battle.Plan.Mode == BattleMode.KingdomDefense ? CountForKingdom(rewards) : rewards;
        if (isVictory && !IsPrologue) new KingdomCrests(Server).Earn(Member, KingdomCrests.PerVictory);
        if (battle.Plan.Duel != null) battle.Rewards = CountDuel(isVictory, rewards);
        var news = new List<(string, Blob)> { (Requests.BattleRewards.Name, battle.Plan.Duel is { TourneyId: not 0 } duel
            ? Blob.Of(battle.Rewards, duel.Score, duel.IsRecorded) : Blob.Of(battle.Rewards)) };
        if (isVictory && new BattleProgress(Member, battle.Plan, Battle, Server.Random).Find() is { } progress)
            news.Add((progress.Notice.Name, Blob.Of(Apply(progress.Changes))));
        if (IsPrologue) return news;
        if (FindDefeated().ToArray() is { Length: > 0 } defeated) news.Add((Requests.EnemiesDefeated.Name, Blob.Of(Apply(defeated))));
        Session.Count(tasks => BattleTasks.Count(tasks, Member, battle, isVictory));
        if (CountTasks() is { } tasks) news.Add((Requests.TasksDone.Name, tasks));
        return news;
    }

    PuzzleGameRewardsKingdomDefense CountForKingdom(PuzzleGameRewards rewards)
    {
        var (own, total) = HitBoss();
        return new(own, total, rewards.BattleRewards, rewards.LevelUpRewards, rewards.ChestRewards, rewards.MerchantVaultRewards);
    }

    /// <summary>What was done counts for the kingdom, however the fight ends.</summary>
    (int Own, int Total) HitBoss()
    {
        var damage = Host.Notes.Deeds.DamageDealt;
        return KingdomKeeper.TryFind(Server, Member.KingdomId) is { } kingdom
            ? new KingdomDefenses(Server, kingdom).Book(Member, battle.Plan.ProgressId, damage) : (damage, damage);
    }

    /// <summary>The event may be over, and its account settled.</summary>
    ChangeSet CountLiveEvent(bool isVictory)
    {
        var played = new PlayedLiveEvent(Member, Host.Instance.LiveEventData!);
        return Member.GetLiveEventProgress(played.Data.EventId) == null ? new ChangeSet(Member.GetDate())
            : Apply(new LiveEventBattles(played).Finish(Host, Game, isVictory));
    }

    PvPGameRewards CountDuel(bool isVictory, PuzzleGameRewards rewards)
    {
        var result = new DuelResult(Server, Member, battle);
        var changes = Apply([.. result.Find(isVictory)]);
        changes.AddChanges(Apply([.. result.FindRank()]).Changes);
        return new PvPGameRewards(changes, result.Goals, rewards.BattleRewards, rewards.LevelUpRewards, null, rewards.MerchantVaultRewards);
    }

    PuzzleGameRewards Reward()
    {
        var rewards = new VictoryRewards(Server, Member, battle);
        var won = Change(rewards.Find());
        return new PuzzleGameRewards(won, ChangeIfAny(VictoryRewards.ForLevel(Member)), ChangeIfAny(rewards.FindStoryChest()),
            ChangeIfAny(rewards.FindVaultShare()));
    }

    ChangeSet? ChangeIfAny(ResourceChange[] changes) => changes.Length > 0 ? Change(changes) : null;

    IEnumerable<ResourceChange> FindDefeated()
    {
        foreach (var flag in Host.Instance.PuzzleCharacters
            .Where(enemy => !enemy.IsPlayer && enemy.IsDead && CharacterData.IsInEnemyCharacterIdRange(enemy.CharacterProgress!.Id))
            .Select(enemy => enemy.CharacterProgress!.Id - FirstEnemyId).Distinct())
        {
            yield return new ChangeBitArrayFlagAdd(ResourceCache.EnemiesDefeatedFieldName, flag);
            if (flag < EnemiesOfHero)
                yield return new ChangeNavigate("%ActiveHero%", new ChangeBitArrayFlagAdd(ResourceCache.EnemiesDefeatedFieldName, flag));
        }
    }
}
