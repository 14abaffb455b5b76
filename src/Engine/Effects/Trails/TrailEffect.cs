using System.Numerics;

namespace Tabletop;

/// <summary>Flies along a smooth way of a few points on the interface, turned into its direction, or upright with a picture. When it
/// has arrived it tells so, lets its particles run out and goes back to its pool.</summary>
public class TrailEffect : Component
{
    const float SamplesPerSecond = 120;

    /// <param name="Point">In the parent's coordinates.</param>
    /// <param name="Time">Seconds to the next point.</param>
    public readonly record struct TrailData(Vector3 Point, float Time);

    readonly List<Vector3> way = [];
    Action? onComplete;
    float elapsed, total, fadeOut;
    bool ignoresRotation;
    Vector3 position;
    float trailSeconds;
    Sprite? icon;
    TaskHandle finishing;

    public bool PlayParticlesOnStart { get; set; }
    public bool DestroyOnComplete { get; set; } = true;
    public List<ParticleSystem> Particles { get; init; } = [];
    public Trail? TrailRenderer { get; set; }
    public Image? MainImage { get; set; }
    public bool Playing { get; private set; }

    /// <summary>A way in a bow between two points.</summary>
    /// <param name="offset">How far the bow bends, as a share of the way; a negative one bends it to the other side.</param>
    /// <param name="maxRandModifier">The bow is drawn between a twentieth and this share of it.</param>
    public static List<TrailData> CalculateTrailData(
        Vector3 startPos, Vector3 endPos, float travelTime, float offset, float maxRandModifier = 1,
        float firstHalfTravelTimeModifier = 1, float secondHalfTravelTimeModifier = 1, Vector3? midPoint = null,
        Vector3? toDestination = null)
    {
        var direction = toDestination ?? endPos - startPos;
        var middle = midPoint ?? startPos + direction * 0.5f;
        var bow = new Between(0.05f, maxRandModifier).Draw() * offset;
        var unit = travelTime / (firstHalfTravelTimeModifier + secondHalfTravelTimeModifier);
        return
        [
            new(startPos, unit * firstHalfTravelTimeModifier),
            new(middle + new Vector3(direction.Y, -direction.X, 0) * bow, unit * secondHalfTravelTimeModifier),
            new(endPos, 0),
        ];
    }

    /// <param name="fadeOutTime">The last seconds, in which the picture fades; −1 keeps it.</param>
    public void Init(IReadOnlyList<TrailData> pData, bool ignoreRotation = false, Action? onComplete = null, float fadeOutTime = -1,
        string mainImageAddress = "")
    {
        finishing.Kill();
        this.onComplete = onComplete;
        // Coins and crowns that rise would stand on their heads.
        ignoresRotation = ignoreRotation || mainImageAddress.Length > 0;
        fadeOut = fadeOutTime;
        (elapsed, total) = (0, pData.Sum(point => point.Time));
        position = pData[0].Point with { Z = 0 };
        Transform.LocalPosition = position;
        TrailRenderer?.Clear();
        if (mainImageAddress.Length > 0) BeginLoadMainImage(mainImageAddress);
        if (MainImage != null) MainImage.Alpha = 1;
        ShowImage();
        Sample(pData);
        Playing = true;
        foreach (var system in Particles)
        {
            system.Object.SetActive(true);
            system.Emission = true;
            system.Play();
        }
    }

    public void Init(IReadOnlyList<TrailData> pData, Color particleColour, bool ignoreRotation = false, string mainImageAddress = "")
    {
        SetParticleColours(particleColour);
        Init(pData, ignoreRotation, null, -1, mainImageAddress);
    }

    /// <summary>Shows the effect where it is, without a way.</summary>
    public void Init(Color particleColour, float trailLengthMultiplier = 1, bool playImmediately = true)
    {
        SetParticleColours(particleColour);
        foreach (var system in Particles) system.Emission = playImmediately;
        if (TrailRenderer != null) TrailRenderer.Seconds = playImmediately ? trailSeconds * trailLengthMultiplier : 0;
    }

