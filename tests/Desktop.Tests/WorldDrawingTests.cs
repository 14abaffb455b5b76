using System.Numerics;
using Ostrevan.Desktop.Drawing;

namespace Ostrevan.Desktop.Tests;

public sealed class WorldDrawingTests(TestWindow window)
{
    static readonly Color red = new(1, 0, 0), green = new(0, 1, 0), blue = new(0, 0, 1);

    /// <summary>A triangle with its corner up, its front towards a viewer who looks along z.</summary>
    static readonly Mesh triangle = new("Triangle",
        [new(new(-1, -1, 0), -Vector3.UnitZ, default), new(new(0, 1, 0), -Vector3.UnitZ, default),
            new(new(1, -1, 0), -Vector3.UnitZ, default)], [0, 1, 2]);

    static WorldPicture Look(Texture? target = null) => new()
    {
        Target = target, View = Matrix4x4.Identity, Background = blue,
        Projection = Matrix4x4.CreateOrthographicLeftHanded(4, 4, 0.1f, 100),
    };

    static MeshDrawing At(float x, float z, Color color, Shading shading = Shading.Plain, float turn = 0) =>
        new(triangle, Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(x, 0, z), new Surface(color, shading));

    [Fact]
    public void NearThingsHideFarOnesWhateverTheirOrder()
    {
        var world = Look();
        world.Meshes.AddRange([At(0, 5, red), At(0, 9, green)]);
        var picture = new FramePicture { Worlds = { world } };
        Assert.Equal(["ff0000", "0000ff"], window.Draw(picture, new(960, 300), new(960, 1000)));
    }

    [Fact]
    public void PaintedThingsAreLitFromAboveLeftAndHaveNoBacks()
    {
        var world = Look();
        world.Meshes.AddRange([At(-1, 5, Color.White, Shading.Painted), At(1, 5, Color.White, Shading.Painted, MathF.PI)]);
        var colors = window.Draw(new FramePicture { Worlds = { world } }, new(480, 400), new(1440, 400));
        Assert.Equal("0000ff", colors[1]);
        Assert.True(Convert.ToInt32(colors[0][..2], 16) > 0xa0 && string.CompareOrdinal(colors[0][..2], colors[0][4..]) > 0,
            $"{colors[0]} is no warm light");
    }

    [Fact]
    public void APictureInATextureStandsUprightAndIsSeeThroughWhereNothingIs()
    {
        using var target = new Texture(64, 64);
        var world = Look(target);
        world.Background = Color.Clear;
        world.Meshes.AddRange([At(0, 5, red, Shading.Painted), At(0, 4, green)]);
        var picture = new FramePicture { Worlds = { world } };
        Show(picture, target);
        // The base is wide, the corner is up.
        Assert.Equal(["00ff00", "000000", "00ff00"], window.Draw(picture, new(330, 300), new(330, 700), new(500, 700)));
    }

    [Fact]
    public void ASoftCopyIsUprightAndMixesOnlyNearEdges()
    {
        using var target = new Texture(64, 64);
        using var copy = new Texture(16, 16) { BlurOf = target };
        var low = Look(target);
        var high = Look(target);
        (low.Viewport, high.Viewport, high.Background) = (new Rect(0, 0, 1, 0.5f), new Rect(0, 0.5f, 1, 0.5f), red);
        var picture = new FramePicture { Worlds = { low, high } };
        Show(picture, copy);
        var colors = window.Draw(picture, new(500, 100), new(500, 900), new(500, 530));
        Assert.Equal(["0000ff", "ff0000"], colors[..2]);
        Assert.InRange(Convert.ToInt32(colors[2][..2], 16), 0x50, 0xc0);
    }

    static void Show(FramePicture picture, Texture texture)
    {
        var quad = picture.Interface.AddQuad(new DrawStyle(texture));
        quad[0] = new() { Position = new(0, 0), TexturePoint = new(0, 1), Rgba = uint.MaxValue };
        quad[1] = new() { Position = new(0, 1000), TexturePoint = new(0, 0), Rgba = uint.MaxValue };
        quad[2] = new() { Position = new(1000, 1000), TexturePoint = new(1, 0), Rgba = uint.MaxValue };
        quad[3] = new() { Position = new(1000, 0), TexturePoint = new(1, 1), Rgba = uint.MaxValue };
    }

