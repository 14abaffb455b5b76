using System.Numerics;

namespace Tabletop;

/// <summary>What a ray or a moving ball met first.</summary>
public readonly record struct WorldHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>The little physics that the game needs: rays, bodies that fly until they touch something, and volumes that notice
/// them.</summary>
public sealed class PhysicsWorld
{
    readonly List<Collider> colliders = [];
    readonly List<Body> bodies = [];
    readonly List<Body> moving = [];

    internal PhysicsWorld(FrameSteps steps, Clock clock) => steps.Add(FrameStep.Physics, () =>
    {
        moving.Clear();
        moving.AddRange(bodies);
        foreach (var body in moving)
            if (body.IsActiveAndEnabled) body.Step(clock.Delta);
    });

    /// <summary>The nearest collider on the given layers; triggers let rays pass.</summary>
    public bool Raycast(in Ray ray, out WorldHit hit, float length = float.MaxValue, int layerMask = -1) =>
        SphereCast(ray, 0, out hit, length, layerMask);

    /// <summary>The same for a ball that moves along the ray. What it already touches at the start is passed over.</summary>
    public bool SphereCast(in Ray ray, float radius, out WorldHit hit, float length = float.MaxValue, int layerMask = -1) =>
        SphereCast(ray, radius, out hit, length, layerMask, null);

    internal bool SphereCast(in Ray ray, float radius, out WorldHit hit, float length, int layerMask, Body? flying)
    {
        hit = default;
        var straight = ray with { Direction = Vector3.Normalize(ray.Direction) };
        var isMet = false;
        foreach (var collider in colliders)
        {
            if (collider.IsTrigger || (layerMask & 1 << collider.Object.Layer) == 0) continue;
            if (flying != null && IsOwn(collider, flying)) continue;
            if (!collider.Meets(straight, radius, ref length, out var normal)) continue;
            isMet = true;
            hit = new WorldHit(collider, straight.At(length) - normal * radius, normal, length);
        }
        return isMet;
    }

    static bool IsOwn(Collider collider, Body flying) =>
        collider.Object.IsAtOrBelow(flying.Object) || flying.Thrower != null && collider.Object.IsAtOrBelow(flying.Thrower);

    /// <summary>The triggers on the given layers that a ball reaches into.</summary>
    internal void FindTriggers(Vector3 center, float radius, int layerMask, List<Collider> into)
    {
        foreach (var collider in colliders)
            if (collider.IsTrigger && (layerMask & 1 << collider.Object.Layer) != 0 && collider.Overlaps(center, radius))
                into.Add(collider);
    }

    internal void Add(Collider collider) => colliders.Add(collider);
    internal void Remove(Collider collider) => colliders.Remove(collider);
    internal void Add(Body body) => bodies.Add(body);
    internal void Remove(Body body) => bodies.Remove(body);
}
