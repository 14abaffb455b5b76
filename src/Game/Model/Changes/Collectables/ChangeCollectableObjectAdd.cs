namespace Ostrevan;

/// <summary>Adds one of several collectables; which one is settled when the change is applied.</summary>
public abstract class ChangeCollectableObjectAdd : ChangeObjectAdd
{
    protected ChangeCollectableObjectAdd(int hash, int[] collectableIds) : base(hash, []) =>
        throw new NotImplementedException();

    /// <summary>The candidates.</summary>
    public int[] CollectableIds { get; set; }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags) =>
        throw new NotImplementedException();
}
