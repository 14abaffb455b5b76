using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>What the markers over a map of stops have to know, and to whom they tell what the player wants.</summary>
public interface IAdventureNodeHandler
{
    VyrnMenu ParentMenu { get; }
    AdventureMapView View { get; }
    AdventureNodeUI.NodeConfig NodeConfig { get; }
    AdventureData? ActiveAdventureData { get; }

    /// <summary>What the map is played for.</summary>
    IAdventureContainerData Container { get; }

    /// <summary>None before the player has set out.</summary>
    AdventureProgressResource? AdventureProgress { get; }

    /// <summary>Where the player may take the next step.</summary>
    int[] NextNodeIds { get; }
    int NextStepIndex { get; }

    /// <summary>Knows what the map's currencies look like.</summary>
    IResourceCurrencyParent CurrencyParent { get; }

    /// <summary>Where one begins who cannot take the next step. Keys would go to another stop, and that puts the card away.</summary>
    RectTransform? Help { get; }

    void ChangeNodes(int id, bool force = false);
    void MovePin(int? node);
    void ShowForkNote();
    void DoSelectedNodeAction(Node selectedNode, int stepIndex, bool previewStep, bool alternateFunction);
    List<ResourceChange> GetRewardStepRewards(NodeStepReward nodeStepReward, int nodeId);
    IEnumerable<ResourceChange> GetFinds(Node node, int firstStep);
}
