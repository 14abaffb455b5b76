using System.Numerics;

namespace Ostrevan.Client;

public partial class LoadingMenu
{
    /// <summary>Most requests are answered before the player would see that they take time.</summary>
    const float VeilDelay = 0.35f;
    const float VeilLeaveTime = 0.2f, ScreenLeaveTime = 0.35f, TipWidth = 960, TipPlace = 224, GemSize = 46, GemGap = 12;
    const float PictureRatio = 16f / 9;
    const int GemCount = 7;

    [Template("PF_SplashLoadingMenu")]
    static SceneObject BuildSplash() => BuildScreen(new LoadingMenu { UseLoadingIconOverlay = false });

    [Template("PF_LoadingScreenMenu"), Template("PF_Menu_LoadingScreen_QuestPart")]
    static SceneObject BuildScreenWithTexts()
    {
        var menu = new LoadingMenu { UseLoadingIconOverlay = false, MainTextLabel = BuildTitle(FontSizes.Title), SubTextLabel = BuildTitle(FontSizes.Heading) };
        var texts = Kit.Column(4, menu.MainTextLabel, menu.SubTextLabel).Placed(new Vector2(0.5f, 1), new Vector2(0, -36));
        ((RectTransform)texts.Transform).SizeDelta = new Vector2(TipWidth, 120);
        return BuildScreen(menu, texts);
    }

    /// <summary>A picture that fills the window, with gems that play and room for tips and a bar.</summary>
    protected static SceneObject BuildScreen(LoadingMenu menu, params SceneObject[] more)
    {
        var screen = BuildRoot(
            menu, ScreenLeaveTime, [BuildTable(), BuildBackground(menu), BuildShade(), BuildGems(), BuildTips(menu), BuildCorners(menu), .. more]);
        menu.MenuReplaceType = ReplaceType.Replace;
        return screen;
    }

    [Template("PF_BaseLoadingMenu"), Template("PF_SyncLoadingMenu")]
    static SceneObject BuildVeil()
    {
        var wheel = GemWheel.Build(190, turns: false);
        var menu = new LoadingMenu
        {
            FadeInDelay = VeilDelay, UseLoadingIconOverlay = false, LoadingIconParent = (RectTransform)wheel.Transform, LoadingIconRotationRate = -90,
        };
        var plate = Kit.Box("Plate", 230, 230);
        plate.Add(new Image { Sprite = Kit.Sprite("SA_CommonComponents[pill]"), RaycastTarget = false });
        return BuildRoot(menu, VeilLeaveTime, Kit.Stretched(new Image { Color = Palette.Shade }), plate, wheel);
    }

    /// <summary>What every loading menu stands on. It fades out from where it is, so a short wait leaves no trace.</summary>
    static SceneObject BuildRoot(LoadingMenu menu, float leaveTime, params SceneObject[] children)
    {
        var group = new CanvasGroup();
        var controller = new CanvasGroupController { CanvasGroup = group };
        var leaving = new FadeMenuTransition { MenuCanvasController = controller, StartAlpha = -1, EndAlpha = 0, Duration = leaveTime };
        (menu.RootCanvas, menu.RootCanvasGroup, menu.MenuCanvasGroup, menu.PopTransition) = (new Canvas(), controller, group, leaving);
        (menu.MenuReplaceType, menu.BlockControllerBackButton) = (ReplaceType.PopOver, true);
        var root = new SceneObject("LoadingMenu", new RectTransform()) { menu, menu.RootCanvas, group, controller, leaving, children };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }

    static SceneObject BuildTable()
    {
        var table = new TableAtNight();
        return new SceneObject("Table", new RectTransform().Stretch())
        {
            new RawImage(), new CameraPicture { Camera = table.Camera }, table,
        };
    }

    static SceneObject BuildBackground(LoadingMenu menu)
    {
        var picture = new Image { RaycastTarget = false };
        menu.BackgroundImage = new TWImage { Image = picture };
        var background = new SceneObject("Background", new RectTransform().Stretch())
        {
            menu.BackgroundImage,
            new SceneObject("Picture", new RectTransform()) { picture, new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = PictureRatio } },
        };
        picture.Object.SetActive(false);
        return background;
    }

    static SceneObject BuildShade() =>
        Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_CommonComponents[vignette]"), RaycastTarget = false });

    protected static Label BuildTitle(float size)
    {
        var label = Kit.Text("", size, bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        label.Rectangle!.SizeDelta = new Vector2(TipWidth, 60);
        return label;
    }

    static SceneObject BuildTips(LoadingMenu menu)
    {
        Label header = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true, Anchor.MiddleCenter),
            body = Kit.Text("", FontSizes.Body, Palette.Ink, alignment: Anchor.MiddleCenter);
        var group = new CanvasGroup();
        (menu.LoadingTipHeaderLabel, menu.LoadingTipBodyLabel) = (header, body);
        menu.LoadingTipsGroup = new CanvasGroupController { CanvasGroup = group };
        var card = Kit.Parchment(header, body).Placed(new Vector2(0.5f, 0), new Vector2(0, TipPlace));
        card.Add(new ContentFitter { Height = FitMode.Preferred });
        card.Add(group);
        card.Add(menu.LoadingTipsGroup);
        ((RectTransform)card.Transform).SizeDelta = new Vector2(TipWidth, 0);
        return card;
    }

    static SceneObject BuildGems()
    {
        var icons = Enumerable.Range(0, GemCount).Select(_ => Kit.Icon("SA_ElementTypes[ice]", GemSize)).ToArray();
        var row = Kit.Row(GemGap, [.. icons]).Placed(new Vector2(0.5f, 0), new Vector2(0, 164));
        ((RectTransform)row.Transform).SizeDelta = new Vector2(GemCount * (GemSize + GemGap), GemSize);
        row.Add(new LoadingGems { GemIcons = icons, GemSprites = GemWheel.LoadGems() });
        return row;
    }

    static SceneObject BuildCorners(LoadingMenu menu)
    {
        (menu.VersionText, menu.UserText) = (Kit.Note(""), Kit.Note(""));
        menu.UserText.Alignment = Anchor.MiddleRight;
        foreach (var (label, side) in new[] { (menu.VersionText, 0f), (menu.UserText, 1f) })
        {
            label.Object.Placed(new Vector2(side, 0), new Vector2(side == 0 ? 24 : -24, 12));
            label.Rectangle!.SizeDelta = new Vector2(440, 32);
        }
        return new SceneObject("Corners", new RectTransform().Stretch()) { menu.VersionText.Object, menu.UserText.Object };
    }
}
