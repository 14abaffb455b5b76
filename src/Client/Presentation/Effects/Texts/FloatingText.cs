using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A number or a word that pops up, rises, fades and goes back to its pool. The same one again only counts up.</summary>
public sealed class FloatingText : VyrnBehaviour
{
    const float SecondsToBounce = 0.1f;

    float timeToLive;
    Color plainTint;
    TextLook plainLook;
    Tween? incrementTween;
    Action<FloatingText>? onDestroyCallback;

    /// <summary>Fades as a whole; without it the text fades alone.</summary>
    public CanvasGroup? FadeGroup { get; init; }
    public TWImage? Icon { get; init; }
    public required Label Text { get; init; }
    public Color RegularColor { get; init; } = new(1, 0, 0);
    public Color BonusColor { get; init; } = Color.White;

    /// <summary>A text key with a place for what is shown.</summary>
    public string TextFormat { get; init; } = "";
    public float LifeTime { get; init; } = 0.5f;
    public float PopHeight { get; init; } = 50;
    public float RelativeFadeInTime { get; init; }
    public float RelativeFadeOutTime { get; init; } = 0.9f;
    public float ScaleUpRelativeTime { get; init; } = 0.01f;
    public bool ClampToParentArea { get; init; }

    /// <summary>The share of the height at each share of its life.</summary>
    public NumberCurve TextHeightAnimCurveOverLifetime { get; init; } = new((0, 0), (1, 1));

    public string BaseText { get; private set; } = "";
    public Vector3 StartPosition { get; private set; }
    public int IncrementValue { get; private set; } = 1;
    public float DirectionalStrength { get; private set; } = 1;

    /// <summary>The text waits for its looks before it begins.</summary>
    public bool LoadingMaterial { get; private set; }

    public float Alpha => FadeGroup?.Alpha ?? Text.Alpha;

    public void SetData(int amount, bool wasBonus, float directionStrength, float overrideLifeTime = -1, string iconImageAddress = "",
        string fontMaterialAddress = "") =>
        SetData(amount.Localize(), wasBonus, directionStrength, overrideLifeTime, iconImageAddress, fontMaterialAddress);

    /// <param name="directionStrength">How far it drifts aside.</param>
    public void SetData(string text, bool wasBonus, float directionStrength, float overrideLifeTime = -1, string iconImageAddress = "",
        string fontMaterialAddress = "")
    {
        BaseText = TextFormat == "" ? text.Localize() : TextFormat.Localize(text);
        Text.Text = BaseText;
        SetColor(wasBonus ? BonusColor : RegularColor);
        Icon?.SetImageAddress(iconImageAddress);
        DirectionalStrength = directionStrength;
        if (overrideLifeTime > 0) timeToLive = overrideLifeTime;
        if (fontMaterialAddress != "") BeginLoadMaterial(fontMaterialAddress);
        StartPosition = Transform.LocalPosition;
        IncrementValue = 1;
    }

    void BeginLoadMaterial(string address)
    {
        LoadingMaterial = true;
        ClientAssetManager.Inst.BeginLoadAsset<Tabletop.Material>(address, material =>
        {
            if (material != null) FontMaterials.Paint(Text, material);
            LoadingMaterial = false;
        }, this);
    }

    public void SetColor(Color color) => Text.Color = color;

    public void SetAlpha(float alpha)
    {
        if (FadeGroup != null) FadeGroup.Alpha = alpha;
        else Text.Alpha = alpha;
    }

    /// <summary>Called once, when the text goes.</summary>
    public void SetOnDestroyCallback(Action<FloatingText>? callback) => onDestroyCallback = callback;

    /// <summary>The same has happened once more.</summary>
    public void Increment()
    {
        IncrementValue++;
        timeToLive = MathF.Max(timeToLive, LifeTime * 0.5f);
        Text.SetLocalizedText("[STRING_MULTIPLIED_N]", BaseText, IncrementValue);
        incrementTween?.Stop();
        if (timeToLive >= LifeTime - LifeTime * ScaleUpRelativeTime) return;
        incrementTween = ScaleTo(0.75f, SecondsToBounce, () => incrementTween = ScaleTo(1, SecondsToBounce));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        timeToLive = LifeTime;
        Transform.LocalScale = Vector3.Zero;
        (plainTint, plainLook) = (Text.Tint, Text.Look);
    }

    protected override void OnStarted() => ScaleTo(1, LifeTime * ScaleUpRelativeTime);

    protected override void OnUpdate()
    {
        if (timeToLive < 0)
        {
            ObjectPoolController.Destroy(Object);
            return;
        }
        if (LoadingMaterial) return;
        var share = MathF.Max(1 - timeToLive / LifeTime, 0);
        SetAlpha(AlphaAt(share));
        Transform.LocalPosition = ClampToParent(StartPosition + new Vector3(
            share * DirectionalStrength, PopHeight * TextHeightAnimCurveOverLifetime.At(share), 0));
        timeToLive -= Engine.Clock.Delta;
    }

    protected override void OnDestroyed()
    {
        Transform.LocalScale = Vector3.Zero;
        Engine.Tweens.Stop(Transform);
        Text.Tint = plainTint;
        Text.Look = plainLook;
        LoadingMaterial = false;
        var callback = onDestroyCallback;
        onDestroyCallback = null;
        callback?.Invoke(this);
        base.OnDestroyed();
    }

    float AlphaAt(float share)
    {
        if (share > RelativeFadeOutTime) return MathF.Max(timeToLive, 0) / (LifeTime * (1 - RelativeFadeOutTime));
        return share < RelativeFadeInTime ? share / RelativeFadeInTime : 1;
    }

    Vector3 ClampToParent(Vector3 place)
    {
        if (!ClampToParentArea || Rectangle is not { Parent: RectTransform { Rect: var area } } own) return place;
        var size = own.Size;
        var pivot = own.Pivot;
        return place with
        {
            X = MathF.Max(MathF.Min(place.X, area.Right - size.X * pivot.X), area.X + size.X * pivot.X),
            Y = MathF.Max(MathF.Min(place.Y, area.Top - size.Y * pivot.Y), area.Y + size.Y * pivot.Y),
        };
    }

    Tween ScaleTo(float scale, float seconds, Action? onDone = null) =>
        Engine.Tweens.Start(Transform, Tweened.LocalScale, new Vector3(scale), seconds, new TweenOptions(OnDone: onDone));
}
