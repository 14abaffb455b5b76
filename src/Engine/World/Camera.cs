using System.Numerics;

namespace Tabletop;

/// <summary>Looks along its own z at the objects of the world and draws them into a texture, or behind the interface.</summary>
public sealed class Camera : Component
{
    /// <summary>From bottom to top, in degrees.</summary>
    public float FieldOfView { get; set; } = 40;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 1000;
    /// <summary>Half the height seen by a camera without perspective; 0 has perspective.</summary>
    public float OrthographicSize { get; set; }
    /// <summary>How many times larger than a stage of figures the world is built that it looks at. Light, air and the grain of things are
    /// painted for stages.</summary>
    public float WorldScale { get; set; } = 1;
    /// <summary>Half the width of a board round the origin that this camera looks down on; 0 for stages. While the eye moves over a board,
    /// the things on it may be shown as if they lay flat.</summary>
    public float BoardReach { get; set; }
    /// <summary>How far away is what one looks at closely; all behind it blurs. 0 shows the whole stage.</summary>
    public float Focus { get; set; }
    /// <summary>Another number whenever its view has jumped to another one, without a glide. No two cameras share one.</summary>
    public int LastCut { get; internal set; }
    /// <summary>Which render layers are seen, one bit each.</summary>
    public int LayerMask { get; set; } = -1;
    /// <summary>Only lights that stand on one of these layers shine for it.</summary>
    public int LightMask { get; set; } = -1;
    /// <summary>The part of the target, 0 to 1, that is filled.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);
    public Texture? Target { get; set; }
    public Color Background { get; set; } = Color.Clear;
    /// <summary>With it the background runs from below up to this colour.</summary>
    public Color? BackgroundTop { get; set; }
    /// <summary>Cameras draw in this order.</summary>
    public int Order { get; set; }

    /// <summary>Off, the camera draws only when <see cref="RenderOnce"/> asks for it.</summary>
    public bool DrawsEveryFrame { get; set; } = true;

    /// <summary>Around the drawing of this camera, to swap ambient light or fog for it.</summary>
    public event Action? BeganDrawing, EndedDrawing;

    /// <summary>The size of its picture in the units of its screen points: pixels of the target, canvas units in the window.</summary>
    public Vector2 PixelSize => Viewport.Size * WholeSize;

    public float Aspect
    {
        get
        {
            var size = Viewport.Size * (Target == null ? Engine.Screen.PixelSize : WholeSize);
            return size.Y > 0 ? size.X / size.Y : 1;
        }
    }

    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    public Matrix4x4 Projection => OrthographicSize > 0
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * OrthographicSize * Aspect, 2 * OrthographicSize, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Math.Clamp(FieldOfView, 1, 179) * MathF.PI / 180, Aspect, Near, Far);

    Vector2 WholeSize => Target != null ? new Vector2(Target.Width, Target.Height) : new Vector2(Engine.Screen.Width, Engine.Screen.Height);

    /// <summary>Draws in this frame, also while the camera is switched off.</summary>
    public void RenderOnce() => Engine.World.Ask(this);

    /// <summary>x and y from 0 to 1 across the picture, y up; z is the distance ahead.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var view = View;
        var ahead = Vector3.Transform(point, view).Z;
        var clip = Vector4.Transform(new Vector4(point, 1), view * Projection);
        var divisor = clip.W == 0 ? 1 : clip.W;
        return new Vector3(clip.X / divisor / 2 + 0.5f, clip.Y / divisor / 2 + 0.5f, ahead);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var ray = ViewportToRay(new Vector2(point.X, point.Y));
        var ahead = Vector3.Dot(ray.Direction, Transform.Forward);
        return ray.Origin + ray.Direction * (point.Z / ahead);
    }

    public Ray ViewportToRay(Vector2 point)
    {
        var halfHeight = OrthographicSize > 0 ? OrthographicSize : MathF.Tan(Math.Clamp(FieldOfView, 1, 179) * MathF.PI / 360);
        var aside = Transform.Right * ((2 * point.X - 1) * halfHeight * Aspect) + Transform.Up * ((2 * point.Y - 1) * halfHeight);
        return OrthographicSize > 0
            ? new Ray(Transform.Position + aside, Transform.Forward)
            : new Ray(Transform.Position, Vector3.Normalize(Transform.Forward + aside));
    }

    /// <summary>A point of the target, or of the canvas in the window, y up; z is the distance ahead.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var share = WorldToViewport(point);
        var screen = (Viewport.Min + new Vector2(share.X, share.Y) * Viewport.Size) * WholeSize;
        return new Vector3(screen, share.Z);
    }

    public Ray ScreenToRay(Vector2 point) => ViewportToRay(ScreenToViewport(point));

    /// <summary>The part of the picture, 0 to 1, that a box in the world covers; empty when it lies behind the camera.</summary>
    public Rect BoxToViewport(in Bounds box)
    {
        var low = new Vector2(float.MaxValue);
        var high = new Vector2(float.MinValue);
        for (var corner = 0; corner < 8; corner++)
        {
            var point = WorldToViewport(box.Corner(corner));
            if (point.Z <= 0) continue;
            low = Vector2.Min(low, new Vector2(point.X, point.Y));
            high = Vector2.Max(high, new Vector2(point.X, point.Y));
        }
        return low.X > high.X ? default : Rect.FromCorners(low, high);
    }

    Vector2 ScreenToViewport(Vector2 point) => (point / WholeSize - Viewport.Min) / Viewport.Size;

    protected internal override void OnEnabled() => Engine.World.Cameras.Add(this);
    protected internal override void OnDisabled() => Engine.World.Cameras.Remove(this);

    internal void Begin(WorldPicture picture)
    {
        (picture.Target, picture.Viewport) = (Target ?? Engine.World.WindowPicture, Viewport);
        picture.IsStill = !DrawsEveryFrame || !IsActiveAndEnabled;
        picture.Background = Background;
        picture.BackgroundTop = BackgroundTop;
        picture.BoardReach = BoardReach;
        picture.Focus = Focus;
        (picture.View, picture.Projection, picture.Eye, picture.LastCut) = (View, Projection, Transform.Position, LastCut);
        (picture.Right, picture.Up) = (Transform.Right, Transform.Up);
        if (BeganDrawing != null) Lifecycle.RunHook(this, static camera => ((Camera)camera).BeganDrawing!());
    }

    internal void End()
    {
        if (EndedDrawing != null) Lifecycle.RunHook(this, static camera => ((Camera)camera).EndedDrawing!());
    }
}

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}
