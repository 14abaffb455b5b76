namespace Ostrevan.Client;

// What the cell does: it explains itself when pressed, is revealed with an effect, and can show several rewards in turn.
public partial class SimpleListItem
{
    const float ShowSeconds = 5, FadeSeconds = 0.15f;
    bool playsEffectOnLoad;
    ResourceToolTipButton? explanation;

    /// <summary>Where a tooltip stands beside the cell.</summary>
    public Anchor TooltipAnchor { get; set; } = Anchor.LowerLeft;
    /// <summary>A help text in place of the resource's own.</summary>
    public string TooltipHelpFileBase { get; set; } = "";
    /// <inheritdoc cref="ResourceToolTipButton.ShowMaterialFinderInsteadOfTooltip"/>
    public bool ShowMaterialFinderInsteadOfTooltip { get; set; }
    /// <summary>The battle modifier that was shown last.</summary>
    public BattleData.BattleMod? ShownModifier { get; private set; }
    /// <summary>Is called with the cell's data index, in place of the tooltip.</summary>
    public Action<int>? OpenChoiceMenu { get; private set; }

    public ParticleSystem? RevealEffect { get; private set; }
    public string RevealEffectFileBase { get; set; } = "RewardList/PF_ResourceReveal_";
    /// <summary>−1 keeps the effect's own scale.</summary>
    public float OverrideUIParticleScale { get; set; } = -1;

    public TaskHandle CycleResourcesHandle { get; private set; }
    public IReadOnlyList<ResourceChange?>? CyclingResourceChanges { get; private set; }

    public void SetChoiceMenuCallback(Action<int>? callback) => OpenChoiceMenu = callback;

    public void ButtonOpenMenuOrTooltip()
    {
        if (OpenChoiceMenu != null) OpenChoiceMenu(DataIndex);
        else ShowTooltip();
    }

    public void ShowTooltip()
    {
        if (Hash == 0 && TooltipHelpFileBase == "") return;
        if (ResourceCache.HashType.GetValueOrDefault(Hash) is "Modifiers" or "ModifiersPermanent")
        {
            ExplainModifier();
            return;
        }
        explanation ??= Object.AddComponent(new ResourceToolTipButton());
        explanation.SetData(Hash, Data, RarityIndex, ElementIndex);
        explanation.Level = Level;
        explanation.TooltipHelpFileBase = TooltipHelpFileBase;
        explanation.OverrideIconAddress = OverrideSpriteAddress;
        explanation.TooltipAnchor = TooltipAnchor;
        explanation.ShowMaterialFinderInsteadOfTooltip = ShowMaterialFinderInsteadOfTooltip;
        explanation.ShowTooltip();
    }

    void ExplainModifier()
    {
        if (ShownModifier is not { } modifier || MenuStatusEffectLoader.Find(modifier.StatusEffectBaseId) is not { } effect) return;
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip_EventModifier, new TooltipMenu.InitData(
            TooltipMenu.PositionOf(Transform, popups), effect, 1, modifier.Target, modifier.StackCount, canCleanse: false));
    }

    /// <summary>Loads the effect for a rarity. It plays behind the cell.</summary>
    public void BeginLoadRevealEffect(int rarityIndex) =>
        ClientAssetManager.Inst.BeginLoadAsset<Template>($"{RevealEffectFileBase}{rarityIndex:00}", OnRevealEffectLoaded, this);

    /// <summary>Plays as soon as the effect is there.</summary>
    public void PlayEffect()
    {
        playsEffectOnLoad = RevealEffect == null;
        RevealEffect?.Play();
    }

    public void StopEffect()
    {
        playsEffectOnLoad = false;
        RevealEffect?.Stop();
    }

    /// <summary>Shows the rewards in turn, from the first one again whenever the cell comes back.</summary>
    public TaskHandle CycleRewards(
        IReadOnlyList<ResourceChange?>? changes, float showDuration = ShowSeconds, float fadeDuration = FadeSeconds)
    {
        StopCyclingRewards();
        CyclingResourceChanges = null;
        if (changes is null or { Count: 0 }) ReleaseIcon();
        else if (changes is [var only]) SetData(only);
        else
        {
            CyclingResourceChanges = changes;
            CycleResourcesHandle = Engine.Tasks.Start(
                RewardCycle.RunAsync(changes, CanvasGroup, change => Wait.For(ShowInTurnAsync(change)), showDuration, fadeDuration),
                under: Object);
        }
        return CycleResourcesHandle;
    }

    public void StopCyclingRewards()
    {
        if (!CycleResourcesHandle.IsRunning) return;
        CycleResourcesHandle.Kill();
        Alpha = 1;
    }

    public void ReleaseIcon()
    {
        Icon.ClearImage();
        StopCyclingRewards();
        CyclingResourceChanges = null;
    }

    protected override void OnEnabled()
    {
        if (CyclingResourceChanges != null) CycleRewards(CyclingResourceChanges);
    }

    protected override void OnDisabled() => StopCyclingRewards();

    protected override void OnDestroyed()
    {
        ReleaseIcon();
        base.OnDestroyed();
    }

    /// <summary>Texts and picture come together.</summary>
    IEnumerator<Wait> ShowInTurnAsync(ResourceChange change)
    {
        var alpha = Alpha;
        SetData(change);
        Alpha = alpha;
        yield return Wait.NextFrame;
        yield return Wait.While(() => Icon.MainIcon is { IsLoadingAsset: true });
    }

    void OnRevealEffectLoaded(Template? template)
    {
        if (template == null) throw new InvalidOperationException("Could not load revealeffect!");
        var effect = template.Instantiate(Transform);
        effect.Transform.SiblingIndex = 0;
        RevealEffect = effect.GetComponent<ParticleSystem>()
            ?? throw new InvalidOperationException($"The reveal effect {template.Name} has no {nameof(ParticleSystem)}!");
        if (OverrideUIParticleScale != -1) RevealEffect.Scale = OverrideUIParticleScale;
        if (playsEffectOnLoad) RevealEffect.Play();
        else RevealEffect.Stop();
        playsEffectOnLoad = false;
    }
}
