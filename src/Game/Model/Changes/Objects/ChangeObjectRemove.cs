/*
 * Takes one child out of the parent in the context, found by its id or, while the id is 0, by its
 * type hash. Apply looks the target up, writes its identity and a description into the change,
 * removes it and only then runs the base class. Evaluate uses the same lookup but alters nothing.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Removes a child resource.</summary>
public class ChangeObjectRemove : NamedChange
{
    /// <summary>0 for the first child of the type. Once applied, the id of the removed resource.</summary>
    [BlobPack] public long ResourceId;

    public ResourceMinimalDescription? ResourceMinimalDescription;

    public ChangeObjectRemove() { }

    public ChangeObjectRemove(long resourceId) => ResourceId = resourceId;

    public ChangeObjectRemove(string type, long resourceId = 0) : base(type) => ResourceId = resourceId;

    public ChangeObjectRemove(WrappedResource resource) : base(resource.Hash) => ResourceId = resource.ResourceId;

    public ChangeObjectRemove(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectLong(tokens)) => ResourceMinimalDescription =
        parser.SoftExpectLogPart(tokens, parser.ExpectResourceMinimalDescription);

    public WrappedResource? RemovedResource { get; private set; }

    /// <summary>
    /// Gives null before Apply has run, and also when the removed resource is not a T.
    /// </summary>
    public T? GetResource<T>() where T : WrappedResource => RemovedResource as T;

    public override void Apply(ChangeContext context)
    {
        RemovedResource = FindTarget(context.Parent) ?? throw new InvalidOperationException(string.Create(
            Invariant,
            $"resource not found to remove! kingdomId: {context.Kingdom?.KingdomId} ResourceId:{ResourceId} Hash:{Hash}"));
        // The check belongs here: the next line overwrites the 0, and after the removal the target
        // would be missing from the count.
        if (ResourceId == 0) ReportSeveralMatches(context.Parent);
        (ResourceId, Hash) = (RemovedResource.ResourceId, RemovedResource.Hash);
        // Described while the child is still in place, before RemoveChild calls its OnRemove and
        // deletes it.
        ResourceMinimalDescription = new ResourceMinimalDescription(RemovedResource);

        context.Parent.RemoveChild(RemovedResource, context.Storage);
        base.Apply(context);
    }

    public override bool Evaluate(ChangeContext context) => FindTarget(context.Parent) != null && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{ChangeObjectRemove,\"{ResourceType}\", {ResourceId}}}");

    /// <summary>
    /// A given id decides alone and the hash is not compared. With id 0 the first match in list
    /// order wins: for children 5 and 9 of the same hash that is 5, which Apply then stores as
    /// ResourceId.
    /// </summary>
    WrappedResource? FindTarget(WrappedResource parent) => ResourceId != 0
        ? parent.GetResourceByResourceId(ResourceId)
        : parent.ResourceFields.Find(child => child.Hash == Hash);

    void ReportSeveralMatches(WrappedResource parent)
    {
        var matches = parent.ResourceFields.Count(child => child.Hash == Hash);
        if (matches > 1)
            Console.WriteLine(string.Create(
                Invariant,
                $"Removing resource from parent {parent.ResourceId} based on hash {Hash}, "
                + $"but {matches} matches were found. Removing the first one."));
    }
}
