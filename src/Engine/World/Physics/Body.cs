using System.Numerics;

namespace Tabletop;

/// <summary>What a component hears when a body and its object, or its body and something else, begin to touch.</summary>
public interface IContactBegan { void OnContactBegan(Contact contact); }

/// <summary>What the components of a trigger hear of bodies inside it.</summary>
public interface ITriggerVolume
{
    void OnTriggerEntered(Body body);
    void OnTriggerLeft(Body body);
}

/// <param name="Other">The object on the other side.</param>
public readonly record struct Contact(Vector3 Point, Vector3 Normal, SceneObject Other);

/// <summary>Flies with its velocity until it touches a collider, and stays there. Its own colliders do not stop it, nor do those of
/// who has thrown it.</summary>
public sealed class Body : Component
{
    readonly List<Collider> inside = [];
    readonly List<Collider> reached = [];
    Collider? touched;

    /// <summary>Units per second.</summary>
    public Vector3 Velocity { get; set; }
    public float Radius { get; set; } = 0.1f;
    /// <summary>Added to the velocity every second.</summary>
    public Vector3 Gravity { get; set; }
    /// <summary>The render layers whose colliders it meets, one bit each.</summary>
    public int LayerMask { get; set; } = -1;
    public SceneObject? Thrower { get; set; }

    protected internal override void OnEnabled()
    {
        touched = null;
        Engine.Physics.Add(this);
    }

    protected internal override void OnDisabled()
    {
        Engine.Physics.Remove(this);
        foreach (var trigger in inside) Leave(trigger);
        inside.Clear();
    }

    internal void Step(float delta)
    {
        if (delta <= 0) return;
        Velocity += Gravity * delta;
        if (Velocity != Vector3.Zero) Fly(delta);
        if (IsActiveAndEnabled) NoticeTriggers();
    }

    void Fly(float delta)
    {
        var from = Transform.Position;
        var length = Velocity.Length() * delta;
        if (!Engine.Physics.SphereCast(new Ray(from, Velocity), Radius, out var hit, length, LayerMask, this))
        {
            Transform.Position = from + Velocity * delta;
            touched = null;
            return;
        }
        Transform.Position = hit.Point + hit.Normal * Radius;
        Velocity = Vector3.Zero;
        if (touched == hit.Collider) return;
        touched = hit.Collider;
        Tell(Object, new Contact(hit.Point, hit.Normal, hit.Object));
        Tell(hit.Object, new Contact(hit.Point, -hit.Normal, Object));
    }

    static void Tell(SceneObject to, Contact contact) => to.Tell<IContactBegan>(hearer => hearer.OnContactBegan(contact));

    void NoticeTriggers()
    {
        reached.Clear();
        Engine.Physics.FindTriggers(Transform.Position, Radius, LayerMask, reached);
        for (var i = inside.Count - 1; i >= 0; i--)
        {
            if (reached.Contains(inside[i])) continue;
            var left = inside[i];
            inside.RemoveAt(i);
            Leave(left);
        }
        foreach (var trigger in reached)
        {
            if (inside.Contains(trigger)) continue;
            inside.Add(trigger);
            trigger.Object.Tell<ITriggerVolume>(hearer => hearer.OnTriggerEntered(this));
        }
    }

    void Leave(Collider trigger)
    {
        if (trigger.Exists()) trigger.Object.Tell<ITriggerVolume>(hearer => hearer.OnTriggerLeft(this));
    }
}
