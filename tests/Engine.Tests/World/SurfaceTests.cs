/*
 * Checks which surface a renderer is drawn with when a shared material, an own material, a
 * property block and a direct colour compete. The constructor sets up a camera and two boxes, and
 * Seen draws a frame before it reads their surfaces. Changes therefore go before a call of Seen.
 */
using System.Numerics;

namespace Tabletop.Tests.World;

public sealed class SurfaceTests : IDisposable
{
    readonly Bench bench = new();
    readonly MeshRenderer first = new() { Mesh = Shapes.Box("Box", Vector3.One, 0.1f) },
        second = new() { Mesh = Shapes.Box("Box", Vector3.One, 0.1f) };

    public SurfaceTests()
    {
        new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 0, -9) }) { new Camera() }.Awaken();
        new SceneObject("Boxes") { new SceneObject("1") { first }, new SceneObject("2") { second } }.Awaken();
    }

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// The surfaces come in the order of the boxes, so index 0 belongs to first and index 1 to
    /// second.
    /// </summary>
    Surface[] Seen()
    {
        bench.Frames();
        return [.. bench.Engine.Picture.Worlds[0].Meshes.Select(drawing => drawing.Surface)];
    }

    [Fact]
    public void ASharedMaterialChangesAllAndAnOwnOneOnlyItsRenderer()
    {
        first.SharedMaterial = second.SharedMaterial = new Material("Steel");
        first.SharedMaterial["_Color"] = Palette.Ice;
        Assert.All(Seen(), surface => Assert.Equal(Palette.Ice, surface.Color));
        // Reading Material gives the renderer a material of its own that starts from the shared
        // one; writing to it leaves first unchanged.
        second.Material["_Color"] = Palette.Fire;
        Assert.Equal([Palette.Ice, Palette.Fire], Seen().Select(surface => surface.Color));
    }

    [Fact]
    public void ABlockHoldsOverTheMaterialUntilItIsTakenAway()
    {
        first.SharedMaterial = second.SharedMaterial = new Material("Steel");
        var block = new PropertyBlock();
        block.Set("_AdvancedDissolveCutoutStandardClip", 0.25f);
        block.Set("_WeaponMasteryColor", Palette.Dark);
        // A name that the surface has no use for is accepted and changes nothing in it.
        block.Set("_Unknown", 3);
        var picture = new Texture(1, 1, [255, 255, 255, 255]);
        block.Set("_MainTex", picture);
        first.Properties = block;
        Assert.Equal(new Surface(Color.White, Texture: picture, Dissolve: 0.25f, Rim: Palette.Dark), Seen()[0]);
        // The block belongs to one renderer, so the other stays plain although they share the
        // material.
        Assert.Equal(new Surface(Color.White), Seen()[1]);

        first.Properties = null;
        // The event comes before the surface is read, so a colour set in it still shows in the
        // same frame.
        first.AboutToBeDrawn += () => first.Color = Palette.Ice;
        Assert.Equal(new Surface(Palette.Ice), Seen()[0]);
    }
}
