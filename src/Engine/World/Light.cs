namespace Tabletop;

public enum ShadowKind { None, Soft }

/// <summary>Shines along its own z on everything, as the sun does, or from its place in all directions.</summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = new(1.12f, 0.98f, 0.80f);
    public float Intensity { get; set; } = 1;
    /// <summary>How far a lamp reaches; 0 is a sun.</summary>
    public float Range { get; set; }
    /// <summary>Only the first sun throws shadows.</summary>
    public ShadowKind Shadows { get; set; }
    /// <summary>Belongs to scenery that never moves, as a candle does, not to a spell that flies by.</summary>
    public bool IsSet { get; set; }
    /// <summary>Which render layers are lit, one bit each.</summary>
    public int LayerMask { get; set; } = -1;

    protected internal override void OnEnabled() => Engine.World.Lights.Add(this);
    protected internal override void OnDisabled() => Engine.World.Lights.Remove(this);

    internal WorldLight Describe() =>
        new(Transform.Forward, Color, Intensity, Transform.Position, Range, Shadows == ShadowKind.Soft, IsSet);
}
