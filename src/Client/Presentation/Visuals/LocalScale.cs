using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Grows or shrinks something.</summary>
public sealed class LocalScale : VyrnTweenBase
{
    /// <summary>Without one, its own object.</summary>
    public Transform? ScaleTransform { get; init; }
    public float StartScale { get; set; } = 1;
    public float EndScale { get; set; } = 1;

    public Transform TargetTransform => ScaleTransform ?? Transform;

    public override void Play()
    {
        Stop();
        ActiveTween = Engine.Tweens.Start(
            TargetTransform, Tweened.LocalScale, new Vector3(StartScale), new Vector3(EndScale), Duration, Options);
    }
}
