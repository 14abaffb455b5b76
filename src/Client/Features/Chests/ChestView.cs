namespace Ostrevan.Client;

/// <summary>Keeps the whole chest in the picture, whatever shape that has.</summary>
sealed class ChestView : Component
{
    const float Usual = 34, LeastWidth = 30;

    public required Camera Camera { get; init; }

    /// <summary>The first picture is drawn before the first update.</summary>
    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    void Fit() =>
        Camera.FieldOfView = MathF.Max(Usual, 2 * MathF.Atan(MathF.Tan(LeastWidth * MathF.PI / 360) / Camera.Aspect) * 180 / MathF.PI);
}
