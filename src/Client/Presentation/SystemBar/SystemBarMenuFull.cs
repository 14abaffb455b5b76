using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The hub's bar: who plays, what they own, and the ways to mail and menu.</summary>
public sealed partial class SystemBarMenuFull : SystemBarMenu
{
    IReadOnlyList<ResourceChange> incomingResourceChanges = [];

    public Label? CoinText { get; set; }
    public Label? GemText { get; set; }
    public Label? CrownText { get; set; }
    public HeroSummary? HeroSummary { get; set; }
    public ServerStatusButton? ServerStatusDisplay { get; set; }
    /// <summary>Hidden on the hub, where there is no way back.</summary>
    public SceneObject? BackButton { get; set; }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) incomingResourceChanges = data.IncomingResourceChanges;
        ServerStatusDisplay?.Initialise(NetClient);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        base.OnPush();
        ListenToNews(true);
        PreloadFlight();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (NetMember is not { } member) return;
        RefreshDisplayedResources();
        SetNotifications(member);
        RefreshHeroSummary(member);
        OfferSeenDate = member.LastOfferSeenDate;
        RefreshFlashOffers();
        foreach (var change in incomingResourceChanges) TakeBack(change, member);
        incomingResourceChanges = [];
        RefreshPauseMenuNotifications();
    }

    public override void OnPop()
    {
        ListenToNews(false);
        base.OnPop();
    }

    public override void RefreshResources()
    {
        if (NetMember is not { } member) return;
        if (CoinText != null) CoinText.Text = member.Coin.Localize();
        if (GemText != null) GemText.Text = member.Gems.Localize();
        if (CrownText != null) CrownText.Text = member.Crowns.Localize();
    }

    public override void UpdateCurrencies(IEnumerable<ResourceChange> resourceChanges)
    {
        if (NetMember is not { } member) return;
        foreach (var change in resourceChanges)
            if (change.As<ResourceChange>() is (ChangeIntAdd or ChangeIntRemove) and ChangeIntField { Hash: var hash }
                && GetCurrencyLabel(hash) is { } label)
                label.Text = CurrencyDisplayList.AmountOf(member, hash).Localize();
    }

    public Label? GetCurrencyLabel(int resourceHash) =>
        ResourceCache.IsGemHash(resourceHash) ? GemText
        : ResourceCache.IsCoinHash(resourceHash) ? CoinText
        : ResourceCache.IsCrownHash(resourceHash) ? CrownText
        : null;

    protected override void OnStarted() => UserManager.Inst?.PlatformBlockedListUpdated += OnPlatformBlockedListUpdated;

    protected override void OnDestroyed()
    {
        UserManager.Inst?.PlatformBlockedListUpdated -= OnPlatformBlockedListUpdated;
        ListenToNews(false);
        base.OnDestroyed();
    }

    /// <summary>Shows the amount from before a gain, which is going to fly in.</summary>
    void TakeBack(ResourceChange change, Member member)
    {
        if (change is not ((ChangeIntAdd or ChangeIntRemove) and ChangeIntField { Applied: true } gain)) return;
        if (GetCurrencyLabel(gain.Hash) is not { } label) return;
        var amount = CurrencyDisplayList.AmountOf(member, gain.Hash);
        // Some of it may have been spent at once.
        label.Text = (ResourceCache.IsCrownHash(gain.Hash) ? amount : Math.Max(0, amount - gain.Value)).Localize();
    }

    /// <param name="incomingResourceChanges">Gains that are still to fly into the counters.</param>
    public sealed class InitData(IReadOnlyList<ResourceChange> incomingResourceChanges) : MenuData
    {
        public IReadOnlyList<ResourceChange> IncomingResourceChanges { get; } = incomingResourceChanges;
    }

    // Gains fly from where they were won into their counters.

    const float FadeOutSeconds = 0.1f;

    static readonly Template<TrailEffect> flights = new("CurrencyFlight", BuildFlight);

    /// <summary>Where currencies without a counter fly to.</summary>
    public Transform? NonDisplayedCurrencyDestination { get; set; }

    /// <param name="startAreaScreenSpace">In canvas units; each gain sets out from somewhere in it.</param>
    public void BeginPlayGainedCurrencies(
        IEnumerable<ResourceChange> resourcesGained, Rect startAreaScreenSpace, int maxTrails = 10, float duration = 1)
    {
        foreach (var gain in resourcesGained.OfType<ChangeIntField>())
        {
            if (!ResourceCache.IsCurrencyHash(gain.Hash)) continue;
            var start = startAreaScreenSpace.GetRandomPointInRect();
            BeginPlayGainCurrency(gain, new Vector2(start.X, start.Y), Math.Max(1, Math.Min(maxTrails, gain.Value)), duration);
        }
    }

    public TaskHandle BeginPlayGainCurrency(
        ChangeIntField resourceGained, Vector2 startPositionScreenSpace, int numTrails = 1, float duration = 1)
    {
        if (NetMember is not { } member) return default;
        var hash = resourceGained.Hash;
        return BeginPlayGainCurrency(
            GetCurrencyLabel(hash), RewardUtility.GetResourceIconAddress(hash), CurrencyDisplayList.AmountOf(member, hash),
            new Rect(startPositionScreenSpace.X, startPositionScreenSpace.Y, 0, 0), numTrails, duration);
    }

    /// <param name="elsewhere">Where a currency is counted that has no counter here.</param>
    public TaskHandle BeginPlayGainCurrency(
        Label? targetLabel, string imageAddress, int targetValue, Rect startAreaScreenSpace, int numTrails, float duration,
        Transform? elsewhere = null) =>
        Engine.Tasks.Start(
            PlayGainCurrencyEffectAsync(
                targetLabel, elsewhere ?? NonDisplayedCurrencyDestination ?? Transform, imageAddress, targetValue, startAreaScreenSpace,
                numTrails, duration),
            under: Object);

    IEnumerator<Wait> PlayGainCurrencyEffectAsync(
        Label? targetLabel, Transform elsewhere, string imageAddress, int targetValue, Rect startArea, int numTrails, float duration)
    {
        var target = Transform.ToLocal((targetLabel?.Transform ?? elsewhere).Position);
        var side = Random.Shared.NextSingle() > 0.5f ? -1 : 1;
        var shortest = float.MaxValue;
        var longest = 0f;
        for (var i = 0; i < numTrails; i++)
        {
            var start = Transform.ToLocal(startArea.GetRandomPointInRect());
            var half = duration * new Between(0.75f, 1.25f).Draw() / 2;
            shortest = Math.Min(shortest, 2 * half);
            longest = Math.Max(longest, 2 * half);
            var bend = (i % 2 == 0 ? -side : side) * new Between(0.05f, Math.Min(numTrails * 0.225f, 0.5f)).Draw();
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
        // More may have come or gone by now.
        RefreshResources();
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
}
