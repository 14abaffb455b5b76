using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>A step with the place that it belongs to.</summary>
public sealed record AdventureStepGroup(NodeGroupData NodeGroup, Node Node, NodeStep? Step, int StepIndex);
