using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The ways in which a part of a menu can come, side by side.</summary>
sealed class EntrancesPage : VyrnBehaviour
{
    const float Seconds = 0.8f, CardWidth = 300, CardHeight = 190;

    static readonly AnimationClip show = new("Show", Seconds, loops: false, new Dictionary<string, PoseKey[]>
    {
        ["Card"] = [new(0, PartPose.Rest with { Scale = Vector3.Zero }), new(Seconds, PartPose.Rest, Ease.BackOut)],
    }, []);

    readonly List<Action> entrances = [];

    public static SceneObject Build()
    {
        var page = new EntrancesPage();
        SceneObject[] cards =
        [
            page.Enter("Grow, then fade", (card, group) => new ScaleThenFadeMenuTransition
            {
                TransformToScale = card.Transform, ContentCanvasGroup = group, ScaleDuration = Seconds / 2, FadeDuration = Seconds / 2,
                StartScale = new Vector3(1, 0.1f, 1), StartAlpha = 0.3f,
            }),
            page.Enter("Grow and fade", (card, group) => new ScaleAndFadeMenuTransition
            {
                TransformToScale = card.Transform, ContentCanvasGroup = group, ScaleDuration = Seconds, FadeDuration = Seconds,
                StartScale = Vector3.Zero, EndScale = Vector3.One, StartAlpha = 0, EndAlpha = 1, ScaleEaseType = Ease.BackOut,
            }),
            page.Enter("An animation", static (card, _) =>
            {
                var animator = new Animator
                {
                    Controller = new AnimatorController(
                        "Card", [new AnimatorLayer("", [new AnimatorState("Show", show.Name)], [])], [show]),
                };
                card.Parent!.Add(animator);
                return new AnimatorMenuTransition { MenuAnimator = animator };
            }),
            page.Enter("Sparks", static (card, _) =>
            {
                var sparks = new ParticleSystem
                {
                    Duration = Seconds, Rate = 40, StartLifetime = 0.6f, StartSpeed = (80, 200), StartSize = (8, 22), PlaysOnAwake = false,
                    StartColor = Palette.Light,
                };
                card.Add(new SceneObject("Sparks", new RectTransform()) { sparks, new ParticleGraphic { Sprite = Kit.Effect("soft") } });
                return new PlayUIParticleMenuTransition { Effect = sparks };
            }),
            page.Enter("A picture fades in", static (card, _) =>
            {
                var picture = new RawImage { Texture = Kit.Sprite("SA_Hub[tavern]").GetTexture(1) };
                card.Add(Kit.Stretched(picture, 40).Object);
                return new RawImageAlphaMenuTransition { rawImageRef = picture, Duration = Seconds };
            }),
            page.Enter("A colour, later", static (card, _) =>
            {
                var light = new Image { Color = Palette.Cream, RaycastTarget = false };
                var color = new UiGraphicColorTransition { TargetImage = light, TargetColor = Palette.Good, duration = Seconds };
                card.Add(Kit.Stretched(light, 40).Object);
                card.Add(color);
                return new DelayMenuTransition { DelayedTransition = color, Delay = Seconds / 2 };
            }),
            page.Enter("Two at once", (card, group) =>
            {
                MenuTransition[] both =
                [
                    new ScaleAndFadeMenuTransition
                    {
                        TransformToScale = card.Transform, ScaleDuration = Seconds, StartScale = new Vector3(0.2f, 1, 1),
                        EndScale = Vector3.One,
                    },
                    new FadeMenuTransition { MenuCanvasController = new CanvasGroupController { CanvasGroup = group }, Duration = Seconds },
                ];
                foreach (var one in both) card.Add(one);
                card.Add(((FadeMenuTransition)both[1]).MenuCanvasController!);
                return new MenuTransitionGroup { Transitions = both };
            }),
            page.Beat(),
        ];
        var panel = Kit.Panel(Kit.Heading("Ways to come in"), Kit.Divider(),
            new SceneObject("Cards", new RectTransform())
            {
                new GridGroup { CellSize = new(CardWidth, CardHeight), Spacing = new(28), ChildAlignment = Anchor.UpperCenter }, cards,
            },
            Kit.Spacer(), Kit.CallToAction("Once more", page.Play));
        panel.Add(page);
        return panel;
    }

    protected override void OnStarted() => Play();

    void Play()
    {
        foreach (var entrance in entrances) entrance();
    }

    SceneObject Enter(string name, Func<SceneObject, CanvasGroup, MenuTransition> create)
    {
        var card = CreateCard(name);
        var group = new CanvasGroup();
        card.Add(group);
        var place = new SceneObject("Place", new RectTransform()) { card };
        var transition = create(card, group);
        card.Add(transition);
        entrances.Add(() => transition.BeginTransition());
        return place;
    }

    /// <summary>It grows by itself, and steps aside under the other theme.</summary>
    SceneObject Beat()
    {
        var card = CreateCard("A heartbeat");
        var icon = Kit.Icon("SA_ElementTypes[fire]", 64);
        card.Add(icon.Object.Placed(new Vector2(0.5f, 0.7f)));
        icon.Object.Add(new LocalScale { EndScale = 1.25f, Duration = 0.5f, LoopType = TweenLoop.PingPong, EaseType = Ease.QuadInOut });
        var steps = new LocalPositionTransitioner
        {
            Targets = [card.GetComponentInChildren<Label>(includeInactive: true)], TransitionDuration = Seconds,
            LocalPositions =
                [new(VisualStateFlagType.Normal, Vector3.Zero), new(VisualStateFlagType.Normal, new Vector3(0, -30, 0), "Aside")],
        };
        card.Add(steps);
        var isAside = false;
        entrances.Add(() => steps.DoStateTransition((isAside ^= true) ? "Aside" : "", VisualStateFlagType.Normal, instant: false));
        return new SceneObject("Place", new RectTransform()) { card };
    }

    static SceneObject CreateCard(string name) => new("Card", new RectTransform().Stretch())
    {
        Kit.Ornament("parchment"), Kit.Stretched(Kit.Text(name, color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter), 20).Object,
    };
}
