using System.Numerics;

namespace Tabletop.Tests.Devices;

public sealed class WakefulnessTests
{
    readonly QuietHost host = new();
    readonly Engine engine;

    public WakefulnessTests() => engine = new Engine(host);

    bool IsKeptOn(float secondsLater = 0)
    {
        engine.Frame(secondsLater);
        return host.KeepsScreenOn;
    }

    void Post(DeviceEventKind kind, float value = 0) => engine.Devices.Post(new DeviceEvent(kind, 0, 0, new Vector2(value, 0)));

    [Fact]
    public void WhoPlaysWithAGamepadKeepsTheScreenAndWhoLeavesDoesNot()
    {
        Post(DeviceEventKind.GamepadAxis, value: 0.1f);
        Post(DeviceEventKind.PointerDown);
        Assert.False(IsKeptOn());
        Post(DeviceEventKind.GamepadButtonDown);
        Assert.True(IsKeptOn());
        Assert.True(IsKeptOn(secondsLater: 400));
        Post(DeviceEventKind.GamepadAxis, value: -0.9f);
        Assert.True(IsKeptOn());
        Assert.True(IsKeptOn(secondsLater: 400));
        Assert.False(IsKeptOn(secondsLater: 400));
    }

    [Fact]
    public void TheScreenStaysOnUntilTheLastReasonIsGone()
    {
        var one = new object();
        var other = new object();
        engine.Wakefulness.Begin(one);
        engine.Wakefulness.Begin(other);
        engine.Wakefulness.End(one);
        engine.Wakefulness.End(one);
        Assert.True(IsKeptOn(secondsLater: 10_000));
        engine.Wakefulness.End(other);
        Assert.False(IsKeptOn());
    }
}
