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
    public virtual bool CostsEnergy => Client.Member!.GetDate() < BattleSeasonData.EndDate;

    public SeasonData GetSeasonData() => BattleSeasonData;
    public override string GetRetreatString() => CostsEnergy ? "[RETREAT_CONFIRM_SEASON]" : base.GetRetreatString();
}