    /// <summary>The picture takes the place of the one before as soon as it is there.</summary>
    public void BeginLoadMainImage(string imageAddress)
    {
        if (MainImage == null) return;
        DropIcon();
        Engine.Assets.Load<Sprite>(imageAddress, SetMainImage, this);
    }

    public void SetMainImage(Sprite? sprite)
    {
        DropIcon();
        icon = sprite;
        if (MainImage != null) MainImage.OverrideSprite = sprite;
        ShowImage();
    }

    /// <summary>A picture that is still on its way would be a white sheet.</summary>
    void ShowImage()
    {
        if (MainImage != null) MainImage.Enabled = MainImage.Sprite != null || MainImage.OverrideSprite != null;
    }

    protected internal override void OnCreated()
    {
        if (trailSeconds == 0) trailSeconds = TrailRenderer?.Seconds ?? 0;
        // Its last flight may have cut the trail short.
        TrailRenderer?.Seconds = trailSeconds;
        Playing = false;
        foreach (var system in Particles) system.Emission = PlayParticlesOnStart;
    }

    protected internal override void OnDestroyed()
    {
        finishing.Kill();
        onComplete = null;
        way.Clear();
        DropIcon();
    }

    protected internal override void OnUpdate()
    {
        if (!Playing) return;
        elapsed += Engine.Clock.Delta;
        var step = total > 0 ? (int)(elapsed / total * way.Count) : way.Count;
        if (step >= way.Count)
        {
            Complete();
            return;
        }
        if (fadeOut > 0 && MainImage != null) MainImage.Alpha = Math.Clamp((total - elapsed) / fadeOut, 0, 1);
        MoveTo(way[step]);
    }

    void MoveTo(Vector3 next)
    {
        var x = next.X - position.X;
        var y = next.Y - position.Y;
        if (x == 0 && y == 0) return;
        // The effect is drawn as if it fell.
        if (!ignoresRotation) Transform.LocalAngles = new Vector3(0, 0, MathF.Atan2(x, -y) * 180 / MathF.PI);
        Transform.LocalPosition = position = next;
    }

    void Complete()
    {
        Playing = false;
        if (way.Count > 0) MoveTo(way[^1]);
        if (fadeOut > 0 && MainImage != null) MainImage.Alpha = 0;
        var done = onComplete;
        onComplete = null;
        done?.Invoke();
        if (DestroyOnComplete && this.Exists()) finishing = Engine.Tasks.Start(Finish().PausedWith(this), under: Object);
    }

    IEnumerator<Wait> Finish()
    {
        var seconds = TrailRenderer?.Seconds ?? 0;
        foreach (var system in Particles)
        {
            system.Stop();
            seconds = MathF.Max(seconds, system.StartLifetime.Max);
        }
        yield return Wait.Seconds(seconds);
        ObjectPoolController.Destroy(Object);
    }

    void SetParticleColours(Color color)
    {
        foreach (var system in Particles) system.StartColor = color;
        if (TrailRenderer == null) return;
        TrailRenderer.StartColor = color.WithAlpha(color.A * 0.5f);
        TrailRenderer.EndColor = color.WithAlpha(0);
    }

    /// <summary>Runs a curve through all points in advance, so that a frame only picks a place on it.</summary>
    void Sample(IReadOnlyList<TrailData> points)
    {
        way.Clear();
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var step = points[i].Time > 0 ? 1 / (points[i].Time * SamplesPerSecond) : 1;
            for (var share = 0f; share < 1; share += step)
                way.Add(Curve.At(Flat(points, i - 1), Flat(points, i), Flat(points, i + 1), Flat(points, i + 2), share));
        }
    }

    static Vector3 Flat(IReadOnlyList<TrailData> points, int index) => points[Math.Clamp(index, 0, points.Count - 1)].Point with { Z = 0 };

    void DropIcon()
    {
        if (icon == null) return;
        if (MainImage.Exists()) MainImage.OverrideSprite = null;
        Engine.Assets.Release(icon);
        icon = null;
    }
}
