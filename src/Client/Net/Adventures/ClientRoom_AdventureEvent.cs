namespace Ostrevan.Client;

/// <summary>An adventure for a time, to be played at several difficulties.</summary>
public sealed class ClientRoom_AdventureEvent(Client client, long roomId, Blob? joinData, Blob refreshData)
    : ClientRoom_Adventure(client, roomId, joinData, refreshData)
{
    public int EventId { get; private set; }
    public AdventureEventData EventData => field ??= AdventureEventDataManager.Get(EventId);

    public SyncInfo<List<ResourceChange>> Do_StartAdventureAtDifficulty(int difficultyIndex, bool overwriteExisting) =>
        Change(Requests.StartAdventureEvent, (difficultyIndex, overwriteExisting));

    public SyncInfo<List<ResourceChange>> Do_ChangeDifficulty(int difficultyIndex) =>
        Change(Requests.ChangeAdventureDifficulty, difficultyIndex);
    public SyncInfo<List<ResourceChange>> Do_CollectEventRewards(int difficultyIndex) =>
        Change(Requests.CollectAdventureRewards, difficultyIndex);

    protected override AdventureRoomInfo UnpackRoomInfo(Blob refreshData)
    {
        EventId = refreshData.UnpackInt();
        return base.UnpackRoomInfo(refreshData);
    }
}
