using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A spell that flies in a bow and bursts on what it touches.</summary>
sealed class Missile : Component, IContactBegan
{
    const float Flight = 0.62f, Fall = -9;

    readonly ImpulseSource shake = new();

    public required Magic Magic { get; init; }

    public static void Launch(Fighter thrower, Magic magic, Vector3 from, Fighter target)
    {
        var way = target.Transform.Position + new Vector3(0, 1.7f, 0) - from;
        var missile = new Missile { Magic = magic };
        var comet = Kit.Comet(magic);
        comet.Add(missile);
        comet.Add(missile.shake);
        comet.Add(new Body
        {
            Radius = 0.25f, Gravity = new Vector3(0, Fall, 0), Velocity = way / Flight - new Vector3(0, Fall * Flight / 2, 0),
            LayerMask = 1 << Diorama.FigureLayer, Thrower = thrower.Object,
        });
        comet.Transform.LocalPosition = from;
        comet.Awaken(thrower.Object.Scene);
        comet.Destroy(3);
    }

    public void OnContactBegan(Contact contact)
    {
        var impact = Kit.Impact(Magic);
        impact.Transform.LocalPosition = contact.Point;
        impact.Awaken(Object.Scene);
        impact.Destroy(3);
        shake.EmitAt(contact.Point, new Vector3(0, 3, 0));
        contact.Other.GetComponent<Fighter>()?.Suffer(Magic);
        Object.Destroy();
    }
}
