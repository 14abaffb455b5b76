using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class EndOfChapterMenu
{
    const float BannerWidth = 940, BannerHeight = 180, BannerPlace = -300, FigurePlace = 80;

    /// <summary>With room for a staff that is held up, and for a jump.</summary>
    static readonly Vector2 figureSize = new(1624, 1372);

    [Template(AssetAddressConstants.Menu_EndOfChapterEffect)]
    static SceneObject Build()
    {
        var text = Kit.Text("", FontSizes.Title, bold: true, alignment: Anchor.MiddleCenter);
        text.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        text.Rectangle!.SizeDelta = new Vector2(640, 100);
        text.Rectangle.AnchoredPosition = new Vector2(0, BannerPlace + 14);
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        foreach (var part in (Component[])[group.CanvasGroup, group]) text.Object.Add(part);
        var menu = new EndOfChapterMenu
        {
            SystemBarMode = SystemBarModeType.None, CanSwapHero = false, BlockControllerBackButton = true,
            ChapterCompleteLabelGroup = group, ChapterCompleteLabel = text, Stage = new RectTransform().Stretch(),
        };
        var hurry = new VyrnButton { Clicked = menu.Hurry, IgnoreBlockedInput = true };
        return Kit.Menu(menu,
            new SceneObject("Night", new RectTransform().Stretch()) { new Image { Color = Palette.Night.WithAlpha(0.86f) }, hurry },
            new SceneObject("Stage", menu.Stage), text.Object);
    }

    [Template(AssetAddressConstants.EndOfChapterEffect)]
    static SceneObject BuildForChapter() => BuildEffect("EndOfChapter", seconds: 5, confetti: 26);

    [Template(AssetAddressConstants.EndOfStoryEffect)]
    static SceneObject BuildForStory() => BuildEffect("EndOfStory", seconds: 8, confetti: 60);

    [Sample]
    static MenuData Sample() => new InitData(1, returnToAnchor: false);

    static SceneObject BuildEffect(string name, float seconds, int confetti)
    {
        var clip = Celebrate(name, seconds);
        var effect = new EndOfChapterEffect
        {
            Figure = ConversationCharacterLoader.Create(fieldOfViewAdjustment: 16),
            EffectAnimator = new Animator
            {
                Controller = new AnimatorController(name, [new AnimatorLayer("", [new AnimatorState(name, name)], [])], [clip]),
            },
        };
        var figure = (RectTransform)effect.Figure.Object.Transform;
        figure.SizeDelta = figureSize;
        figure.AnchoredPosition = new Vector2(0, FigurePlace);
        return new SceneObject(name, new RectTransform().Stretch())
        {
            effect, effect.EffectAnimator,
            Part("Rays", "SA_Results[rays]", new Vector2(1300), FigurePlace),
            Part("Glow", "SA_Effects[soft]", new Vector2(1100), FigurePlace, Palette.Light.WithAlpha(0.5f)),
            new[] { Palette.Ice, Palette.Poison, Palette.Fire, Palette.Light, Palette.Dark }.Select(color => Confetti(color, confetti)),
            figure.Object, Part("Banner", "SA_Results[banner]", new Vector2(BannerWidth, BannerHeight), BannerPlace),
        };
    }

    static SceneObject Part(string name, string sprite, Vector2 size, float height, Color? color = null) =>
        new(name, new RectTransform { SizeDelta = size, AnchoredPosition = new Vector2(0, height) })
        {
            new Image { Sprite = Kit.Sprite(sprite), Color = color ?? Color.White, RaycastTarget = false },
        };

    /// <summary>Flies up from behind the hero and sinks.</summary>
    static SceneObject Confetti(Color color, int count) => new("Confetti",
        new RectTransform { AnchoredPosition = new Vector2(0, FigurePlace) })
    {
        new ParticleSystem
        {
            Duration = 4, StartDelay = 0.5f, Bursts = [new(0, count), new(0.9f, count / 2), new(1.8f, count / 2)],
            StartLifetime = (2.4f, 4), StartSpeed = (400, 1500), StartSize = (14, 30), StartRotation = (0, 360), Spin = (-240, 240),
            StartColor = color, Shape = ParticleShape.Circle(120), Drag = 1.5f,
            Force = new Vector3(0, -260, 0),
            ColorOverLifetime = new ColorGradient((0, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0))),
        },
        new ParticleGraphic { Sprite = Kit.Effect("shard") },
    };

    /// <summary>Light, then the hero, then the banner with its words.</summary>
    static AnimationClip Celebrate(string name, float seconds)
    {
        PartPose hidden = PartPose.Rest with { Scale = Vector3.Zero },
            rolledUp = PartPose.Rest with { Scale = new Vector3(0.02f, 0.7f, 1) };
        var tracks = new Dictionary<string, PoseKey[]>
        {
            ["Rays"] = [new(0, hidden), new(0.7f, PartPose.Rest, Ease.CubicOut),
                new(seconds, PartPose.Rest with { Turn = new Vector3(0, 0, 6 * seconds) }, Ease.Linear)],
            ["Glow"] = [new(0, hidden), new(0.6f, PartPose.Rest, Ease.CubicOut)],
            ["Character"] = [new(0, PartPose.Rest with { Scale = new Vector3(0.5f) }), new(0.6f, PartPose.Rest, Ease.BackOut)],
            ["Banner"] = [new(0, hidden), new(0.6f, hidden), new(0.62f, rolledUp), new(1, PartPose.Rest, Ease.BackOut)],
        };
        return new AnimationClip(name, seconds, loops: false, tracks,
            [new ClipEvent(0.9f, nameof(EndOfChapterEffect.ShowChapterComplete), Float: 0.4f),
                new ClipEvent(seconds, nameof(EndOfChapterEffect.CloseMenu))]);
    }
}
