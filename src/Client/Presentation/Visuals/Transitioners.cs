using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows and hides its targets.</summary>
public sealed class ActiveTransitioner : VisualTransitioner
{
    public IReadOnlyList<VisualThemeData<bool>> Components { get; init; } = [];

    public override void DoStateTransition(string theme, VisualStateFlagType state, bool instant)
    {
        var isShown = Components.GetThemeData(state, theme);
        foreach (var target in Targets)
            if (target.Exists()) target.Enabled = isShown;
    }
}

/// <summary>Tints its targets. Fades run in real time.</summary>
public sealed class ColorTransitioner : VisualTransitioner
{
    public IReadOnlyList<VisualThemeData<VisualColorData>> Colors { get; init; } = [];
    public float FadeDuration { get; init; } = 0.1f;

    /// <summary>The targets lose their own colour and take the new one at once.</summary>
    public bool IsColorOverride { get; init; }

    public override void DoStateTransition(string theme, VisualStateFlagType state, bool instant)
    {
        var color = Colors.GetThemeData(state, theme)?.Get() ?? Color.Clear;
        foreach (var target in Targets)
            if (target.Exists()) Show(target, color, instant || IsColorOverride ? 0 : FadeDuration);
    }

    void Show(Graphic target, Color color, float duration)
    {
        if (IsColorOverride) target.Color = Color.White;
        Engine.Tweens.Stop(target, Tweened.Tint.Name);
        if (duration <= 0) target.Tint = color;
        else Engine.Tweens.Start(target, Tweened.Tint, color, duration, new TweenOptions(ObeysTimeScale: false));
    }
}

/// <summary>Moves its targets.</summary>
public sealed class LocalPositionTransitioner : DeferredTransitioner
{
    public IReadOnlyList<VisualThemeData<Vector3>> LocalPositions { get; init; } = [];
    public float TransitionDuration { get; init; } = 0.1f;
    public Ease TransitionTweenType { get; init; } = Ease.Linear;

    protected override void Apply(string theme, VisualStateFlagType state, bool instant)
    {
        var position = LocalPositions.GetThemeData(state, theme);
        foreach (var target in Targets)
        {
            if (!target.Exists()) continue;
            Engine.Tweens.Stop(target.Transform, Tweened.LocalPosition.Name);
            if (instant) target.Transform.LocalPosition = position;
            else Engine.Tweens.Start(
                target.Transform, Tweened.LocalPosition, position, TransitionDuration, new TweenOptions(TransitionTweenType));
        }
    }
}

/// <summary>Scales its targets, and other objects with them.</summary>
public sealed class LocalScaleTransitioner : DeferredTransitioner
{
    public IReadOnlyList<VisualThemeData<VectorTransition>> LocalScales { get; init; } = [];
    public Transform?[] ScaleTargets { get; set; } = [];
    public float TransitionDuration { get; init; } = 0.1f;
    public Ease TransitionTweenType { get; init; } = Ease.Linear;

    protected override void Apply(string theme, VisualStateFlagType state, bool instant)
    {
        if (LocalScales.GetThemeData(state, theme) is not { } scale) return;
        foreach (var target in Targets)
            if (target.Exists()) Scale(target.Transform, scale, instant);
        foreach (var target in ScaleTargets)
            if (target.Exists()) Scale(target, scale, instant);
    }

    void Scale(Transform target, VectorTransition scale, bool instant)
    {
        Engine.Tweens.Stop(target, Tweened.LocalScale.Name);
        if (instant) target.LocalScale = scale.Vector;
        else Engine.Tweens.Start(
            target, Tweened.LocalScale, scale.Vector, TransitionDuration, new TweenOptions(scale.Transition ?? TransitionTweenType));
    }
}

/// <summary>Lays a picture over the own one of its targets.</summary>
public sealed class SpriteTransitioner : DeferredTransitioner
{
    public IReadOnlyList<VisualThemeData<Sprite?>> Sprites { get; init; } = [];

    protected override void Apply(string theme, VisualStateFlagType state, bool instant)
    {
        var sprite = Sprites.GetThemeData(state, theme);
        foreach (var target in Targets)
            if (target is Image { Enabled: true } image && image.Exists()) image.OverrideSprite = sprite;
    }
}

/// <summary>Shows and hides whatever stands in a group.</summary>
public sealed class GroupAlphaTransitioner : VisualTransitioner
{
    public required CanvasGroup Group { get; init; }
    public IReadOnlyList<VisualThemeData<float>> Alphas { get; init; } = [];

    public override void DoStateTransition(string theme, VisualStateFlagType state, bool instant) =>
        Group.Alpha = Alphas.GetThemeData(state, theme);
}
