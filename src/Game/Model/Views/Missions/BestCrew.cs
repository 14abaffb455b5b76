namespace Ostrevan;

/// <summary>Who should go on a mission. Where strength wins nothing more, one minion is enough, and the weakest will do.</summary>
public static class BestCrew
{
    /// <summary>More than any minion has of all stats together: what is still missing counts before what there is too much of.</summary>
    const int Missing = 10_000;

    /// <returns>By the mission's slots; none in those that stay empty.</returns>
    public static MinionDataProgress?[] Find(MinionMissionResource mission)
    {
        var free = FindFree(mission.Member!);
        var crew = new MinionDataProgress?[mission.MinionSlots()];
        for (var slot = 0; slot < crew.Length; slot++)
            crew[slot] = FindFitting(mission, slot, free).Where(minion => Array.IndexOf(crew, minion) < 0)
                .MaxBy(minion => CountUse(mission, crew, minion));
        var winsMore = mission.StatRequirements.Length > 0 && mission.CalcBonusRewardChance(mission.Member!, crew) > 0;
        return winsMore ? crew : SendOne(mission, free);
    }

    static MinionDataProgress?[] SendOne(MinionMissionResource mission, List<MinionDataProgress> free)
    {
        var crew = new MinionDataProgress?[mission.MinionSlots()];
        for (var slot = 0; slot < crew.Length; slot++)
        {
            crew[slot] = FindFitting(mission, slot, free).MinBy(minion => minion.Might + minion.Speed + minion.Cunning);
            if (crew[slot] != null) break;
        }
        return crew;
    }

    static List<MinionDataProgress> FindFree(Member member) =>
        [.. member.Minions.Where(minion => !minion.IsBusy).Select(minion => minion.GetProgress())];

    static IEnumerable<MinionDataProgress> FindFitting(MinionMissionResource mission, int slot, List<MinionDataProgress> free) =>
        mission.GetRequiredElementForSlot(slot) is var element && element == ElementType.None
            ? free : free.Where(minion => minion.MinionData!.Element == element);

    static int CountUse(MinionMissionResource mission, MinionDataProgress?[] crew, MinionDataProgress minion) =>
        mission.StatRequirements.Sum(stat =>
        {
            var missing = mission.GetStatRequirement(stat) - crew.Sum(other => other?.GetStat(stat) ?? 0);
            return minion.GetStat(stat) + Missing * Math.Clamp(missing, 0, minion.GetStat(stat));
        });
}
