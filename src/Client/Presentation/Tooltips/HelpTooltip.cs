using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A panel that explains one thing: a title, a description and a picture made of several layers. It shows itself when
/// all of them have come, and rolls a description that is too long.</summary>
public partial class HelpTooltip : VyrnBehaviour
{
    const float LeastOverflow = 10, ScrollSpeed = 20, LeastScrollTime = 2, ScrollPause = 2, TextFade = 0.15f,
        TextGap = 0.2f, TextMargin = 10;

    int busyRef, initNumber;
    Tween? scrollTween, textFadeTween, fadingTween;
    TaskHandle scrolling, waitForNotBusy;
    Vector2? originalIconSize, originalIconAnchor;
    Vector2 textStart;

    public required Label Title { get; init; }
    public Label? Description { get; init; }
    public Label? DescriptionSubText { get; init; }
    public TWImage? Icon { get; init; }
    public TWImage? SubIcon { get; init; }
    public TWImage? IconBackground { get; init; }
    public TWImage? IconFrame { get; init; }
    public TWImage? IconMaskFrame { get; init; }
    public TWImage? HeaderBackground { get; init; }
    public TWSoftMask? IconMask { get; init; }
    public RectTransform? IconAnchor { get; init; }
    /// <summary>Everything that belongs to the picture; it makes room when there is none.</summary>
    public SceneObject? IconGroup { get; init; }
    /// <summary>What is seen of the description.</summary>
    public RectTransform? DescriptionTextParentTransform { get; init; }
    /// <summary>What rolls inside it.</summary>
    public RectTransform? DescriptionTextTransform { get; init; }
    /// <summary>Keeps the text below at the lower edge.</summary>
    public LayoutElement? TextPaddingLayoutElement { get; init; }
    public CanvasGroup? AlphaGroup { get; init; }

    /// <summary>Pictures are on their way.</summary>
    public bool IsBusy => busyRef > 0;

    RectTransform? IconPlace => (IconBackground ?? Icon)?.Image?.Rectangle;
    IEnumerable<TWImage> Pictures => new[] { Icon, SubIcon, IconBackground, IconFrame, IconMaskFrame }.OfType<TWImage>();

    /// <param name="onLoaded">Called when everything has come.</param>
    public void Init(InitData data, Action? onLoaded = null)
    {
        if (data.RarityIndex is { } rarity) ShowHeader(rarity, data.IsOnlyColored);
        Write(Title, data.Title);
        HeaderBackground?.Object.Parent?.SetActive(data.Title != "");
        Write(Description, data.Message);
        Write(DescriptionSubText, data.MessageSubText);
        if (DescriptionSubText != null) DescriptionSubText.Alpha = 0;
        foreach (var picture in Pictures) picture.ClearImage();
        IconMask?.ClearImage();
        if (IconAnchor is { } anchor)
        {
            originalIconAnchor ??= new Vector2(anchor.OffsetMin.X, anchor.OffsetMax.X);
            var (left, right) = data.IconAnchorLeftRight is { } own
                ? (own.X, own.Y) : (originalIconAnchor.Value.X, originalIconAnchor.Value.Y);
            anchor.OffsetMin = anchor.OffsetMin with { X = left };
            anchor.OffsetMax = anchor.OffsetMax with { X = right };
        }
        InitInherited();
        (busyRef, initNumber) = (0, initNumber + 1);
        if (data.IconAddress == "" || data.IconAddress.Contains("SeasonBooster", StringComparison.OrdinalIgnoreCase)) ShowWithoutIcon();
        else LoadIcon(data);
        MecUtility.DoActionWhenFalse(this, () => IsBusy, () =>
        {
            CalculateTextPadding();
            BeginTextScroll();
            if (DescriptionSubText != null) DescriptionSubText.Alpha = 1;
            onLoaded?.Invoke();
        });
    }

    /// <summary>What a kind of its own shows besides.</summary>
    protected virtual void InitInherited()
    {
    }

    /// <summary>Who an effect is for: a sign in the corner of its picture.</summary>
    public virtual void SetTargetIcon(string address)
    {
        SubIcon?.Object.SetActive(address != "");
        SubIcon?.SetImageAddress(address);
    }

