using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A spell in battle: its picture, the mana that it has and needs, and the signs that it can be cast. Without a spell it is an
/// empty slot, or a locked one.</summary>
public partial class PuzzleSpellUI : VyrnBehaviour
{
    const float ManaBarFillDuration = 0.4f, PopSeconds = 0.15f, SecondsToFirstEffect = 0.1f, SecondsToShade = 0.2f, Shade = 0.4f;
    const string SpellReadyAudioEvent = "SpellReady";

    TaskHandle firstEffect;

    /// <summary>Among the spells of its owner; also where mana is collected for it.</summary>
    public int SpellIndex { get; private set; } = -1;
    /// <summary>Below 1 for a slot that is open.</summary>
    public int UnlockLevel { get; private set; } = -1;
    public ManaSourceType ManaSource { get; private set; } = ManaSourceType.None;
    public int[]? MaxChargeValues { get; private set; }

    /// <summary>Whether it can be cast.</summary>
    public bool Legal { get; private set; }

    /// <summary>Whether the battle takes a cast now. Until then a ready card lies in the shade, since presses do nothing.</summary>
    public Func<bool>? IsHeard { get; set; }

    public VyrnButton Button { get; } = new();
    public TWImage? IconImage { get; private set; }
    public TWImage? EmptyIcon { get; private set; }
    public TWImage? ManaBarFillImage { get; private set; }
    public Label? ManaBarText { get; private set; }
    public Label? UnlockedLevelText { get; private set; }
    public ProgressBar? ManaProgressBar { get; private set; }
    public SceneObject? SpellReadyIcon { get; private set; }
    public ShineEffect? SpellReadyShinyEffect { get; private set; }
    /// <summary>Once, when it becomes ready.</summary>
    public ParticleSystem[] InitialReadyEffects { get; private set; } = [];
    /// <summary>As long as it is ready.</summary>
    public SceneObject? ReadyEffectGroup { get; private set; }
    public RectTransform StagingEffectParent { get; } = new() { SizeDelta = Vector2.Zero };

    /// <summary>Slots by the mana that fills them; those without a spell are in no group.</summary>
    public static PuzzleSpellUI[][] GroupByManaSource(IEnumerable<PuzzleSpellUI?> slots)
    {
        var groups = slots.OfType<PuzzleSpellUI>().ToLookup(slot => (int)slot.ManaSource);
        return [.. Enumerable.Range(0, (int)ManaSourceType.Count).Select(source => groups[source].ToArray())];
    }

    /// <summary>Enemies use the same slot for spells of any colour.</summary>
    public void SetManaSource(ManaSourceType source) => ManaSource = source;

    /// <param name="maxChargeValues">The mana that each charge needs.</param>
    /// <param name="unlockLevel">−1 for a slot that is open.</param>
    public virtual void BeginInit(
        int spellIndex, string iconAddress, float mana, float targetMana, int[]? maxChargeValues, int unlockLevel = -1,
        string emptyIconAddress = "")
    {
        var wasLegal = Legal;
        SpellIndex = spellIndex;
        UnlockLevel = unlockLevel;
        MaxChargeValues = maxChargeValues;
        ManaProgressBar?.Initialise(mana, targetMana, maxLoopValues: maxChargeValues);
        Legal = mana >= targetMana;
        SpellReadyIcon?.SetActive(Legal);
        IconImage?.SetImageAddress(iconAddress);
        EmptyIcon?.SetImageAddress(emptyIconAddress);
        if (ManaSource >= 0) ManaBarFillImage?.SetImageAddress(AssetAddressUtility.GetSpellManaBar(ManaSource));
        if (UnlockedLevelText != null) UnlockedLevelText.Text = unlockLevel >= 1 ? "[LEVEL_N]".Localize(unlockLevel.Localize()) : "";
        if (!firstEffect.IsRunning)
            firstEffect = MecUtility.DoActionWhenActiveInHierarchy(this, () => ApplyLegalEffect(wasLegal, SecondsToFirstEffect));
    }

