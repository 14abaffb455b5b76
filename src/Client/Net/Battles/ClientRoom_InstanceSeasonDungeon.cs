namespace Ostrevan.Client;

/// <summary>A dungeon of a season.</summary>
public class ClientRoom_InstanceSeasonDungeon : ClientRoom_InstanceDungeon, IInstanceRoomSeason
{
    public const string SYNC_NAME_UPDATE_SEASON_PROGRESS = "InstanceSeasonDungeon_UpdateProgress";

    public ClientRoom_InstanceSeasonDungeon(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = start.RefreshData.UnpackObject<SeasonData>();
        SyncAcceptRegister(SYNC_NAME_UPDATE_SEASON_PROGRESS, Accept_ChangeSet);
    }

    public SeasonData BattleSeasonData { get; }

    public SeasonData GetSeasonData() => BattleSeasonData;
}
