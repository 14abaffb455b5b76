using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

public sealed class VyrnBehaviourTests : IDisposable
{
    static readonly Quaternion turned = Quaternion.CreateFromYawPitchRoll(1, 0, 0);

    readonly AssetBench bench = new();
    readonly Template template = new("Piece", () =>
    {
        var piece = new SceneObject("Piece") { new Asker() };
        piece.Transform.LocalPosition = new(1, 2, 3);
        piece.Transform.LocalRotation = turned;
        piece.Transform.LocalScale = new(2);
        return piece;
    });

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AChildStandsAtItsParentsOriginAndKeepsWhatItIsToldTo()
    {
        bench.Host.Transform.LocalPosition = new Vector3(10, 0, 0);
        var plain = bench.Host.InstantiatePooledChild(template).Transform;
        Assert.Equal((bench.Host.Transform, Vector3.Zero, Quaternion.Identity, new Vector3(2)), Placement(plain));

        var kept = bench.Host.InstantiateChild<Asker>(template, bench.Host.Transform, true, true, true).Transform;
        Assert.Equal((bench.Host.Transform, new Vector3(1, 2, 3), turned, new Vector3(2)), Placement(kept));

        var bare = bench.Host.InstantiatePooledChild<Asker>(template, null, keepLocalScale: false).Transform;
        Assert.Equal((null, Vector3.Zero, Quaternion.Identity, Vector3.One), Placement(bare));
    }

    static (Transform?, Vector3, Quaternion, Vector3) Placement(Transform child) =>
        (child.Parent, child.LocalPosition, child.LocalRotation, child.LocalScale);
}
