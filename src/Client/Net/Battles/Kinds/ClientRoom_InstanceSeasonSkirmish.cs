namespace Ostrevan.Client;

/// <summary>A skirmish of a season.</summary>
public sealed class ClientRoom_InstanceSeasonSkirmish : ClientRoom_InstanceSkirmish, IInstanceRoomSeason
{
    public ClientRoom_InstanceSeasonSkirmish(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = start.RefreshData.UnpackObject<SeasonData>();
        Accept(Requests.SeasonSkirmishDone);
    }

    public SeasonData BattleSeasonData { get; }
    public bool CostsEnergy => Client.Member!.GetDate() < BattleSeasonData.EndDate;

    public SeasonData GetSeasonData() => BattleSeasonData;
    public override string GetRetreatString() => CostsEnergy ? "[RETREAT_CONFIRM_SEASON]" : base.GetRetreatString();
}
