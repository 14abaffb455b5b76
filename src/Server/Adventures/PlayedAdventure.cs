using System.Diagnostics.CodeAnalysis;
using Ostrevan.Adventure;

namespace Ostrevan.Server.Adventures;

/// <summary>A player's part in the adventure of an event, of which there is one run at a time.</summary>
sealed class PlayedAdventure(Member member, AdventureEventData data, AdventureData map)
{
    public PlayedAdventure(ServerContent content, Member member, AdventureEventData data)
        : this(member, data, ReadMap(content, data.GetAdventureId()))
    {
    }

    public Member Member => member;
    public AdventureEventData Data => data;
    public AdventureData Map => map;

    /// <summary>None before the player has set out.</summary>
    public AdventureEventProgressResource? Run => member.AdventureEvents.Find(run => run.EventId == data.Id);

    bool IsOpen => member.HasUnlockedAdventureEvents() && data.StartDate <= member.GetDate() && member.GetDate() < data.EndDate;

    public static AdventureData ReadMap(ServerContent content, int id) =>
        AdventureDataManager.Deserialize(content.Read(AssetAddressConstants.AdventureData(id)), id);

    public static AdventureEventData? FindEvent(int id) =>
        Array.Find(DataManager<AdventureEventData>.Inst!.AllData!, data => data.Id == id);

    public PlayedAdventure RequireOpen() => IsOpen ? this : throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");

    public AdventureEventProgressResource RequireRun() => RequireOpen().Run ?? throw new RefusedException("[ERROR]");

    /// <exception cref="RefusedException">It is not the player's turn to take this step, or it is of another kind.</exception>
    public T RequireStep<T>(int nodeId, int stepIndex) where T : NodeStep =>
        RequireRun() is var run && IsNext(run, nodeId, stepIndex, out var step) && step is T wanted
            ? wanted : throw new RefusedException("[ERROR_OUT_OF_DATE]");

    /// <summary>Another hero would bring a whole heart.</summary>
    public void RequireHero()
    {
        if (RequireRun().ActiveHeroId is not 0 and var hero && hero != member.GetActiveHero()?.ResourceId)
            throw new RefusedException("[ADVENTURE_WRONG_HERO_HEADER]");
    }

    /// <summary>What is done stays done, and is paid once. A node is begun with its first step.</summary>
    public bool IsNext(AdventureEventProgressResource run, int nodeId, int stepIndex, [NotNullWhen(true)] out NodeStep? step)
    {
        step = null;
        return !run.Completed && Array.Exists(map.NodeGroups!, group => map.TryGetNodeInGroup(nodeId, group, out _))
            && (!run.IsNodeCompleted(nodeId) || map.GetNode(nodeId).CanRevisit)
            && map.CanAccessNodeStep(nodeId, stepIndex, run) && (nodeId == run.CurrentNodeId || stepIndex == 0)
            && map.GetNode(nodeId).StepData.TryGet(stepIndex, out step);
    }

    public ChangeNavigate Complete(int nodeId, int stepIndex) => Run!.UpdateCompletedStep(member, map, data, nodeId, stepIndex);
}
