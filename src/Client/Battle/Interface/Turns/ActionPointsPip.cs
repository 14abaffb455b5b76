using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One action point: there, gone, or expected.</summary>
public sealed class ActionPointsPip : VyrnBehaviour
{
    const string ActiveTheme = "", InactiveTheme = "Inactive";
    const float Size = 24, SecondsToPreview = 0.1f, PreviewStateStartScale = 0.65f, PreviewStateEndScale = 0.85f,
        PreviewStateScaleDuration = 1, RoomScale = 0.45f;

    Tween? scaleTween;

    public required ThemedVisualTransitioner VisualTransitioner { get; init; }
    public required RectTransform PipTransform { get; init; }
    public bool IsPreviewState => scaleTween.SafeIsRunning();

    public static Template<ActionPointsPip> Template { get; } = new("ActionPoint", static () =>
    {
        var picture = Kit.Ornament("pip");
        var place = new RectTransform { SizeDelta = new Vector2(0, Size) };
        picture.KeepsAspect = true;
        var looks = new SpriteTransitioner
        {
            Targets = [picture], Sprites = [new(VisualStateFlagType.None, null),
                new(VisualStateFlagType.None, Kit.Sprite("SA_CommonComponents[pip_off]"), InactiveTheme)],
        };
        var size = new LocalScaleTransitioner
        {
            Targets = [picture], LocalScales = [new(VisualStateFlagType.None, new VectorTransition(Vector3.One)),
                new(VisualStateFlagType.None, new VectorTransition(new Vector3(RoomScale)), InactiveTheme)],
        };
        var pip = new ActionPointsPip
        {
            VisualTransitioner = new ThemedVisualTransitioner { Targets = [looks, size] }, PipTransform = place,
        };
        _ = new SceneObject("ActionPoint", new RectTransform())
        {
            pip, pip.VisualTransitioner, looks, size, new SceneObject("Pip", place) { picture },
        }.Sized(Size, Size * 1.4f);
        return pip;
    });

    public void SetActiveState(bool active, bool instantTransition)
    {
        CleanUpPreviewTransitions();
        VisualTransitioner.SetVisualTheme(active ? ActiveTheme : InactiveTheme, instantTransition);
    }

    /// <summary>An expected point breathes.</summary>
    public void SetPreviewState(bool preview)
    {
        CleanUpPreviewTransitions();
        if (preview)
            scaleTween = ScaleTo(PreviewStateStartScale, SecondsToPreview, new TweenOptions(OnDone: () =>
                scaleTween = ScaleTo(PreviewStateEndScale, PreviewStateScaleDuration, new TweenOptions(Loop: TweenLoop.PingPong))));
        else VisualTransitioner.DoThemeTransitionToTargets(instant: false);
    }

    public void SetAttachedToTop(bool attachedToTop)
    {
        var edge = attachedToTop ? 1 : 0;
        PipTransform.AnchorMin = new Vector2(0, edge);
        PipTransform.AnchorMax = new Vector2(1, edge);
        PipTransform.AnchoredPosition = new Vector2(0, (attachedToTop ? -0.5f : 0.5f) * PipTransform.SizeDelta.Y);
    }

    public void CleanUpPreviewTransitions()
    {
        scaleTween.SafeStop();
        scaleTween = null;
    }

    protected override void OnDestroyed()
    {
        CleanUpPreviewTransitions();
        base.OnDestroyed();
    }

    Tween ScaleTo(float scale, float seconds, TweenOptions options) =>
        Engine.Tweens.Start(PipTransform, Tweened.LocalScale, new Vector3(scale), seconds, options);
}
