using System.Numerics;

namespace Tabletop;

/// <summary>One pointer: the mouse (−1) or a touch (0 and up). Game code may make its own and send it through the event system.</summary>
public sealed class PointerData(int id = -1)
{
    public int Id { get; } = id;
    /// <summary>In canvas units, y up.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 Delta { get; set; }
    public Vector2 ScrollDelta { get; set; }
    /// <summary>0 left, 1 right, 2 middle.</summary>
    public int Button { get; set; }

    /// <summary>The object that was hit and all above it, innermost first.</summary>
    public List<SceneObject> Hovered { get; } = [];
    public RaycastHit Hit { get; set; }

    /// <summary>What was hit by the press, and which objects took the press, the click and the drag.</summary>
    public SceneObject? PressHit { get; set; }
    public SceneObject? Pressed { get; set; }
    public SceneObject? ClickTarget { get; set; }
    public SceneObject? Dragged { get; set; }
    public bool IsDown { get; set; }
    public bool IsDragging { get; set; }

    /// <summary>The press ends because the input was shut or the window left, not by the player: nothing is clicked.</summary>
    public bool IsGivenUp { get; internal set; }
}

public readonly record struct RaycastHit(SceneObject? Object, Canvas? Canvas)
{
    public bool IsValid => Object.Exists();
}
