using System.Numerics;

namespace Tabletop.Tests.Effects;

public sealed class TrailTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(1, 1, 0.5f, 0.5f)]
    [InlineData(1, 3, 0.25f, 0.75f)]
    public void AWayIsABowOfThreeTimedPoints(float first, float second, float firstTime, float secondTime)
    {
        var way = TrailEffect.CalculateTrailData(Vector3.Zero, new Vector3(0, 100, 0), 1, -1, 0.05f, first, second);
        Assert.Equal([firstTime, secondTime, 0], way.Select(point => point.Time));
        Assert.Equal([Vector3.Zero, new Vector3(-5, 50, 0), new Vector3(0, 100, 0)], way.Select(point => point.Point));
    }

    [Fact]
    public void AFlightTurnsIntoItsDirectionFadesArrivesOnceAndGoesHome()
    {
        var template = new Template<TrailEffect>("Flight", () =>
        {
            var flight = new TrailEffect { MainImage = new Image(), TrailRenderer = new Trail { Seconds = 0.2f } };
            _ = new SceneObject("Flight", new RectTransform()) { flight, new PoolableObject(), flight.MainImage, flight.TrailRenderer };
            return flight;
        });
        var arrivals = 0;
        var parent = new SceneObject("Parent", new RectTransform()).Awaken();
        var flight = ObjectPoolController.Instantiate(template, parent.Transform).GetComponent<TrailEffect>()!;
        flight.Init([new(Vector3.Zero, 1), new(new Vector3(100, 0, 0), 0)], onComplete: () => arrivals++, fadeOutTime: 0.5f);
        bench.Frames(5);
        Assert.InRange(flight.Transform.LocalPosition.X, 40, 60);
        Assert.Equal(90, flight.Transform.LocalAngles.Z, 0.1f);
        Assert.Equal((0, 1), (arrivals, flight.MainImage!.Alpha));
        bench.Frames(3);
        Assert.InRange(flight.MainImage.Alpha, 0.3f, 0.5f);
        bench.Frames(3);
        Assert.Equal((1, 0, true), (arrivals, flight.MainImage.Alpha, flight.Object.ActiveSelf));
        bench.Frames(4);
        Assert.Equal((1, "pooled:Flight"), (arrivals, flight.Object.Name));
    }

    [Theory]
    [InlineData("", 180)]
    [InlineData("SA_Effects[soft]", 0)]
    public void AFlightThatCarriesAPictureStaysUpright(string picture, float turned)
    {
        var flight = new TrailEffect { MainImage = new Image() };
        new SceneObject("Flight", new RectTransform()) { flight, new SceneObject("Picture", new RectTransform()) { flight.MainImage } }
            .Awaken();
        flight.Init([new(Vector3.Zero, 1), new(new Vector3(0, 100, 0), 0)], mainImageAddress: picture);
        bench.Frames(5);
        Assert.InRange(flight.Transform.LocalPosition.Y, 40, 60);
        Assert.Equal(turned, MathF.Abs(flight.Transform.LocalAngles.Z), 0.1f);
    }

    [Fact]
    public void ATrailThatWasCutShortIsWholeInItsNextUse()
    {
        var template = new Template<TrailEffect>("Flight", () =>
        {
            var flight = new TrailEffect { TrailRenderer = new Trail { Seconds = 0.2f } };
            _ = new SceneObject("Flight") { flight, new PoolableObject(), flight.TrailRenderer };
            return flight;
        });
        var flight = ObjectPoolController.Instantiate(template).GetComponent<TrailEffect>()!;
        flight.Init(Color.White, playImmediately: false);
        Assert.Equal(0, flight.TrailRenderer!.Seconds);
        ObjectPoolController.Destroy(flight.Object);
        Assert.Same(flight.Object, ObjectPoolController.Instantiate(template));
        Assert.Equal(0.2f, flight.TrailRenderer.Seconds);
    }

    [Fact]
    public void AWayOfOnePointArrivesInTheFirstFrame()
    {
        var flight = new TrailEffect { DestroyOnComplete = false };
        var hasArrived = false;
        new SceneObject("Flight", new RectTransform()) { flight }.Awaken();
        flight.Init([new(new Vector3(3, 4, 5), 0)], onComplete: () => hasArrived = true);
        bench.Frames();
        Assert.True(hasArrived);
        Assert.Equal(new Vector3(3, 4, 0), flight.Transform.LocalPosition);
    }

    [Fact]
    public void APictureThatIsStillOnItsWayIsNotSeen()
    {
        var flight = new TrailEffect { MainImage = new Image() };
        new SceneObject("Flight", new RectTransform()) { flight, flight.MainImage }.Awaken();
        flight.Init([new(Vector3.Zero, 1), new(Vector3.One, 0)], mainImageAddress: "SA_Effects[soft]");
        Assert.False(flight.MainImage.Enabled);
        flight.SetMainImage(SpriteSource.Placeholder);
        Assert.True(flight.MainImage.Enabled);
    }

    [Fact]
    public void ATrailShowsTheWayOfTheLastMoments()
    {
        var trail = new Trail { Seconds = 0.35f };
        var comet = new SceneObject("Comet") { trail, new TrailRenderer() }.Awaken();
        new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 0, -20) }) { new Camera() }.Awaken();
        for (var i = 0; i < 10; i++)
        {
            comet.Transform.Position = new Vector3(i, 0, 0);
            bench.Frames();
        }
        var band = bench.Engine.Picture.Worlds[0].Meshes.Single().Mesh.Bounds;
        Assert.Equal((6, 9), (MathF.Round(band.Min.X), MathF.Round(band.Max.X)));
        trail.Emits = false;
        bench.Frames(5);
        Assert.Empty(bench.Engine.Picture.Worlds[0].Meshes);
    }

    [Fact]
    public void ABladeLeavesABandWithFewPointsOnAStraightWay()
    {
        var low = new Transform();
        var high = new Transform { LocalPosition = new Vector3(0, 2, 0) };
        var ribbon = new WeaponRibbon { Base = low, Tip = high, EmitTime = 0.85f, LifeTime = 0.5f };
        var blade = new SceneObject("Blade") { ribbon, new SceneObject("Base", low), new SceneObject("Tip", high) }.Awaken();
        for (var i = 0; i < 6; i++)
        {
            blade.Transform.Position = new Vector3(i, 0, 0);
            bench.Frames(delta: 0.05f);
        }
        Assert.Equal(3, ribbon.PointCount);
        bench.Frames(16);
        Assert.Equal((false, 0), (ribbon.Emit, ribbon.PointCount));
    }
}
