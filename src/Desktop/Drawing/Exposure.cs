using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A photograph that is being taken, strip by strip, so that no frame takes long.</summary>
sealed class Exposure : IDisposable
{
    readonly Studio studio;
    readonly WorldPicture view;
    readonly List<MeshDrawing> set;
    readonly RenderTarget light;
    readonly int strips;
    RenderTarget? reflection;
    int strip;

    /// <param name="seen">May change while the exposure lasts.</param>
    /// <param name="from">Another eye on the same things.</param>
    /// <param name="withPassing">Or without what will be taken away.</param>
    public Exposure(Studio studio, WorldPicture seen, Vector2 size, int strips, WorldPicture? from = null, bool withPassing = true)
    {
        this.studio = studio;
        this.strips = strips;
        (view, set) = (from ?? seen.CopyView(), seen.Meshes.FindAll(drawing => drawing.IsSet && (withPassing || !drawing.IsPassing)));
        light = new RenderTarget((int)size.X, (int)size.Y, SmoothBuffers.AreAvailable, isBright: true);
    }

    /// <summary>Paints one more strip; null until it was the last one. The first strip waits until the shadows and what the table mirrors
    /// are known, which take as long.</summary>
    public Photograph? Advance()
    {
        var takesItsTime = strips > 1;
        if (takesItsTime && studio.Painter.MeasureShadows(view, set)) return null;
        if (reflection == null)
        {
            reflection = Reflect();
            if (takesItsTime) return null;
        }
        studio.Painter.Paint(view, set, light, reflection, rows: (light.Height * strip / strips)..(light.Height * (strip + 1) / strips));
        return ++strip < strips ? null : new Photograph(
            studio.Darkroom.Develop(light, view), view.View * view.Projection, view.Eye, set.FindAll(static drawing => drawing.IsPassing));
    }

    RenderTarget Reflect()
    {
        using var mirrored = new RenderTarget(light.Width / 3, light.Height / 3, isBright: true);
        studio.Painter.Paint(view, set, mirrored, reflection: null, rows: ..);
        return studio.Darkroom.Soften(mirrored, 1);
    }

    public void Dispose()
    {
        light.Dispose();
        reflection?.Dispose();
    }
}
