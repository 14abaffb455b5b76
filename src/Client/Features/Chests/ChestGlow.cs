namespace Ostrevan.Client;

/// <summary>What shines out of a chest: through the gap while it rattles, and over the whole table once it is open.</summary>
sealed class ChestGlow : Component
{
    const float Leaking = 0.25f, SecondsToFull = 0.12f, SecondsToRest = 0.9f, Resting = 0.6f;

    float age;

    public required Light Light { get; init; }

    /// <summary>Seconds until the lid flies up.</summary>
    public required float Opening { get; init; }
    public required float Intensity { get; init; }

    protected override void OnEnabled() => Show(age = 0);
    protected override void OnUpdate() => Show(age += Engine.Clock.Delta);

    void Show(float at)
    {
        var open = at - Opening;
        Light.Intensity = Intensity * (open < 0 ? Leaking * Math.Clamp(at / Opening, 0, 1)
            : open < SecondsToFull ? float.Lerp(Leaking, 1, open / SecondsToFull)
            : float.Lerp(1, Resting, Math.Clamp((open - SecondsToFull) / SecondsToRest, 0, 1)));
    }
}
