using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A photograph that is being taken, strip by strip, so that no frame takes long.</summary>
sealed class Exposure : IDisposable
{
    readonly Studio studio;
    readonly WorldPicture view;
    readonly List<MeshDrawing> set;
    readonly RenderTarget light, reflection;
    readonly int strips;
    int strip;

    /// <param name="seen">May change while the exposure lasts.</param>
    /// <param name="from">Another eye on the same things.</param>
    /// <param name="withPassing">Or without what will be taken away.</param>
    public Exposure(Studio studio, WorldPicture seen, Vector2 size, int strips, WorldPicture? from = null, bool withPassing = true)
    {
        (this.studio, this.strips) = (studio, strips);
        (view, set) = (from ?? seen.CopyView(), seen.Meshes.FindAll(drawing => drawing.IsSet && (withPassing || !drawing.IsPassing)));
        using var mirrored = new RenderTarget((int)size.X / 3, (int)size.Y / 3, isBright: true);
        studio.Painter.Paint(view, set, mirrored, reflection: null, rows: ..);
        reflection = studio.Darkroom.Soften(mirrored, 1);
        light = new RenderTarget((int)size.X, (int)size.Y, SmoothBuffers.AreAvailable, isBright: true);
    }

    /// <summary>Paints one more strip; null until it was the last one.</summary>
    public Photograph? Advance()
    {
        studio.Painter.Paint(view, set, light, reflection, rows: (light.Height * strip / strips)..(light.Height * (strip + 1) / strips));
        return ++strip < strips ? null : new Photograph(studio.Darkroom.Develop(light, view), view.View * view.Projection);
    }

    public void Dispose()
    {
        light.Dispose();
        reflection.Dispose();
    }
}
