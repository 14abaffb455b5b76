namespace Ostrevan.Server.Rooms;

/// <summary>What a battle that is over means for the player's account, and for whatever it was fought for.</summary>
sealed class BattleEnd(Session session, FoughtBattle battle, ServerRoom room)
{
    GameServer Server => session.Server;
    Member Member => session.Member!;
    BattleHost Host => battle.Host;
    BattlePlan Plan => battle.Plan;
    BattleData Battle => Host.Instance.BattleInformation!;

    /// <summary>The player has no hero yet who could win anything.</summary>
    bool IsPrologue => Battle.BattleType == BattleData.Type.Tutorial;

    /// <returns>What the player's side has to hear of it.</returns>
    public List<(string Name, Blob Payload)> Pay(bool isVictory)
    {
        Server.Accounts.SetLastBattle(Member, Host.Notes.Id);
        session.Save();
        battle.Rewards = AddForMode(isVictory, isVictory && !IsPrologue ? FindRewards() : NoRewards);
        var news = new List<(string, Blob)> { (Requests.BattleRewards.Name, DescribeRewards()) };
        if (FindProgress(isVictory) is { } progress) news.Add((progress.Notice.Name, Blob.Of(room.Change(progress.Changes))));
        if (IsPrologue) return news;
        if (isVictory) new KingdomCrests(Server).Earn(Member, KingdomCrests.PerVictory);
        if (FindDefeated().ToArray() is { Length: > 0 } defeated) news.Add((Requests.EnemiesDefeated.Name, Blob.Of(room.Change(defeated))));
        CountTasks(isVictory);
        if (room.CountTasks() is { } tasks) news.Add((Requests.TasksDone.Name, tasks));
        return news;
    }

    void CountTasks(bool isVictory) => session.Count(tasks => BattleTasks.Count(tasks, battle, isVictory, Member.GetDate()));

    PuzzleGameRewards NoRewards => new(new ChangeSet(Member.GetDate()), null, null, null);

    /// <summary>For a player who has left before the end, and has lost.</summary>
    /// <returns>What the player's side has to hear of it in the next room.</returns>
    public ChangeSet GiveUp()
    {
        var changes = new ChangeSet(Member.GetDate());
        if (!IsPrologue)
        {
            CountTasks(isVictory: false);
            changes.AddChanges(room.Change(FindDefeated()).Changes);
        }
        if (CountDefeat() is { } defeat) changes.AddChanges(defeat.Changes);
        return changes;
    }

    ChangeSet? CountDefeat()
    {
        if (Plan.Mode == BattleMode.KingdomDefense) HitBoss();
        if (Plan.Duel != null) return CountDuel(isVictory: false, NoRewards).PvPTourneyChanges;
        if (Host.Instance.LiveEventData is { } liveEvent) return CountLiveEvent(liveEvent, isVictory: false);
        return FindProgress(isVictory: false) is { Changes: { Length: > 0 } changes } ? room.Change(changes) : null;
    }

    PuzzleGameRewards FindRewards()
    {
        var rewards = new VictoryRewards(Server, Member, battle);
        var won = room.Change(rewards.Find());
        return new PuzzleGameRewards(won, ChangeIfAny(VictoryRewards.ForLevel(Member)), ChangeIfAny(rewards.FindStoryChest()),
            ChangeIfAny(rewards.FindVaultShare()));
    }

    ChangeSet? ChangeIfAny(ResourceChange[] changes) => changes.Length > 0 ? room.Change(changes) : null;

    PuzzleGameRewards AddForMode(bool isVictory, PuzzleGameRewards rewards)
    {
        if (Host.Instance.LiveEventData is { } liveEvent) return new PuzzleGameRewardsLiveEvent(
            CountLiveEvent(liveEvent, isVictory), rewards.BattleRewards, rewards.LevelUpRewards, rewards.ChestRewards,
            rewards.MerchantVaultRewards);
        if (Plan.Duel != null) return CountDuel(isVictory, rewards);
        if (Plan.Mode != BattleMode.KingdomDefense) return rewards;
        var (own, total) = HitBoss();
        return new PuzzleGameRewardsKingdomDefense(
            own, total, rewards.BattleRewards, rewards.LevelUpRewards, rewards.ChestRewards, rewards.MerchantVaultRewards);
    }

    Blob DescribeRewards() => Plan.Duel is { TourneyId: not 0 } duel
        ? Blob.Of(battle.Rewards!, duel.Score, duel.IsRecorded) : Blob.Of(battle.Rewards!);

    /// <summary>The event may be over, and its account settled.</summary>
    ChangeSet CountLiveEvent(LiveEventData liveEvent, bool isVictory) => Member.GetLiveEventProgress(liveEvent.EventId) == null
        ? new ChangeSet(Member.GetDate())
        : room.Change([new LiveEventBattles(new PlayedLiveEvent(Member, liveEvent)).Finish(Host, battle.Game, isVictory)]);

    PvPGameRewards CountDuel(bool isVictory, PuzzleGameRewards rewards)
    {
        var result = new DuelResult(Server, Member, battle);
        var changes = room.Change(result.Find(isVictory));
        changes.AddChanges(room.Change(result.FindRank()).Changes);
        return new PvPGameRewards(changes, result.Goals, rewards.BattleRewards, rewards.LevelUpRewards, null, rewards.MerchantVaultRewards);
    }

    /// <summary>What was done counts for the kingdom, however the fight ends.</summary>
    (int Own, int Total) HitBoss()
    {
        var damage = Host.Notes.Deeds.DamageDealt;
        return KingdomKeeper.TryFind(Server, Member.KingdomId) is { } kingdom
            ? new KingdomDefenses(Server, kingdom).Book(Member, Plan.ProgressId, damage) : (damage, damage);
    }

    (Notice<ChangeSet> Notice, ResourceChange[] Changes)? FindProgress(bool isVictory)
    {
        if (AdventureBattles.FindMap(Server.Content, Member, Plan) is { } map)
            return (Requests.AdventureGoesOn,
                new AdventureBattles(session, map).End(Plan, isVictory, battle.Game.PlayerCharacter.LifePoints));
        return isVictory && !Plan.IsGuest ? new BattleProgress(Member, Plan, Battle, Server.Random).Find() : null;
    }

    IEnumerable<ResourceChange> FindDefeated()
    {
        foreach (var flag in Host.Instance.PuzzleCharacters
            .Where(enemy => !enemy.IsPlayer && enemy.IsDead && CharacterData.IsInEnemyCharacterIdRange(enemy.CharacterProgress!.Id))
            .Select(enemy => enemy.CharacterProgress!.Id - CharacterData.BASE_ENEMY_CHARACTER_ID).Distinct())
        {
            yield return new ChangeBitArrayFlagAdd(ResourceCache.EnemiesDefeatedFieldName, flag);
            // Heroes remember the first of the enemies only.
            if (flag < Member.GetActiveHero()?.DefeatedEnemyFlags.BitFlagLength)
                yield return new ChangeNavigate("%ActiveHero%", new ChangeBitArrayFlagAdd(ResourceCache.EnemiesDefeatedFieldName, flag));
        }
    }
}
