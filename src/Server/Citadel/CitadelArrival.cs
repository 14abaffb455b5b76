using static Ostrevan.Constants.Followers;

namespace Ostrevan.Server.Citadel;

/// <summary>What has changed in the citadel since the player was last at home.</summary>
sealed class CitadelArrival(GameServer server, Member member)
{
    const int MostDraws = 50;

    /// <summary>Who follows heroes of which level. The others have always been there.</summary>
    static readonly (string Role, int HeroLevel)[] newcomers =
    [
        (Armorer, 2), (Guard, 3), (Dragon, 4), (Bard, 5), (Artisan, 6), (Mage, 7), (Weaponsmith, 8), (Locksmith, 9), (Runesmith, 10),
        (Stablemaster, 11), (Merchant, 12), (Hunter, 13), (Fae, 14),
    ];

    readonly long now = member.GetDate();
    readonly int heroLevel = member.GetHighestHeroLevel(forceCalculate: true);

    static GameVariables.MinionMissionVariables Missions => GameVariables.Inst.MinionMissions;

    public IEnumerable<ResourceChange> Arrive(Arrival arrival)
    {
        var expired = member.MinionMissions.FindAll(mission => mission.Status == MinionMissionResource.StatusType.Idle
            && mission.Date + Missions.OpenMissionExpireTime <= now);
        return
        [
            .. Repair(), .. MeetFollowers(), .. expired.Select(mission => new ChangeObjectRemove(mission.ResourceId)),
            .. arrival.IsNewDay ? OfferMissions(member.MinionMissions.Count - expired.Count) : [],
            .. new Goals(member, server.Recipes).FindMissing(),
        ];
    }

    /// <summary>What the first accounts came with, or without.</summary>
    IEnumerable<ResourceChange> Repair()
    {
        foreach (var building in member.FollowerRetinue.Where(GameVariables.IsFollowerHarvester))
            if (building.Timer == null) yield return building.With(new ChangeTimerObjectAdd(0));
        if (member.TryGetFollower(CitadelHash, out var citadel) && citadel.Level == 1
            && citadel.Experience < ProgressionUtility.Citadel.GetTotalXpForLevel(1))
            yield return citadel.With(new ChangeIntSet("Level", 0));
    }

    IEnumerable<ResourceChange> MeetFollowers() =>
        Meet(newcomers.Where(newcomer => newcomer.HeroLevel <= heroLevel).Select(newcomer => newcomer.Role));

    public IEnumerable<ResourceChange> Meet(IEnumerable<string> roles) =>
        from role in roles
        where !member.HasFollower(ResourceCache.TypeHash[role])
        select new ChangeObjectAdd(role,
        [
            new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
            .. role == Merchant ? [new ChangeLongSet("CollectDate", now), new ChangeTimerObjectAdd(0)] : Array.Empty<ResourceChange>(),
        ]);

    /// <summary>Those who would not have come yet.</summary>
    public IEnumerable<BuildingResource> FindEarly() =>
        from newcomer in newcomers
        where newcomer.HeroLevel > heroLevel
        from building in member.FollowerRetinue
        where building.Type == newcomer.Role
        select building;

    /// <summary>VIPs get better ones beside the others.</summary>
    public IEnumerable<ResourceChange> OfferMissions(int open)
    {
        var offers = Enumerable.Repeat(false, Missions.DailyMinionSlotsBasic)
            .Concat(Enumerable.Repeat(true, member.IsVIP ? Missions.DailyMinionSlotsVIP : 0));
        var known = member.MinionMissions.Select(mission => mission.Name).ToHashSet();
        return [.. offers.Take(Missions.MaxMissionSlots - open).Select(isForVip => DrawMission(isForVip, known)).OfType<ResourceChange>()];
    }

    /// <summary>Nobody is asked for the same twice, as far as luck allows it.</summary>
    ResourceChange? DrawMission(bool isForVip, HashSet<string> known)
    {
        // Also that of a hero who has been sent away since.
        var reached = member.GetHighestHeroLevel(forceCalculate: false);
        for (var draws = 1;; draws++)
        {
            if (MissionDataManager.InstType!.GenerateNewMission(reached, isForVip, now, server.Random, server.Recipes.ByName)
                is not { } mission) return null;
            var name = mission.Then!.OfType<ChangeStringSet>().First(field => field.ResourceType == "Name").Value!;
            if (known.Add(name) || draws == MostDraws) return mission;
        }
    }
}
