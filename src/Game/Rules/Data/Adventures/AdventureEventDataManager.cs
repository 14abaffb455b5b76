namespace Ostrevan;

/// <summary>The adventure events, in the order of their start dates.</summary>
public class AdventureEventDataManager : DataManager<AdventureEventData>
{
    public static void AddAdventure(string? json, string dataHash) => Instance.AddData(json, dataHash);

    public static List<AdventureEventData> GetActiveAdventures(long date) =>
        [.. Started(date).Where(adventure => date < adventure.EndDate)];

    public static AdventureEventData? GetLatestActiveAdventure(long date) =>
        Started(date).LastOrDefault(adventure => date < adventure.EndDate && adventure.StartDate > 0);

    public static AdventureEventData? GetNextAdventure(long date) =>
        Array.Find(Instance.AllData ?? [], adventure => date < adventure.StartDate);

    public static new AdventureEventData Get(int eventId) =>
        Array.Find(Instance.AllData ?? [], adventure => adventure.Id == eventId)
        ?? throw new KeyNotFoundException($"Cannot find event with id {eventId}");

    public static AdventureEventData GetActiveEventFromAdventureId(int adventureId, long date) =>
        Array.Find(
            Instance.AllData ?? [],
            adventure => adventure.StartDate <= date && date < adventure.EndDate
                && adventure.GetAdventureId() == adventureId)
        ?? throw new KeyNotFoundException($"Cannot find event with Adventure ID {adventureId}");

    static IEnumerable<AdventureEventData> Started(long date) =>
        (Instance.AllData ?? []).TakeWhile(adventure => adventure.StartDate <= date);
}
