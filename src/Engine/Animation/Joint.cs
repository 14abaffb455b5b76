using System.Numerics;

namespace Tabletop;

/// <summary>A part that an animator moves about its place at rest.</summary>
sealed class Joint(Transform transform)
{
    readonly Vector3 place = transform.LocalPosition, scale = transform.LocalScale;
    readonly Quaternion turn = transform.LocalRotation;
    bool isMoved;

    public string Name { get; } = transform.Object.Name;
    public bool IsThere => transform.Exists();

    public void Move(in PartPose pose)
    {
        isMoved = true;
        transform.LocalPosition = place + pose.Move;
        transform.LocalRotation = turn * Angles.ToQuaternion(pose.Turn);
        transform.LocalScale = scale * pose.Scale;
    }

    public void Rest()
    {
        if (isMoved) Move(PartPose.Rest);
        isMoved = false;
    }
}
