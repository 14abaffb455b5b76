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
        var hero = hub.Menu.HeroPortrait;
        var place = hub.Menu.Object.GetComponentInChildren<FigureTouch>()!;
        var center = place.Transform.ToWorldPoint(new Vector3(place.Rectangle!.Rect.Center, 0));
        var before = hero.CharacterInstance!.Transform.Forward;

        Post(DeviceEventKind.PointerDown, 0);
        Post(DeviceEventKind.PointerMove, 100);
        Post(DeviceEventKind.PointerMove, 200);
        Post(DeviceEventKind.PointerUp, 200);
        Assert.InRange(Vector3.Dot(before, hero.CharacterInstance.Transform.Forward), -1, 0.7f);
        Assert.True(hero.CharacterAnimator!.GetState().IsName("MenuIdle"));

        // He swings on for a moment.
        var released = hero.CharacterInstance.Transform.LocalAngles.Y;
        hub.Frames(5);
        Assert.InRange(released - hero.CharacterInstance.Transform.LocalAngles.Y, 10, 180);
        hub.Frames(60);
        var rest = hero.CharacterInstance.Transform.LocalAngles.Y;
        hub.Frames(5);
        Assert.Equal(rest, hero.CharacterInstance.Transform.LocalAngles.Y);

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

    [Fact]
    public void TheStickOfAGamepadTurnsTheHeroUnlessSomethingLiesOverHim()
    {
        Assert.InRange(PushStick(), 20, 180);
        MessageDialog.ShowMessage("Title", "Message", "[OKAY]");
        hub.Frames(20);
        Assert.Equal(0, PushStick());

        float PushStick()
        {
            var figure = hub.Menu.HeroPortrait.CharacterInstance!.Transform;
            var before = figure.LocalAngles.Y;
            Push(1);
            var turned = (before - figure.LocalAngles.Y + 360) % 360;
            Push(0);
            hub.Frames(60);
            return turned;
        }

        void Push(float value)
        {
            hub.Engine.Devices.Post(
                new DeviceEvent(DeviceEventKind.GamepadAxis, 0, (int)GamepadAxis.RightX, new Vector2(value, 0), "Test pad"));
            hub.Frames(10);
        }
    }
}
