using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Covers the screen while the client waits. It may show a picture, texts and tips, and it keeps blocking input until
/// it has gone.</summary>
public partial class LoadingMenu : VyrnMenu
{
    /// <summary>Seconds after which nobody has to believe any more that something will come.</summary>
    const double LongestPatience = 10;

    bool isReplaced;
    double pushedAt;
    SceneObject? backdrop, table, sign;

    protected Tween? MenuFadeInTweenBase { get; private set; }

    /// <summary>In seconds, as all times here.</summary>
    public float FadeInDuration { get; set; } = 0.25f;
    /// <summary>A short wait is over before the menu is seen.</summary>
    public float FadeInDelay { get; set; }
    public bool UseLoadingIconOverlay { get; set; } = true;
    public CanvasGroup? MenuCanvasGroup { get; set; }
    public TWImage? BackgroundImage { get; set; }
    public Label? UserText { get; set; }
    public Label? VersionText { get; set; }
    public FadeMenuTransition? SubGroupFade { get; set; }
    public CanvasGroup? SubGroupCanvas { get; set; }
    public float SubGroupFadeDelay { get; set; } = 1;
    public Label? MainTextLabel { get; set; }
    public Label? SubTextLabel { get; set; }

    protected override void OnCreated()
    {
        if (MenuCanvasGroup != null) MenuCanvasGroup.Alpha = 0;
        base.OnCreated();
        if (SubGroupCanvas != null) SubGroupCanvas.Alpha = 0;
    }

    public override void OnPush()
    {
        base.OnPush();
        pushedAt = Engine.Clock.RealTime;
        Engine.Wakefulness.Begin(this);
        BeginFadeIn();
        if (UseLoadingIconOverlay) LoadingIconOverlay.Show(this);
    }

