using System.Numerics;

namespace Tabletop;

/// <summary>One member of a group: an upright or lying capsule round its target.</summary>
public record struct CabsuleTarget(Transform? Target, float Weight, float Height, float Width);

public enum GroupPositionMode { GroupCenter = 0, GroupAverage = 1 }
public enum GroupRotationMode { Manual = 0, GroupAverage = 1 }
public enum GroupUpdateMethod { Update = 0, FixedUpdate = 1, LateUpdate = 2 }

/// <summary>Frames tall, narrow figures and wide, low ones equally tightly. A member of little weight is drawn towards the
/// middle of the group, one of no weight stands there.</summary>
public sealed class CapsuleCameraTargetGroup : Component, ICameraTargetGroup
{
    const float Epsilon = 1e-4f;

    public GroupPositionMode PositionMode { get; set; }
    public GroupRotationMode RotationMode { get; set; }
    public GroupUpdateMethod UpdateMethod { get; set; } = GroupUpdateMethod.LateUpdate;
    public CabsuleTarget[]? Targets { get; set; }

    public Bounds BoundingBox { get; private set; }
    public BoundingSphere Sphere => new(BoundingBox.Center, BoundingBox.Extents.Length());

    /// <summary>Of the last update, as is <see cref="MaxWeight"/>.</summary>
    public Vector3 AveragePosition { get; private set; }
    public float MaxWeight { get; private set; }

    public bool IsEmpty
    {
        get
        {
            foreach (var member in Targets ?? [])
                if (member.Target.Exists() && member.Weight > Epsilon) return false;
            return true;
        }
    }

    protected internal override void OnUpdate()
    {
        if (UpdateMethod != GroupUpdateMethod.LateUpdate) DoUpdate();
    }

    protected internal override void OnLateUpdate()
    {
        if (UpdateMethod == GroupUpdateMethod.LateUpdate) DoUpdate();
    }

    public void DoUpdate()
    {
        if (IsEmpty) return;
        AveragePosition = CalculateAveragePosition(out var maxWeight);
        MaxWeight = maxWeight;
        BoundingBox = Enclose(Matrix4x4.Identity, maxWeight > Epsilon);
        Transform.Position = PositionMode == GroupPositionMode.GroupAverage ? AveragePosition : BoundingBox.Center;
        if (RotationMode == GroupRotationMode.GroupAverage) Transform.Rotation = CalculateAverageOrientation();
    }

    /// <summary>The one or two spheres of a member; for a number that names none, the sphere round the whole group.</summary>
    public CapsuleSpheres GetWeightedBoundsForMember(int index) => Targets != null && index >= 0 && index < Targets.Length
        ? WeightedMemberBounds(Targets[index], AveragePosition, MaxWeight)
        : new CapsuleSpheres(Sphere.Center, Sphere.Center, Sphere.Radius);

    public static CapsuleSpheres WeightedMemberBounds(in CabsuleTarget member, Vector3 average, float maxWeight)
    {
        var place = average;
        var share = 0f;
        if (member.Target.Exists())
        {
            place = member.Target.Position;
            share = maxWeight <= Epsilon || member.Weight >= maxWeight ? 1 : Math.Clamp(MathF.Max(0, member.Weight) / maxWeight, 0, 1);
        }
        var offset = member.Height > member.Width
            ? new Vector3(0, (member.Height - member.Width) / 2, 0) : new Vector3((member.Width - member.Height) / 2, 0, 0);
        return new CapsuleSpheres(average + (place + offset - average) * share, average + (place - offset - average) * share,
            MathF.Min(member.Height, member.Width) / 2);
    }

    public Bounds GetViewSpaceBoundingBox(Matrix4x4 observer) =>
        Matrix4x4.Invert(observer, out var toObserver) ? Enclose(toObserver, withMembers: true) : default;

    public void GetViewSpaceAngularBounds(Matrix4x4 observer, out Vector2 minAngles, out Vector2 maxAngles, out Vector2 zRange)
    {
        Matrix4x4.Invert(observer, out var toObserver);
        var box = Bounds.None;
        var depth = Vector2.Zero;
        foreach (var member in Targets ?? [])
        {
            var spheres = WeightedMemberBounds(member, AveragePosition, MaxWeight);
            AddSeen(Vector3.Transform(spheres.First, toObserver), spheres.Radius, ref box, ref depth);
            if (!spheres.IsOne) AddSeen(Vector3.Transform(spheres.Second, toObserver), spheres.Radius, ref box, ref depth);
        }
        if (box.IsNone) box = default;
        (minAngles, maxAngles, zRange) = (AnglesTo(box.Min), AnglesTo(box.Max), depth);
    }

    static void AddSeen(Vector3 place, float radius, ref Bounds box, ref Vector2 depth)
    {
        if (place.Z < Epsilon) return;
        var reach = new Vector2(place.Z - radius, place.Z + radius);
        depth = box.IsNone ? reach : new Vector2(MathF.Min(depth.X, reach.X), MathF.Max(depth.Y, reach.Y));
        box = box.Including(Bounds.Around(place / place.Z, new Vector3(radius / place.Z, radius / place.Z, 0)));
    }

    /// <summary>Up (about the left axis) and aside (about the upward one).</summary>
    static Vector2 AnglesTo(Vector3 point) => new Vector2(MathF.Atan(point.Y), MathF.Atan(point.X)) * (180 / MathF.PI);

    Bounds Enclose(in Matrix4x4 placement, bool withMembers)
    {
        var average = Vector3.Transform(AveragePosition, placement);
        var box = new Bounds(average, average);
        if (!withMembers) return box;
        foreach (var member in Targets ?? [])
        {
            if (!member.Target.Exists()) continue;
            var spheres = WeightedMemberBounds(member, AveragePosition, MaxWeight);
            var extents = new Vector3(spheres.Radius);
            box = box.Including(Bounds.Around(Vector3.Transform(spheres.First, placement), extents))
                .Including(Bounds.Around(Vector3.Transform(spheres.Second, placement), extents));
        }
        return box;
    }

    Vector3 CalculateAveragePosition(out float maxWeight)
    {
        var sum = Vector3.Zero;
        var weight = 0f;
        maxWeight = 0;
        foreach (var member in Targets ?? [])
        {
            if (!member.Target.Exists()) continue;
            sum += member.Target.Position * member.Weight;
            weight += member.Weight;
            maxWeight = MathF.Max(maxWeight, member.Weight);
        }
        return weight <= Epsilon ? Transform.Position : sum / weight;
    }

    Quaternion CalculateAverageOrientation()
    {
        var sum = Quaternion.Identity;
        foreach (var member in Targets ?? [])
            if (member.Target.Exists()) sum += member.Target.Rotation * member.Weight;
        return Quaternion.Normalize(sum);
    }
}

/// <summary>The spheres at both ends of a capsule; a member as wide as high has one.</summary>
public readonly record struct CapsuleSpheres(Vector3 First, Vector3 Second, float Radius)
{
    public bool IsOne => First == Second;
}
