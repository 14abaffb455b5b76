/*
 * Checks how a camera target group turns weighted capsules into spheres, an average, bounds and
 * view angles. At supplies the transforms that the members follow. Apart from the static sphere
 * calculation, a group is awakened and given a frame before its results are read.
 */
using System.Numerics;
using static Tabletop.Tests.World.CameraTests;

namespace Tabletop.Tests.World;

public sealed class CameraTargetGroupTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    static Transform At(float x)
    {
        var place = SceneObject.Create("Target").Transform;
        place.Position = new Vector3(x, 0, 0);
        return place;
    }

    [Theory]
    [InlineData(3, 1, 0, 1, 0.5)]
    [InlineData(1, 3, 1, 0, 0.5)]
    [InlineData(2, 2, 0, 0, 1)]
    public void ACapsuleIsTwoSpheresAlongItsLongerSide(float height, float width, float x, float y, float radius)
    {
        // The radius is half the shorter side and the offset half the difference: 3 by 1 gives 0.5
        // and (3 - 1) / 2 = 1. Equal sides put both spheres at the centre.
        var spheres = CapsuleCameraTargetGroup.WeightedMemberBounds(new CabsuleTarget(At(0), 1, height, width), Vector3.Zero, 1);
        Assert.Equal(new CapsuleSpheres(new Vector3(x, y, 0), new Vector3(-x, -y, 0), radius), spheres);
    }

    [Fact]
    public void MembersAreDrawnToTheMiddleTheLessTheyWeigh()
    {
        var group = new CapsuleCameraTargetGroup
        {
            Targets = [new(At(0), 1, 2, 2), new(At(12), 0.5f, 2, 2), new(At(100), 0, 2, 2), new(null, 1, 9, 9)],
        };
        new SceneObject("Group") { group }.Awaken();
        bench.Frames();
        // (0 * 1 + 12 * 0.5) / 1.5 = 4; the weight of 0 and the null target add nothing.
        Near(new Vector3(4, 0, 0), group.AveragePosition);
        // Half the weight keeps half the distance from the average: 4 + (12 - 4) * 0.5 = 8.
        Near(new Vector3(8, 0, 0), group.GetWeightedBoundsForMember(1).First);
        Near(new Vector3(-1, -1, -1), group.BoundingBox.Min);
        Near(new Vector3(9, 1, 1), group.BoundingBox.Max);
        Near(new Vector3(4, 0, 0), group.Transform.Position);
        Assert.Equal(group.Sphere, new BoundingSphere(new Vector3(4, 0, 0), MathF.Sqrt(27)));

        group.Targets = [new(At(50), 0, 2, 2)];
        bench.Frames();
        // Without any weight left the group stays at its last place.
        Assert.True(group.IsEmpty);
        Near(new Vector3(4, 0, 0), group.Transform.Position);
    }

    [Fact]
    public void AnObserverHearsBetweenWhichAnglesItSeesTheGroup()
    {
        var group = new CapsuleCameraTargetGroup { Targets = [new(At(0), 1, 2, 2)] };
        new SceneObject("Group") { group }.Awaken();
        bench.Frames();
        group.GetViewSpaceAngularBounds(Matrix4x4.CreateTranslation(0, 1, -2), out var min, out var max, out var depth);
        Assert.Equal(new Vector2(1, 3), depth);
        // X is the vertical angle, Y the sideways one. At depth 2 the group reaches 1 to either
        // side, atan(1/2) = 26.565, and vertically from level to 2 units off, atan(2/2) = 45.
        Assert.Equal([-45, -26.565f, 0, 26.565f], new[] { min.X, min.Y, max.X, max.Y }.Select(angle => MathF.Round(angle, 3)));
    }
}
