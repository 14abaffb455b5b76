using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Who fights, and how much life, armour and resistance are left. The bar itself is the life.</summary>
public partial class HealthBar : ProgressBar
{
    const float BreakOverlapSeconds = 0.1f, PulseFadeSeconds = 0.15f, PulseSeconds = 0.6f;

    bool isPulsing;

    public Label? HealthLabel { get; set; }
    public Label? NameLabel { get; set; }
    public TWImage? PictureImage { get; set; }
    public Label? LevelLabel { get; set; }
    public TWImage? LevelBackgroundDiamond { get; set; }
    public VyrnButton? Button { get; set; }
    public SceneObject? HealthBarArea { get; set; }
    public AttachUIToRenderTextureWorldPoint? AttachToCharacterComponent { get; set; }
    public string MaxHealthStyleTag { get; init; } = "HealthMax";

    /// <summary>Both tell that life is low.</summary>
    public GraphicAlpha? HealthBarAlphaPulse { get; set; }
    public SceneObject? LowHealthEffect { get; set; }
    public float LowHealthWarningValue { get; init; } = 0.3f;

    public Label? ArmorLabel { get; set; }
    public ProgressBar? ArmorBar { get; set; }
    public Label? ResistanceLabel { get; set; }
    public ProgressBar? ResistanceBar { get; set; }
    public TWImage? ResistanceIcon { get; set; }

    public int MaxLife { get; private set; }
    public int MaxArmor { get; private set; }
    public int MaxResistance { get; private set; }
    public TaskHandle HealthBarHandle { get; private set; }

    /// <exception cref="InvalidOperationException">Always: life comes with a character.</exception>
    public new void Initialise(float value, float maxValue, float backgroundRatio = 1, int[]? maxLoopValues = null) =>
        throw new InvalidOperationException("Don't use the base initialise function for the HealthBar, use the HealthBar version instead!");

    public void BaseInitialise(float value, float maxValue) => base.Initialise(value, maxValue);

    public virtual void Initialise(PuzzleCharacter character)
    {
        HealthBarHandle.Kill();
        MaxLife = character.LifePoints.TotalMax;
        MaxArmor = character.Armor.TotalMax;
        MaxResistance = character.Resistance.TotalMax;
        base.Initialise(character.LifePoints.Value, maxValue: 1);
        var armor = ShareOf(character.Armor);
        var resistance = ShareOf(character.Resistance);
        ArmorBar.IfExists()?.Initialise(armor, maxValue: 1);
        ResistanceBar.IfExists()?.Initialise(resistance, maxValue: 1);
        OnArmorValueUpdate(armor);
        OnResistanceValueUpdate(resistance);
        if (NameLabel.Exists()) NameLabel.PlainText = LocalizationManager.GetText(character.GetName());
        PictureImage?.SetImageAddress(character.IsPlayerClass
            ? AssetAddressUtility.HeroPortrait(character.CharacterProgress!.GetFileBase(), character.CharacterProgress.SkinId)
            : AssetAddressUtility.EnemyBattlePortrait(character.CharacterProgress!.GetFileBase()));
        if (LevelLabel.Exists()) LevelLabel.Text = $"{character.CharacterProgress!.Level}";
        var element = (int)character.CharacterProgress!.ElementAffinity;
        LevelBackgroundDiamond?.SetImageAddress(AssetAddressUtility.ElementalLevelDiamond(element));
        ResistanceIcon?.SetImageAddress(AssetAddressUtility.ElementalResistanceIcon(element));
    }

    /// <summary>Who has no shield at all has no whole one either.</summary>
    public static float ShareOf(ProgressMaxValue shield) => shield.TotalMax == 0 ? 0 : shield.Value;

    public void AttachToCharacter(
        Camera renderTextureCamera, RectTransform renderTextureTransform, Transform characterTransform, Vector3 offset)
    {
        if (AttachToCharacterComponent.Exists())
            AttachToCharacterComponent.Initialise(renderTextureCamera, renderTextureTransform, characterTransform, offset);
        else Debug.LogWarning("No attach component when attempting to attach to character");
    }

