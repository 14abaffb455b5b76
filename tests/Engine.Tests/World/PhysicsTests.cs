/*
 * Checks ray casts, moving bodies and trigger volumes against colliders placed in a bench's
 * engine. Place gives its objects a Noticing component, which writes contacts and volume events
 * into the diary shared by the test. Ray tests query the colliders directly, while body tests
 * advance frames and compare the diary, so the order of its entries is part of what is tested.
 */
using System.Numerics;
using static Tabletop.Tests.World.CameraTests;

namespace Tabletop.Tests.World;

public sealed class PhysicsTests : IDisposable
{
    readonly Bench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// The layer takes effect only together with a collider; without one the object keeps its
    /// default layer. A Body is added later by the test, once the object stands where it should
    /// start.
    /// </summary>
    SceneObject Place(string name, Vector3 place, Collider? collider, int layer = 0) =>
        (collider == null ? new SceneObject(name, new Transform { LocalPosition = place })
            : new SceneObject(name, new Transform { LocalPosition = place }) { Layer = layer }.With(collider))
        .With(new Noticing(name, diary)).Awaken();

    [Fact]
    public void ARayMeetsTheNearestColliderOnItsLayersAndPassesTriggers()
    {
        Place("trigger", new(0, 0, 2), new BoxCollider { IsTrigger = true });
        Place("other layer", new(0, 0, 4), new BoxCollider(), layer: RenderLayers.WorldMap);
        Place("far", new(0, 0, 9), new BoxCollider());
        var near = Place("near", new(0, 0, 6), new BoxCollider { Size = new Vector3(2) });
        // Scaling after the awakening must count without a frame in between: size 2 times scale 2
        // is 4 wide, so the near face lies at 6 - 2 = 4.
        near.Transform.LocalScale = new Vector3(2);

        Assert.True(bench.Engine.Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ * 7), out var hit, 100, 1 << RenderLayers.Default));
        Assert.Equal("near", hit.Object.Name);
        Near(new Vector3(0, 0, 4), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
        // The trigger at 2 is passed, and no solid box begins within the limit of 3.
        Assert.False(bench.Engine.Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out _, 3));

        near.SetActive(false);
        Assert.True(bench.Engine.Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out hit, layerMask: 1));
        Assert.Equal("far", hit.Object.Name);
    }

    [Fact]
    public void ATurnedBoxIsMetWhereItIs()
    {
        var box = Place("box", new(0, 0, 5), new BoxCollider { Size = new Vector3(4, 1, 1) });
        box.Transform.LocalAngles = new Vector3(0, 90, 0);
        Assert.True(bench.Engine.Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out var hit));
        // The turn lays the long side along Z, so the face is at 5 - 4 / 2 = 3; unturned it would
        // be at 4.5.
        Near(new Vector3(0, 0, 3), hit.Point);
        Near(-Vector3.UnitZ, hit.Normal);
    }

    [Fact]
    public void AFastBodyStopsAtWhatItTouchesAndBothHearOfItOnce()
    {
        Place("wall", new(0, 0, 10), new BoxCollider { Size = new Vector3(5, 5, 0.1f) });
        var thrower = Place("thrower", Vector3.Zero, new BoxCollider { Size = new Vector3(6) });
        var stone = Place("stone", Vector3.Zero, null);
        stone.Transform.Position = new Vector3(0, 0, -4);
        // At 400 units a second the stone covers far more than the wall's thickness in a frame, so
        // the whole path has to be tested. It starts behind its thrower's box, which it must pass
        // without a contact.
        var body = stone.AddComponent(new Body { Radius = 0.5f, Velocity = new Vector3(0, 0, 400), Thrower = thrower });
        bench.Frames(3);
        // The wall's face is at 10 - 0.05 = 9.95, and the radius of 0.5 keeps the centre at 9.45.
        Near(new Vector3(0, 0, 9.45f), stone.Transform.Position, 0.01f);
        Assert.Equal(Vector3.Zero, body.Velocity);
        Assert.Equal(["stone touches wall", "wall touches stone"], diary);
    }

    [Fact]
    public void AVolumeNoticesWhoComesAndWhoGoes()
    {
        Place("volume", new(0, 0, 5), new BoxCollider { IsTrigger = true, Size = new Vector3(2) });
        var walker = Place("walker", Vector3.Zero, null);
        walker.Add(new Body { Velocity = new Vector3(0, 0, 10) });
        // The volume spans Z 4 to 6; four frames at 10 units a second bring the walker in, four
        // more carry it out.
        bench.Frames(4);
        Assert.Equal(["volume is entered"], diary);
        bench.Frames(4);
        Assert.Equal(["volume is entered", "volume is left"], diary);
        walker.Transform.Position = new Vector3(0, 0, 4.5f);
        bench.Frames();
        // Switching the body off reports the leaving at once, without another frame.
        walker.SetActive(false);
        Assert.Equal(["volume is entered", "volume is left", "volume is entered", "volume is left"], diary);
    }

    sealed class Noticing(string name, List<string> diary) : Component, IContactBegan, ITriggerVolume
    {
        public void OnContactBegan(Contact contact) => diary.Add($"{name} touches {contact.Other.Name}");
        public void OnTriggerEntered(Body body) => diary.Add($"{name} is entered");
        public void OnTriggerLeft(Body body) => diary.Add($"{name} is left");
    }
}
