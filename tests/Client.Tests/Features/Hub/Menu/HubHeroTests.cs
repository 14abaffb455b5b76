using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubHeroTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    [Fact]
    public void TheHeroIsLoadedAnewOnlyWhenHeLooksDifferent()
    {
        var model = hub.Menu.HeroPortrait.CharacterInstance;
        Assert.True(hub.Menu.HeroPortrait.ModelVisible);
        hub.Enter();
        Assert.Same(model, hub.Menu.HeroPortrait.CharacterInstance);

        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 8)));
        hub.Enter();
        Assert.NotSame(model, hub.Menu.HeroPortrait.CharacterInstance);
        Assert.Equal("PF_Witch_Male", hub.Menu.HeroPortrait.CharacterPreviewPrefabAddress);
        Assert.True(hub.Menu.HeroPortrait.ModelVisible);
        Assert.False(hub.Menu.InputBlocked);
    }

    [Fact]
    public void AHeroWhoIsReplacedOnTheWayDoesNotBlockTheHub()
    {
        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 8)));
        hub.Menu.OnEnter();
        Assert.True(hub.Menu.InputBlocked);
        hub.Change(new ChangeNavigate(hero.ResourceId, new ChangeIntSet("CharacterId", 6)));
        hub.Enter();
        Assert.False(hub.Menu.InputBlocked);
        Assert.Equal("PF_Warlock_Male", hub.Menu.HeroPortrait.CharacterPreviewPrefabAddress);
    }

    /// <summary>Of two heroes on their way, the one that was wanted last comes.</summary>
    [Fact]
    public void ALaterHeroTakesThePlaceOfAnEarlierOne()
    {
        var display = hub.Menu.HeroPortrait;
        List<string> shown = [];
        display.BeginLoadCharacterPreview(null, 0, "PF_Assassin_Male", () => shown.Add("Assassin"));
        display.BeginLoadCharacterPreview(null, 8, "PF_Witch_Male", () => shown.Add("Witch"));
        hub.Frames(30);
        Assert.Equal(["Witch"], shown);
        Assert.StartsWith("PF_Witch_Male", display.CharacterInstance!.Name);
        Assert.Single(display.CharacterPreview!.Transform.Children, child => child.Object.Name.StartsWith("PF_", StringComparison.Ordinal));
    }

    [Fact]
    public void TheHeroTurnsWithTheHandAndAnswersAPress()
    {
        var (hero, place) = (hub.Menu.HeroPortrait, hub.Menu.Object.GetComponentInChildren<HeroTouch>()!);
        var center = place.Transform.ToWorldPoint(new Vector3(place.Rectangle!.Rect.Center, 0));
        var before = hero.CharacterInstance!.Transform.Forward;

        Post(DeviceEventKind.PointerDown, 0);
        Post(DeviceEventKind.PointerMove, 100);
        Post(DeviceEventKind.PointerMove, 200);
        Post(DeviceEventKind.PointerUp, 200);
        Assert.InRange(Vector3.Dot(before, hero.CharacterInstance.Transform.Forward), -1, 0.7f);
        Assert.True(hero.CharacterAnimator!.GetState().IsName("MenuIdle"));

        Post(DeviceEventKind.PointerDown, 0);
        Post(DeviceEventKind.PointerUp, 0);
        hub.Frames(10);
        Assert.False(hero.CharacterAnimator.GetState().IsName("MenuIdle"));

        void Post(DeviceEventKind kind, float x)
        {
            var screen = hub.Engine.Screen;
            hub.Engine.Devices.Post(
                new DeviceEvent(kind, -1, 0, new Vector2(center.X + x, screen.Height - center.Y) * screen.PixelsPerUnit));
            hub.Frames(1);
        }
    }
}
