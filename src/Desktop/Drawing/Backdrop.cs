using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A picture-filling quad whose colour runs from bottom to top.</summary>
sealed class Backdrop
{
    static readonly ushort[] corners = [0, 1, 2, 0, 2, 3];
    readonly Mesh mesh = new("Backdrop", Quad(default, default), corners);
    (Color, Color) shown;

    public Mesh Paint(Color bottom, Color top)
    {
        if (shown == (bottom, top)) return mesh;
        shown = (bottom, top);
        mesh.Update(Quad(bottom, top), corners);
        return mesh;
    }

    static MeshVertex[] Quad(Color bottom, Color top) =>
    [
        Corner(-1, -1, bottom), Corner(-1, 1, top), Corner(1, 1, top), Corner(1, -1, bottom),
    ];

    static MeshVertex Corner(float x, float y, Color color) => new(new Vector3(x, y, 0), Vector3.UnitZ, Vector2.Zero, color.ToRgba());
}
