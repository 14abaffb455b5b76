using System.Numerics;

namespace Tabletop;

/// <summary>A short text that stands in the world, centred on its object. One unit of the object is the height of a line.</summary>
public sealed class WorldLabel : Renderer
{
    const float FontSize = 64, Margin = 8;

    string text = "";
    Texture? picture;
    Vector2 size;

    public WorldLabel() => SharedMaterial = new Material("Text", new Surface(Color.White, Shading.Plain, IsVeil: true));

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            Drop();
        }
    }

    public TextLook Look { get; init; } = new(Outline: 6, OutlineColor: Color.Parse("1c1210"));

    public override Bounds Bounds => new(Transform.Position - Transform.WorldScale, Transform.Position + Transform.WorldScale);

    protected internal override void Draw(WorldPicture view)
    {
        if (text == "") return;
        if (picture == null) Paint();
        var placement = Matrix4x4.CreateScale(size.X, size.Y, 1) * Transform.ToWorld;
        SpriteRenderer.Draw(view, placement, Shown with { Texture = picture });
    }

    protected internal override void OnDestroyed() => Drop();

    void Paint()
    {
        var layout = new TextLayout(
            [new TextSection(null, [new TextRun(text, new TextStyle(FontSize, true))])], TextAlignment.Left, null, Look, static _ => 1);
        picture = layout.Paint(1, Margin);
        size = new Vector2(picture!.Width, picture.Height) / FontSize;
    }

    void Drop()
    {
        picture?.Dispose();
        picture = null;
    }
}
