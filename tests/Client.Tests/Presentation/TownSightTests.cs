using System.Collections.Concurrent;
using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>The buildings of the citadel with their real shapes.</summary>
public sealed class TownSightTests
{
    const int MostTriangles = 30_000;

    static readonly string[] roles = [.. TownPlan.Wide.Places.Keys];

    /// <summary>A broken file would be answered with a red pawn. A town of sixteen is painted at once.</summary>
    [Fact]
    public void EveryStageOfEveryBuildingIsWholeAndDoesNotCostTooMuch()
    {
        var faults = new ConcurrentBag<string>();
        void Remember(LogLevel level, string message, Exception? cause) => faults.Add(message);
        Log.Written += Remember;
        var whole = Shape(from role in roles from stage in Enumerable.Range(1, TownBuilding.MostStages) select $"{role}{stage}", detail: 1);
        Log.Written -= Remember;
        Assert.Empty(faults);
        Assert.All(whole, building => Assert.InRange(building.Value.Length / 3, 500, MostTriangles));
    }

    /// <summary>Who stands at a door, and the parcel that waits there, tell what a player looks for.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    [InlineData(true, 3)]
    public void NoBuildingHidesTheDoorstepOfAnother(bool isUpright, int stage)
    {
        var plan = isUpright ? TownPlan.Upright : TownPlan.Wide;
        var shapes = Shape(roles.Select(role => $"{role}{stage}"), detail: 0.5f);
        var toPicture = Matrix4x4.CreateTranslation(-plan.Overview.Eye) * Matrix4x4.CreateRotationX(-plan.Overview.Tilt * MathF.PI / 180)
            * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
                plan.Overview.Height * MathF.PI / 180, isUpright ? 9 / 16f : 16 / 9f, 0.1f, 1000);
        var hidden = from role in roles
            let place = plan.Places[role]
            from point in (Vector3[])[new(-0.95f, 0.75f, -1), new(0.86f, 0.5f, -1.3f)]
            let seen = See(place + point * plan.Size, toPicture)
            from other in roles
            where plan.Places[other].Z < place.Z - 0.5f
            let walls = shapes[$"{other}{stage}"].Select(corner => See(plan.Places[other] + corner * plan.Size, toPicture)).Chunk(3)
            where walls.Any(wall => Covers(wall, seen))
            select $"{other} hides the doorstep of {role}";
        Assert.Empty(hidden.Distinct());
    }

    /// <summary>The corners of all triangles.</summary>
    static ConcurrentDictionary<string, Vector3[]> Shape(IEnumerable<string> files, float detail)
    {
        var content = Content.Find();
        var shapes = new ConcurrentDictionary<string, Vector3[]>();
        Parallel.ForEach(files, file => shapes[file] =
        [
            .. from part in new FigureSource(content).Find("Scenery/Town/" + file, detail)!.Build()
                .GetComponentsInChildren<MeshRenderer>(includeInactive: true)
               let mesh = part.Mesh!
               from index in mesh.Indices.Take(mesh.IndexCount)
               select part.Transform.ToWorldPoint(mesh.Vertices[index].Position),
        ]);
        return shapes;
    }

    static Vector2 See(Vector3 point, in Matrix4x4 toPicture)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), toPicture);
        return new Vector2(seen.X, seen.Y) / seen.W;
    }

    static bool Covers(Vector2[] triangle, Vector2 point)
    {
        var a = Side(triangle[0], triangle[1], point);
        var b = Side(triangle[1], triangle[2], point);
        var c = Side(triangle[2], triangle[0], point);
        return a > 0 && b > 0 && c > 0 || a < 0 && b < 0 && c < 0;
    }

    static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
