namespace Ostrevan.Adventure;

/// <summary>What lies between a player and the end of an adventure.</summary>
public static class WayAhead
{
    /// <summary>More than any way takes.</summary>
    const int Endless = 1_000_000;

    /// <summary>That the shortest way takes.</summary>
    public static int CountEnergy(AdventureData map, AdventureProgressResource run)
    {
        var known = new Dictionary<int, int>();
        var here = map.GetNode(run.CurrentNodeId < 0 ? map.StartNodeId : run.CurrentNodeId);
        return (run.IsNodeCompleted(here.Id) ? 0 : CostOf(here, run.CurrentStepIndex + 1)) + CostBehind(here);

        int CostBehind(Node node)
        {
            if (known.TryGetValue(node.Id, out var cost)) return cost;
            // Whoever goes round in circles does not arrive.
            known[node.Id] = Endless;
            return known[node.Id] = (node.ConnectedNodes ?? []).Select(id => map.GetNode(id))
                .Select(next => Math.Min(Endless, CostOf(next, 0) + CostBehind(next))).DefaultIfEmpty().Min();
        }
    }

    /// <summary>Those still to be taken, by the first way where there are several.</summary>
    public static IEnumerable<NodeStep> FindSteps(AdventureData map, AdventureProgressResource run)
    {
        var node = map.GetNode(run.CurrentNodeId);
        var steps = node.StepData!.Skip(run.CurrentStepIndex + 1);
        while (node.ConnectedNodes is [var next, ..])
        {
            node = map.GetNode(next);
            steps = steps.Concat(node.StepData!);
        }
        return steps;
    }

    static int CostOf(Node node, int firstStep) => (node.StepData ?? []).Skip(firstStep).Sum(step => step.EnergyCost);
}
