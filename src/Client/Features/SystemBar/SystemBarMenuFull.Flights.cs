using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

// Gains fly from where they were won into their counters.
public sealed partial class SystemBarMenuFull
{
    const float FadeOutSeconds = 0.1f;

    static readonly Template<TrailEffect> flights = new("CurrencyFlight", BuildFlight);

    /// <summary>Where currencies without a counter fly to.</summary>
    public Transform? NonDisplayedCurrencyDestination { get; set; }

    /// <param name="startAreaScreenSpace">In canvas units; each gain sets out from somewhere in it.</param>
    public void BeginPlayGainedCurrencies(
        IEnumerable<ResourceChange> resourcesGained, Rect startAreaScreenSpace, int maxTrails = 10, float duration = 1)
    {
        foreach (var gain in resourcesGained.OfType<ChangeIntField>())
            if (ResourceCache.IsCurrencyHash(gain.Hash))
                BeginPlayGainCurrency(gain, RandomPoint(startAreaScreenSpace), Math.Max(1, Math.Min(maxTrails, gain.Value)), duration);
    }

    public TaskHandle BeginPlayGainCurrency(ChangeIntField resourceGained, Vector2 startPositionScreenSpace, int numTrails = 1, float duration = 1)
    {
        if (NetMember is not { } member) return default;
        var hash = resourceGained.Hash;
        return BeginPlayGainCurrency(GetCurrencyLabel(hash), RewardUtility.GetResourceIconAddress(hash), CurrencyDisplayList.AmountOf(member, hash),
            new Rect(startPositionScreenSpace.X, startPositionScreenSpace.Y, 0, 0), numTrails, duration);
    }

    public TaskHandle BeginPlayGainCurrency(
        Label? targetLabel, string imageAddress, int targetValue, Rect startAreaScreenSpace, int numTrails, float duration) =>
        Engine.Tasks.Start(
            PlayGainCurrencyEffectAsync(targetLabel, imageAddress, targetValue, startAreaScreenSpace, numTrails, duration), under: Object);

    IEnumerator<Wait> PlayGainCurrencyEffectAsync(
        Label? targetLabel, string imageAddress, int targetValue, Rect startArea, int numTrails, float duration)
    {
        var target = Transform.ToLocal((targetLabel?.Transform ?? NonDisplayedCurrencyDestination ?? Transform).Position);
        var side = Random.Shared.NextSingle() > 0.5f ? -1 : 1;
        var (shortest, longest) = (float.MaxValue, 0f);
        for (var i = 0; i < numTrails; i++)
        {
            var start = Transform.ToLocal(new Vector3(RandomPoint(startArea), 0));
            var half = duration * Between(0.75f, 1.25f) / 2;
            (shortest, longest) = (Math.Min(shortest, 2 * half), Math.Max(longest, 2 * half));
            var bend = (i % 2 == 0 ? -side : side) * Between(0.05f, Math.Min(numTrails * 0.225f, 0.5f));
            Launch(start, target, bend, half, imageAddress);
        }
        yield return Wait.Seconds(shortest);
        if (targetLabel.Exists()) yield return Wait.For(CountUpAsync(targetLabel, targetValue, Math.Max(longest - shortest + 0.1f, 0.1f)));
    }

    void Launch(Vector3 start, Vector3 target, float bend, float half, string imageAddress)
    {
        var way = target - start;
        var middle = start + way / 2 + bend * new Vector3(way.Y, -way.X, 0);
        var flight = ObjectPoolController.Instantiate(flights, Transform).GetComponent<TrailEffect>()!;
        flight.Init([new(start, half), new(middle, half), new(target, 0)], fadeOutTime: FadeOutSeconds, mainImageAddress: imageAddress);
    }

    IEnumerator<Wait> CountUpAsync(Label label, int targetValue, float seconds)
    {
        if (!int.TryParse(label.Text, NumberStyles.AllowThousands, LocalizationManager.NumberCulture, out var from)) from = 0;
        for (var elapsed = 0f; elapsed < seconds; elapsed += Engine.Clock.Delta)
        {
            label.Text = ((int)Math.Round(from + elapsed / seconds * (targetValue - (double)from))).Localize();
            yield return Wait.NextFrame;
        }
        label.Text = targetValue.Localize();
    }

    void PreloadFlight() => ObjectPoolController.Preload(flights, Transform);

    static TrailEffect BuildFlight()
    {
        var flight = Kit.Flight();
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        flight.MainImage = picture;
        foreach (var particles in flight.Particles) particles.StartColor = Palette.Light;
        (flight.TrailRenderer!.StartColor, flight.TrailRenderer.EndColor) = (Palette.Light.WithAlpha(0.6f), Palette.Light.WithAlpha(0));
        flight.Object.Add(new SceneObject("Picture", new RectTransform { SizeDelta = new Vector2(44, 44) }) { picture });
        return flight;
    }

    static Vector2 RandomPoint(Rect area) =>
        new(area.X + Random.Shared.NextSingle() * area.Width, area.Y + Random.Shared.NextSingle() * area.Height);

    static float Between(float low, float high) => low + Random.Shared.NextSingle() * (high - low);
}