    protected override void OnStarted()
    {
        VersionText?.SetLocalizedText("[GAME_VERSION_N]", ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces));
        Engine.Tasks.Start(ShowNameCodeAsync(), under: Object);
        Engine.Tasks.Start(FadeSubGroupAsync(), under: Object);
        if (LoadingTipBodyLabel != null) BeginShowTips();
    }

    /// <summary>What was hidden by another loading screen does not flash up when that one goes and this one is to follow.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        if (isReplaced) BeginFadeIn();
        isReplaced = false;
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        base.OnExit(willBePoppedOrReplaced);
        isReplaced = willBePoppedOrReplaced;
    }

    /// <summary>The way back would close what nobody has seen yet.</summary>
    public override bool OnControllerEvent(string message, object? data) => base.OnControllerEvent(message, data)
        || data is InputActionEvent { Action: InputAction.MouseRightButton } && Engine.Clock.RealTime - pushedAt < LongestPatience;

    /// <summary>Input stays blocked until the menu has gone.</summary>
    public override void Deactivate(bool final)
    {
    }

    public override void OnPop()
    {
        base.OnPop();
        // It would shine through the picture as that fades.
        if (BackgroundImage?.IsImageOverriden() == true) backdrop?.SetActive(false);
        MenuFadeInTweenBase?.Stop();
        MenuFadeInTweenBase = null;
        if (UseLoadingIconOverlay) LoadingIconOverlay.Hide(this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Engine.Wakefulness.End(this);
        if (UseLoadingIconOverlay) LoadingIconOverlay.Hide(this);
    }

    void BeginFadeIn()
    {
        if (PushTransition != null || MenuCanvasGroup is not { } group) return;
        group.Alpha = 0;
        MenuFadeInTweenBase?.Stop();
        if (IsBeforePicture) Engine.Tasks.Start(FadeInAfterPictureAsync(), under: Object);
        else MenuFadeInTweenBase = Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, FadeInDuration, new TweenOptions(Delay: FadeInDelay));
    }

    /// <summary>Whether nothing but a loading picture is to be seen.</summary>
    public static bool HidesAll => MenuSystem.Get(MenuSystem.LayerType.Loading)?.CurrentMenus.Exists(
        static menu => menu is LoadingMenu { MenuReplaceType: ReplaceType.Replace, MenuCanvasGroup.Alpha: >= 1 }) == true;

    /// <summary>A loading picture says already that the player waits.</summary>
    bool IsBeforePicture => MenuReplaceType == ReplaceType.PopOver
        && Owner?.CurrentMenus.Exists(static menu => menu is LoadingMenu { MenuReplaceType: ReplaceType.Replace }) == true;

    IEnumerator<Wait> FadeInAfterPictureAsync()
    {
        yield return Wait.While(() => IsBeforePicture);
        BeginFadeIn();
    }

    IEnumerator<Wait> ShowNameCodeAsync()
    {
        if (UserText == null) yield break;
        yield return Wait.While(() => NetMember == null);
        if (VersionText != null) UserText.Color = VersionText.Color;
        UserText.SetLocalizedText("[NAMECODE_N]", NetMember!.NameCode);
    }

    IEnumerator<Wait> FadeSubGroupAsync()
    {
        yield return Wait.Seconds(SubGroupFadeDelay);
        SubGroupFade?.BeginTransition();
    }

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        var duration = -1f;
        var delay = -1f;
        if (menuData is InitData data)
        {
            ShowBackground(data.BackgroundImageAddress);
            ShowTitle(MainTextLabel, data.MainText);
            SubTextLabel?.SetLocalizedText(data.SubText);
            (duration, delay) = (data.FadeInDuration, data.FadeInDelay);
        }
        AskMenus(ref duration, ref delay);
        SetFadeIn(duration, delay);
        base.LoadData(menuData);
    }

    /// <summary>The table shows where there is no such picture, not while one is loaded.</summary>
    protected void ShowBackground(string address) => table?.SetActive(BackgroundImage?.TrySetImageAddress(address) != true);

    protected void ShowTitle(Label? label, string text)
    {
        label?.SetLocalizedText(text);
        sign?.SetActive(text != "");
    }

    /// <summary>Below 0 the template's own time holds.</summary>
    protected void SetFadeIn(float duration, float delay)
    {
        if (duration >= 0) FadeInDuration = duration;
        if (delay >= 0) FadeInDelay = delay;
    }

    /// <summary>What the data leaves open, the menus on top of their layers may wish for; the highest layer comes first.</summary>
    static void AskMenus(ref float duration, ref float delay)
    {
        for (var layer = MenuSystem.LayerType.Popup; layer >= MenuSystem.LayerType.Primary; layer--)
        {
            if (MenuSystem.Get(layer)?.CurrentMenu is not { } menu) continue;
            if (duration < 0) duration = menu.LoadingMenuFadeDuration;
            if (delay < 0) delay = menu.LoadingMenuFadeDelay;
        }
    }

    /// <param name="backgroundImageAddress">Empty for no picture.</param>
    /// <param name="fadeInDuration">Below 0 for no preference.</param>
    /// <param name="fadeInDelay">Below 0 for no preference.</param>
    /// <param name="mainText">The key of a text.</param>
    /// <param name="subText">The key of a text.</param>
    public class InitData(
        string backgroundImageAddress = "", float fadeInDuration = -1, float fadeInDelay = -1, string mainText = "", string subText = "")
        : MenuData
    {
        public string BackgroundImageAddress { get; } = backgroundImageAddress;
        public float FadeInDuration { get; } = fadeInDuration;
        public float FadeInDelay { get; } = fadeInDelay;
        public string MainText { get; } = mainText;
        public string SubText { get; } = subText;
    }

    // What the pictures that fill the window are put together from.

    const float PictureRatio = 16f / 9;
    const float TipWidth = 960, TipPlace = 224, GemSize = 46, GemGap = 12, GemPlace = 164, CornerWidth = 440, SignPlace = 36;
    const int GemCount = 7;

    protected static Label BuildTitle(float size) => Kit.Text("", size, bold: true, alignment: Anchor.MiddleCenter);

    /// <summary>Says where the way leads, on a board of its own: a moon behind the words would swallow them.</summary>
    protected static SceneObject BuildSign(LoadingMenu menu, params SceneObject[] titles)
    {
        var sign = menu.sign = Kit.Panel(titles).Placed(new Vector2(0.5f, 1), new Vector2(0, -SignPlace));
        sign.GetComponent<VerticalGroup>()!.Padding = new Padding(44, 14);
        sign.GetComponent<VerticalGroup>()!.Spacing = 0;
        sign.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        sign.SetActive(false);
        return sign;
    }

    static SceneObject BuildTable()
    {
        var table = new TableAtNight();
        return new SceneObject("Table",
            new RectTransform().Stretch()) { new RawImage(), new CameraPicture { Camera = table.Camera }, table };
    }

    static SceneObject BuildBackground(LoadingMenu menu)
    {
        var picture = new Image { RaycastTarget = false };
        menu.BackgroundImage = new TWImage { Image = picture };
        var background = new SceneObject("Background", new RectTransform().Stretch())
        {
            menu.BackgroundImage,
            // Stretched, it hears of a window that is turned.
            new SceneObject("Picture", new RectTransform().Stretch())
            {
                picture, new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = PictureRatio },
            },
        };
        picture.Object.SetActive(false);
        return background;
    }

    static SceneObject BuildTips(LoadingMenu menu)
    {
        Label header = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
            body = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        menu.LoadingTipHeaderLabel = header;
        menu.LoadingTipBodyLabel = body;
        menu.LoadingTipsGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0 } };
        var card = Kit.Parchment(header, body).Placed(new Vector2(0.5f, 0), new Vector2(0, TipPlace));
        card.Add(new ContentFitter { Height = FitMode.Preferred });
        card.Add(menu.LoadingTipsGroup.CanvasGroup!);
        card.Add(menu.LoadingTipsGroup);
        ((RectTransform)card.Transform).SizeDelta = new Vector2(TipWidth, 0);
        return card;
    }

    static SceneObject BuildGems()
    {
        var sprites = GemWheel.LoadGems();
        var icons = Enumerable.Range(0, GemCount).Select(_ => Kit.Icon("SA_ElementTypes[ice]", GemSize)).ToArray();
        var row = Kit.Row(GemGap, [.. icons]).Placed(new Vector2(0.5f, 0), new Vector2(0, GemPlace));
        ((RectTransform)row.Transform).SizeDelta = new Vector2(GemCount * (GemSize + GemGap), GemSize);
        row.Add(new LoadingGems { GemIcons = icons, GemSprites = sprites });
        return row;
    }

    static SceneObject BuildCorners(LoadingMenu menu)
    {
        (menu.VersionText, menu.UserText) = (BuildCorner(0, Anchor.MiddleLeft), BuildCorner(1, Anchor.MiddleRight));
        return new SceneObject("Corners", new RectTransform().Stretch()) { menu.VersionText.Object, menu.UserText.Object };
    }

    /// <param name="side">0 left, 1 right.</param>
    static Label BuildCorner(float side, Anchor alignment)
    {
        var label = Kit.Note("");
        label.Alignment = alignment;
        label.Object.Placed(new Vector2(side, 0), new Vector2(24 - 48 * side, 12));
        label.Rectangle!.SizeDelta = new Vector2(CornerWidth, 32);
        return label;
    }

    // The signs that something is going on: a turning icon and walking dots.

    static readonly string[] dots = ["", ".", "..", "..."];

    float iconAngle;
    int dotFrame;

    /// <summary>Degrees a second; below 0 with the clock.</summary>
    public float LoadingIconRotationRate { get; set; } = -180;
    public RectTransform? LoadingIconParent { get; set; }
    /// <summary>Frames from one dot to the next.</summary>
    public int LoadingTextAnimationRate { get; set; } = 3;
    public Label? LoadingText { get; set; }

    protected override void OnUpdate()
    {
        MoveDots();
        TurnIcon();
    }

    void MoveDots()
    {
        if (LoadingText == null) return;
        if (dotFrame % LoadingTextAnimationRate == 0 && dotFrame / LoadingTextAnimationRate < dots.Length)
            LoadingText.Text = dots[dotFrame / LoadingTextAnimationRate];
        dotFrame = dotFrame < dots.Length * LoadingTextAnimationRate ? dotFrame + 1 : 0;
    }

    void TurnIcon()
    {
        if (LoadingIconParent == null) return;
        iconAngle = (iconAngle + LoadingIconRotationRate * Engine.Clock.Delta) % 360;
        LoadingIconParent.LocalAngles = new Vector3(0, 0, iconAngle);
    }

    protected TaskHandle TipsHandle { get; private set; }

    public CanvasGroupController? LoadingTipsGroup { get; set; }
    public Label? LoadingTipHeaderLabel { get; set; }
    public Label? LoadingTipBodyLabel { get; set; }
    public float TipShowTime { get; set; } = 5;
    /// <summary>Of a full fade.</summary>
    public float TipFadeTime { get; set; } = 0.5f;
    /// <summary>While a tip is to be seen.</summary>
    public bool ChangingLoadingTips { get; set; }

    /// <summary>What the next tip is called in its keys; empty when there is none now.</summary>
    /// <param name="avoidBase">The tip that was shown last.</param>
    protected virtual string GetNewLoadingTipBase(string avoidBase) => LoadingTips.Draw(NetMember, avoidBase);

    void BeginShowTips() => TipsHandle = Engine.Tasks.StartSingle(ShowTipsAsync(), TipsHandle, under: Object);

    IEnumerator<Wait> ShowTipsAsync()
    {
        var tip = "";
        LoadingTipsGroup?.SetAlpha(0);
        while (true)
        {
            var next = GetNewLoadingTipBase(tip);
            if (next == "")
            {
                yield return Wait.NextFrame;
                continue;
            }
            ShowTip(tip = next);
            if (LoadingTipsGroup is not { } group) yield break;
            ChangingLoadingTips = true;
            yield return Wait.For(group.BeginFadeInByRate(TipFadeTime));
            yield return Wait.Seconds(TipShowTime);
            yield return Wait.For(group.BeginFadeOutByRate(TipFadeTime));
            ChangingLoadingTips = false;
        }
    }

    void ShowTip(string tip)
    {
        if (LoadingTipHeaderLabel is { } header)
        {
            var key = LocalizationCodesUtility.GetLoadingTipHeader(tip);
            header.Object.SetActive(LocalizationManager.Inst?.EntryExists(key) == true);
            header.SetLocalizedText(key);
        }
        LoadingTipBodyLabel.SetLocalizedText(LocalizationCodesUtility.GetLoadingTip(tip));
    }
}
