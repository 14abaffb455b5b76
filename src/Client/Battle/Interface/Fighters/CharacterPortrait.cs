namespace Ostrevan.Client;

/// <summary>The small round picture of a character, with its life round it.</summary>
public sealed partial class CharacterPortrait : HealthBar
{
    const float FadeSeconds = 0.25f;

    Action? onPortraitLoaded;

    public required TWImage PortraitImage { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    /// <summary>Slides within its place in the row.</summary>
    public required RectTransform PortraitGroup { get; init; }
    public Image? PortraitFlashImage { get; init; }
    public bool GrayOutPortraitOnEmptyBar { get; init; } = true;
    public GroupEffect? GrayOutEffect { get; init; }
    public TWImage? ProfessionIcon { get; init; }
    public Image? LevelFrame { get; init; }
    public ParticleSystem? LevelUpEffect { get; init; }
    public TWImage? AffinitiesImage { get; init; }
    public CanvasGroup? AffinitiesGroup { get; init; }
    public CanvasGroup? NotificationGroup { get; init; }

    public int PuzzleCharacterId { get; set; }
    public Action<int>? OnPortraitSelected { get; set; }

    /// <summary>It is on its way out of the row.</summary>
    public bool Removing { get; set; }

    /// <summary>The picture was given, not loaded.</summary>
    public bool DynamicPortrait { get; private set; }

    public float Alpha { get => CanvasGroup.Alpha; set => CanvasGroup.Alpha = value; }

    protected override void OnCreated()
    {
        base.OnCreated();
        PortraitImage.OnImageSet += _ => onPortraitLoaded?.Invoke();
        Button!.Clicked = ButtonOnPortraitSelected;
    }

    // Who it is.

    public void BeginSetPortrait(int portraitIndex, Action? onComplete) =>
        BeginSetPortrait(AssetAddressUtility.PortraitIcon(portraitIndex), onComplete);

    public void BeginSetPortrait(string portraitAddress, Action? onComplete)
    {
        onPortraitLoaded = onComplete;
        PortraitImage.SetImageAddress(portraitAddress);
    }

    public void SetPortrait(Sprite portrait)
    {
        DynamicPortrait = true;
        PortraitImage.SetImage(portrait);
    }

    public void ReleasePortraitImage()
    {
        DynamicPortrait = false;
        PortraitImage.ClearImage();
    }

    public void BeginSetProfessionIcon(ProfessionType profession, Action onComplete)
    {
        if (ProfessionIcon.Exists()) ProfessionIcon.SetImageAddress(AssetAddressUtility.ProfessionIcon(profession), _ => onComplete());
        else onComplete();
    }

    public void SetLevel(int level) => LevelLabel.IfExists()?.SetLocalizedText(level);

    public void SetAffinitiesImage(int element) =>
        AffinitiesImage?.SetImageAddress(element == -1 ? "" : AssetAddressUtility.ElementAffinityInteraction(element));

    public void BeginSetAffinityAlpha(float alpha, bool instant) => Fade(AffinitiesGroup, alpha, instant);
    public void BeginSetNotificationAlpha(float alpha, bool instant) => Fade(NotificationGroup, alpha, instant);

    void Fade(CanvasGroup? group, float alpha, bool instant)
    {
        if (!group.Exists()) return;
        if (instant) group.Alpha = alpha;
        else Engine.Tweens.Start(group, Tweened.GroupAlpha, alpha, FadeSeconds, new TweenOptions(Ease.CubicIn));
    }

    // How it fares.

    public override void SetValue(float newValue, bool isUpdating, Action<float, float>? onValueUpdate)
    {
        base.SetValue(newValue, isUpdating, onValueUpdate);
        if (isUpdating) return;
        SetPortraitGrayscale(newValue <= 0);
        if (newValue > 0) return;
        BeginSetAffinityAlpha(0, instant: false);
        BeginSetNotificationAlpha(0, instant: false);
    }

    public void SetPortraitGrayscale(bool isGray)
    {
        if (GrayOutPortraitOnEmptyBar && GrayOutEffect.Exists()) GrayOutEffect.Grey = isGray ? 1 : 0;
    }

    public void FlashPortraitColour(Color color, float maxAlpha, float duration)
    {
        if (!PortraitFlashImage.Exists()) return;
        PortraitFlashImage.Color = color.WithAlpha(0);
        Engine.Tweens.Start(
            PortraitFlashImage, Tweened.Alpha, 0, maxAlpha, duration / 2, new TweenOptions(Loop: TweenLoop.PingPong, LoopCount: 2));
    }

    /// <param name="newLevel">Written as it is, without the separators of large numbers.</param>
    public TaskHandle PlayLevelUpEffect(int newLevel) => Engine.Tasks.Start(LevelUpShow.PlayAsync(
        LevelLabel, LevelFrame, LevelUpEffect, () =>
        {
            if (LevelLabel.Exists()) LevelLabel.Text = $"{newLevel}";
        }), under: PortraitGroup.Object);

    // Who presses it.

    public void SetInteractive(bool interactive) => Button!.Interactable = interactive;
    public void ButtonOnPortraitSelected() => OnPortraitSelected?.Invoke(PuzzleCharacterId);
}
