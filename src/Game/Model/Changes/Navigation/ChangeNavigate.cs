/*
 * Runs nested changes on a resource that is reached by a path of steps below the parent. The
 * constructors turn text or an id into steps, Evaluate walks them without touching them, and Apply
 * walks them and pins each one to the child it found. The nested changes then run in a context
 * moved to the target. PathText turns the steps back into text that ParseStep can read.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the resource at the end of a path of children.</summary>
public class ChangeNavigate : ResourceChange
{
    [BlobPack] public List<ResourcePathElement> Path = [];

    /// <summary>The resource that the path led to, once applied.</summary>
    public ResourceMinimalDescription? ResourceMinimalDescription;

    public ChangeNavigate() { }

    public ChangeNavigate(long resourceId, params ResourceChange[]? then)
    {
        Path = [new ResourcePathElement(resourceId)];
        Then = then;
    }

    /// <param name="path">Steps between slashes: a type or a placeholder, an id, or both as in "Hero(12)".</param>
    public ChangeNavigate(string path, params ResourceChange[]? then)
    {
        Path = [.. path.Split('/').Select(ParseStep)];
        Then = then;
    }

    public ChangeNavigate(string path, Queue<Token> tokens, RecipeParser parser)
        : this(path, parser.ExpectResourceChangeArray(tokens)) => ResourceMinimalDescription =
        parser.SoftExpectLogPart(tokens, parser.ExpectResourceMinimalDescription);

    public override ResourceChange Clone()
    {
        var copy = (ChangeNavigate)base.Clone();
        // Apply rewrites steps in place, so the copy needs elements of its own; with shared ones,
        // applying one change would redirect the other.
        copy.Path = Path.ConvertAll(step => new ResourcePathElement(step.Hash, step.Id));
        return copy;
    }

    public override void Apply(ChangeContext context)
    {
        // Steps before a break in the path have already been pinned when this throws.
        var target = WalkPath(context.Parent, context.Date, canModify: true)
            ?? throw new InvalidOperationException("path not found!");
        // Built before the nested changes run on the target.
        ResourceMinimalDescription = new ResourceMinimalDescription(target);
        base.Apply(context.At(target));
    }

    /// <summary>
    /// A broken path gives false here, where Apply would throw. The walk must not modify the steps,
    /// or a mere check would pin a placeholder to the hero active at that moment.
    /// </summary>
    public override bool Evaluate(ChangeContext context) =>
        WalkPath(context.Parent, context.Date, canModify: false) is { } target && base.Evaluate(context.At(target));

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        // The name is written literally, so a derived class that does not override this is written
        // as a ChangeNavigate with its path.
        sb.Append(Invariant, $"{{ChangeNavigate,\"{PathText(forLogs)}\",");
        StringifyThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"Path\":\"{PathText(forLogs: false)}\"");
        return true;
    }

    /// <summary>Whether the other path leads through the same types; ids are not compared.</summary>
    public bool ComparePath(List<ResourcePathElement>? comparePath) =>
        comparePath != null && Path.Select(step => step.Hash).SequenceEqual(comparePath.Select(step => step.Hash));

    /// <summary>
    /// "Hero(12)" splits into "Hero" and "12)"; the pattern drops the last character and 12 is
    /// parsed. "12" alone becomes an id and "Hero" alone a type. "Hero()" leaves no digits and
    /// throws.
    /// </summary>
    static ResourcePathElement ParseStep(string step)
    {
        var parts = step.Split('(');
        if (parts.Length == 2)
            return parts[1] is [.. var idText, _] && long.TryParse(idText, Invariant, out var typedId)
                ? new ResourcePathElement(parts[0], typedId)
                : throw new FormatException("id parse problemo");
        return long.TryParse(step, Invariant, out var id) ? new ResourcePathElement(id) : new ResourcePathElement(step);
    }

    /// <summary>
    /// A step of type Hero with id 12 is "Hero(12)" in logs and "12" elsewhere. Without an id above
    /// 0, the second form falls back to the type name of the hash.
    /// </summary>
    string PathText(bool forLogs) => string.Join('/', Path.Select(step =>
        forLogs ? string.Create(Invariant, $"{step.ResourceType}({step.Id})")
        : step.Id > 0 ? step.Id.ToString(Invariant)
        : ResourceCache.HashType[step.Hash]));

    // Walking the path.

    /// <summary>The resource that the path leads to, or none.</summary>
    public WrappedResource? GetWalkedPathResource(WrappedResource parentWrappedResource) =>
        WalkPath(parentWrappedResource, 0, canModify: false);

    /// <param name="canModify">Whether each step is replaced by the id and type of the resource that it found.</param>
    protected WrappedResource? WalkPath(WrappedResource parentWrappedResource, long date, bool canModify)
    {
        var current = parentWrappedResource;
        foreach (var step in Path)
        {
            // One missing child ends the whole walk; no later step is tried.
            if (FindChild(current, step) is not { } child) return null;
            // The id written here takes precedence in FindChild, so walking again reaches the same
            // resource even after the active one has changed.
            if (canModify) (step.Hash, step.Id) = (child.Hash, child.ResourceId);
            current = child;
        }
        return current;
    }

    static WrappedResource? FindChild(WrappedResource parent, ResourcePathElement step)
    {
        // The id is looked up without checking the type, so in "Hero(12)" only 12 matters for
        // finding the child.
        if (step.Id > 0) return parent.GetResourceByResourceId(step.Id);
        // Placeholders are matched by name before the hash is used; any other step takes the first
        // child whose hash equals its own.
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
    /// Both conditions count: a child of another type with Active at 1 is passed over, and so is an
    /// inactive one of type T.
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
