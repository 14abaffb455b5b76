namespace Ostrevan.Client;

/// <summary>Sees as much from side to side in an upright window as one needs to find the way.</summary>
sealed class MapLens : WindowLayout
{
    const float Height = 30, LeastWidth = 28;

    public required VirtualCamera View { get; init; }

    protected override void Arrange()
    {
        var aspect = Engine.Screen.PixelSize.X / Engine.Screen.PixelSize.Y;
        View.Lens = new Lens(MathF.Max(Height, 2 * MathF.Atan(MathF.Tan(LeastWidth * MathF.PI / 360) / aspect) * 180 / MathF.PI));
    }
}
