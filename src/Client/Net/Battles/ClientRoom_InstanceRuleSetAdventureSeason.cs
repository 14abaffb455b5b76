namespace Ostrevan.Client;

/// <summary>A battle in the adventure of a season.</summary>
public sealed class ClientRoom_InstanceRuleSetAdventureSeason : ClientRoom_InstanceRuleSetAdventure, IInstanceRoomSeason
{
    public const string SYNC_NAME_INSTANCE_ENDED = "InstanceRuleSetAdventureSeason_InstanceEnded";

    public ClientRoom_InstanceRuleSetAdventureSeason(InstanceRoomStart start) : base(start)
    {
        SeasonData = DataManager<SeasonData>.Get(start.RefreshData.UnpackInt());
        SyncAcceptRegister(SYNC_NAME_INSTANCE_ENDED, Accept_ChangeSet);
    }

    public SeasonData? SeasonData { get; }

    public SeasonData? GetSeasonData() => SeasonData;
}
