using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CollectableUpgradeEffect
{
    const string LevelAddress = AssetAddressConstants.CollectableUpgradeEffect;
    const float PictureSize = 300, ComeTime = 0.25f, GoTime = 0.2f;

    [Template(LevelAddress)]
    static SceneObject BuildForLevel() => Build(sparks: 40, holdSeconds: 0.5f);

    [Template("PF_CollectableRarityUpgrade_Common")]
    [Template("PF_CollectableRarityUpgrade_Uncommon")]
    [Template("PF_CollectableRarityUpgrade_Rare")]
    [Template("PF_CollectableRarityUpgrade_Epic")]
    [Template("PF_CollectableRarityUpgrade_Legendary")]
    [Template("PF_CollectableRarityUpgrade_Mythic")]
    static SceneObject BuildForRarity() => Build(sparks: 110, holdSeconds: 0.9f);

    static SceneObject Build(int sparks, float holdSeconds)
    {
        CollectableUpgradeEffect effect = null!;
        var background = Kit.Ornament("slot");
        var group = new CanvasGroup { Alpha = 0 };
        var main = new RectTransform { SizeDelta = new Vector2(PictureSize) };
        var shine = new Image { Sprite = Kit.Effect("soft"), RaycastTarget = false };
        var title = Kit.Text("", FontSizes.Title, bold: true, alignment: Anchor.MiddleCenter);
        title.Wraps = false;
        title.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        effect = new CollectableUpgradeEffect
        {
            CollectableIcon = TWResourceIcon.Create(), CollectableIconBackground = new TWImage { Image = background }, Title = title,
            Shine = shine, TargetGlowTransform = new RectTransform { SizeDelta = new Vector2(PictureSize) }, MainGroupTransform = main,
            Fade = new CanvasGroupController { CanvasGroup = group }, holdTime = holdSeconds,
            Sparks = new ParticleSystem
            {
                Duration = 0.1f, Bursts = [new(0, sparks)], StartLifetime = (0.5f, 1.2f), StartSpeed = (200, 800), StartSize = (12, 34),
                StartColor = Palette.Light, Shape = ParticleShape.Circle(PictureSize / 3), Drag = 1.6f,
                Force = new Vector3(0, -420, 0), PlaysOnAwake = false,
            },
        };
        var skip = new VyrnButton { Clicked = () => effect.ButtonSkipEffect(), Navigation = NavigationMode.None };
        return new SceneObject("CollectableUpgrade", new RectTransform().Stretch())
        {
            effect, effect.Fade, group, new Canvas { Order = 1000 }, new Image { Color = Palette.Shade }, skip,
            new SceneObject("Glow", effect.TargetGlowTransform), new SceneObject("Main", main)
            {
                Kit.Stretched(shine, -PictureSize), effect.CollectableIconBackground, Kit.Stretched(background),
                Kit.Stretched(effect.CollectableIcon, 24),
                new SceneObject("Sparks",
                    new RectTransform()) { effect.Sparks, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true } },
                title.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, -90)).Sized(900, 70),
            },
        };
    }

    float holdTime;

    protected override void OnStarted() => Engine.Tasks.Start(RunAsync(), under: Object);

    IEnumerator<Wait> RunAsync()
    {
        Fade.BeginFadeInByRate(ComeTime);
        MainGroupTransform.LocalScale = new Vector3(0.6f);
        yield return Wait.For(
            Engine.Tweens.Start(MainGroupTransform, Tweened.LocalScale, new Vector3(1), ComeTime, new TweenOptions(Ease.CubicOut)));
        yield return Wait.Seconds(ComeTime);
        UpgradeCollectable();
        MainGroupTransform.LocalScale = new Vector3(1.18f);
        Engine.Tweens.Start(MainGroupTransform, Tweened.LocalScale, new Vector3(1), ComeTime, new TweenOptions(Ease.BounceOut));
        yield return Wait.Seconds(holdTime);
        Title.Object.SetActive(false);
        BeginMoveIconToItemGlowBox();
        var (width, height) = (TargetGlowTransform.Size.X, TargetGlowTransform.Size.Y);
        var size = MathF.Min(1, MathF.Min(width, height) / PictureSize);
        yield return Wait.For(Engine.Tweens.Start(MainGroupTransform, Tweened.LocalScale, new Vector3(size), MoveToItemGlowBoxDuration));
        UpdateCollectableDisplay();
        yield return Wait.For(Fade.BeginFadeOutByRate(GoTime));
        Object.Destroy();
    }
}