    public virtual void SetUserData(object? data)
    {
    }

    public void SetAnchorPoint(Anchor anchor)
    {
        if (Rectangle is { } panel) panel.Pivot = ClientConstants.UI.GetPivotVectorForAnchor(anchor);
    }

    /// <summary>For panels whose texts stand at a distance from the edge, not in a group.</summary>
    public void SetTextLeftPosition(float x)
    {
        if (DescriptionTextTransform is not { } text) return;
        text.SetLeft(x);
        Title.Rectangle?.SetLeft(x);
    }

    public void SetIconSize(float size)
    {
        if (IconPlace is not { } place) return;
        originalIconSize ??= place.SizeDelta;
        place.SizeDelta = new Vector2(size);
    }

    public void ResetIconSize()
    {
        if (IconPlace is { } place && originalIconSize is { } size) place.SizeDelta = size;
    }

    /// <summary>Grows or shrinks the icon from the size that the template gives it.</summary>
    protected void EnlargeIcon(float by)
    {
        if (IconPlace is { } place) SetIconSize((originalIconSize ?? place.SizeDelta).X + by);
    }

    protected void ShowHeader(int rarityIndex, bool isOnlyColored = false)
    {
        HeaderBackground?.ClearImage();
        HeaderBackground?.SetImageAddress(
            isOnlyColored ? AssetAddressUtility.HelpHeaderBackground(rarityIndex) : GetHeaderAddress(rarityIndex));
    }

    protected virtual string GetHeaderAddress(int rarityIndex) => AssetAddressUtility.ResourceHeaderBackground(rarityIndex);

    public void BeginFade(bool active, float duration) => BeginFade(active ? 1f : 0, duration);

    /// <summary>A panel whose pictures are on their way comes when they are there.</summary>
    public void BeginFade(float targetAlpha, float duration)
    {
        waitForNotBusy.Kill();
        fadingTween?.Stop();
        if (targetAlpha > 0 && IsBusy)
        {
            if (AlphaGroup != null) AlphaGroup.Alpha = 0;
            waitForNotBusy = MecUtility.DoActionWhenFalse(this, () => IsBusy, () => BeginFade(targetAlpha, duration));
            return;
        }
        if (AlphaGroup is not { } group || duration <= 0)
        {
            if (AlphaGroup != null) AlphaGroup.Alpha = targetAlpha;
            Object.SetActive(targetAlpha > 0);
            return;
        }
        if (targetAlpha > 0) Object.SetActive(true);
        fadingTween = Engine.Tweens.Start(group, Tweened.GroupAlpha, targetAlpha, duration, new TweenOptions(Ease.CubicInOut, OnDone: () =>
        {
            if (targetAlpha <= 0) SetInactive();
        }));
    }

    public void SetInactive() => Object.SetActive(false);

    public void CalculateTextPadding()
    {
        if (TextPaddingLayoutElement is not { } padding) return;
        padding.MinHeight = DescriptionSubText is { Object.ActiveSelf: true } below
            ? MathF.Max(0, (DescriptionTextParentTransform?.Height ?? 0) - (Description?.TextSize.Y ?? 0) - below.TextSize.Y)
            : 0;
    }

    /// <summary>Rolls a text that is too long from its start to its end, again and again.</summary>
    public void BeginTextScroll()
    {
        scrolling.Kill();
        ResetTextScroll();
        if (DescriptionTextParentTransform is not { } area || DescriptionTextTransform is not { } text) return;
        var overflow = text.Height - area.Height;
        if (overflow >= LeastOverflow) scrolling = Engine.Tasks.Start(ScrollAsync(text, overflow), under: Object);
    }

    public void ResetTextScroll()
    {
        scrollTween?.Stop();
        textFadeTween?.Stop();
        if (Description != null) Description.Alpha = 1;
        if (scrollTween != null && DescriptionTextTransform != null) DescriptionTextTransform.AnchoredPosition = textStart;
        scrollTween = null;
    }

