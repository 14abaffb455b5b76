/*
 * Looks up adventure and adventure event records by resource id, by adventure or event id, or by
 * that id together with a difficulty. The lookups for a single record return the first match or
 * null, and the TryGet methods wrap them and turn null into false. Callers that ask without a
 * difficulty get only a record marked as active, so an adventure with records but no active one
 * counts as not found.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds runs through adventures. An adventure has one record for each difficulty.
public partial class Member
{
    /// <summary>
    /// The argument's type picks the overload: a long is taken as a resource id, an int as an event
    /// id. GetAdventureEventProgress(5L) and GetAdventureEventProgress(5) therefore search
    /// different fields.
    /// </summary>
    public AdventureEventProgressResource? GetAdventureEventProgress(long resourceId) =>
        AdventureEvents.Find(progress => progress.ResourceId == resourceId);

    /// <summary>The record of the difficulty that is being played.</summary>
    public AdventureEventProgressResource? GetAdventureEventProgress(int eventId) =>
        AdventureEvents.Find(progress => progress.EventId == eventId && progress.ActiveDifficulty);

    /// <summary>
    /// The int argument selects the lookup by event. A record of another type than T gives false,
    /// because "as" yields null instead of throwing.
    /// </summary>
    public bool TryGetAdventureEventProgress<T>(int eventId, [NotNullWhen(true)] out T? progress)
        where T : AdventureEventProgressResource =>
        (progress = GetAdventureEventProgress(eventId) as T) != null;

    /// <summary>
    /// Ignores ActiveDifficulty, so it also reaches a difficulty that is not being played.
    /// </summary>
    public AdventureEventProgressResource? GetAdventureEventProgressByDifficulty(int eventId, int difficulty) =>
        AdventureEvents.Find(progress => progress.EventId == eventId && progress.Difficulty == difficulty);

    public bool TryGetAdventureEventProgressByDifficulty(
        int eventId, int difficulty, [NotNullWhen(true)] out AdventureEventProgressResource? progress) =>
        (progress = GetAdventureEventProgressByDifficulty(eventId, difficulty)) != null;

    /// <summary>
    /// Gives a new list, empty when nothing matches. Adding to it or removing from it leaves
    /// AdventureEvents as it was.
    /// </summary>
    public List<AdventureEventProgressResource> GetAllAdventureEventProgressResources(int eventId) =>
        AdventureEvents.FindAll(progress => progress.EventId == eventId);

    /// <summary>
    /// The cast lets null through but throws InvalidCastException when the record found is not a T.
    /// </summary>
    public T? GetAdventureProgress<T>(long resourceId) where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.ResourceId == resourceId);

    /// <summary>
    /// False means that no record has this id. A record of the wrong type still throws, from the
    /// cast in GetAdventureProgress.
    /// </summary>
    public bool TryGetAdventureProgress<T>(long resourceId, [NotNullWhen(true)] out T? progress)
        where T : AdventureProgressResource =>
        (progress = GetAdventureProgress<T>(resourceId)) != null;

    /// <summary>The record of the difficulty that is being played.</summary>
    public T? GetAdventureProgressByAdventureId<T>(int adventureId) where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.AdventureId == adventureId && progress.ActiveDifficulty);

    public bool TryGetAdventureProgressByAdventureId<T>(int adventureId, [NotNullWhen(true)] out T? progress)
        where T : AdventureProgressResource =>
        (progress = GetAdventureProgressByAdventureId<T>(adventureId)) != null;

    public T? GetAdventureProgressByAdventureIdAndDifficulty<T>(int adventureId, int difficulty)
        where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.AdventureId == adventureId && progress.Difficulty == difficulty);

    public bool TryGetAdventureProgressByAdventureIdAndDifficulty<T>(
        int adventureId, int difficulty, [NotNullWhen(true)] out T? progress) where T : AdventureProgressResource =>
        (progress = GetAdventureProgressByAdventureIdAndDifficulty<T>(adventureId, difficulty)) != null;

    public List<AdventureProgressResource> GetAllAdventureProgressResources(int adventureId) =>
        Adventures.FindAll(progress => progress.AdventureId == adventureId);
}
