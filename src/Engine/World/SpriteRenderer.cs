using System.Numerics;

namespace Tabletop;

/// <summary>Shows a picture upright in the world, as sharply as the camera sees it. One unit of the object is its height.</summary>
public sealed class SpriteRenderer : Renderer
{
    static readonly Mesh sheet = new("Sheet",
    [
        new(new Vector3(-0.5f, -0.5f, 0), -Vector3.UnitZ, new Vector2(0, 1)),
        new(new Vector3(-0.5f, 0.5f, 0), -Vector3.UnitZ, new Vector2(0, 0)),
        new(new Vector3(0.5f, 0.5f, 0), -Vector3.UnitZ, new Vector2(1, 0)),
        new(new Vector3(0.5f, -0.5f, 0), -Vector3.UnitZ, new Vector2(1, 1)),
    ], [0, 1, 2, 0, 2, 3]);

    public SpriteRenderer() => SharedMaterial = new Material("Sprite", new Surface(Color.White, Shading.Plain, IsVeil: true));

    public Sprite? Sprite { get; set; }

    public override Bounds Bounds => sheet.Bounds.Placed(Placement);

    Matrix4x4 Placement => Sprite is { } shown
        ? Matrix4x4.CreateScale(shown.Size.X / shown.Size.Y, 1, 1) * Transform.ToWorld
        : Transform.ToWorld;

    protected internal override void Draw(WorldPicture picture)
    {
        if (Sprite is not { } sprite) return;
        var pixels = Transform.WorldScale.Y * picture.PixelsPerUnitAt(Transform.Position, Engine.Screen.PixelSize.Y);
        if (sprite.GetTexture(pixels / sprite.Size.Y) is { } texture) picture.Add(sheet, Placement, Shown with { Texture = texture });
    }

    /// <summary>Draws any texture on the same sheet.</summary>
    internal static void Draw(WorldPicture picture, in Matrix4x4 placement, in Surface surface) => picture.Add(sheet, placement, surface);
}
