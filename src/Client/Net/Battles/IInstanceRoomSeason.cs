namespace Ostrevan.Client;

/// <summary>A battle of a season.</summary>
public interface IInstanceRoomSeason
{
    SeasonData? GetSeasonData();
}
