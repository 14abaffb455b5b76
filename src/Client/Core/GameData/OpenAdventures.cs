using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Finds the adventures on which the player may set out with the hero whom they play.</summary>
/// <param name="onUpdated">Hears that there may be more, once the map of one is there.</param>
sealed class OpenAdventures(Member member, Action? onUpdated = null)
{
    public IEnumerable<(AdventureEventData Event, AdventureData Map)> Find()
    {
        if (!member.HasUnlockedAdventureEvents()) yield break;
        foreach (var adventure in AdventureEventDataManager.GetActiveAdventures(member.GetDate()))
            if (FindMap(adventure.GetAdventureId()) is { } map && map.HeroCanAccess(member.GetActiveHero()!))
                yield return (adventure, map);
    }

    /// <summary>None before it is loaded.</summary>
    AdventureData? FindMap(int adventureId)
    {
        AdventureData? map = null;
        var isLate = false;
        AdventureDataManager.Get(adventureId, found =>
        {
            map = found;
            if (isLate && found != null) onUpdated?.Invoke();
        });
        isLate = true;
        return map;
    }
}
