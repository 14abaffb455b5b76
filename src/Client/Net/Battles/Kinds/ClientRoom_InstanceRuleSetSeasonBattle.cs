namespace Ostrevan.Client;

/// <summary>A battle on the map of a season.</summary>
public sealed class ClientRoom_InstanceRuleSetSeasonBattle : ClientRoom_InstanceRuleSet, IInstanceRoomSeason
{
    public ClientRoom_InstanceRuleSetSeasonBattle(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = DataManager<SeasonData>.Get(start.RefreshData.UnpackInt());
        Accept(Requests.SeasonBattleDone);
    }

    public SeasonData? BattleSeasonData { get; }

    public SeasonData? GetSeasonData() => BattleSeasonData;
}
