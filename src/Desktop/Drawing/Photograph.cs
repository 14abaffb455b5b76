using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>What a stage looked like from one place. Alpha tells where the bare table is seen, on which shadows fall.</summary>
/// <param name="ToPicture">Takes a point of the world to the photograph, x and y from −1 to 1.</param>
/// <param name="Eye">From where it was taken.</param>
/// <param name="Passing">What it shows of things that come and go.</param>
sealed record Photograph(RenderTarget Picture, Matrix4x4 ToPicture, Vector3 Eye, List<MeshDrawing> Passing) : IDisposable
{
    public void Dispose() => Picture.Dispose();
}
