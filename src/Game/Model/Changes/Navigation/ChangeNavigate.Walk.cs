/*
 * Follows Path from a parent resource down to a descendant, one child for each step. WalkPath runs
 * the loop, FindChild picks the child by id, by placeholder or by type hash, and FindActive serves
 * the placeholders. The first step without a match ends the walk with null.
 */
namespace Ostrevan;

// Walking the path.
public partial class ChangeNavigate
{
    /// <summary>The resource that the path leads to, or none.</summary>
    public WrappedResource? GetWalkedPathResource(WrappedResource parentWrappedResource) =>
        WalkPath(parentWrappedResource, 0, canModify: false);

    /// <param name="canModify">Whether each step is replaced by the id and type of the resource that it found.</param>
    protected WrappedResource? WalkPath(WrappedResource parentWrappedResource, long date, bool canModify)
    {
        var current = parentWrappedResource;
        foreach (var step in Path)
        {
            if (FindChild(current, step) is not { } child) return null;
            // Once "%ActiveHero%" has become a hero's hash and id, a later walk goes to that hero
            // by id, even if another hero is active by then.
            if (canModify) (step.Hash, step.Id) = (child.Hash, child.ResourceId);
            current = child;
        }
        // An empty path gives the parent itself.
        return current;
    }

    static WrappedResource? FindChild(WrappedResource parent, ResourcePathElement step)
    {
        // An id above 0 decides alone: the type in the step is not compared with the resource
        // found.
        if (step.Id > 0) return parent.GetResourceByResourceId(step.Id);
        return step.ResourceType switch
        {
            Paths.ActiveHero => FindActive<HeroResource>(parent),
            Paths.ActiveTourney => FindActive<TourneyProgressResource>(parent),
            Paths.ActiveLiveEvent => FindActive<LiveEventProgressResource>(parent),
            Paths.ActiveSeason => FindActive<SeasonProgressResource>(parent),
            Paths.ActiveAdventure => FindActive<AdventureEventProgressResource>(parent),
            _ => parent.ResourceFields.Find(child => child.Hash == step.Hash),
        };
    }

    /// <summary>
    /// If several children of the type have Active at 1, the first in ResourceFields is taken.
    /// </summary>
    static WrappedResource? FindActive<T>(WrappedResource parent) where T : WrappedResource =>
        parent.ResourceFields.Find(child => child is T && child.GetInt(NameHash.Active) == 1);

    /// <summary>Steps that stand for the active resource of a kind.</summary>
    public static class Paths
    {
        public const string ActiveHero = "%ActiveHero%";
        public const string ActiveTourney = "%ActiveTourney%";
        public const string ActiveLiveEvent = "%ActiveLiveEvent%";
        public const string ActiveSeason = "%ActiveSeason%";
        public const string ActiveAdventure = "%ActiveAdventure%";
    }
}
