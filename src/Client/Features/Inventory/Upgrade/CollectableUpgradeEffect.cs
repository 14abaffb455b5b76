namespace Ostrevan.Client;

/// <summary>Celebrates an upgrade over the screens: what got better changes before the player's eyes and flies to where it sits
/// on the screen below, which is refreshed with its arrival.</summary>
public sealed partial class CollectableUpgradeEffect : VyrnBehaviour
{
    Action? onUpdateCollectable;
    UpgradedThing? upgraded;
    uint playingSound;

    public required TWResourceIcon CollectableIcon { get; init; }
    public required TWImage CollectableIconBackground { get; init; }
    public required Label Title { get; init; }
    /// <summary>Light of its rarity, behind it.</summary>
    public required Image Shine { get; init; }
    /// <summary>Marks where the icon flies to.</summary>
    public required RectTransform TargetGlowTransform { get; init; }
    public required RectTransform MainGroupTransform { get; init; }
    public required CanvasGroupController Fade { get; init; }
    public required ParticleSystem Sparks { get; init; }
    public float MoveToItemGlowBoxDuration { get; init; } = 0.2f;

    /// <summary>Ends when the screen below is to show the change.</summary>
    /// <param name="requestor">Under whom the effect is loaded.</param>
    /// <param name="isAwaited">Asked in every frame; when nobody waits any more, the effect plays on by itself.</param>
    public static IEnumerator<Wait> PlayAsync(UpgradedThing before, UpgradedThing after, IAssetRequestor requestor, Transform parent,
        RectTransform? iconTransform, Action? onUpdateCollectable, Func<bool> isAwaited, Action? onLoaded = null)
    {
        var template = (Template?)null;
        var hasLoaded = false;
        var isPlaying = true;
        ClientAssetManager.Inst.BeginLoadPrefab(GetAddress(before, after), loaded => (template, hasLoaded) = (loaded, true), requestor);
        yield return Wait.Until(() => hasLoaded);
        onLoaded?.Invoke();
        if (template?.Prototype.GetComponent<CollectableUpgradeEffect>() == null) yield break;
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.NotificationSuccess);
        var effect = template.Instantiate(parent).GetComponent<CollectableUpgradeEffect>()!;
        effect.SetData(before, after, iconTransform, () =>
        {
            onUpdateCollectable?.Invoke();
            isPlaying = false;
        });
        MecUtility.DoActionWhenTrue(() => !effect.Exists(), () => ClientAssetManager.ReleaseAsset(template, requestor));
        yield return Wait.While(() => isPlaying && isAwaited());
    }

    public static string GetAddress(UpgradedThing before, UpgradedThing after) =>
        before.Rarity == after.Rarity ? LevelAddress : AssetAddressUtility.CollectableRarityUpgradeEffect(after.Rarity);

    /// <param name="glowTransform">None lets the icon fade where it is.</param>
    /// <param name="onUpdate">The screen below is to show the change.</param>
    public void SetData(UpgradedThing before, UpgradedThing after, RectTransform? glowTransform, Action onUpdate)
    {
        onUpdateCollectable = onUpdate;
        upgraded = after;
        Rectangle!.Stretch();
        ShowCollectable(before);
        var isEvolution = before.Rarity != after.Rarity;
        Title.SetLocalizedText(
            isEvolution ? LocalizationCodesUtility.GetRarityName(after.Rarity, inCapsLock: true)
                : before.Element != after.Element ? LocalizationUtility.Element(after.Element) : "[LEVEL_N]", after.Level);
        Title.SetRGB(ColorPaletteManager.GetColorForRarity(after.Rarity));
        if (glowTransform.Exists())
        {
            TargetGlowTransform.LocalPosition = Rectangle!.ToLocal(glowTransform.Position);
            TargetGlowTransform.SizeDelta = glowTransform.Size;
        }
        playingSound = AudioManager.PostEvent($"Effect_{after.Kind}_{(isEvolution ? "Evolve" : "Level")}", Object);
    }

    // What the effect goes through.

    public void UpgradeCollectable()
    {
        ShowCollectable(upgraded!);
        Sparks.Play();
    }

    public void BeginMoveIconToItemGlowBox() =>
        Engine.Tweens.Start(MainGroupTransform, Tweened.LocalPosition, TargetGlowTransform.LocalPosition, MoveToItemGlowBoxDuration);

    public void UpdateCollectableDisplay() => onUpdateCollectable?.Invoke();

    public void ButtonSkipEffect()
    {
        UpdateCollectableDisplay();
        AudioManager.StopPlayingID(playingSound);
        Object.Destroy();
    }

    void ShowCollectable(UpgradedThing thing)
    {
        thing.ShowIn(CollectableIcon);
        Shine.Color = ColorPaletteManager.GetColorForRarity(thing.Rarity).WithAlpha(0.45f);
        CollectableIconBackground.SetImageAddress(AssetAddressUtility.ResourceBackground(thing.Rarity, small: true));
    }
}
