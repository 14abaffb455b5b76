namespace Tabletop;

/// <summary>Three independent switches for everything below: how visible it is, whether its controls work, and whether it
/// takes pointer hits. Nested groups combine.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set => alpha = Math.Clamp(value, 0, 1);
    }

    public bool Interactable { get; set; } = true;
    public bool BlocksRaycasts { get; set; } = true;

    /// <summary>Makes the group stand on its own, whatever the groups above say.</summary>
    public bool IgnoresParentGroups { get; set; }
}
