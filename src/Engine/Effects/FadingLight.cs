namespace Tabletop;

/// <summary>A light that flares up when it is switched on and dies down.</summary>
public sealed class FadingLight : Component
{
    float age;

    public required Light Light { get; init; }
    public float Intensity { get; init; } = 1;
    public float Seconds { get; init; } = 0.5f;

    protected internal override void OnEnabled() => Show(age = 0);

    protected internal override void OnUpdate()
    {
        if (age < Seconds) Show(age += Engine.Clock.Delta);
    }

    void Show(float at)
    {
        var left = Math.Clamp(1 - at / Seconds, 0, 1);
        Light.Intensity = Intensity * left * left;
    }
}
