using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A piece of Ostrevan under its lamp: a table, scenery, candles, and two figures who have something to settle.</summary>
sealed class Diorama
{
    public const int FigureLayer = RenderLayers.Colliders3D;

    readonly SceneObject root = new("Diorama");

    /// <param name="apart">How far each figure stands from the middle.</param>
    public Diorama(float apart)
    {
        var engine = Engine.Current;
        Camera = new Camera { FieldOfView = 26, Background = Palette.Night, BackgroundTop = Palette.NightTop };
        Blender = new CameraBlender { BlendSeconds = 1.1f };
        root.Add(new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 4, -16) }) { Camera, Blender });
        root.Add(
            new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(44, 32, 0) }) { new Light { Shadows = ShadowKind.Soft } });
        foreach (var scenery in (string[])["table", "clearing"])
            if (engine.Figures.Find("Scenery/" + scenery) is { } template) template.Instantiate(root.Transform).BelongsToSet();
        Hero = AddFighter("Aldra", "Knight", -apart, -34, 1);
        Villain = AddFighter("Tusk", "TuskTheLoud", apart, 34, 0.86f);
        (Hero.Opponent, Villain.Opponent) = (Villain, Hero);
        Candle.Place(root, new Vector3(-7.4f, 0, 2.6f), 1.15f);
        Candle.Place(root, new Vector3(7.6f, 0, 3.1f), 1.35f);
        root.Awaken();
    }

    public Camera Camera { get; }
    public CameraBlender Blender { get; }
    public Fighter Hero { get; }
    public Fighter Villain { get; }

    /// <summary>A view that keeps an eye on something.</summary>
    public VirtualCamera AddView(string name, Transform lookAt, Vector3 offset, float fieldOfView, int priority = 0)
    {
        var view = new VirtualCamera
        {
            Priority = priority, Lens = new Lens(fieldOfView), Follow = lookAt, LookAt = lookAt,
            Body = new FollowBody { Offset = offset }, Aim = new CameraAim(),
        };
        new SceneObject(name) { view }.Transform.SetParent(root.Transform, keepWorldPlacement: false);
        return view;
    }

    /// <summary>A view that both figures fit into, whatever shape the window has.</summary>
    /// <param name="height">The least height that is seen round their feet.</param>
    public VirtualCamera AddGroupView(float height)
    {
        var group = new CapsuleCameraTargetGroup { Targets = [Framed(Hero, height), Framed(Villain, height)] };
        new SceneObject("Both") { group }.Transform.SetParent(root.Transform, keepWorldPlacement: false);
        var view = new VirtualCamera
        {
            Priority = 20, Lens = new Lens(28), Follow = group.Transform,
            Body = new FramingBody { GroupShare = 0.85f, ScreenY = 0.58f, Damping = new Vector3(0.3f) },
        };
        new SceneObject("Wide", new Transform { LocalAngles = new Vector3(10, 0, 0) }) { view }.Transform.SetParent(
            root.Transform, keepWorldPlacement: false);
        return view;
    }

    public void Add(SceneObject piece, Vector3 place)
    {
        piece.Transform.SetParent(root.Transform, keepWorldPlacement: false);
        piece.Transform.LocalPosition = place;
    }

    public void Destroy() => root.Destroy();

    static CabsuleTarget Framed(Fighter fighter, float height) => new(fighter.Transform, 1, height, 2.7f);

    Fighter AddFighter(string name, string figure, float x, float turn, float size)
    {
        var template = Engine.Current.Figures.Find("Figures/" + figure)
            ?? throw new InvalidOperationException($"There is no figure '{figure}'.");
        var placed = template.Instantiate(root.Transform);
        placed.Transform.LocalPosition = new Vector3(x, 0, 0);
        placed.Transform.LocalAngles = new Vector3(0, turn, 0);
        placed.Layer = FigureLayer;
        placed.Transform.LocalScale = new Vector3(size);
        placed.Add(new Animator { Controller = Engine.Current.Assets.Hold<AnimatorController>(AssetAddressConstants.AC_Battle_Hero) });
        placed.Add(new BoxCollider { Center = new Vector3(0, 1.5f, 0), Size = new Vector3(1.7f, 3, 1.5f) });
        return placed.AddComponent(new Fighter { Name = name });
    }
}
