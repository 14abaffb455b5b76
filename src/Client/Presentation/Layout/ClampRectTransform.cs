using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets its rectangle stretch between two edges, but not beyond the size that a layout element prefers.</summary>
public sealed class ClampRectTransform : VyrnBehaviour
{
    const float Same = 9.9999994e-11f;

    Vector2 offsetMin, offsetMax;
    bool ignoresChanges = true;

    /// <summary>A wish of 0 or less leaves that direction alone.</summary>
    public LayoutElement? LayoutOptions { get; init; }
    /// <summary>Left and bottom. 0 stands for those that the rectangle has at first.</summary>
    public Vector2 OffsetMin { get => offsetMin; init => offsetMin = value; }
    /// <summary>Right and top. 0 stands for those that the rectangle has at first.</summary>
    public Vector2 OffsetMax { get => offsetMax; init => offsetMax = value; }

    protected override void OnCreated()
    {
        if (LayoutOptions == null || Rectangle is not { } rectangle)
        {
            Enabled = false;
            return;
        }
        if (offsetMax.LengthSquared() < Same) offsetMax = rectangle.OffsetMax;
        if (offsetMin.LengthSquared() < Same) offsetMin = rectangle.OffsetMin;
        ignoresChanges = false;
        Clamp();
    }

    protected override void OnRectangleChanged() => Clamp();

    void Clamp()
    {
        if (ignoresChanges) return;
        // Each of these changes is told, too.
        ignoresChanges = true;
        var rectangle = Rectangle!;
        var most = new Vector2(LayoutOptions!.PreferredWidth, LayoutOptions.PreferredHeight);
        if (most.X > 0)
        {
            rectangle.SetLeftRight(offsetMin.X, offsetMax.X);
            if (rectangle.Width > most.X) rectangle.SizeDelta += new Vector2(most.X - rectangle.Width, 0);
        }
        if (most.Y > 0)
        {
            rectangle.SetTopBottom(offsetMax.Y, offsetMin.Y);
            if (rectangle.Height > most.Y) rectangle.SizeDelta += new Vector2(0, most.Y - rectangle.Height);
        }
        ignoresChanges = false;
    }
}
