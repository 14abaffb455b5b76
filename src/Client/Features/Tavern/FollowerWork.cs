namespace Ostrevan.Client;

/// <summary>How far the followers of the citadel are with their work.</summary>
public static class FollowerWork
{
    const int MostRarityOfStage = 2;

    /// <summary>Seconds. How soon the first of a harvest is there depends on who gathers it.</summary>
    const long FirstHarvest = 10;

    /// <summary>More of them would hide the houses.</summary>
    const int MostScaffolds = 3;

    /// <summary>Who lives in the town. The citadel itself is everybody's.</summary>
    public static IEnumerable<string> Roles { get; } =
        [.. ResourceCache.FollowerRoleHashes.Select(hash => ResourceCache.HashType[hash]).Where(
            role => role != Constants.Followers.Citadel)];

    public static BuildingResource? FindFollower(this Member member, string role) =>
        member.TryGetFollower(ResourceCache.TypeHash[role], out var building) ? building : null;

    /// <summary>Whether something waits to be collected. It may still find no room.</summary>
    public static bool IsReady(this BuildingResource building) => GameVariables.IsFollowerHarvester(building)
        ? building.RemainingTime < 1 && building.HasHarvest() : building.HasWork && building.RemainingTime == 0;

    /// <summary>Some seconds bring nothing yet.</summary>
    static bool HasHarvest(this BuildingResource building) =>
        building.ElapsedCollectionTime > 0 && building.CurrentResources.GetResourceRewardChanges().Any(gain => gain.GetAmount() > 0);

    /// <summary>Seconds until it is worth looking again whether something is ready; 0 when no time would tell.</summary>
    public static long GetWait(this BuildingResource building) => !building.HasWork ? 0
        : building.RemainingTime > 0 ? building.RemainingTime
        : GameVariables.IsFollowerHarvester(building) && !building.HasHarvest() ? FirstHarvest : 0;

    public static bool CanCollect(this BuildingResource building) =>
        building.IsReady() && !(GameVariables.IsFollowerHarvester(building) && building.IsAnyFull());

    /// <summary>Whether it is worth coming: somebody is done, or can hold no more, and the player can.</summary>
    public static bool HasParcel(Member member) => member.FollowerRetinue.Exists(building =>
        building.CanCollect() && building.CanCollect(member.GetDate(), checkHarvesterIsFull: true));

    /// <summary>Whether the account can take no more of something that the follower brings.</summary>
    public static bool IsAnyFull(this BuildingResource building) => building.FindFull().Any();

    /// <summary>What there is no room for, of all that waits to be collected.</summary>
    public static IEnumerable<int> FindFull(Member member) => member.FollowerRetinue.Where(GameVariables.IsFollowerHarvester)
        .Where(IsReady).SelectMany(FindFull).Distinct();

    static IEnumerable<int> FindFull(this BuildingResource building) => building.ResourceHashes.Where(hash =>
        Enum.TryParse<ResourceCapType>(ResourceCache.HashType[hash], out var cap)
        && building.Member!.RootResource.GetInt(hash) >= building.GetResourceCap(cap));

    /// <summary>When buildings are full and waits of all kinds are over, also those of minions.</summary>
    public static IEnumerable<long> FindEnds(Member member) => member.FollowerRetinue.Where(GameVariables.IsFollowerHarvester)
        .Select(building => building.EndCollectionDate).Concat(member.Timers.Select(timer => timer.EndDate));

    /// <summary>What the building shows from afar.</summary>
    public static TownBuilding Describe(Member member, string role)
    {
        if (member.FindFollower(role) is not { Level: > 0 } building) return default;
        return new TownBuilding(
            Math.Min(TownBuilding.MostStages, 1 + building.CurrentRarity / MostRarityOfStage), building.IsReady(),
            building.HasWork && building.RemainingTime > 0,
            building.HasTimeToGrow && building.CanUpgrade(member, member.GetDate()));
    }

    /// <summary>Of all that can grow, those that have grown least get a scaffold.</summary>
    public static void ShowIn(CitadelTown town, Member member)
    {
        var buildings = Roles.ToDictionary(role => role, role => Describe(member, role));
        var next = Roles.Where(role => buildings[role].CanGrow).OrderBy(role => member.FindFollower(role)!.Level).Take(MostScaffolds)
            .ToHashSet();
        foreach (var (role, building) in buildings) town[role] = building with { CanGrow = next.Contains(role) };
    }
}
