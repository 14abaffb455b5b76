namespace Ostrevan.Adventure;

public class NodeStepPortal : NodeStep
{
    public int ConnectedNodeId;

    /// <summary>Passed without being shown.</summary>
    public bool Invisible;

    public override bool CanCompleteGenerically => true;
    public override bool IsInvisible => Invisible;

    public override bool CanCompleteInvisibly(Member member, IAdventureContainerData containerData) => Invisible;
}
