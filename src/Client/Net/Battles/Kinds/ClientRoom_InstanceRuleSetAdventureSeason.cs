namespace Ostrevan.Client;

/// <summary>A battle in the adventure of a season.</summary>
public sealed class ClientRoom_InstanceRuleSetAdventureSeason : ClientRoom_InstanceRuleSetAdventure, IInstanceRoomSeason
{
    public ClientRoom_InstanceRuleSetAdventureSeason(InstanceRoomStart start) : base(start)
    {
        SeasonData = DataManager<SeasonData>.Get(start.RefreshData.UnpackInt());
        Accept(Requests.SeasonAdventureEnded);
    }

    public SeasonData? SeasonData { get; }

    public SeasonData? GetSeasonData() => SeasonData;
}