    public override void SetValue(float newValue, bool isUpdating, Action<float, float>? onValueUpdate)
    {
        base.SetValue(newValue, isUpdating, onValueUpdate);
        if (HealthLabel.Exists())
            HealthLabel.Text = $"{AmountOf(MaxLife, newValue).Localize()}<style=\"{MaxHealthStyleTag}\">/{MaxLife.Localize()}</style>";
        WarnOfLowHealth(newValue <= LowHealthWarningValue);
    }

    public void OnArmorValueUpdate(float newValue, float maxValue = 1) => Tell(ArmorLabel, MaxArmor, newValue);
    public void OnResistanceValueUpdate(float newValue, float maxValue = 1) => Tell(ResistanceLabel, MaxResistance, newValue);

    static void Tell(Label? label, int maximum, float value)
    {
        if (label.Exists()) label.Text = AmountOf(maximum, value).Localize();
    }

    static int AmountOf(int maximum, float value) => float.IsInfinity(maximum * value) ? int.MinValue : (int)MathF.Round(maximum * value);

    void WarnOfLowHealth(bool isLow)
    {
        if (LowHealthEffect.Exists()) LowHealthEffect.SetActive(isLow);
        if (!HealthBarAlphaPulse.Exists() || isLow == isPulsing) return;
        isPulsing = isLow;
        if (isLow) HealthBarAlphaPulse.Play();
        else HealthBarAlphaPulse.Play(endAlpha: 0, PulseFadeSeconds, delay: 0, TweenLoop.None);
    }

    // On the way to new values a shield that breaks is seen first.

    public void BeginSet(PuzzleCharacter character, float duration)
    {
        var life = MaxLife;
        var armor = MaxArmor;
        var resistance = MaxResistance;
        MaxLife = character.LifePoints.TotalMax;
        MaxArmor = character.Armor.TotalMax;
        MaxResistance = character.Resistance.TotalMax;
        Rescale(this, life, MaxLife);
        Rescale(ArmorBar, armor, MaxArmor);
        Rescale(ResistanceBar, resistance, MaxResistance);
        // A bar that arrives ends all that goes on under its own object.
        HealthBarHandle = Engine.Tasks.StartSingle(ShowAsync(character, duration), HealthBarHandle);
    }

    /// <summary>The same amount is another share of a new maximum.</summary>
    static void Rescale(ProgressBar? bar, int before, int now)
    {
        if (before != now && now > 0 && bar.Exists()) bar.Set(bar.DisplayValue * before / now);
    }

    public void BeginSetArmorValue(float newValue, float duration, Ease easing = Ease.CubicInOut) =>
        ArmorBar.IfExists()?.BeginSet(newValue, duration, OnArmorValueUpdate, easing);

    public void BeginSetResistanceValue(float newValue, float duration, Ease easing = Ease.CubicInOut) =>
        ResistanceBar.IfExists()?.BeginSet(newValue, duration, OnResistanceValueUpdate, easing);

    IEnumerator<Wait> ShowAsync(PuzzleCharacter character, float duration)
    {
        var life = character.LifePoints.Value;
        var armor = ShareOf(character.Armor);
        var resistance = ShareOf(character.Resistance);
        var armorBreaks = BreakTime(ArmorBar, armor);
        var resistanceBreaks = BreakTime(ResistanceBar, resistance);
        BeginSetArmorValue(armor, armorBreaks > 0 ? armorBreaks : duration, armorBreaks > 0 ? Ease.CubicIn : Ease.CubicInOut);
        BeginSetResistanceValue(
            resistance, resistanceBreaks > 0 ? resistanceBreaks : duration, resistanceBreaks > 0 ? Ease.CubicIn : Ease.CubicInOut);
        var delay = MathF.Max(armorBreaks, resistanceBreaks);
        var overlap = MathF.Min(delay, BreakOverlapSeconds);
        if (delay > overlap) yield return Wait.Seconds(delay - overlap);
        BeginSet(life, duration - delay + overlap, easing: delay > 0 ? Ease.CubicOut : Ease.CubicInOut);
        yield return Wait.For(UpdateHandle);

        float BreakTime(ProgressBar? bar, float value) =>
            value <= 0 && life != DisplayValue && bar.Exists() && bar.DisplayValue > 0 ? duration * 0.5f * bar.DisplayValue : 0;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HealthBarHandle.Kill();
    }
}
