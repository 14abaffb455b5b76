using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameResultMenu
{
    const float Seconds = 60, Width = 940, Height = 300, FromAbove = 520, BannerHeight = -60;

    static readonly AnimationClip victory = Celebrate("BattleVictory", shake: 0.8f), defeat = Celebrate("BattleDefeat", shake: 0.4f);

    [Template(AssetAddressConstants.Menu_GameResult)]
    static SceneObject Build()
    {
        var background = new Image { KeepsAspect = false, RaycastTarget = false };
        var menu = new GameResultMenu
        {
            MenuReplaceType = ReplaceType.PopOver, CameraShake = new ImpulseSource(), BackgroundImage = new TWImage { Image = background },
            VictoryAnim = Build(victory, "[VICTORY]", "banner", "lamp_lit", Color.Clear, LampLight()),
            DefeatAnim = Build(defeat, "[DEFEAT]", "banner_lost", "lamp_out", Palette.Night.WithAlpha(0.9f)),
        };
        // The battle below is out of sight, and its buttons out of reach.
        return Kit.Menu(menu, Kit.Stretched(new Image { Color = Color.Clear }).Object,
            new SceneObject("Background", new RectTransform().Stretch()) { menu.BackgroundImage, MetroTile.Covering(background) },
            new SceneObject("Shake") { menu.CameraShake }, menu.VictoryAnim, menu.DefeatAnim);
    }

    [Sample]
    static MenuData Sample() => new InitData(victory: true);

    /// <param name="light">What the table is seen in.</param>
    static GameResultsAnimation Build(AnimationClip clip, string title, string banner, string lamp, Color light, params SceneObject[] more)
    {
        var text = Kit.Text(title, 72, bold: true, alignment: Anchor.MiddleCenter);
        text.Look = new TextLook(Outline: 8, OutlineColor: Palette.Night);
        var shake = new RectTransform().Stretch();
        var animation = new GameResultsAnimation { ShakeTransform = shake };
        _ = new SceneObject(clip.Name, new RectTransform().Stretch())
        {
            animation,
            new Animator
            {
                Controller = new AnimatorController(
                    clip.Name, [new AnimatorLayer("", [new AnimatorState(clip.Name, clip.Name)], [])], [clip]),
            },
            new SceneObject("Light", new RectTransform().Stretch())
            {
                new Image { Sprite = Kit.Sprite("SA_CommonComponents[vignette]"), Color = light, RaycastTarget = false },
            },
            new SceneObject("Shake", shake)
            {
                new SceneObject("Sign", new RectTransform { Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(Width, Height) })
                {
                    new ResultFrame { Top = 32, TopOfNarrow = 650 },
                    more,
                    Part("Banner", banner, new Vector2(Width, 180), BannerHeight),
                    Part("Lamp", lamp, new Vector2(170), 65),
                    Name("Title", text.Object),
                },
            },
        };
        text.Rectangle!.SizeDelta = new Vector2(640, 100);
        text.Rectangle.AnchoredPosition = new Vector2(0, BannerHeight + 14);
        return animation;
    }

    /// <param name="height">Of its middle, over that of the banner.</param>
    static SceneObject Part(string name, string sprite, Vector2 size, float height) =>
        new(name, new RectTransform { SizeDelta = size, AnchoredPosition = new Vector2(0, height) })
        {
            new Image { Sprite = Kit.Sprite($"SA_Results[{sprite}]"), RaycastTarget = false },
        };

    static SceneObject Name(string name, SceneObject part)
    {
        part.Name = name;
        return part;
    }

    /// <summary>Light round the lamp, and sparks that fall over the table.</summary>
    static SceneObject[] LampLight()
    {
        var dust = new ParticleSystem
        {
            Loops = true, Rate = 26, StartDelay = 0.4f, StartLifetime = (2.2f, 3.6f), StartSpeed = (20, 90), StartSize = (6, 20),
            StartColor = ParticleColor.Between(Palette.Light, Palette.Cream), Shape = ParticleShape.Circle(420),
            Force = new Vector3(0, -120, 0), Drag = 0.4f,
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.15f, Color.White), (1, Color.White.WithAlpha(0))),
        };
        // The lamp over the table burns higher.
        var glow = new ParticleSystem
        {
            Duration = Seconds, Bursts = [new(0.3f, 1)], StartLifetime = Seconds, StartSpeed = 0, StartSize = 2600,
            StartColor = Palette.Light.WithAlpha(0.4f), SizeOverLifetime = new((0, 0), (0.03f, 1), (1, 1)),
        };
        return
        [
            new SceneObject("Glow", new RectTransform { AnchoredPosition = new Vector2(0, -260) })
            {
                glow, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true },
            },
            Part("Rays", "rays", new Vector2(1100), 40),
            new SceneObject("Dust", new RectTransform()) { dust, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true } },
        ];
    }

    /// <summary>The lamp drops in, the banner unrolls behind it, and its word follows.</summary>
    static AnimationClip Celebrate(string name, float shake)
    {
        PartPose hidden = PartPose.Rest with { Scale = Vector3.Zero }, above = PartPose.Rest with { Move = new Vector3(0, FromAbove, 0) },
            rolledUp = PartPose.Rest with { Scale = new Vector3(0.02f, 0.7f, 1) };
        var tracks = new Dictionary<string, PoseKey[]>
        {
            ["Lamp"] = [new(0, above), new(0.3f, PartPose.Rest, Ease.QuadIn),
                new(0.4f, PartPose.Rest with { Scale = new Vector3(1.15f, 0.88f, 1) }), new(0.55f, PartPose.Rest)],
            ["Banner"] = [new(0, hidden), new(0.28f, hidden), new(0.3f, rolledUp), new(0.6f, PartPose.Rest, Ease.BackOut)],
            ["Title"] = [new(0, hidden), new(0.5f, hidden), new(0.8f, PartPose.Rest, Ease.BackOut)],
            ["Rays"] = [new(0, hidden), new(0.4f, hidden), new(0.9f, PartPose.Rest with { Turn = new Vector3(0, 0, 8) }, Ease.CubicOut),
                new(Seconds, PartPose.Rest with { Turn = new Vector3(0, 0, 8 + 6 * Seconds) }, Ease.Linear)],
        };
        return new AnimationClip(name, Seconds, loops: false, tracks,
        [
            new ClipEvent(0, nameof(GameResultsAnimation.PostAudioEvent), Text: name),
            new ClipEvent(0.3f, nameof(GameResultsAnimation.OnCameraShake), Float: shake),
            new ClipEvent(1.3f, nameof(GameResultsAnimation.OnSoftComplete)),
            new ClipEvent(1.9f, nameof(GameResultsAnimation.OnComplete)),
        ]);
    }
}
