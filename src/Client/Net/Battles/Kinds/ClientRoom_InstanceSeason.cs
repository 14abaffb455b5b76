namespace Ostrevan.Client;

/// <summary>A battle of a season's story.</summary>
public sealed class ClientRoom_InstanceSeason : ClientRoom_Instance, IInstanceRoomSeason
{
    public ClientRoom_InstanceSeason(InstanceRoomStart start) : base(start) =>
        BattleSeasonData = start.RefreshData.UnpackObject<SeasonData>();

    public SeasonData BattleSeasonData { get; }

    public SeasonData GetSeasonData() => BattleSeasonData;
}
