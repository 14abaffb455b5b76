using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Server.Collectables;

/// <summary>Minions work on chests until these open, and rest afterwards.</summary>
sealed class MinionMissions(Session session)
{
    /// <summary>Clocks that count whole seconds may be so far apart.</summary>
    public const int ClockDifference = 2;

    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;

    static GameVariables Variables => GameVariables.Inst;

    public MissionResource Find(long missionId) => member.GetMission(missionId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    public ResourceChange[] Begin(ChestResource chest, long minionId)
    {
        var minion = FindMinion(minionId);
        if (minion.IsBusy) throw new RefusedException("[CONSUME_ERROR_MINION_BUSY]");
        return
        [
            new ChangeObjectAdd("Mission",
            [
                new ChangeLongSet("ChestResourceId", chest.ResourceId), new ChangeLongSet("MinionResourceId", minionId),
                new ChangeIntSet("Level", minion.Level), new ChangeIntSet("Tier", chest.Tier),
                new ChangeTimerObjectAdd(Variables.GetChestMissionTime(chest, minion.GetProgress())),
            ]),
            new ChangeNavigate(minionId, new ChangeIntFlagAdd("Flags", FlagTypes.NotConsumable)),
        ];
    }

    public IEnumerable<ResourceChange> Cancel(long missionId)
    {
        var mission = Find(missionId);
        return mission.IsTimerFinished(member.GetDate())
            ? throw new RefusedException("[ERROR_OUT_OF_DATE]") : End(mission, hasOpenedChest: false);
    }

    /// <summary>Ends the mission that is at work on the chest, if there is one.</summary>
    public IEnumerable<ResourceChange> End(ChestResource chest, bool hasOpenedChest) =>
        member.TryGetChestMission(chest.ResourceId, out var mission) ? End(mission, hasOpenedChest) : [];

    /// <summary>One key now and then, which goes to the cunning.</summary>
    public ResourceChange FindBonus(MissionResource mission) =>
        server.Random.Range(0f, 100f) < mission.Minion!.GetProgress().CunningBonusPercentageChance
            ? new ChangeIntAdd(ResourceCache.GetChestKeyResourceName(mission.ChestTier), 1) : new ChangeEmpty();

    public IEnumerable<ResourceChange> SkipRest(long minionId)
    {
        var minion = FindMinion(minionId);
        if (!minion.IsResting) yield break;
        if (minion.GetSkipRestCost(Till.GetPriceDate(member)) is { } cost) yield return cost;
        yield return new ChangeNavigate(minionId, new ChangeTimerSetDuration(-ClockDifference));
    }

    MinionResource FindMinion(long minionId) => member.GetMinion(minionId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    static IEnumerable<ResourceChange> End(MissionResource mission, bool hasOpenedChest)
    {
        var minion = mission.Minion!;
        var release = new ChangeIntFlagRemove("Flags", FlagTypes.NotConsumable);
        yield return new ChangeObjectRemove(mission.ResourceId);
        yield return new ChangeNavigate(minion.ResourceId, hasOpenedChest ? [release, Rest(minion, mission.ChestTier)] : [release]);
    }

    /// <summary>Longer after better chests; the mighty need less of it.</summary>
    static ResourceChange Rest(MinionResource minion, int chestTier)
    {
        var (_, longest) = Variables.BaseMissionTimesByChestTier[chestTier];
        var rest = longest - (int)MathF.Ceiling(longest * minion.GetProgress().MightValue);
        return minion.RestTimer == null ? new ChangeTimerObjectAdd(rest) : new ChangeTimerSetDuration(rest);
    }
}
