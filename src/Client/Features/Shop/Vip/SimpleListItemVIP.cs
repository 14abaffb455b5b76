namespace Ostrevan.Client;

/// <summary>Says whether it has been collected.</summary>
public sealed class SimpleListItemVIP : SimpleListItem
{
    public SceneObject? CollectedTick { get; set; }

    public void SetCollectedMarkActive(bool active) => CollectedTick?.SetActive(active);
}
