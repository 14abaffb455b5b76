using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Flies until it touches something, and bursts there. Its first child, such as a tail of smoke, fades behind it.</summary>
public sealed class Projectile : VyrnBehaviour, IContactBegan
{
    public required Template ExplosionPrefab { get; init; }
    /// <summary>Seconds until the explosion is taken away.</summary>
    public float DestroyExplosion { get; init; } = 4;
    /// <summary>The same for the child that is left behind.</summary>
    public float DestroyChildren { get; init; } = 2;
    public Vector2 Velocity { get; init; }

    protected override void OnStarted() => GetComponent<Body>()!.Velocity = new Vector3(Velocity, 0);

    public void OnContactBegan(Contact contact)
    {
        var explosion = ExplosionPrefab.Instantiate();
        explosion.Transform.Position = Transform.Position;
        explosion.Destroy(DestroyExplosion);
        if (Transform.Children.FirstOrDefault() is { } tail)
        {
            tail.SetParent(null);
            tail.Object.Destroy(DestroyChildren);
        }
        Object.Destroy();
    }
}
