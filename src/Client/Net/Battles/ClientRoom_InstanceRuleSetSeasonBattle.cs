namespace Ostrevan.Client;

/// <summary>A battle on the map of a season.</summary>
public sealed class ClientRoom_InstanceRuleSetSeasonBattle : ClientRoom_InstanceRuleSet, IInstanceRoomSeason
{
    public const string SYNC_NAME_UPDATE_BATTLE_PROGRESS = "InstanceSeasonBattle_UpdateProgress";

    public ClientRoom_InstanceRuleSetSeasonBattle(InstanceRoomStart start) : base(start)
    {
        BattleSeasonData = DataManager<SeasonData>.Get(start.RefreshData.UnpackInt());
        SyncAcceptRegister(SYNC_NAME_UPDATE_BATTLE_PROGRESS, Accept_ChangeSet);
    }

    public SeasonData? BattleSeasonData { get; }

    public SeasonData? GetSeasonData() => BattleSeasonData;
}
