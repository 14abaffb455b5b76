using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Leads to all that is offered for a time. While the merchants' vault is for sale it shows that, and under the pointer for how
/// long.</summary>
public sealed class FlashOfferButton : VyrnBehaviour, IPointerEnter, IPointerExit
{
    const float TimerTextFadeDuration = 0.05f, TimerGroupScaleDuration = 0.1f, IconSize = 40;
    static readonly Vector3 folded = new(1, 0, 1);

    TaskHandle timer;
    Tween? fade, unfold;

    public required BarShortcut Shortcut { get; init; }
    public required SceneObject MerchantIcon { get; init; }
    public required SceneObject MerchantVaultIcon { get; init; }
    public required SceneObject TimerGroup { get; init; }
    public required Label TimerText { get; init; }
    public bool MerchantVaultActive { get; private set; }

    public static FlashOfferButton On(BarShortcut shortcut)
    {
        var timer = Kit.Note("", Palette.Cream);
        timer.Wraps = false;
        timer.Alignment = Anchor.MiddleCenter;
        var overName = new Vector2(0.5f, 0);
        var place = new RectTransform { AnchorMin = overName, AnchorMax = overName, Pivot = overName, AnchoredPosition = new(0, 8) };
        var icon = shortcut.Icon.Rectangle!;
        var button = new FlashOfferButton
        {
            Shortcut = shortcut, MerchantIcon = icon.Object,
            MerchantVaultIcon = Kit.Icon("SA_MerchantVault[vault_offer]", IconSize).Object.Placed(icon.AnchorMin), TimerText = timer,
            TimerGroup = new SceneObject("Timer", place)
            {
                Kit.Ornament("pill"), new HorizontalGroup { Padding = new Padding(16, 6) },
                new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
                new LayoutElement { IgnoresLayout = true }, timer,
            },
        };
        button.MerchantVaultIcon.Add(new LayoutElement { IgnoresLayout = true, LayoutPriority = 2 });
        foreach (var part in new[] { button.MerchantVaultIcon, button.TimerGroup }) shortcut.Object.Add(part);
        shortcut.Object.Add(button);
        return button;
    }

    /// <param name="onTimerComplete">The vault has closed.</param>
    public void SetData(Member member, int offerCount, int notifications, Action onTimerComplete)
    {
        timer.Kill();
        MerchantVaultActive = member.IsVaultForSale;
        TimerGroup.SetActive(MerchantVaultActive);
        MerchantVaultIcon.SetActive(MerchantVaultActive);
        MerchantIcon.SetActive(!MerchantVaultActive);
        Shortcut.SetFocused(offerCount > 0);
        Shortcut.Notification.SetData(notifications);
        TimerText.Color = Palette.Cream.WithAlpha(TimerText.Alpha);
        if (MerchantVaultActive) timer = MecUtility.BeginUpdateCountdownLabel(
            TimerText, member.MerchantVault!.Timer!.EndDate, member.GetDateOffset(), onTimerComplete, onCountdownUpdated: ShowLastHour);
    }

    public void OnPointerEnter(PointerData pointer) => Unfold(isOpen: true);
    public void OnPointerExit(PointerData pointer) => Unfold(isOpen: false);

    protected override void OnCreated() => (TimerGroup.Transform.LocalScale, TimerText.Alpha) = (folded, 0);

    protected override void OnDestroyed()
    {
        timer.Kill();
        base.OnDestroyed();
    }

    /// <summary>The words appear when there is room for them, and leave before it goes.</summary>
    void Unfold(bool isOpen)
    {
        fade.SafeStop();
        unfold.SafeStop();
        if (!MerchantVaultActive) return;
        var (room, words) = isOpen ? (Vector3.One, 1) : (folded, 0);
        TweenOptions first = new(), second = new(Delay: isOpen ? TimerGroupScaleDuration : TimerTextFadeDuration);
        unfold = Engine.Tweens.Start(TimerGroup.Transform, Tweened.LocalScale, room, TimerGroupScaleDuration, isOpen ? first : second);
        fade = Engine.Tweens.Start(TimerText, Tweened.Alpha, words, TimerTextFadeDuration, isOpen ? second : first);
    }

    void ShowLastHour(TimeSpan remaining)
    {
        if (remaining.TotalSeconds is > 0 and < OfferReminder.OfferWarningDuration)
            TimerText.Color = Palette.Bad.WithAlpha(TimerText.Alpha);
    }
}
