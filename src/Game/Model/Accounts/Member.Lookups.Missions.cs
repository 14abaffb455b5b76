/*
 * Looks up chests, the missions tied to them, minion missions and timers. A minion can be away in
 * two ways, named by a chest mission or listed among the assigned minions of a minion mission, and
 * IsMinionOnMission joins both.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds chests and missions.
public partial class Member
{
    public ChestResource? GetChest(long resourceId) => Chests.Find(chest => chest.ResourceId == resourceId);

    public bool TryGetChest(long resourceId, [NotNullWhen(true)] out ChestResource? chest) =>
        (chest = GetChest(resourceId)) != null;

    public MissionResource? GetMission(long resourceId) =>
        ChestMissions.Find(mission => mission.ResourceId == resourceId);

    public bool TryGetMission(long resourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = GetMission(resourceId)) != null;

    /// <summary>
    /// Searches MinionMissions only; the resource id of a chest mission is found through
    /// GetMission.
    /// </summary>
    public MinionMissionResource? GetMinionMission(long resourceId) =>
        MinionMissions.Find(mission => mission.ResourceId == resourceId);

    /// <summary>The mission that opens this chest.</summary>
    public bool TryGetChestMission(long chestResourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = ChestMissions.Find(mission => mission.ChestResourceId == chestResourceId)) != null;

    /// <summary>The chest mission that this minion is on.</summary>
    public bool TryGetMinionMission(long minionResourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = ChestMissions.Find(mission => mission.MinionResourceId == minionResourceId)) != null;

    /// <summary>
    /// The second list is searched only when no chest mission names the minion.
    /// </summary>
    public bool IsMinionOnMission(long minionResourceId) =>
        TryGetMinionMission(minionResourceId, out _)
        || MinionMissions.Exists(mission => mission.AssignedMinionIds.Contains(minionResourceId));

    /// <summary>
    /// Throws where the other lookups return null, so call it only for a timer that must exist.
    /// </summary>
    public TimerResource GetTimer(int timerResourceId) =>
        Timers.Find(timer => timer.ResourceId == timerResourceId)
        ?? throw new KeyNotFoundException("looking for non existant timer!");
}
