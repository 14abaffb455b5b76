namespace Ostrevan.Client;

// Chests, and the minions that go out to open them.
public abstract partial class ClientRoom
{
    public SyncInfo<List<ResourceChange>> Do_UnlockChest(long chestResourceId, bool allowKeys, bool allowGems) =>
        Request(Requests.OpenChest, (chestResourceId, allowKeys, allowGems), answer =>
        {
            Client.Apply(answer.Changes);
            return answer.Contents;
        });

    public SyncInfo<List<ResourceChange>> Do_SalvageChest(long chestResourceId) =>
        Request(Requests.SalvageChest, chestResourceId, changes => TakeSalvage(changes, Client.Member!.GetChest, OnChestSalvaged));

    public SyncInfo<List<ResourceChange>> Do_MissionNew(long chestId, long minionId) => Change(Requests.SendMinion, (chestId, minionId));

    /// <summary>The result is what the chest held, and what the mission adds.</summary>
    public SyncInfo<(List<ResourceChange> Contents, ResourceChange Bonus)> Do_MissionSkip(long missionId) =>
        Request(Requests.SkipMission, missionId, TakeMission);

    /// <inheritdoc cref="Do_MissionSkip"/>
    public SyncInfo<(List<ResourceChange> Contents, ResourceChange Bonus)> Do_MissionAccept(long missionId) =>
        Request(Requests.EndMission, missionId, TakeMission);

    public SyncInfo<List<ResourceChange>> Do_MissionCancel(long missionId) => Change(Requests.CancelMission, missionId);

    public SyncInfo<List<ResourceChange>> Do_SkipMinionRest(long restingMinionResourceId) =>
        Change(Requests.SkipRest, restingMinionResourceId);

    (List<ResourceChange> Contents, ResourceChange Bonus) TakeMission(
        (ChangeSet Changes, List<ResourceChange> Contents, ResourceChange Bonus) answer)
    {
        ApplyAndCount(answer.Changes);
        return (answer.Contents, answer.Bonus);
    }
}
