namespace Ostrevan.Client;

/// <summary>A dungeon of a season.</summary>
public class ClientRoom_InstanceSeasonDungeon : ClientRoom_InstanceDungeon, IInstanceRoomSeason
{
    public ClientRoom_InstanceSeasonDungeon(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = start.RefreshData.UnpackObject<SeasonData>();
        Accept(Requests.SeasonDungeonDone);
    }

    public SeasonData BattleSeasonData { get; }

    public SeasonData GetSeasonData() => BattleSeasonData;
}
