namespace Tabletop;

/// <summary>Shines along its own z on everything.</summary>
public sealed class Light : Component
{
    public Color Color { get; set; } = new(1.12f, 0.98f, 0.80f);
    public float Intensity { get; set; } = 1;
    /// <summary>Which render layers are lit, one bit each.</summary>
    public int LayerMask { get; set; } = -1;

    protected internal override void OnEnabled() => Engine.World.Lights.Add(this);
    protected internal override void OnDisabled() => Engine.World.Lights.Remove(this);
}
