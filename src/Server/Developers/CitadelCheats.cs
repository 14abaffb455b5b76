using Ostrevan.Server.Citadel;

namespace Ostrevan.Server.Developers;

/// <summary>What developers may do to their citadel.</summary>
sealed class CitadelCheats(GameServer server, Member member)
{
    readonly CitadelArrival arrival = new(server, member);

    IEnumerable<BuildingResource> Followers =>
        member.FollowerRetinue.Where(building => building.Type != Constants.Followers.Citadel);

    IEnumerable<MinionMissionResource> OpenMissions =>
        member.MinionMissions.Where(mission => mission.Status == MinionMissionResource.StatusType.Idle);

    /// <param name="values">Numbers that came with the cheat.</param>
    public IEnumerable<ResourceChange> Find(string cheat, int[] values) => (cheat, values) switch
    {
        ("UnlockFollowers", _) => arrival.Meet(values.Where(ResourceCache.IsFollowerRoleHash).Select(role => ResourceCache.HashType[role])),
        ("RestoreFollowers", _) => arrival.FindEarly().Select(follower => new ChangeObjectRemove(follower.ResourceId)),
        ("AddFollowerLevels", [var levels]) => Followers.Select(follower => Raise(follower, levels)),
        ("ResetFollowers", _) => Followers.Select(follower =>
            follower.With(new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0))),
        ("AddCitadelExperience", [var amount]) => [GiveExperience(member.FindCitadel().Experience + amount)],
        ("AddCitadelLevel", [var levels]) => [GiveExperience(ExperienceFor((long)member.FindCitadel().Level + levels))],
        ("ResetCitadelExperience", _) => [GiveExperience(ExperienceFor(member.FindCitadel().Level))],
        ("RemoveCitadel", _) => [member.FindCitadel().With([.. CitadelLevels.Reach(0)])],
        ("ClearOpenMinionMissions", _) => ClearMissions(),
        ("RefreshMinionMissions", _) =>
            [.. ClearMissions(), .. arrival.OfferMissions(member.MinionMissions.Count - OpenMissions.Count())],
        _ => throw new RefusedException("[ERROR]"),
    };

    static ChangeNavigate Raise(BuildingResource follower, int levels)
    {
        var limits = GameVariables.Inst.FollowerMaxLevelPerRarity;
        var level = Math.Clamp(follower.Level + levels, 1, limits[^1]);
        var rarity = Math.Max(follower.CurrentRarity, Array.FindIndex(limits, limit => level <= limit));
        return follower.With(new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity));
    }

    static long ExperienceFor(long level) =>
        ProgressionUtility.Citadel.GetTotalXpForLevel((int)Math.Clamp(level, 0, AccountTemplate.MostCitadelLevels));

    ChangeNavigate GiveExperience(long amount) => member.FindCitadel().With(new ChangeLongSet("Experience", Math.Max(0, amount)));

    IEnumerable<ResourceChange> ClearMissions() => OpenMissions.Select(mission => new ChangeObjectRemove(mission.ResourceId));
}
