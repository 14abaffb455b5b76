namespace Ostrevan.Server.Events;

/// <summary>The way into the battles of a live event, and what they bring there. The hero's wounds stay from one to the next.</summary>
sealed class LiveEventBattles(PlayedLiveEvent played)
{
    static GameVariables.LiveEventVariables Rules => GameVariables.Inst.LiveEvent;

    LiveEventProgressResource Progress => played.Progress;

    /// <returns>What it costs.</returns>
    public ChangeNavigate Start(Session session, long eventId, int tier)
    {
        if (!played.IsRunning || eventId != played.Data.EventId) throw new RefusedException("[OUT_OF_SYNC]");
        var hero = played.Member.GetActiveHero() ?? throw new RefusedException("[HERO_REQUIRED]");
        if (Progress.Energy < 1) throw new RefusedException("[CANNOT_AFFORD]");
        if (tier != played.Tier) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        // Otherwise another hero would be a way to heal.
        var (won, life) = Progress.GetStandingOf(hero);
        var battle = DataManager<BattleData>.Get(played.Data.BattleId)!;
        var level = battle.GetGearScoreForLiveEvent(played.Data, tier, won);
        session.MoveTo(BattleStarts.Begin(
            session, new BattleData(battle) { PlayerFacingLevel = level.Level }, level,
            new BattlePlan { RemainingLife = life, HasRests = played.Member.HasPotions() }, played.Data));
        return played.Change(
            new ChangeIntRemove("Energy", -1), new ChangeIntSet("Tier", tier), new ChangeLongSet("ActiveHeroId", hero.ResourceId),
            new ChangeIntSet("BattlesWon", won), new ChangeIntSet("RemainingLife", life));
    }

    /// <summary>The score stands first: the results show it.</summary>
    public ChangeNavigate Finish(BattleHost host, BattleGame game, bool isVictory)
    {
        var score = CountScore(host.Instance, game.PlayerRevivesUsed);
        return played.Change(
            new ChangeIntAdd("Score", score), new ChangeIntSet("BattlesWon", isVictory ? Progress.BattlesWon + 1 : 0),
            new ChangeIntSet("RemainingLife", isVictory ? game.PlayerCharacter.LifePoints.Current : 0),
            new ChangeIntSet("UncollectedRewardTier", played.FindReward(Progress.Score + score)));
    }

    /// <summary>Also a lost battle counts, for those who fell in it.</summary>
    static int CountScore(BattleInstance battle, int revives)
    {
        var boss = battle.BattleInformation!.GetLastEnemyId();
        var score = battle.PuzzleCharacters.Where(enemy => !enemy.IsPlayer && enemy.IsDead).Select(enemy => enemy.CharacterProgress!)
            .Sum(enemy => enemy.Level * Rules.EnemyLevelScoreModifier * (1 + (enemy.Id == boss ? Rules.BossKilledScoreModifier : 0) / 100));
        return MathUtility.Round(score * (1 - Math.Min(revives * Rules.ScoreModifierPerRevive, Rules.MaxReviveScoreModifier) / 100));
    }
}
