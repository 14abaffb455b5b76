using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lays a stream of lights from one marker to the next.</summary>
static class MapWay
{
    const float Nothing = 1e-5f;

    /// <param name="margin">So far it stays away from either marker.</param>
    /// <param name="isAside">Moves it one unit aside.</param>
    public static void Lay(ParticleSystem line, Vector3 from, Vector3 to, float margin, bool isAside)
    {
        var shortened = Direction(from - to) * margin;
        Vector3 begin = from - shortened, end = to + shortened, way = begin - end;
        var length = way.Length();
        var place = line.Transform;
        (place.Position, place.Rotation, place.LocalScale) = ((begin + end) / 2, Turn(-Vector3.UnitX, Direction(way)), Vector3.One);
        if (isAside) place.Position -= Vector3.Cross(Direction(way with { Y = 0 }), Vector3.UnitY);
        line.Shape.Radius = length / 2;
        line.StartLifetime = length / line.Velocity.X;
    }

    static Vector3 Direction(Vector3 way) => way.Length() <= Nothing ? Vector3.Zero : Vector3.Normalize(way);

    /// <summary>The shortest turn from one direction to another.</summary>
    static Quaternion Turn(Vector3 from, Vector3 to)
    {
        if (to == Vector3.Zero) return Quaternion.Identity;
        var share = Vector3.Dot(from, to);
        if (share < -1 + Nothing) return Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + share));
    }
}
