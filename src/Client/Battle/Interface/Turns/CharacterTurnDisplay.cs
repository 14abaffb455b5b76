using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Tells whose turn it is: it turns over like a card when the turn begins or ends.</summary>
public sealed class CharacterTurnDisplay : VyrnBehaviour
{
    const string ActiveStateTheme = "Active", InactiveStateTheme = "Inactive";
    const float EdgeOnSize = 1.2f, ToActiveTransitionEndDelay = 0.25f;

    TaskHandle activateHandle;
    SceneObject? activateParticleEffect;

    public Template? ActivateParticleEffectPrefab { get; init; }
    public required ThemedVisualTransitioner ActiveStateTransitioner { get; init; }

    /// <summary>The card.</summary>
    public required RectTransform MainRotationTarget { get; init; }

    /// <summary>A card that is seen only while its side is on turn, so that several can lie in one place.</summary>
    public static CharacterTurnDisplay Create(string part, params SceneObject[] content)
    {
        var face = new CanvasGroup { Alpha = 0 };
        var card = new RectTransform().Stretch();
        var look = new GroupAlphaTransitioner
        {
            Group = face, Alphas = [new(VisualStateFlagType.None, 1, ActiveStateTheme), new(VisualStateFlagType.None, 0)],
        };
        var display = new CharacterTurnDisplay
        {
            ActiveStateTransitioner = new ThemedVisualTransitioner { Targets = [look], ThemeId = InactiveStateTheme },
            MainRotationTarget = card, ActivateParticleEffectPrefab = FlyingEffects.OnTurn,
        };
        _ = new SceneObject("Turn", new RectTransform().Stretch())
        {
            display, display.ActiveStateTransitioner, look,
            new SceneObject("Card", card)
            {
                face, Kit.Ornament(part),
                new HorizontalGroup
                {
                    FillsAcross = false, Padding = new Padding(22, 12), Spacing = 14, ChildAlignment = Anchor.MiddleCenter,
                },
                content,
            },
        };
        return display;
    }

    public TaskHandle BeginSetActiveState(bool active, float totalDuration, Action? midPointAction) =>
        activateHandle = Engine.Tasks.StartSingle(
            TurnOverAsync(active, totalDuration, midPointAction, activateHandle.IsRunning), activateHandle, under: Object);

    /// <param name="actionPoints">Below 0 the display stays as it is.</param>
    public TaskHandle BeginSetActiveState(bool active, ActionPointsDisplay? actionPointsDisplay, int actionPoints, float totalDuration)
    {
        if (actionPoints >= 0) actionPointsDisplay?.BeginSet(actionPoints, incrementPreviews: false);
        return BeginSetActiveState(active, totalDuration, null);
    }

    /// <param name="isTurning">The card is on its way already.</param>
    IEnumerator<Wait> TurnOverAsync(bool active, float totalDuration, Action? midPointAction, bool isTurning)
    {
        UpdateActiveEffectState(active);
        var theme = active ? ActiveStateTheme : InactiveStateTheme;
        if (ActiveStateTransitioner.ThemeId == theme)
        {
            // Called back half-way, it would stay on its edge.
            if (isTurning) foreach (var wait in Turn(0, 1, totalDuration / 2, Ease.CubicOut)) yield return wait;
            yield break;
        }
        foreach (var wait in Turn(90, EdgeOnSize, totalDuration / 2, Ease.CubicOut)) yield return wait;
        ActiveStateTransitioner.SetVisualTheme(theme, instant: false);
        midPointAction?.Invoke();
        foreach (var wait in Turn(0, 1, totalDuration / 2, Ease.CubicIn)) yield return wait;
        if (active) yield return Wait.Seconds(ToActiveTransitionEndDelay);
    }

    Wait[] Turn(float degrees, float scale, float seconds, Ease ease) =>
    [
        Wait.For(Engine.Tweens.Start(MainRotationTarget, Tweened.LocalAngles, new Vector3(0, degrees, 0), seconds, new TweenOptions(ease))),
        Wait.For(Engine.Tweens.Start(MainRotationTarget, Tweened.LocalScale, new Vector3(scale), seconds, new TweenOptions(ease))),
    ];

    public void UpdateActiveEffectState(bool active)
    {
        if (ActivateParticleEffectPrefab == null || active == activateParticleEffect.Exists()) return;
        activateParticleEffect?.Destroy();
        activateParticleEffect = active ? ActivateParticleEffectPrefab.Instantiate(Transform) : null;
    }
}
