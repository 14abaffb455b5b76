using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The hero whom a menu is about, on the table behind it, as large as the room between the panels allows.</summary>
public sealed class IntroStage : VyrnBehaviour
{
    const float FieldOfView = 30, HeroHeight = 4.25f, HeroWidth = 3.3f, EyeAbove = 0.45f, Margin = 18;

    Rect framed;

    public required CharacterPreviewDisplay HeroPortrait { get; init; }
    /// <summary>Lies over the world and below the panels.</summary>
    public required CanvasGroupController FullScreenFadeController { get; init; }
    /// <summary>What stands round the hero.</summary>
    public required CanvasGroupController HeroPreviewController { get; init; }

    /// <param name="onExamined">For who wants a closer look.</param>
    public static IntroStage Create(Action onExamined)
    {
        var cover = new CanvasGroup { BlocksRaycasts = false };
        var around = new CanvasGroup { Alpha = 0 };
        var stage = new IntroStage
        {
            HeroPortrait = new CharacterPreviewDisplay
            {
                PreviewType = PreviewCameraType.AttachToCameraJoint, FollowOffsetLerpDurationOverride = 0,
            },
            FullScreenFadeController = new CanvasGroupController { CanvasGroup = cover },
            HeroPreviewController = new CanvasGroupController { CanvasGroup = around },
        };
        _ = new SceneObject("Cover", new RectTransform().Stretch())
        {
            cover, stage.FullScreenFadeController, Kit.Stretched(new Image { Color = Palette.Night, RaycastTarget = false }),
        };
        var touch = new SceneObject("Touch", new RectTransform().Stretch()) { new FigureTouch(() => stage.HeroPortrait.CharacterAnimator) };
        var examine = Kit.IconButton("SA_MenuIcons[search]", onExamined).Object.Placed(Vector2.One, new Vector2(-Margin));
        _ = new SceneObject("Stage",
            new RectTransform()) { stage, stage.HeroPortrait, around, stage.HeroPreviewController, touch, examine };
        return stage;
    }

    protected override void OnLateUpdate()
    {
        var low = Rectangle!.ToWorldPoint(new Vector3(Rectangle.Rect.Min, 0));
        var high = Rectangle.ToWorldPoint(new Vector3(Rectangle.Rect.Max, 0));
        var place = Rect.FromCorners(new Vector2(low.X, low.Y), new Vector2(high.X, high.Y));
        if (place == framed || place.IsEmpty || HeroPortrait.CharacterCamera == null) return;
        framed = place;
        Frame(place);
    }

    void Frame(Rect place)
    {
        var window = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        var unit = MathF.Max(HeroHeight / place.Height, HeroWidth / place.Width);
        var distance = unit * window.Y / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        HeroPortrait.Framings[OffsetGroup.None] = new(
            new Vector3(0, EyeAbove, -distance), place.Center.X / window.X, 1 - place.Center.Y / window.Y);
        HeroPortrait.ToggleViewOffset(false);
    }
}
