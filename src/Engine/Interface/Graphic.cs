using System.Numerics;

namespace Tabletop;

/// <summary>Something that an interface object shows inside its rectangle.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Multiplies the colour; widgets and cross-fades change it.</summary>
    public Color Tint { get; set; } = Color.White;

    public bool RaycastTarget { get; set; } = true;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Adds the graphic's quads, in own coordinates.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Whether a point in own coordinates hits the graphic.</summary>
    protected internal virtual bool Contains(Vector2 localPoint) => Rectangle?.Rect.Contains(localPoint) == true;
}

/// <summary>Shapes how everything below an object is drawn: clips, masks, effects.</summary>
public interface IDrawModifier
{
    void Modify(Painter painter);
}

/// <summary>Can let a point pass that a graphic below the same object would take.</summary>
public interface IRaycastFilter
{
    bool LetsHit(Vector2 canvasPoint);
}
