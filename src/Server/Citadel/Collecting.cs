using static Ostrevan.Constants.Followers;

namespace Ostrevan.Server.Citadel;

/// <summary>Takes from followers what they have gathered, made or traded, and lets the player pay for not waiting.</summary>
sealed class Collecting(Session session)
{
    readonly Member member = session.Member!;
    RecipeParser? parser;

    static GameVariables Variables => GameVariables.Inst;

    public IEnumerable<ResourceChange> SpeedUp(int follower)
    {
        var building = member.FindFollower(follower);
        // What gathers by itself is never done, only full.
        if (GameVariables.IsFollowerHarvester(building) || !building.HasWork || building.RemainingTime < 1)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var left = Math.Max(1, building.RemainingTime - MinionMissions.ClockDifference);
        return [new ChangeIntRemove("Gem", -Variables.GetGemCostToCompleteTrade(left)), building.With(new ChangeTimerSetDuration(0))];
    }

    public IEnumerable<ResourceChange> From(int follower)
    {
        var building = member.FindFollower(follower);
        return FindObstacle(building) is { } reason ? throw new RefusedException(reason) : Empty([building]);
    }

    /// <summary>From those who have something. The citadel itself gives what minions have brought home.</summary>
    public IEnumerable<ResourceChange> FromAll(int[] followers)
    {
        var ready = member.FollowerRetinue.FindAll(building => followers.Contains(building.Hash) && FindObstacle(building) == null);
        ResourceChange[] brought = followers.Contains(CitadelHash) ? [.. new Expeditions(session).CollectAll()] : [];
        return ready.Count > 0 || brought.Length > 0 ? [.. brought, .. Empty(ready)] : throw new RefusedException("[ERROR_OUT_OF_DATE]");
    }

    /// <summary>Why there is nothing to collect; none when there is.</summary>
    string? FindObstacle(BuildingResource building)
    {
        if (!building.HasWork || building.RemainingTime > MinionMissions.ClockDifference) return "[ERROR_OUT_OF_DATE]";
        if (!GameVariables.IsFollowerHarvester(building)) return building.Timer == null ? "[ERROR_OUT_OF_DATE]" : null;
        // No time at all would count as all of it.
        if (building.ElapsedCollectionTime < 1) return "[ERROR_OUT_OF_DATE]";
        return building.ResourceHashes.Exists(HasRoomFor) ? null
            : $"[ERROR_HARVESTING_{building.Type.ToUpperInvariant()}_RESOURCE_CAPACITY]";
    }

    bool HasRoomFor(int resource) => FindRoom(resource) > 0;

    long FindRoom(int resource) => Enum.TryParse<ResourceCapType>(ResourceCache.HashType[resource], out var cap)
        ? (long)member.GetResourceCap(cap) - member.GetNumResources(resource) : long.MaxValue;

    /// <summary>What the player gets comes first, and what becomes of the buildings after it.</summary>
    ResourceChange[] Empty(IReadOnlyCollection<BuildingResource> buildings) =>
        [.. buildings.SelectMany(Take), .. buildings.Select(Release)];

    IEnumerable<ResourceChange> Take(BuildingResource building) =>
        GameVariables.IsFollowerHarvester(building) ? building.CurrentResources.OfType<ChangeIntAdd>().Select(FitIn)
            : building.Type is Mage or Locksmith or Stablemaster or Runesmith
                ? new Products(building, session.Server.Recipes, session.Server.Random).Finish()
            : building.ResourceChangeString == "" ? [] : building.GetResourceChangeList(parser ??= new RecipeParser());

    /// <summary>What gathers by itself stops when purse and stores are full.</summary>
    ChangeIntAdd FitIn(ChangeIntAdd harvest) => new(harvest.Hash, (int)Math.Clamp(FindRoom(harvest.Hash), 0, harvest.Value));

    ChangeNavigate Release(BuildingResource building) =>
        GameVariables.IsFollowerHarvester(building) ? ReleaseHarvester(building)
            : building.Type is Mage or Locksmith or Stablemaster or Runesmith ? building.With(new ChangeObjectRemove("Timer"))
            : building.With(new ChangeStringSet("ResourceChanges", ""), new ChangeObjectRemove("Timer"));

    /// <summary>Whoever makes room can come for it at once.</summary>
    ChangeNavigate ReleaseHarvester(BuildingResource harvester)
    {
        var timeLeft = FindTimeLeft(harvester);
        return harvester.With(
            new ChangeLongSet("CollectDate", member.GetDate() - timeLeft), Pause(harvester, timeLeft > 0 ? 0 : FindPause(harvester)));
    }

    /// <summary>What found no room goes on waiting, as the time in which it was gathered.</summary>
    long FindTimeLeft(BuildingResource building)
    {
        if (building.CurrentResources is not [ChangeIntAdd { Value: > 0 } harvest]) return 0;
        return building.ElapsedCollectionTime * (harvest.Value - FitIn(harvest).Value) / harvest.Value;
    }

    static ResourceChange Pause(BuildingResource harvester, int seconds) =>
        harvester.Timer == null ? new ChangeTimerObjectAdd(seconds) : new ChangeTimerSetDuration(seconds);

    /// <summary>Harvests are not collected by the minute.</summary>
    static int FindPause(BuildingResource harvester) => harvester.Type switch
    {
        Farmer => Variables.FarmerCollectionRate,
        Miner => Variables.MinerCollectionRate,
        _ => Variables.MerchantCollectionCapByDuration,
    };
}
