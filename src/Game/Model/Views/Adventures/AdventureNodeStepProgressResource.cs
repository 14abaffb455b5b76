namespace Ostrevan;

/// <summary>What one step of an adventure keeps.</summary>
public abstract class AdventureNodeStepProgressResource : WrappedResource
{
    public int NodeId => GetInt(NameHash.NodeId);
    public int StepIndex => GetInt(NameHash.StepIndex);

    /// <summary>A recipe that makes a record like this one.</summary>
    public abstract ResourceChange Clone();

    public override void OnAdd(WrappedResource? parentResource) => Run(parentResource).NodeStepSaveData.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Run(parentResource).NodeStepSaveData.Remove(this);

    protected static AdventureProgressResource Run(WrappedResource? parentResource) =>
        parentResource as AdventureProgressResource ?? throw new InvalidOperationException(
            "Adventure Node Step Progress Resource is not on an adventure progress resource!");
}