    protected override void OnUpdate()
    {
        if (shade == null || IsHeard == null) return;
        var now = shade.Color.A;
        var step = Shade / SecondsToShade * Engine.Clock.Delta;
        var next = IsHeard() ? MathF.Max(0, now - step) : MathF.Min(Shade, now + step);
        if (next != now) shade.Color = Color.Black.WithAlpha(next);
    }

    // The mana that it has.

    public void BeginSetManaPoolValue(ProgressMaxValue pool) => BeginSetManaPoolValue(pool.Current, pool.CurrentMax);

    public void BeginSetManaPoolValue(float current) => BeginSetManaPoolValue(
        current, ManaProgressBar == null ? 1 : ManaProgressBar.MaxLoopValues is { Length: > 1 } charges
            ? charges[0] : ManaProgressBar.MaxValue);

    public void BeginSetManaPoolValue(float current, float max)
    {
        var wasLegal = Legal;
        if (ManaProgressBar == null)
        {
            TellMana(current, max);
            Legal = current >= max;
        }
        else
        {
            if (current > ManaProgressBar.TargetValue) AudioManager.PostEvent("ManaArrives");
            // The number goes up with the bar, which moves from the next frame on.
            TellMana(ManaProgressBar.GetLoopedValue(ManaProgressBar.DisplayValue, out var maximum), maximum);
            ManaProgressBar.BeginSet(current, ManaBarFillDuration, TellMana);
            Legal = ManaProgressBar.CurrentChargeCount > 0;
        }
        ApplyLegalEffect(wasLegal, ManaBarFillDuration);
    }

    void TellMana(float mana, float max)
    {
        if (ManaBarText.Exists()) ManaBarText.SetLocalizedText("[MANABAR_N_N]", (int)MathF.Round(mana), (int)max);
    }

    // The signs that it can be cast.

    public void ApplyLegalEffect(bool wasLegal, float effectShowDelay) =>
        ApplyLegalEffect(Legal && !wasLegal, wasLegal && !Legal, effectShowDelay);

    protected virtual void ApplyLegalEffect(bool nowLegal, bool noLongerLegal, float effectShowDelay)
    {
        if (nowLegal) ShowReadiness(effectShowDelay);
        else if (noLongerLegal) HideReadiness();
        SpellReadyIcon?.SetActive(Legal);
    }

    void ShowReadiness(float delay)
    {
        SpellReadyShinyEffect?.Play();
        foreach (var effect in InitialReadyEffects)
        {
            // The fall of an enemy hides those of all spells that are not ready.
            effect.Object.SetActive(true);
            effect.Play();
        }
        if (SpellReadyIcon != null) Pop(SpellReadyIcon);
        MecUtility.DoActionAfterDelay(this, delay, () =>
        {
            if (!Legal || ReadyEffectGroup == null) return;
            ReadyEffectGroup.SetActive(true);
            Engine.Tweens.Start(
                ReadyEffectGroup.Transform, Tweened.LocalScale, Vector3.Zero, Vector3.One, PopSeconds, new TweenOptions(Ease.BackOut));
        });
    }

    void HideReadiness()
    {
        SpellReadyShinyEffect?.Stop();
        if (ReadyEffectGroup != null)
            Engine.Tweens.Start(ReadyEffectGroup.Transform, Tweened.LocalScale, Vector3.Zero, PopSeconds,
                new TweenOptions(Ease.BackIn, OnDone: () => ReadyEffectGroup.SetActive(Legal)));
    }

    /// <summary>Comes when the bar has filled.</summary>
    protected void Pop(SceneObject sign)
    {
        sign.Transform.LocalScale = Vector3.Zero;
        Engine.Tweens.Start(
            sign.Transform, Tweened.LocalScale, Vector3.One, PopSeconds, new TweenOptions(Ease.BounceOut, ManaBarFillDuration));
        AudioManager.PostEvent(SpellReadyAudioEvent);
    }
}
