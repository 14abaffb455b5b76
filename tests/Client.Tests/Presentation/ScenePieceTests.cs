using System.Numerics;
using Lua;
using LuaFramework;
using Ostrevan.Server.Samples;
using Tabletop;
using Settings = Ostrevan.Client.UserPreferences.Settings;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>Components that do one job by themselves wherever a scene has them.</summary>
public sealed class ScenePieceTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AFlameWaversAndStaysWhereItIs()
    {
        var light = new Light();
        var place = new Vector3(1, 2, 3);
        _ = new SceneObject("Flame", new Transform { LocalPosition = place })
        {
            light, new LightFlickerEffect { MinIntensity = 0.5f, MaxIntensity = 0.9f },
        }.Awaken();
        var seen = new HashSet<float>();
        for (var i = 0; i < 60; i++)
        {
            bench.Frames(1);
            seen.Add(light.Intensity);
            Assert.InRange(light.Intensity, 0.499f, 0.901f);
            Assert.InRange(Vector3.Distance(place, light.Transform.LocalPosition), 0, 0.13f);
        }
        Assert.True(seen.Count > 30);
    }

    [Fact]
    public void LightningStraysButArrives()
    {
        var line = new LineRenderer();
        var from = new SceneObject("From");
        var to = new SceneObject("To", new Transform { LocalPosition = new Vector3(9, 0, 0) });
        var lightning = new Lightning { LineStart = from.Transform, LineEnd = to.Transform, DesiredRadius = 1, IsActivated = true };
        _ = new SceneObject("Lightning") { lightning, line, from, to }.Awaken();
        bench.Frames(2);
        var before = line[4];
        bench.Frames(1);

        Assert.Equal((10, Vector3.Zero, new Vector3(9, 0, 0)), (line.PointCount, line[0], line[9]));
        Assert.NotEqual(before, line[4]);
        for (var i = 1; i < 9; i++) Assert.InRange(Vector3.Distance(line[i], new Vector3(0.9f * i, 0, 0)), 0, 1);
        lightning.IsActivated = false;
        bench.Frames(1);
        Assert.False(line.Enabled);
    }

    /// <summary>Who has just winced does not wince again.</summary>
    [Fact]
    public void FireBurstsOnAFigureAndComesAgain()
    {
        var bursts = 0;
        var explosion = new Template("Explosion", () => new SceneObject($"Burst {++bursts}"));
        var fireball = new Template("Fireball", () => new SceneObject("Fireball")
        {
            new Body(), new Projectile { ExplosionPrefab = explosion, Velocity = new Vector2(10, 0) }, new SceneObject("Smoke"),
        });
        var launcher = new CreateProjectile { Fireball = fireball };
        var animator = new Animator();
        _ = new SceneObject("Launcher") { launcher }.Awaken();
        _ = new SceneObject("Figure", new Transform { LocalPosition = new Vector3(5, 0, 0) })
        {
            new BoxCollider(), animator, new ReceiveHit(),
        }.Awaken();

        bench.Frames(13);
        Assert.True(launcher.Instance.Exists());
        Assert.False(animator.GetBool("HasBeenHit"));
        while (bursts == 0) bench.Frames(1);
        Assert.True(animator.GetBool("HasBeenHit"));
        Assert.NotNull(Finding.FindAll<Transform>().SingleOrDefault(part => part.Object.Name == "Smoke"));
        bench.Frames(7);
        Assert.False(animator.GetBool("HasBeenHit"));
        bench.Frames(20);
        Assert.True(bursts > 1);
    }

    /// <summary>Each kind of weapon brings movements of its own, and each of them has to come to an end.</summary>
    [Fact]
    public void EveryWeaponOfTheGalleryBringsAnOpponentDown()
    {
        var gallery = Tools.Gallery.Gallery.Build("Duel").Awaken();
        bench.Frames(3);
        var hero = Finding.FindFirst<AttachWeapon>()!.GetComponent<Animator>()!;
        var tried = new HashSet<WeaponType>();
        while (tried.Add(Finding.FindFirst<AttachWeapon>()!.WeaponType))
        {
            for (var i = 0; i < 60 && !hero.GetBool("Victory"); i++)
            {
                Press(gallery, i % 2 == 0 ? "Strike" : "Cast");
                bench.Frames(30);
            }
            Assert.True(hero.GetBool("Victory"), $"{tried.Last()}");
            Press(gallery, "Once more");
            Press(gallery, "Next");
            bench.Frames(3);
        }
        Assert.True(tried.Count > 10);
        gallery.Destroy();
        bench.Frames(1);
    }

    static void Press(SceneObject screen, string text)
    {
        var button = screen.GetComponentsInChildren<Button>().First(button => button.Object.GetComponentInChildren<Label>()?.Text == text);
        Assert.True(button.IsInteractable, text);
        button.Click();
    }

    [Theory]
    [InlineData(nameof(TransformEventData.SetLocalPositionX), 2, 5, 7, 0, 0, 0)]
    [InlineData(nameof(TransformEventData.OffsetLocalPositionX), 3, 5, 7, 0, 0, 0)]
    [InlineData(nameof(TransformEventData.OffsetLocalPositionZ), 1, 5, 9, 0, 0, 0)]
    [InlineData(nameof(TransformEventData.SetLocalRotationY), 1, 5, 7, 0, 2, 0)]
    public void AnEventMovesOneAxis(string name, float x, float y, float z, float turnX, float turnY, float turnZ)
    {
        var moved = new SceneObject("Moved", new Transform { LocalPosition = new Vector3(1, 5, 7) }) { new TransformEventData() }.Awaken();

        moved.Send(name, 2f);

        Assert.Equal(new Vector3(x, y, z), moved.Transform.LocalPosition);
        Assert.InRange(Vector3.Distance(new Vector3(turnX, turnY, turnZ), moved.Transform.LocalAngles), 0, 0.001f);
    }

    [Fact]
    public void AnEventTellsAllAnimators()
    {
        Animator[] animators = [new(), new()];
        var told = new AnimatorEventData { ValueName = "Pace", IntValue = 3, FloatValue = 0.5f };
        told.ApplyData();
        told.Animators = [.. animators];
        told.ApplyData();
        Assert.All(animators, animator => Assert.Equal(0, animator.GetFloat("Pace")));
        told.Parameter = AnimatorEventData.ParameterType.Int;
        told.ApplyData();
        Assert.All(animators, animator => Assert.Equal(3, animator.GetFloat("Pace")));
    }

    [Fact]
    public void AMovementBeginsWithItsObjectOrWhenAsked()
    {
        var wheel = new Rotate { Duration = 1 };
        var size = new LocalScale { PlayOnAwake = false, EndScale = 2, Duration = 1 };
        var fade = new GraphicAlpha { ImageGraphic = new Image { Alpha = 0.5f }, PlayOnAwake = false, StartAlpha = 1 };
        _ = new SceneObject("Moving", new RectTransform()) { wheel, size, fade, fade.ImageGraphic }.Awaken();
        bench.Frames(5);
        Assert.Equal((true, false), (wheel.IsPlaying, size.IsPlaying));
        Assert.InRange(wheel.Transform.LocalAngles.Z, 100, 260);
        wheel.Stop();
        var turned = wheel.Transform.LocalAngles;
        size.Play();
        size.Finish();
        fade.Play(endAlpha: 0.3f, duration: 1, delay: 0);
        bench.Frames(1);
        Assert.Equal((turned, new Vector3(2)), (wheel.Transform.LocalAngles, size.TargetTransform.LocalScale));
        Assert.InRange(fade.ImageGraphic.Alpha, 0.3f, 0.5f);
    }

    [Fact]
    public void WeakComputersSeeFogWhereOthersSeeMist()
    {
        var air = bench.Engine.World.Atmosphere;
        Settings.GraphicsQualityIndex = 0;
        var bank = MistBank.Build(new Color(0.2f, 0.2f, 0.3f, 0.8f)).Awaken();
        var mist = bank.GetComponent<Renderer>()!;
        Assert.Equal((false, true), (mist.Enabled, air.FogEnd < 100));
        Settings.GraphicsQualityIndex = 3;
        Assert.Equal((true, false), (mist.Enabled, air.FogEnd < 100));
        bank.GetComponent<FogQualitySelector>()!.ForceLowQuality = true;
        Assert.Equal((false, true), (mist.Enabled, air.FogEnd < 100));
        bank.SetActive(false);
        Assert.Equal(float.MaxValue, air.FogEnd);
    }

    [Fact]
    public void ACameraCanHaveAirOfItsOwnBesideOthers()
    {
        var air = bench.Engine.World.Atmosphere;
        air.Ambient = Magic.Ice.Color;
        air.FogEnd = 50;
        var clear = new CameraDisableFog();
        var flat = new CameraCustomAmbientLight { CustomAmbientLight = Magic.Fire.Color };
        var sky = new CameraCustomAmbientLight { CustomAmbientMode = AmbientMode.Sky, CustomAmbientSkyColor = Magic.Light.Color };
        Camera[] cameras = [Place(clear), Place(flat), Place(sky), Place()];
        const float none = float.MaxValue;
        Assert.Equal(
            [(Magic.Ice.Color, none), (Magic.Fire.Color, none), (Magic.Light.Color, none), (Magic.Ice.Color, 50)], See());
        foreach (var part in (Component[])[clear, flat, sky]) part.Object.Destroy(part);
        Assert.All(See(), seen => Assert.Equal((Magic.Ice.Color, 50), seen));

        static Camera Place(params Component[] parts)
        {
            var camera = new Camera { Target = new Texture(8, 8) };
            var tripod = new SceneObject("Tripod") { camera };
            foreach (var part in parts) tripod.Add(part);
            tripod.Awaken();
            return camera;
        }

        (Color Ambient, float FogEnd)[] See()
        {
            bench.Frames(2);
            return [.. cameras.Select(camera => bench.Engine.Picture.Worlds.Single(picture => picture.Target == camera.Target))
                .Select(static picture => (picture.Ambient, picture.FogEnd))];
        }
    }

    [Theory]
    [InlineData(2, "Plain")]
    [InlineData(3, "Fine")]
    public void WeakComputersHavePlainerMaterials(int quality, string expected)
    {
        Settings.GraphicsQualityIndex = quality;
        Texture view = new(8, 8), smoke = new(8, 8);
        var fine = new Tabletop.Material("Fine", new Surface(Color.White, Texture: smoke));
        var plain = new Tabletop.Material("Plain", new Surface(Palette.Shade));
        var mesh = new MeshRenderer();
        var picture = new RawImage { Texture = view };
        var veil = new Image();
        _ = new SceneObject("Mesh")
        {
            mesh, new RendererMaterialSelector { HighQualityMaterial = fine, LowQualityMaterial = plain },
        }.Awaken();
        foreach (var graphic in (Graphic[])[picture, veil])
            _ = new SceneObject("Blocker", new RectTransform())
            {
                graphic, new BlockerMaterialSelector { HighQualityMaterial = fine, LowQualityMaterial = plain },
            }.Awaken();
        bench.Frames(1);

        Assert.Equal(expected, mesh.SharedMaterial.Name);
        var color = mesh.SharedMaterial.Surface.Color;
        Assert.Equal((color, color, expected == "Fine" ? smoke : view), (picture.Color, veil.Color, picture.Texture));
    }

    [Theory]
    [InlineData(0, 3, "Paper")]
    [InlineData(2, 2, "Felt")]
    [InlineData(4, 0, "Felt")]
    public void StrongComputersHaveAFinerGround(int quality, int halvings, string cover)
    {
        Settings.GraphicsQualityIndex = quality;
        var meshes = Enumerable.Range(0, 4).Select(static time => new Mesh($"Halved {time} times", [], [])).ToArray();
        var ground = new MeshRenderer();
        var terrain = new TerrainLODsetting
        {
            BuildTerrain = time => meshes[time], DetailedMaterial = new Tabletop.Material("Felt"),
            PlainMaterial = new Tabletop.Material("Paper"),
        };
        _ = new SceneObject("Ground") { ground, terrain }.Awaken();
        Assert.Equal((meshes[halvings], cover), (ground.Mesh, ground.SharedMaterial.Name));
        Settings.GraphicsQualityIndex = 3;
        Assert.Equal(meshes[1], ground.Mesh);
    }

    [Fact]
    public void ScriptsHandOverColoursAndRectangles()
    {
        _ = new SceneObject("Game") { new GameManager() }.Awaken();
        Assert.NotNull(GameManager.LuaManager);
        var color = new LuaTable();
        var area = new LuaTable();
        color[1] = 0.5;
        color[2] = 0.25;
        color[3] = 1;
        area[1] = 1;
        area[2] = 2;
        area[3] = 3;
        area[4] = 4;

        Assert.Equal(new Color(0.5f, 0.25f, 1), LuaReader.Read<Color>(color));
        Assert.Equal(new Rect(1, 2, 3, 4), LuaReader.Read<Rect>(area));
        using var writer = new LuaWriter();
        writer.WriteObject(new Color(0.5f, 0.25f, 1));
        Assert.Equal("{0.5, 0.25, 1, 1}", writer.ToString());
        GameManager.Inst!.Object.Destroy();
        bench.Frames(1);
    }

    /// <summary>Whatever shows them: a preview, a portrait, a fight.</summary>
    [Fact]
    public void WhoIsFearedHasOtherLooks()
    {
        var feared = DataManager<CharacterData>.Inst!.AllData!.Where(static character => character?.IsPhobia == true).ToArray();
        Assert.NotEmpty(feared);
        foreach (var character in feared)
        {
            // An account that was here before may have had it on.
            GameVariables.SetLocalCachedPhobiaSetting(character!.Phobia, 0);
            var before = LooksOf(character);
            GameVariables.SetLocalCachedPhobiaSetting(character.Phobia, 1);
            try
            {
                Assert.Empty(before.Intersect(LooksOf(character)));
            }
            finally
            {
                GameVariables.SetLocalCachedPhobiaSetting(character.Phobia, 0);
            }
        }
    }

    static string[] LooksOf(CharacterData character)
    {
        var assets = ClientAssetManager.Inst;
        var file = character.GetFileBase();
        string[] pictures =
        [
            AssetAddressUtility.EnemyPortrait(file), AssetAddressUtility.EnemyBattlePortrait(file), AssetAddressUtility.EnemyRender(file),
        ];
        Assert.All(pictures, picture => Assert.True(assets.DoesAssetExist<Sprite>(picture), picture));
        var model = AssetAddressUtility.CharacterPrefab(character);
        Assert.True(assets.DoesAssetExist<Template>(model), model);
        return [.. pictures, model];
    }
}
