namespace Ostrevan.Client;

/// <summary>A battle of a season.</summary>
public interface IInstanceRoomSeason
{
    SeasonData? GetSeasonData();

    /// <summary>Whether it is one of the few battles of a day that bring the season's money. Stories and past seasons have none.</summary>
    bool CostsEnergy => false;
}
