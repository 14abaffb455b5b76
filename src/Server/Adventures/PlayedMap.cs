using System.Diagnostics.CodeAnalysis;
using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>A player's way through the stops of a map.</summary>
abstract class PlayedMap(Member member, AdventureData map)
{
    public Member Member => member;
    public AdventureData Map => map;

    /// <summary>None before the player has set out.</summary>
    public abstract AdventureProgressResource? Run { get; }

    /// <summary>What the map is played for.</summary>
    public abstract IAdventureContainerData Container { get; }

    /// <exception cref="RefusedException">Its time is over.</exception>
    public abstract PlayedMap RequireOpen();

    public virtual AdventureProgressResource RequireRun() => RequireOpen().Run ?? throw new RefusedException("[ERROR]");

    /// <summary>Some maps are for the hero who has set out.</summary>
    public virtual void RequireHero()
    {
    }

    /// <summary>What a find at a stop comes to, with what has to be remembered of it.</summary>
    public virtual ResourceChange[] Pay(ResourceChange[] rewards, int nodeId) => rewards;

    public static AdventureData ReadMap(ServerContent content, int id) =>
        AdventureDataManager.Deserialize(content.Read(AssetAddressConstants.AdventureData(id)), id);

    /// <exception cref="RefusedException">It is not the player's turn to take this step, or it is of another kind.</exception>
    public T RequireStep<T>(int nodeId, int stepIndex) where T : NodeStep =>
        RequireRun() is var run && IsNext(run, nodeId, stepIndex, out var step) && step is T wanted
            ? wanted : throw new RefusedException("[ERROR_OUT_OF_DATE]");

    /// <summary>What is done stays done, and is paid once. A node is begun with its first step.</summary>
    public bool IsNext(AdventureProgressResource run, int nodeId, int stepIndex, [NotNullWhen(true)] out NodeStep? step)
    {
        step = null;
        return !run.Completed && Array.Exists(map.NodeGroups!, group => map.TryGetNodeInGroup(nodeId, group, out _))
            && (!run.IsNodeCompleted(nodeId) || map.GetNode(nodeId).CanRevisit)
            && map.CanAccessNodeStep(nodeId, stepIndex, run) && (nodeId == run.CurrentNodeId || stepIndex == 0)
            && map.GetNode(nodeId).StepData.TryGet(stepIndex, out step);
    }

    public ChangeNavigate Complete(int nodeId, int stepIndex) => Run!.UpdateCompletedStep(member, map, Container, nodeId, stepIndex);
}
