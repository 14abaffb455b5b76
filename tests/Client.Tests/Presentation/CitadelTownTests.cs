using System.Numerics;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class CitadelTownTests(ServerContentFixture fixture) : IDisposable
{
    const int Citadel = 9, MostLamps = 24;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose()
    {
        MenuEnvironmentController.Inst?.Object.Destroy();
        bench.Dispose();
    }

    CitadelTown Open(int width = 1280, int height = 720)
    {
        bench.Engine.Screen.Resize(width, height);
        MenuEnvironmentController.LoadScene(Citadel);
        bench.Frames(20);
        return CitadelTown.Inst!;
    }

    [Theory]
    [InlineData(1280, 720, 0)]
    [InlineData(1280, 720, 3)]
    [InlineData(2560, 1080, 3)]
    [InlineData(1024, 768, 3)]
    [InlineData(720, 1280, 3)]
    [InlineData(720, 1600, 3)]
    public void EveryRoundCanBePressedAndSelectedHoweverHighTheTownHasGrown(int width, int height, int stage)
    {
        var town = Open(width, height);
        foreach (var role in town.Roles.ToArray()) town[role] = new TownBuilding(stage, IsReady: true, IsWorking: true, CanGrow: true);
        var pressed = new List<string>();
        var canvas = new SceneObject("Canvas", new RectTransform()) { new Canvas { Order = 100 }, TownRounds.Build(pressed.Add) }.Awaken();
        bench.Frames(2);
        var rounds = canvas.GetComponentInChildren<TownRounds>()!;
        Assert.All(town.Roles, role =>
        {
            var center = town.GetRound(role).Center;
            Assert.True(new Rect(0, 0, bench.Engine.Screen.Width, bench.Engine.Screen.Height).Contains(center), $"{role} is out of sight");
            Assert.True(bench.Engine.Navigator.CanGoTo(rounds.Find(role)!), $"{role} cannot be selected");
            Post(DeviceEventKind.PointerDown, center);
            Assert.Equal(role, town.Marked);
            Post(DeviceEventKind.PointerUp, center);
            Assert.Equal(role, pressed.LastOrDefault());
        });
        canvas.Destroy();
    }

    [Fact]
    public void TheEyeFliesToABuildingAndToTheNextAndBack()
    {
        var town = Open();
        town["Armorer"] = town["Mage"] = new TownBuilding(2, IsReady: true);
        bench.Frames(2);
        var overview = town.GetRound("Armorer");
        foreach (var role in (string[])["Armorer", "Mage"])
        {
            town.Visit(role);
            bench.Frames(2);
            Assert.True(town.IsFlying);
            bench.Frames(20);
            Assert.False(town.IsFlying);
            var seen = town.GetRound(role);
            Assert.True(seen.Width > 1.5f * overview.Width, $"{role} is seen as small as before");
            Assert.True(seen.X > 0 && seen.Max.X < 0.65f * bench.Engine.Screen.Width, $"{role} leaves no room for a panel");
        }
        town.Leave();
        bench.Frames(40);
        Assert.Null(town.Visited);
        Assert.Equal(overview.X, town.GetRound("Armorer").X, 1f);
        Assert.Equal(16, town.Roles.Count());
    }

    [Fact]
    public void RoundsStayWhereTheyAreSeenWhenTheWorldIsDrawnWithFewerPixels()
    {
        var town = Open();
        var sharp = town.GetRound("Mage");
        GameManager.BaseCamera!.OutputCamera!.Target = new Texture(640, 360);
        Assert.Equal(sharp, town.GetRound("Mage"));
    }

    [Fact]
    public void ATurnedWindowKeepsWhatTheBuildingsShowAndWhoIsVisited()
    {
        var town = Open();
        town["Bard"] = new TownBuilding(3, CanGrow: true);
        town.Visit("Bard");
        bench.Frames(20);
        bench.Engine.Screen.Resize(720, 1280);
        bench.Frames(30);
        Assert.Equal(("Bard", 3), (town.Visited, town["Bard"].Stage));
        Assert.True(town.GetRound("Bard").Center.Y > bench.Engine.Screen.Height / 2);
    }

    /// <summary>A menu stands beside it.</summary>
    [Fact]
    public void AVisitedBuildingFitsTheWindowAsItIsNow()
    {
        var town = Open(960, 720);
        town.Visit("Bard");
        bench.Frames(60);
        var widened = See(1280, 720);
        See(720, 1280);
        var turnedBack = See(1280, 720);
        town.Leave();
        bench.Frames(60);
        town.Visit("Bard");
        var anew = See(1280, 720);
        Assert.Equal(anew, widened, 1f);
        Assert.Equal(anew, turnedBack, 1f);

        float See(int width, int height)
        {
            bench.Engine.Screen.Resize(width, height);
            bench.Frames(60);
            return town.GetRound("Bard").Center.X;
        }
    }

    /// <summary>More than these the set does not show.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void WhenEverythingIsReadyEveryLanternStillShines(int width, int height)
    {
        var town = Open(width, height);
        foreach (var role in town.Roles.ToArray()) town[role] = new TownBuilding(3, IsReady: true, IsWorking: true, CanGrow: true);
        bench.Frames(2);
        Assert.InRange(town.Object.GetComponentsInChildren<Light>().Count(light => light is { IsSet: true, Range: > 0 }), 16, MostLamps);
    }

    /// <summary>The town is painted with them there, so elsewhere they would be seen twice.</summary>
    [Fact]
    public void WhoseHouseHasGrownWalksBackToWhereTheDoorstepIsNow()
    {
        var town = Open();
        var role = town.Roles.First();
        town[role] = new TownBuilding(2, CanGrow: true, HasFollower: true);
        town.Visit(role);
        bench.Frames(40);
        var host = town.Object.GetComponentInChildren<TownHost>()!;
        town[role] = town[role] with { Stage = 3, CanGrow = false };
        town.Leave();
        bench.Frames(15);
        Assert.Equal(0, Vector3.Distance(host.House.Doorstep, host.Transform.LocalPosition), tolerance: 0.01f);
        Assert.True(host.Exists());
    }

    /// <summary>Houses that would hide the visited one are not there meanwhile, and still change.</summary>
    [Fact]
    public void WorkThatIsDoneInAHiddenHouseIsSeenAfterwards()
    {
        var town = Open();
        town.Visit(town.Roles.First());
        var houses = town.Object.GetComponentsInChildren<TownHouse>(includeInactive: true);
        bench.Frames(60);
        var hidden = houses.FindAll(house => !house.Object.ActiveSelf);
        Assert.NotEmpty(hidden);
        foreach (var house in hidden) town[house.Role] = new TownBuilding(1, IsReady: true);
        town.Leave();
        Assert.All(hidden, house => Assert.NotNull(house.Object.GetComponentInChildren<Light>()));
    }

    void Post(DeviceEventKind kind, Vector2 point)
    {
        var screen = bench.Engine.Screen;
        bench.Engine.Devices.Post(new DeviceEvent(kind, -1, 0, new Vector2(point.X, screen.Height - point.Y) * screen.PixelsPerUnit));
        bench.Frames(2);
    }
}
