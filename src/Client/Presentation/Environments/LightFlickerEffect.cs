using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets a light burn as a flame does: its strength wavers, and it never stands quite still.</summary>
public sealed class LightFlickerEffect : VyrnBehaviour
{
    const int FramesToPlace = 5;
    static readonly Vector3 reach = new(0.05f, 0.05f, 0.1f);

    readonly Queue<float> strengths = [];
    Vector3 rest, goal;
    float sum;
    int frames;

    /// <summary>Without one, the light of the same object.</summary>
    public Light? Light { get; set; }
    public float MinIntensity { get; set; }
    public float MaxIntensity { get; set; } = 1;
    /// <summary>Over how many frames the strength is averaged.</summary>
    public int Smoothing { get; set; } = 5;
    /// <summary>How far the light moves in a second.</summary>
    public float Speed { get; set; } = 1;

    protected override void OnStarted()
    {
        Light ??= GetComponent<Light>();
        rest = goal = Light?.Transform.LocalPosition ?? default;
    }

    protected override void OnUpdate()
    {
        if (!Light.Exists()) return;
        while (strengths.Count > 0 && strengths.Count >= Smoothing) sum -= strengths.Dequeue();
        var strength = MinIntensity + (MaxIntensity - MinIntensity) * Random.Shared.NextSingle();
        strengths.Enqueue(strength);
        Light.Intensity = (sum += strength) / strengths.Count;
        if (++frames >= FramesToPlace) (frames, goal) = (0, rest + reach * Chance.InBox());
        var place = Light.Transform.LocalPosition;
        var most = Speed * Engine.Clock.Delta;
        var way = goal - place;
        Light.Transform.LocalPosition = way.Length() <= most ? goal : place + Vector3.Normalize(way) * most;
    }
}
