using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>The fights on a map. On some, wounds are carried on.</summary>
sealed class AdventureBattles(Session session, PlayedMap adventure)
{
    Member Member => session.Member!;
    AdventureEventData? Event => adventure.Container as AdventureEventData;
    SeasonData? Season => adventure.Container as SeasonData;

    /// <summary>The map on which a battle is fought; none for other battles.</summary>
    public static PlayedMap? FindMap(ServerContent content, Member member, BattlePlan plan)
    {
        if (PlayedAdventure.FindEvent(plan.AdventureEventId) is { } adventure) return new PlayedAdventure(content, member, adventure);
        return plan.Mode == BattleMode.AdventureSeason && SeasonDataManager.Get(plan.SeasonId) is { } season
            ? new SeasonMap(content, new PlayedSeason(member, season)) : null;
    }

    /// <returns>What it costs.</returns>
    public ResourceChange[] Start(int node, int stepIndex)
    {
        var step = adventure.RequireStep<NodeStepBattle>(node, stepIndex);
        adventure.RequireHero();
        var run = adventure.RequireRun();
        if (run.RemainingLife == 0) throw new RefusedException("[ADVENTURE_HERO_DOWN]");
        if (!run.HasEnergyFor(step)) throw new RefusedException("[ADVENTURE_OUT_OF_ENERGY]");
        var rules = step.GetRules();
        var (gearScore, level) = adventure.Container.GetBattleDifficultyData(run).GetGearScoreForBattle(rules);
        var battle = new BattleData(rules.CreateMapBattle())
        {
            BattleScores = [gearScore], PlayerFacingLevel = level.Level, EnemyIds = rules.DrawEnemies(session.Server.Random),
        };
        session.MoveTo(BattleStarts.Begin(session, battle, level, new BattlePlan
        {
            Mode = Season == null ? BattleMode.AdventureEvent : BattleMode.AdventureSeason, SeasonId = Season?.Id ?? -1,
            AdventureEventId = Event?.Id ?? -1, AdventureNode = node, AdventureStep = stepIndex,
            Modifiers = [.. adventure.Map.FindModifiers(rules), .. run.GetBattleModifiers()],
            RemainingLife = run.RemainingLife, KillsForAltars = rules.KillsForAltars ?? [], HasRests = HasRests(rules),
        }));
        return run.UnlimitedEnergy || step.EnergyCost == 0
            ? [] : [new ChangeNavigate(run.ResourceId, new ChangeIntRemove("Energy", -step.EnergyCost))];
    }

    /// <summary>Whoever loses, or runs away, lies down. Whoever falls together with the last enemy has won, and gets up.</summary>
    public ResourceChange[] End(BattlePlan plan, bool isVictory, ProgressMaxValue life)
    {
        if (adventure.Run is not { } run || !adventure.IsNext(run, plan.AdventureNode, plan.AdventureStep, out _)) return [];
        return
        [
            .. isVictory ? [adventure.Complete(plan.AdventureNode, plan.AdventureStep)] : Array.Empty<ResourceChange>(),
            .. adventure.Map.PersistentHealth
                ? [new ChangeNavigate(run.ResourceId, new ChangeIntSet("RemainingLife", isVictory ? FindCarried(life) : 0))]
                : Array.Empty<ResourceChange>(),
        ];
    }

    /// <summary>Whoever is unhurt needs no tea.</summary>
    static int FindCarried(ProgressMaxValue life) =>
        life.Current >= life.TotalMax ? AdventureData.PERSISTANT_LIFE_UNSET : Math.Max(life.Current, 1);

    /// <summary>Nobody rests who has nothing to drink, or who finds altars on the way.</summary>
    bool HasRests(BattleRuleSetData rules) => Event is { } data && rules.KillsForAltars.IsNullOrEmpty()
        && Enumerable.Range(0, (int)LiveEventData.ConsumableType.Count)
        .Select(kind => (LiveEventData.ConsumableType)kind)
        .Any(kind => data.Allows(kind) && Member.GetNumConsumables(kind) > 0);
}
