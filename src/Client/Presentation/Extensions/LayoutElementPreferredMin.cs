namespace Ostrevan.Client;

/// <summary>Keeps a layout group from making its object smaller than what the object's other components prefer.</summary>
public sealed class LayoutElementPreferredMin : VyrnBehaviour, ILayoutElement
{
    public bool UsePreferredWidthAsMin { get; set; }
    public bool UsePreferredHeightAsMin { get; set; }
    public int LayoutPriority { get; set; } = 10;

    public float GetPreferred(int axis) => -1;
    public float GetFlexible(int axis) => -1;

    public float GetMinimum(int axis)
    {
        if (!(axis == 0 ? UsePreferredWidthAsMin : UsePreferredHeightAsMin)) return -1;
        if (Rectangle == null) return 0;
        var size = 0f;
        var best = int.MinValue;
        foreach (var component in Object.Components)
        {
            if (component == this || component is not ILayoutElement element || element.LayoutPriority < best) continue;
            var preferred = element.GetPreferred(axis);
            if (preferred < 0) continue;
            size = element.LayoutPriority > best ? preferred : Math.Max(size, preferred);
            best = element.LayoutPriority;
        }
        return size;
    }
}
