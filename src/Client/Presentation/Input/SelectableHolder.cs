using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Something that the gamepad's pointer can jump to: a control, or what lies on one.</summary>
public sealed class SelectableHolder
{
    public Selectable? Selectable { get; set; }

    /// <summary>The control's own, or that of what stands for it.</summary>
    public Transform? Transform { get; set; }
    public RectTransform? RectTransform => Transform as RectTransform;

    /// <summary>In canvas units, y up.</summary>
    public Vector2 ScreenPosition { get; set; }

    /// <summary>An object of the world that is seen in a picture of the interface.</summary>
    public I3DInputReceiver? InputReceiver { get; init; }

    /// <summary>The pointer goes to <see cref="ScreenPosition"/>, not to the middle of the rectangle.</summary>
    public bool UseScreenPosition { get; set; }
}
