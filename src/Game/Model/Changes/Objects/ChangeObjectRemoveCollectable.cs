namespace Ostrevan;

/// <summary>Spends one collectable of the account, which must be of the kind and rarity that was asked for.</summary>
public class ChangeObjectRemoveCollectable : ChangeObjectRemove
{
    public int CollectableId;
    public int RarityIndex;
    public int ElementIndex;

    public ChangeObjectRemoveCollectable(ICollectable targetCollectable, long collectableResourceId) =>
        throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public bool IsSameResource(ChangeObjectRemoveCollectable? other) =>
        other != null && other.CollectableId == CollectableId && other.ElementIndex == ElementIndex
        && other.RarityIndex == RarityIndex;
}