    [Fact]
    public void CamerasShareTheWindow()
    {
        var left = Look();
        var right = Look();
        (left.Viewport, right.Viewport) = (new Rect(0, 0, 0.5f, 1), new Rect(0.5f, 0, 0.5f, 1));
        (right.Background, right.BackgroundTop) = (red, green);
        var colors = window.Draw(new FramePicture { Worlds = { left, right } }, new(400, 500), new(1400, 5), new(1400, 1075));
        Assert.Equal("0000ff", colors[0]);
        Assert.Equal("fe0100", colors[1]);
        Assert.Equal("01fe00", colors[2]);
    }

    [Fact]
    public void ASunThrowsShadowsAndALampBrightensWhatIsNear()
    {
        var ground = new MeshDrawing(
            triangle, Matrix4x4.CreateScale(20) * Matrix4x4.CreateTranslation(0, 0, 10), new Surface(new Color(0.5f, 0.5f, 0.5f)));
        var blocker = Shapes.Box("Blocker", new Vector3(2, 2, 0.2f), 0.01f);
        var sun = new WorldLight(new Vector3(1, 0, 2), Color.White, ThrowsShadows: true);
        int Brightness(bool hasBlocker, bool hasLamp)
        {
            var world = Look();
            world.Lights.Add(sun);
            if (hasLamp) world.Lights.Add(new WorldLight(Vector3.UnitZ, Color.White, Position: new Vector3(1, -0.5f, 9), Range: 4));
            world.Meshes.Add(ground);
            if (hasBlocker) world.Meshes.Add(
                new MeshDrawing(blocker, Matrix4x4.CreateTranslation(-1, 0, 6), new Surface(Color.White), ThrowsShadow: true));
            return Convert.ToInt32(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(1440, 405))[0][..2], 16);
        }
        var open = Brightness(false, false);
        Assert.True(Brightness(true, false) < open * 0.7f);
        Assert.True(Brightness(false, true) > open * 1.2f);
    }

    [Fact]
    public void ASetIsPhotographedAndThoseWhoMoveStandBeforeItWithTheirShadow()
    {
        var table = Shapes.Box("Table", new Vector3(30, 0.2f, 30), 0.01f);
        var pawn = Shapes.Box("Pawn", new Vector3(1.2f, 2.4f, 0.4f), 0.05f);
        var chest = Shapes.Box("Chest", new Vector3(2.4f, 0.3f, 2.4f), 0.01f);
        string[] Look(Vector3 eye, bool hasPawn, bool hasChest = false)
        {
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateRotationX(-0.5f), Eye = eye,
                Right = Vector3.UnitX, Up = Vector3.UnitY,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 100),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(
                new MeshDrawing(table, Matrix4x4.CreateTranslation(0, -0.1f, 0), new Surface(new Color(0.6f, 0.6f, 0.6f)), IsSet: true));
            if (hasChest) world.Meshes.Add(
                new MeshDrawing(chest, Matrix4x4.CreateTranslation(1.9f, 0.15f, 0), new Surface(Color.White), IsSet: true));
            if (hasPawn) world.Meshes.Add(
                new MeshDrawing(pawn, Matrix4x4.CreateTranslation(0, 1.2f, 0), new Surface(red, Shading.Plain), ThrowsShadow: true));
            return window.Draw(new FramePicture { Worlds = { world } }, new(960, 600), new(1090, 505));
        }
        var eye = new Vector3(0, 6, -10);
        // Whoever comes from another place is in the dark for a frame.
        Look(eye, hasPawn: false);
        var empty = Look(eye, hasPawn: false);
        var full = Look(eye, hasPawn: true);
        Assert.Equal("ff0000", full[0]);
        Assert.True(Brightness(full[1]) < Brightness(empty[1]) * 0.8f, $"{full[1]} is no shadow on {empty[1]}");
        // The eye moves: the photograph is thrown back onto the table, and looks much the same.
        var moved = Look(eye + new Vector3(0.1f, 0, 0), hasPawn: false);
        Assert.InRange(Brightness(moved[1]), Brightness(empty[1]) * 0.9f, Brightness(empty[1]) * 1.1f);
        // Their shadow falls on the bare table only, whether the eye moves or rests.
        for (var frame = 0; frame < 30; frame++)
        {
            var alone = Brightness(Look(eye, hasPawn: false, hasChest: true)[1]);
            Assert.InRange(Brightness(Look(eye, hasPawn: true, hasChest: true)[1]), alone - 5, alone + 5);
        }
    }

    [Fact]
    public void EachLevelOfQualityHasAPictureOfItsOwn()
    {
        var table = Shapes.Box("Table", new Vector3(30, 0.2f, 30), 0.01f);
        var pawn = Shapes.Box("Pawn", new Vector3(1.2f, 2.4f, 0.4f), 0.05f);
        FramePicture Look()
        {
            var eye = new Vector3(0, 6, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateRotationX(-0.5f), Eye = eye,
                Right = Vector3.UnitX, Up = Vector3.UnitY, Varnish = 0.6f,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 100),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            foreach (var (x, color) in new[] { (-2f, red), (2f, blue), (3f, green), (-3f, green), (0f, red) })
                world.Lights.Add(new WorldLight(Vector3.UnitZ, color, Position: new Vector3(x, 1.5f, -1), Range: 6));
            world.Meshes.Add(
                new MeshDrawing(table, Matrix4x4.CreateTranslation(0, -0.1f, 0), new Surface(new Color(0.6f, 0.6f, 0.6f)), IsSet: true));
            var clay = new Surface(Color.White, Shading.Painted, IsSculpted: true);
            world.Meshes.Add(new MeshDrawing(pawn, Matrix4x4.CreateTranslation(0, 1.2f, 0), clay, ThrowsShadow: true));
            return new FramePicture { Worlds = { world } };
        }
        string[] pictures = [.. Enumerable.Range(0, 5).Select(level => Convert.ToHexString(window.DrawAt(level, Look)))];
        Assert.Equal([0, 1, 2, 3, 4], pictures.Select(picture => Array.IndexOf(pictures, picture)));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 512)]
    [InlineData(3, 1024)]
    [InlineData(4, 2048)]
    public void DevelopersReadHowFineShadowsAre(int level, int size)
    {
        _ = new Engine();
        Client.UserPreferences.Settings.GraphicsQualityIndex = level;
        Assert.Equal(size, new Client.BenchmarkSettingsInfo().MainLightShadowRes);
        if (size > 0) Assert.Equal(size, PictureQuality.Of(level).ShadowSize);
    }

    [Fact]
    public void WhenTheEyeDrawsBackFromABoardItsLastPhotographDoesNotShowOnIt()
    {
        var table = Shapes.Box("Board", new Vector3(60, 0.2f, 60), 0.01f);
        int[] Look(float distance, int frames)
        {
            string[] colors = [];
            while (frames-- > 0)
            {
                var eye = new Vector3(0, 1, -1) * distance;
                var world = new WorldPicture
                {
                    View = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateRotationX(-MathF.PI / 4), Eye = eye, Right = Vector3.UnitX,
                    Up = Vector3.Normalize(new Vector3(0, 1, 1)), BoardReach = 17,
                    Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.5f, 16f / 9, 0.1f, 300),
                };
                world.Lights.Add(new WorldLight(new Vector3(0.1f, -1, 0.1f), Color.White, ThrowsShadows: true));
                world.Meshes.Add(new MeshDrawing(
                    table, Matrix4x4.CreateTranslation(0, -0.1f, 0), new Surface(new Color(0.6f, 0.6f, 0.6f)), IsSet: true));
                colors = window.Draw(
                    new FramePicture { Worlds = { world } }, new(960, 540), new(390, 250), new(1530, 250), new(390, 830), new(1530, 830));
            }
            return [.. colors.Select(Brightness)];
        }
        Look(distance: 8, frames: 60);
        var moving = Look(distance: 12, frames: 1);
        var resting = Look(distance: 12, frames: 60);
        Assert.All(moving.Zip(resting), pair => Assert.InRange(pair.First, pair.Second * 0.88f, pair.Second * 1.12f));
    }

    /// <summary>Also while the next photograph fades in.</summary>
    [Fact]
    public void WhileTheEyeMovesThereIsOneMoon()
    {
        var moon = Shapes.Box("Moon", new Vector3(3, 3, 0.2f), 0.01f);
        string[] Look(float x)
        {
            var eye = new Vector3(x, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY,
                Background = new Color(0.1f, 0.1f, 0.3f), BackgroundTop = new Color(0.05f, 0.05f, 0.2f),
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(new MeshDrawing(
                moon, Matrix4x4.CreateTranslation(0, 13, 30), new Surface(Color.White, Emission: 1), IsSet: true));
            return window.Draw(new FramePicture { Worlds = { world } }, new(738, 910), new(871, 910));
        }
        for (var frame = 0; frame < 30; frame++) Look(x: 0);
        for (var frame = 0; frame < 30; frame++)
        {
            var moved = Look(x: 6);
            Assert.InRange(Brightness(moved[0]), 0x90, 0xff);
            Assert.InRange(Brightness(moved[1]), 0, 0x60);
        }
    }

    /// <summary>What stood before the moon is not left behind on it.</summary>
    [Fact]
    public void WhileTheEyeMovesOneTowerStandsBeforeTheMoon()
    {
        var moon = Shapes.Box("Moon", new Vector3(10, 10, 0.2f), 0.01f);
        var tower = Shapes.Box("Tower", new Vector3(2, 4, 0.2f), 0.01f);
        int Look(float x, float at)
        {
            var eye = new Vector3(x, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            var paper = new Surface(Color.White, Emission: 0.3f);
            world.Meshes.Add(new MeshDrawing(moon, Matrix4x4.CreateTranslation(0, 5, 30), paper, IsSet: true));
            world.Meshes.Add(new MeshDrawing(tower, Matrix4x4.CreateTranslation(0, 5, 12), new Surface(Color.Black), IsSet: true));
            return Brightness(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(at, 614))[0]);
        }
        const float Middle = 960, MoonFromAside = 738, TowerFromAside = 557;
        for (var frame = 0; frame < 30; frame++) Look(x: 0, Middle);
        Assert.InRange(Look(x: 0, Middle), 0, 0x40);
        Assert.InRange(Look(x: 6, TowerFromAside), 0, 0x40);
        Assert.InRange(Look(x: 6, MoonFromAside), 0x90, 0xff);
    }

    /// <summary>As the tray of a battle, which is away while one enemy follows another.</summary>
    [Fact]
    public void WhatComesAndGoesIsSeenWholeOrNotAtAll()
    {
        var wall = Shapes.Box("Wall", new Vector3(60, 60, 0.2f), 0.01f);
        var candle = Shapes.Box("Candle", new Vector3(4, 4, 0.2f), 0.01f);
        var tray = Shapes.Box("Tray", new Vector3(2, 2, 0.2f), 0.01f);
        int Look(float x, bool hasTray, float at = 368)
        {
            var eye = new Vector3(x, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY, Background = blue,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            var white = new Surface(Color.White, Emission: 1);
            world.Meshes.Add(new MeshDrawing(wall, Matrix4x4.CreateTranslation(0, 3, 12), new Surface(Color.Black), IsSet: true));
            world.Meshes.Add(new MeshDrawing(candle, Matrix4x4.CreateTranslation(4, 3, 10), white, IsSet: true));
            if (hasTray) world.Meshes.Add(
                new MeshDrawing(tray, Matrix4x4.CreateTranslation(0, 3, 0), white, IsSet: true, IsPassing: true));
            return Brightness(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(at, 540))[0]);
        }
        // From there the candle stands behind the tray, which would wear it.
        for (var frame = 0; frame < 30; frame++) Look(x: -4, hasTray: false);
        Assert.InRange(Look(x: 4, hasTray: true), 0, 0x30);
        // When it goes, its picture would lie on the wall: it stays in its place until the wall is known.
        foreach (var x in new[] { 4, 4.2f })
            for (var frame = 0; frame < 16; frame++) Look(x, hasTray: true);
        Assert.InRange(Look(x: 4.8f, hasTray: false, at: 125), 0x90, 0xff);
        for (var frame = 0; frame < 60; frame++) Look(x: 4, hasTray: true);
        var shown = Look(x: 4, hasTray: true);
        Assert.InRange(shown, 0x90, 0xff);
        // It comes back as it was, without another photograph.
        for (var frame = 0; frame < 30; frame++) Look(x: -4, hasTray: false);
        for (var frame = 0; frame < 12; frame++) Look(x: 4, hasTray: true);
        Assert.Equal(shown, Look(x: 4, hasTray: true));
    }

    /// <summary>As the houses of the citadel, which are still being sculpted when the town is first seen.</summary>
    [Fact]
    public void WhatGetsItsShapeLaterIsPhotographedThen()
    {
        var table = Shapes.Box("Table", new Vector3(30, 0.2f, 30), 0.01f);
        var house = new Mesh("House", [], []);
        int Look()
        {
            var eye = new Vector3(0, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            // Places are known by their light, and no other test shall remember this one.
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.5f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(new MeshDrawing(table, Matrix4x4.Identity, new Surface(Color.Black), IsSet: true));
            world.Meshes.Add(new MeshDrawing(
                house, Matrix4x4.CreateTranslation(0, 3, 0), new Surface(Color.White, Emission: 1), IsSet: true));
            return Brightness(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(960, 540))[0]);
        }
        for (var frame = 0; frame < 40; frame++) Look();
        Assert.InRange(Look(), 0, 0x30);
        var shape = Shapes.Box("Shape", new Vector3(2, 2, 2), 0.01f);
        house.Update(shape.Vertices, shape.Indices);
        for (var frame = 0; frame < 40; frame++) Look();
        Assert.InRange(Look(), 0x90, 0xff);
    }

    /// <summary>As a follower's house when its parcel is taken: the neighbours that were in the way do not come back.</summary>
    [Fact]
    public void WhatIsLookedAtCloselyStaysInViewWhenSomethingOnItChanges()
    {
        var wall = Shapes.Box("Wall", new Vector3(60, 60, 0.2f), 0.01f);
        var house = Shapes.Box("House", new Vector3(4, 4, 0.2f), 0.01f);
        int Look(float x, float focus, bool hasNeighbour, bool hasParcel)
        {
            var eye = new Vector3(x, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY, Focus = focus,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.7f), Color.White, ThrowsShadows: true));
            var white = new Surface(Color.White, Emission: 1);
            world.Meshes.Add(new MeshDrawing(wall, Matrix4x4.CreateTranslation(0, 3, 12), new Surface(Color.Black), IsSet: true));
            if (hasNeighbour) world.Meshes.Add(new MeshDrawing(house, Matrix4x4.CreateTranslation(0, 3, 10), white, IsSet: true));
            if (hasParcel) world.Meshes.Add(new MeshDrawing(house, Matrix4x4.CreateTranslation(8, 3, 10), white, IsSet: true));
            return Brightness(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(960, 540))[0]);
        }
        for (var frame = 0; frame < 30; frame++) Look(x: -4, focus: 0, hasNeighbour: true, hasParcel: true);
        for (var frame = 0; frame < 40; frame++) Look(x: 0, focus: 22, hasNeighbour: false, hasParcel: true);
        for (var frame = 0; frame < 40; frame++) Assert.InRange(Look(x: 0, focus: 22, hasNeighbour: false, hasParcel: false), 0, 0x30);
    }

    /// <summary>As that of a lamp, through which the menus below a popup would show.</summary>
    [Fact]
    public void GlassHidesNothingWhileTheNextPhotographIsTaken()
    {
        var wall = Shapes.Box("Wall", new Vector3(60, 60, 0.2f), 0.01f);
        var glass = Shapes.Box("Glass", new Vector3(4, 4, 0.2f), 0.01f);
        int Look(float x)
        {
            var eye = new Vector3(x, 3, -10);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye), Eye = eye, Right = Vector3.UnitX, Up = Vector3.UnitY,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 200),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.6f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(new MeshDrawing(
                wall, Matrix4x4.CreateTranslation(0, 3, 12), new Surface(Color.White, Emission: 1), IsSet: true));
            world.Meshes.Add(new MeshDrawing(
                glass, Matrix4x4.CreateTranslation(0, 3, 0), new Surface(Color.White.WithAlpha(0.3f), Emission: 1), IsSet: true));
            return Brightness(window.Draw(new FramePicture { Worlds = { world } }, new Vector2(960, 540))[0]);
        }
        for (var frame = 0; frame < 30; frame++) Look(x: 0);
        for (var frame = 0; frame < 30; frame++) Assert.InRange(Look(x: 0.2f), 0x90, 0xff);
    }

    [Fact]
    public void TheFirstPictureOfABoardIsSharpUnlessTheEyeMoves()
    {
        var table = Shapes.Box("Board", new Vector3(60, 0.2f, 60), 0.01f);
        var post = Shapes.Box("Post", new Vector3(1, 5, 1), 0.01f);
        FramePicture Look(Color mist, float x = 0)
        {
            var eye = new Vector3(x, 12, -12);
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateRotationX(-MathF.PI / 4), Eye = eye, Right = Vector3.UnitX,
                Up = Vector3.Normalize(new Vector3(0, 1, 1)), BoardReach = 17, Mist = mist.WithAlpha(0),
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 300),
            };
            world.Lights.Add(new WorldLight(new Vector3(0.1f, -1, 0.1f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(new MeshDrawing(
                table, Matrix4x4.CreateTranslation(0, -0.1f, 0), new Surface(new Color(0.2f, 0.2f, 0.2f)), IsSet: true));
            world.Meshes.Add(new MeshDrawing(
                post, Matrix4x4.CreateTranslation(4, 2.5f, 0), new Surface(Color.White, Emission: 1), IsSet: true));
            return new FramePicture { Worlds = { world } };
        }
        // Its upper end stands where only the board is seen from above.
        var end = new Vector2(1389, 880);
        for (var frame = 0; frame < 10; frame++) window.Draw(Look(red));
        var first = Brightness(window.Draw(Look(green), end)[0]);
        for (var frame = 0; frame < 40; frame++) window.Draw(Look(green));
        var last = Brightness(window.Draw(Look(green), end)[0]);
        Assert.InRange(last, 0x90, 0xff);
        Assert.InRange(first, last - 12, last + 12);
        var frames = 1;
        while (!window.Shows(Look(blue, frames * 0.1f), isPlaceOnItsWay: true)) frames++;
        Assert.InRange(frames, 2, 15);
    }

    [Fact]
    public void TheWindowKeepsItsPictureUntilTheNextPlaceIsThereButNotForEver()
    {
        var table = Shapes.Box("Table", new Vector3(30, 0.2f, 30), 0.01f);
        FramePicture Look(Color mist)
        {
            var world = new WorldPicture
            {
                View = Matrix4x4.CreateTranslation(0, -6, 10) * Matrix4x4.CreateRotationX(-0.5f), Eye = new(0, 6, -10), Mist = mist,
                Right = Vector3.UnitX, Up = Vector3.UnitY,
                Projection = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(0.7f, 16f / 9, 0.1f, 100),
            };
            world.Lights.Add(new WorldLight(new Vector3(1, -1.2f, 0.4f), Color.White, ThrowsShadows: true));
            world.Meshes.Add(new MeshDrawing(table, Matrix4x4.Identity, new Surface(Color.White), IsSet: true));
            return new FramePicture { Worlds = { world } };
        }
        int FramesUntilShown(FramePicture picture, bool isPlaceOnItsWay = true)
        {
            var frames = 1;
            while (frames < 100 && !window.Shows(picture, isPlaceOnItsWay)) frames++;
            return frames;
        }
        FramesUntilShown(Look(red));
        Assert.Equal(1, FramesUntilShown(Look(red)));
        Assert.InRange(FramesUntilShown(Look(green)), 2, 5);
        Assert.Equal(1, FramesUntilShown(new FramePicture(), isPlaceOnItsWay: false));
        Assert.Equal(PlaceChange.MostFrames + 1, FramesUntilShown(new FramePicture()));
        Assert.Equal(1, FramesUntilShown(new FramePicture()));
    }

    static int Brightness(string color) => Convert.ToInt32(color[2..4], 16);
}
