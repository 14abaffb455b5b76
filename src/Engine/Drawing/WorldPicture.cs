using System.Numerics;

namespace Tabletop;

/// <param name="IsSet">Belongs to a stage that stands still, so that it can be photographed.</param>
/// <param name="IsPassing">Will be taken away from there.</param>
public readonly record struct MeshDrawing(
    Mesh Mesh, Matrix4x4 World, Surface Surface, bool ThrowsShadow = false, bool IsSet = false, bool IsPassing = false);

/// <summary>A light that shines along <paramref name="Direction"/>, or from a place when it has a range.</summary>
public readonly record struct WorldLight(
    Vector3 Direction, Color Color, float Intensity = 1, Vector3 Position = default, float Range = 0,
    bool ThrowsShadows = false, bool IsSet = false);

/// <summary>What one camera sees in one frame: it is drawn into <see cref="Target"/>, or onto the window behind the
/// interface when there is none.</summary>
public sealed class WorldPicture
{
    readonly List<Mesh> liveMeshes = [];
    readonly List<MeshDrawing> seen = [];
    /// <summary>How far away each is, and its place among what is seen: drawings are large, and dear to move about.</summary>
    readonly List<ulong> solids = [], veils = [];
    int liveMeshCount;
    float scale = 1;
    Matrix4x4 shrinking;

    public Texture? Target { get; set; }
    /// <summary>Whether the next frame may not bring it again, so that the target has to keep it.</summary>
    public bool IsStill { get; set; }
    public Color Background { get; set; }
    public Color? BackgroundTop { get; set; }
    public Matrix4x4 View { get; set; }
    public Matrix4x4 Projection { get; set; }
    public Vector3 Eye { get; set; }
    /// <inheritdoc cref="Camera.LastCut"/>
    public int LastCut { get; set; }
    /// <summary>The camera's own axes, for what always faces it.</summary>
    public Vector3 Right { get; set; }
    public Vector3 Up { get; set; }
    public Color Ambient { get; set; } = new(0.20f, 0.24f, 0.42f);
    public Color FogColor { get; set; }
    public float FogStart { get; set; } = float.MaxValue;
    public float FogEnd { get; set; } = float.MaxValue;
    /// <summary>What lies in the air of a stage; its alpha tells how thick.</summary>
    public Color Mist { get; set; }
    /// <summary>How much of those who stand on it the ground mirrors.</summary>
    public float Varnish { get; set; }
    /// <inheritdoc cref="Camera.Focus"/>
    public float Focus { get; set; }
    /// <inheritdoc cref="Camera.BoardReach"/>
    public float BoardReach { get; set; }
    /// <summary>The part of the target, 0 to 1, that the camera fills.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);
    public List<WorldLight> Lights { get; } = [];
    /// <summary>In drawing order: solid things first, near ones before those that they hide; then see-through ones, far ones
    /// first.</summary>
    public List<MeshDrawing> Meshes { get; } = [];

    /// <summary>How many pixels a unit of the world covers there.</summary>
    /// <param name="windowHeight">Of the window, which is drawn into when there is no target.</param>
    public float PixelsPerUnitAt(Vector3 place, float windowHeight)
    {
        var ahead = Vector4.Transform(new Vector4(place, 1), View * Projection).W;
        return Projection.M22 / MathF.Max(ahead, 0.001f) * (Target?.Height ?? windowHeight) * Viewport.Height / 2;
    }

    public void Add(Mesh mesh, in Matrix4x4 world, in Surface surface, bool throwsShadow = false,
        bool isSet = false, bool isPassing = false)
    {
        var drawing = new MeshDrawing(
            mesh, scale == 1 ? world : world * shrinking, surface,
            throwsShadow && surface is { IsSeeThrough: false, Dissolve: < 0.5f }, isSet, isPassing);
        var distance = BitConverter.SingleToUInt32Bits(Vector3.DistanceSquared(Eye, Vector3.Transform(mesh.Bounds.Center, world)));
        if (surface.IsSeeThrough) veils.Add((ulong)~distance << 32 | (uint)seen.Count);
        else solids.Add((ulong)distance << 32 | (uint)seen.Count);
        seen.Add(drawing);
    }

    /// <summary>A mesh for this frame and this camera only, to be filled anew.</summary>
    public Mesh TakeLiveMesh()
    {
        if (liveMeshCount == liveMeshes.Count) liveMeshes.Add(new Mesh("Live", [], []));
        return liveMeshes[liveMeshCount++];
    }

    /// <summary>The same eye in the same air and light, with nothing to see.</summary>
    public WorldPicture CopyView()
    {
        var copy = new WorldPicture
        {
            View = View, Projection = Projection, Eye = Eye, Right = Right, Up = Up, Background = Background, BackgroundTop = BackgroundTop,
            Ambient = Ambient, Mist = Mist, BoardReach = BoardReach, Focus = Focus,
        };
        copy.Lights.AddRange(Lights);
        return copy;
    }

    /// <summary>Shows everything that is added from now on so many times smaller.</summary>
    internal void Shrink(float times) => (scale, shrinking) = (times, Matrix4x4.CreateScale(1 / times));

    /// <summary>Brings the eye and the lights so much nearer, too.</summary>
    void ShrinkView()
    {
        if (scale == 1) return;
        for (var i = 0; i < Lights.Count; i++)
            Lights[i] = Lights[i] with { Position = Lights[i].Position / scale, Range = Lights[i].Range / scale };
        // Depths shrink, too, as all four coordinates of a seen point do.
        (View, Projection) = (Matrix4x4.CreateScale(scale) * View, Projection * (1 / scale));
        Eye = Eye / scale;
        FogStart = FogStart / scale;
        FogEnd = FogEnd / scale;
        BoardReach = BoardReach / scale;
        Focus = Focus / scale;
    }

    /// <summary>The eye goes on looking the same way from there.</summary>
    public void MoveEye(Vector3 place) => (View, Eye) = (Matrix4x4.CreateTranslation(Eye - place) * View, place);

    internal void Clear()
    {
        Meshes.Clear();
        Lights.Clear();
        seen.Clear();
        solids.Clear();
        veils.Clear();
        liveMeshCount = 0;
    }

    /// <summary>To be called when everything is added.</summary>
    internal void Complete()
    {
        solids.Sort();
        veils.Sort();
        Meshes.EnsureCapacity(seen.Count);
        foreach (var solid in solids) Meshes.Add(seen[(int)(uint)solid]);
        foreach (var veil in veils) Meshes.Add(seen[(int)(uint)veil]);
        ShrinkView();
    }
}

/// <summary>Everything the host draws in one frame: first the pictures in their order, then the interface.</summary>
public sealed class FramePicture
{
    public List<WorldPicture> Worlds { get; } = [];
    public DrawList Interface { get; } = new();
}
