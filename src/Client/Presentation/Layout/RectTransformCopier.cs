using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Gives other rectangles the size, and unless told otherwise the place, of one.</summary>
public sealed class RectTransformCopier : VyrnUIBehaviour
{
    public RectTransform? SourceTransform { get; set; }
    public RectTransform?[] TargetTransforms { get; set; } = [];
    public bool OnlyCopySize { get; set; }

    public void ApplyTransform()
    {
        if (!SourceTransform.Exists()) return;
        foreach (var target in TargetTransforms)
            if (target.Exists()) Apply(SourceTransform, target);
    }

    protected override void OnCreated() => ApplyTransform();
    protected override void OnRectangleChanged() => ApplyTransform();

    void Apply(RectTransform source, RectTransform target)
    {
        if (!OnlyCopySize)
        {
            target.AnchorMin = target.AnchorMax = new Vector2(0.5f);
            target.Position = source.Position;
        }
        target.SizeDelta = source.Size;
    }
}
