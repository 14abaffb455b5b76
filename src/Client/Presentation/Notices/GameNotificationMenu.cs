using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows what happens in passing as short notices at the edge of the screen, one at a time, in the order in which they
/// were asked for.</summary>
public sealed partial class GameNotificationMenu : VyrnMenu
{
    const string BaseNotificationEntryAddress = "GameNotifications/PF_Base_Notification";

    static GameNotificationMenu? listening;

    GameNotificationEntry? entry;
    bool isEntryLoaded;

    /// <summary>The kinds of notices. All look the same so far.</summary>
    public enum NotificationType { Base, Count }

    /// <summary>Where the notices appear.</summary>
    public RectTransform OffsetTransform { get; set; } = null!;

    /// <summary>Nobody would read a notice below a loading screen, and some menus would be covered by it. One of them may be on its
    /// way.</summary>
    static bool IsHeldBack => MenuSystem.Get(MenuSystem.LayerType.Loading) is { CurrentMenu: not null }
        || MenuSystem.Get(MenuSystem.LayerType.Primary) is
            { LoadingMenuAddresses.Count: > 0 } or { Transitioning: true } or { CurrentMenu.HoldsNoticesBack: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        listening = this;
        EnableNotificationContextAll();
    }

    protected override void OnStarted() => ClientAssetManager.Inst.BeginLoadPrefab(BaseNotificationEntryAddress, template =>
    {
        isEntryLoaded = true;
        entry = template?.Instantiate(OffsetTransform).GetComponent<GameNotificationEntry>();
        entry?.Object.SetActive(false);
    }, this);

    /// <summary>The buttons of the menus below go past it.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        !IsMenuButton(message) && base.OnControllerEvent(message, data);

    IEnumerator<Wait> ShowWhenFreeAsync(Notice notice)
    {
        // What it tells of may open a menu that tells something itself.
        yield return Wait.Seconds(SecondsToOpen);
        yield return Wait.While(() => !isEntryLoaded || isShowing || IsHeldBack || IsDisabled(notice.Context), mayLast: true);
        if (entry == null)
        {
            Debug.LogWarning($"Unable to display Game Notification '{notice.Title}' '{notice.Text}'");
            yield break;
        }
        isShowing = true;
        entry.Init(notice.Title, notice.Text, notice.IconAddress, notice.HeaderAddress, notice.IconText, notice.OnSelected);
        // Without its strip nobody could read the title.
        yield return Wait.While(() => entry.IsLoading);
        Object.SetActive(true);
        yield return Wait.For(ShowAsync(entry));
    }

    sealed record Notice(
        string Title, string Text, string IconAddress, string HeaderAddress, string IconText, GameNotificationContext Context,
        Action? OnSelected);

    const float SlideDuration = 0.3f, SecondsToReach = 8, SecondsToOpen = 0.1f;

    static readonly TweenOptions slide = new(Ease.CircOut);

    bool isShowing;
    /// <summary>1 for a notice on the right, −1 for one on the left.</summary>
    float outwards = 1;

    public float StayDuration { get; set; } = 3;
    /// <summary>How far outside a notice begins and ends.</summary>
    public float StartXOffset { get; set; }
    public float YOffset { get; set; }

    IEnumerator<Wait> ShowAsync(GameNotificationEntry shown)
    {
        ChooseSide(shown);
        shown.ImageGroup.Alpha = 0;
        shown.Rectangle!.AnchoredPosition = new Vector2(outwards * StartXOffset, YOffset);
        shown.Object.SetActive(true);
        AudioManager.PostEvent("Notice");
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactLight);
        yield return Wait.For(Slide(shown, alpha: 1, x: 0, SlideDuration / 2));
        // By keys the way to its button takes a while.
        var isPressedByKeys = Engine.Navigator.IsInUse && shown.NotificationButton is { Interactable: true };
        yield return Wait.Seconds(isPressedByKeys ? SecondsToReach : StayDuration);
        yield return Wait.For(Slide(shown, alpha: 0, x: outwards * StartXOffset, SlideDuration));
        shown.Object.SetActive(false);
        yield return Wait.Seconds(SlideDuration);
        isShowing = false;
        Object.SetActive(false);
    }

    Tween Slide(GameNotificationEntry shown, float alpha, float x, float duration)
    {
        Engine.Tweens.Start(shown.ImageGroup, Tweened.GroupAlpha, alpha, SlideDuration, slide);
        return Engine.Tweens.Start(shown.Rectangle!, Tweened.AnchoredPosition, new Vector2(x, YOffset), duration, slide);
    }

    // How the rest of the client tells the player something. Without a menu, as during the start, it is dropped.

    static uint disabledContexts;

    /// <param name="notificationTitle">A text, or the key of one; so are the other texts.</param>
    /// <param name="iconAddress">Empty for none.</param>
    /// <param name="notificationContext">The notice waits while this is switched off.</param>
    /// <param name="onNotificationSelected">Makes the notice a button.</param>
    public static void ShowGameNotification(string notificationTitle, string notification, string iconAddress, string iconText = "",
        NotificationType notificationType = NotificationType.Base,
        GameNotificationContext notificationContext = GameNotificationContext.None, RarityType headerRarityColour = RarityType.Common,
        Action? onNotificationSelected = null) =>
        ShowGameNotificationWithColor(notificationTitle, notification, iconAddress,
            AssetAddressUtility.ResourceHeaderBackground((int)headerRarityColour), iconText, notificationType, notificationContext,
            onNotificationSelected);

    /// <param name="headerAddress">The picture behind the title.</param>
    /// <inheritdoc cref="ShowGameNotification"/>
    public static void ShowGameNotificationWithColor(string notificationTitle, string notification, string iconAddress,
        string headerAddress, string iconText = "", NotificationType notificationType = NotificationType.Base,
        GameNotificationContext notificationContext = GameNotificationContext.None, Action? onNotificationSelected = null)
    {
        if (!listening.Exists()) return;
        var notice = new Notice(
            notificationTitle, notification, iconAddress, headerAddress, iconText, notificationContext, onNotificationSelected);
        Engine.Tasks.Start(listening.ShowWhenFreeAsync(notice), under: listening.Object);
    }

    /// <summary>Takes a notice out of sight, if it is the one that is shown, until <see cref="ShowAgain"/>.</summary>
    public static void Hide(string notificationTitle)
    {
        if (listening.Exists() && listening.entry?.TitleText.Text == notificationTitle.Localize())
            listening.OffsetTransform.Object.SetActive(false);
    }

    public static void ShowAgain()
    {
        if (listening.Exists()) listening.OffsetTransform.Object.SetActive(true);
    }

    /// <summary>Holds back what belongs to these, until they are switched on again.</summary>
    public static void DisableNotificationContext(params GameNotificationContext[] contexts)
    {
        foreach (var context in contexts) disabledContexts |= BitOf(context);
    }

    public static void EnableNotificationContext(params GameNotificationContext[] contexts)
    {
        foreach (var context in contexts) disabledContexts &= ~BitOf(context);
    }

    public static void EnableNotificationContextAll() => disabledContexts = 0;

    static uint BitOf(GameNotificationContext context) => 1u << ((int)context & 31);
    static bool IsDisabled(GameNotificationContext context) => (disabledContexts & BitOf(context)) != 0;
}
