namespace Ostrevan.Client;

/// <summary>A skirmish of a season.</summary>
public sealed class ClientRoom_InstanceSeasonSkirmish : ClientRoom_InstanceSkirmish, IInstanceRoomSeason
{
    public const string SYNC_NAME_UPDATE_SEASON_PROGRESS = "InstanceSeasonSkirmish_UpdateProgress";

    public ClientRoom_InstanceSeasonSkirmish(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = start.RefreshData.UnpackObject<SeasonData>();
        SyncAcceptRegister(SYNC_NAME_UPDATE_SEASON_PROGRESS, Accept_ChangeSet);
    }

    public SeasonData BattleSeasonData { get; }

    public SeasonData GetSeasonData() => BattleSeasonData;
}
