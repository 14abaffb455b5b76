/*
 * Narrows the inherited removal to a collectable that was explicitly chosen and that fits a wanted
 * id and rarity. The wish is copied from a target at construction, while the resource to spend may
 * be filled in later through ResourceId. Apply and Evaluate share one check, so the same fault
 * makes the first throw and the second answer false.
 */
namespace Ostrevan;

/// <summary>Spends one collectable of the account, which must be of the kind and rarity that was asked for.</summary>
public class ChangeObjectRemoveCollectable : ChangeObjectRemove
{
    public int CollectableId;
    public int RarityIndex;
    /// <summary>
    /// Compared in IsSameResource only; the check before a removal leaves the element out.
    /// </summary>
    public int ElementIndex;

    /// <param name="collectableResourceId">The one to spend; 0 as long as it is not chosen.</param>
    public ChangeObjectRemoveCollectable(ICollectable targetCollectable, long collectableResourceId)
    {
        Hash = targetCollectable.ResourceHash;
        CollectableId = targetCollectable.CollectableId;
        RarityIndex = targetCollectable.RarityIndex;
        ElementIndex = targetCollectable.ElementIndex;
        ResourceId = collectableResourceId;
    }

    public override void Apply(ChangeContext context)
    {
        if (FindFault(context.Parent) is { } fault) throw new InvalidOperationException(fault);
        base.Apply(context);
    }

    public override bool Evaluate(ChangeContext context) => FindFault(context.Parent) == null && base.Evaluate(context);

    public bool IsSameResource(ChangeObjectRemoveCollectable? other) =>
        other != null && other.CollectableId == CollectableId && other.ElementIndex == ElementIndex
        && other.RarityIndex == RarityIndex;

    string? FindFault(WrappedResource parent)
    {
        // The base class would read 0 as "first child of the type" and spend a collectable that
        // nobody chose.
        if (ResourceId == 0) return "ChangeObjectRemoveCollectable has not had its resource applied!";
        if (parent.GetResourceByResourceId(ResourceId) is not ICollectable collectable)
            return "Target resource is not an ICollectable type!";
        return collectable.Matches(CollectableId, RarityIndex)
            ? null
            : "Target resources does not match the requirements for this object removal";
    }
}
