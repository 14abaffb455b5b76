namespace Ostrevan.Client;

/// <summary>The hub's bar: who plays, what they own, and the ways to mail and menu.</summary>
public sealed partial class SystemBarMenuFull : SystemBarMenu
{
    IReadOnlyList<ResourceChange> incomingResourceChanges = [];

    public Label? CoinText { get; set; }
    public Label? GemText { get; set; }
    public Label? CrownText { get; set; }
    public HeroSummary? HeroSummary { get; set; }
    public VyrnButton? PauseMenuButton { get; set; }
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
            if (change.As<ResourceChange>() is (ChangeIntAdd or ChangeIntRemove) and ChangeIntField { Hash: var hash } && GetCurrencyLabel(hash) is { } label)
                label.Text = CurrencyDisplayList.AmountOf(member, hash).Localize();
    }

    public Label? GetCurrencyLabel(int resourceHash) =>
        ResourceCache.IsGemHash(resourceHash) ? GemText
        : ResourceCache.IsCoinHash(resourceHash) ? CoinText
        : ResourceCache.IsCrownHash(resourceHash) ? CrownText
        : null;

    /// <summary>The menu that is shown now decides what the bar offers.</summary>
    public void UpdateAdventurersGuide(VyrnMenu? activeMenu) =>
        BackButton?.SetActive(activeMenu?.Object.Source?.Name != AssetAddressConstants.Menu_AnchorBase);

    protected override void OnDestroyed()
    {
        ListenToNews(false);
        base.OnDestroyed();
    }

    /// <summary>Shows the amount from before a gain, which is going to fly in.</summary>
    void TakeBack(ResourceChange change, Member member)
    {
        if (change is not ((ChangeIntAdd or ChangeIntRemove) and ChangeIntField { Applied: true } gain)) return;
        if (GetCurrencyLabel(gain.Hash) is not { } label) return;
        var amount = CurrencyDisplayList.AmountOf(member, gain.Hash);
        label.Text = (ResourceCache.IsCrownHash(gain.Hash) ? amount : amount - gain.Value).Localize();
    }

    /// <param name="incomingResourceChanges">Gains that are still to fly into the counters.</param>
    public sealed class InitData(IReadOnlyList<ResourceChange> incomingResourceChanges) : MenuData
    {
        public IReadOnlyList<ResourceChange> IncomingResourceChanges { get; } = incomingResourceChanges;
    }
}