    IEnumerator<Wait> ScrollAsync(RectTransform text, float overflow)
    {
        textStart = text.AnchoredPosition;
        while (true)
        {
            FadeText(1);
            text.AnchoredPosition = textStart;
            yield return Wait.Seconds(ScrollPause);
            var time = MathF.Max(overflow / ScrollSpeed, LeastScrollTime);
            yield return Wait.For(scrollTween = Engine.Tweens.Start(
                text, Tweened.AnchoredPosition, textStart + new Vector2(0, overflow), time, new TweenOptions(Ease.Linear)));
            yield return Wait.Seconds(ScrollPause);
            yield return Wait.For(FadeText(0));
            yield return Wait.Seconds(TextGap);
        }
    }

    /// <summary>Only what rolls; the panel stays.</summary>
    Tween? FadeText(float alpha) =>
        textFadeTween = Description == null ? null
            : Engine.Tweens.Start(Description, Tweened.Alpha, alpha, TextFade, new TweenOptions(Ease.CubicInOut));

    static void Write(Label? label, string text)
    {
        if (label == null) return;
        label.Object.SetActive(text.Length > 0);
        label.SetLocalizedText(text);
    }

    void ShowWithoutIcon()
    {
        IconGroup?.SetActive(false);
        if (IconBackground?.Image?.Rectangle is { } place) SetTextLeftPosition(place.AnchoredPosition.X + TextMargin);
    }

    void LoadIcon(InitData data)
    {
        IconGroup?.SetActive(true);
        Load(Icon, data.IconAddress);
        // A frame is narrower than the picture, which only a mask cuts off.
        var edge = data is { IconFrameAddress: not "", IconMaskAddress: "" } ? FrameEdge : 0;
        Icon?.Image?.Rectangle?.Stretch(edge, edge, edge, edge);
        SubIcon?.Object.SetActive(data.SubIconAddress != "");
        Load(SubIcon, data.SubIconAddress);
        if (data.SubIconAddress != "") SubIcon?.SetColor(data.SubIconColor ?? Color.White);
        if (IconBackground?.Image?.Rectangle is { } place && data.SetTextPosition)
            SetTextLeftPosition(place.Width + MathF.Abs(place.OffsetMin.X));
        Load(IconBackground, data.BackgroundAddress);
        Load(IconFrame, data.IconFrameAddress);
        Load(IconMaskFrame, data.IconMaskFrameAddress);
        if (IconMask == null || data.IconMaskAddress == "") return;
        var arrived = AwaitOne();
        IconMask.OnMaskSet += CountOneLess;
        IconMask.SetMaskAddress(data.IconMaskAddress);

        void CountOneLess(TWSoftMask mask)
        {
            mask.OnMaskSet -= CountOneLess;
            arrived();
        }
    }

    void Load(TWImage? image, string address)
    {
        if (image == null || address == "") return;
        var arrived = AwaitOne();
        image.SetImageAddress(address, _ => arrived());
    }

    /// <summary>What was asked for something else before does not count.</summary>
    Action AwaitOne()
    {
        busyRef++;
        var number = initNumber;
        return () =>
        {
            if (number == initNumber) busyRef--;
        };
    }

    /// <summary>What a tooltip shows. Texts may be keys, and pictures that are left out are not shown.</summary>
    public sealed record InitData(string Title, string Message, string IconAddress = "")
    {
        /// <summary>The colour of the strip behind the title; none leaves it as it is.</summary>
        public int? RarityIndex { get; init; }
        /// <summary>What has no rarity bears no pips of one.</summary>
        public bool IsOnlyColored { get; init; }
        public string BackgroundAddress { get; init; } = "";
        public string IconFrameAddress { get; init; } = "";
        public string IconMaskAddress { get; init; } = "";
        public string IconMaskFrameAddress { get; init; } = "";
        public string MessageSubText { get; init; } = "";
        public string SubIconAddress { get; init; } = "";
        public Color? SubIconColor { get; init; }
        public bool SetTextPosition { get; init; }
        public Vector2? IconAnchorLeftRight { get; init; }
    }
}
