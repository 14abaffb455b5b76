using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Server.Citadel;

/// <summary>Sends minions out together, and takes what they bring home.</summary>
sealed class Expeditions(Session session)
{
    readonly Member member = session.Member!;

    public IEnumerable<ResourceChange> Begin(MissionCrew crew)
    {
        var mission = Find(crew.Mission, MinionMissionResource.StatusType.Idle);
        var minions = crew.Minions;
        if (minions.Length > mission.MinionSlots()) throw new RefusedException("[ERROR]");
        var chosen = Array.FindAll(minions, minion => minion != -1);
        if (chosen.Length == 0) throw new RefusedException("[SELECT_MINION]");
        if (chosen.Distinct().Count() != chosen.Length) throw new RefusedException("[ERROR]");
        for (var slot = 0; slot < minions.Length; slot++)
            if (minions[slot] != -1) RequireFit(minions[slot], mission.GetRequiredElementForSlot(slot));
        return
        [
            new ChangeNavigate(mission.ResourceId,
                new ChangeIntSet("Status", (int)MinionMissionResource.StatusType.InProgress),
                new ChangeLongArraySetArray("MinionResourceIds", minions),
                new ChangeTimerObjectAdd(mission.Duration)),
            .. chosen.Select(minion => new ChangeNavigate(minion, new ChangeIntFlagAdd("Flags", FlagTypes.NotConsumable))),
        ];
    }

    public IEnumerable<ResourceChange> CollectAll() =>
        member.MinionMissions.Where(IsHome).SelectMany(End);

    public IEnumerable<ResourceChange> Collect(long missionId)
    {
        var mission = Find(missionId);
        return IsHome(mission) ? End(mission) : throw new RefusedException("[ERROR_OUT_OF_DATE]");
    }

    /// <summary>Whoever has come home while the player read the price costs nothing.</summary>
    public IEnumerable<ResourceChange> Skip(long missionId)
    {
        var mission = Find(missionId, MinionMissionResource.StatusType.InProgress);
        return mission.GetSkipCost(Till.GetPriceDate(member)) is { } cost ? [cost, .. End(mission)] : End(mission);
    }

    bool IsHome(MinionMissionResource mission) => mission.IsOver(member.GetDate() + MinionMissions.ClockDifference);

    MinionMissionResource Find(long missionId, MinionMissionResource.StatusType? status = null) =>
        member.MinionMissions.Find(mission => mission.ResourceId == missionId && (status == null || mission.Status == status))
            ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    void RequireFit(long minionId, ElementType element)
    {
        if (!member.TryGetMinion(minionId, out var minion)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (minion.IsBusy) throw new RefusedException("[CONSUME_ERROR_MINION_BUSY]");
        if (element != ElementType.None && DataManager<MinionData>.Get(minion.MinionId)!.Element != element)
            throw new RefusedException("[ERROR]");
    }

    IEnumerable<ResourceChange> End(MinionMissionResource mission)
    {
        var parser = new RecipeParser();
        yield return mission.GetMainRewardChange(parser);
        if (session.Server.Random.rand() < mission.CalcBonusRewardChance(member) && mission.GetBonusRewardChange(parser) is { } bonus)
            yield return bonus;
        yield return new ChangeObjectRemove(mission.ResourceId);
        foreach (var minion in mission.AssignedMinionIds.Where(minion => member.GetMinion(minion) != null))
            yield return new ChangeNavigate(minion, new ChangeIntFlagRemove("Flags", FlagTypes.NotConsumable));
    }
}
