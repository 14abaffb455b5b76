using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What scenes are put together from: lightning, fire that comes again and again, and events that move things.</summary>
sealed class PiecesPage : Component
{
    static readonly Template fireball = new("Fireball", BuildFireball), explosion = new("Explosion", static () => Kit.Impact(Magic.Fire));

    readonly AnimatorEventData animators = new() { Parameter = AnimatorEventData.ParameterType.Trigger };
    readonly TransformEventData villain = new();
    readonly Lightning lightning;
    readonly SceneObject launcher = new("Launcher") { new CreateProjectile { Fireball = fireball } };
    DioramaView view = null!;

    PiecesPage() => lightning = new Lightning
    {
        NumPoints = 16, DesiredRadius = 0.25f, LineStart = new Transform(), LineEnd = new Transform(), IsActivated = true,
    };

    public static SceneObject Build()
    {
        var page = new PiecesPage();
        return new SceneObject("Pieces", new RectTransform())
        {
            page,
            Row(96, Kit.Button("Lightning", () => page.lightning.IsActivated ^= true),
                Kit.Button("Fire", () => page.launcher.SetActive(!page.launcher.ActiveSelf)),
                Kit.Button("Strike", () => page.Trigger("Attack")), Kit.Button("Cheer", () => page.Trigger("Victory"))),
            Row(0, Kit.Button("Turn", () => page.villain.OffsetLocalRotationY(45)),
                Kit.Button("Nearer", () => page.villain.OffsetLocalPositionX(-0.3f)),
                Kit.Button("Back", () => page.villain.SetLocalPositionX(3.4f))),
        };
    }

    static SceneObject Row(float margin, params SceneObject[] parts) => new SceneObject("Row",
        new RectTransform { SizeDelta = new Vector2(0, 76) })
    {
        new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, parts,
    }.AtBottom(margin);

    static SceneObject BuildFireball()
    {
        var ball = Kit.Comet(Magic.Fire);
        ball.Add(new Body { Radius = 0.25f, LayerMask = 1 << Diorama.FigureLayer });
        ball.Add(new Projectile { ExplosionPrefab = explosion, Velocity = new Vector2(6, 0) });
        return ball;
    }

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, 3.4f);
        view.Diorama.AddGroupView(5.4f);
        var hero = view.Diorama.Hero.Object;
        var target = view.Diorama.Villain.Object;
        animators.Animators = [hero.GetComponent<Animator>()!, target.GetComponent<Animator>()!];
        target.Add(new ReceiveHit());
        target.Add(villain);
        view.Diorama.Add(launcher, new Vector3(-2, 1.5f, 0));
        view.Diorama.Add(new SceneObject("Lightning")
        {
            lightning, new LineRenderer { Width = 0.16f, SharedMaterial = Kit.EffectMaterial("soft"), Color = Magic.Ice.Bright },
            new SceneObject("Start", lightning.LineStart), new SceneObject("End", lightning.LineEnd), animators,
        }, Vector3.Zero);
        lightning.LineStart.Position = new Vector3(-1.9f, 2.5f, -1);
        lightning.LineEnd.Position = new Vector3(1.6f, 2.6f, -1);
    }

    protected override void OnDestroyed() => view.Object.Destroy();

    void Trigger(string name)
    {
        animators.ValueName = name;
        animators.ApplyData();
    }
}
