/*
 * Tracks which nodes of a season adventure have been rewarded, on top of the progress kept by the
 * base class.
 */
namespace Ostrevan;

/// <summary>A run through the adventure of a season.</summary>
public class AdventureSeasonProgressResource : AdventureProgressResource
{
    /// <summary>
    /// Must come before any flag is read, because the wrapper throws while it has no parent.
    /// </summary>
    public AdventureSeasonProgressResource() => RewardedNodes.SetParent(this);

    /// <summary>By node id.</summary>
    public BitArrayWrapper RewardedNodes { get; } = new(ResourceCache.RewardedNodes, ResourceCache.CompletedNodesArrayLength);

    public bool IsNodeRewarded(int nodeId) => RewardedNodes.IsSet(nodeId);

    public static new ChangeObjectAdd Create(AdventureData adventureData, int difficulty, bool active) =>
        CreateWithType(adventureData, difficulty, active, "AdventureSeasonProgress", null);
}
