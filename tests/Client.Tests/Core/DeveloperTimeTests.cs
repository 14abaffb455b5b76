using Ostrevan.Client.Tools;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class DeveloperTimeTests
{
    readonly Engine engine = new();

    /// <summary>A battle before may have been left at double speed.</summary>
    public DeveloperTimeTests() => TimeManager.ResetTimeScale();

    [Fact]
    public void TimeHalvesUntilItStandsAndComesBack()
    {
        var root = new SceneObject("Time") { new TimeControllerManager() }.Awaken();
        Assert.Equal([0.5f, 0.25f, 0.125f, 0, 0.125f, 8, 8, 0, 1],
            new[] { Key.PageDown, Key.PageDown, Key.PageDown, Key.PageDown, Key.PageUp, Key.Insert, Key.PageUp, Key.End,
                Key.Home }.Select(Press));
        root.Destroy();
        engine.Frame(0.1f);

        float Press(Key key)
        {
            engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)key));
            engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)key));
            engine.Frame(0.1f);
            return engine.Clock.Scale;
        }
    }

    [Fact]
    public void TogetherWithAnotherKeyAHeldOneCountsInEveryFrame()
    {
        var time = new TimeControllerManager { AutoCheckInput = false };
        var root = new SceneObject("Time") { time }.Awaken();
        Assert.Equal([1, 0.5f, 0.25f], new[] { Key.PageDown, Key.LeftControl, Key.RightShift }.Select(Hold));
        root.Destroy();
        engine.Frame(0.1f);

        float Hold(Key key)
        {
            engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)key));
            engine.Frame(0.1f);
            time.CheckInput(ctrl: true);
            return engine.Clock.Scale;
        }
    }
}
