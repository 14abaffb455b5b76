namespace Tabletop.Tests.Devices;

public sealed class ApplicationTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void Everybody_can_store_at_the_end_though_one_fails()
    {
        var stored = 0;
        bench.Engine.Application.Quitting += () => throw new IOException("disk is full");
        bench.Engine.Application.Quitting += () => stored++;
        bench.Engine.Application.End();
        Assert.Equal(1, stored);
        Assert.Contains("disk is full", Assert.Single(bench.Errors));
    }

    [Fact]
    public void A_change_of_focus_is_told_once()
    {
        List<bool> told = [];
        bench.Engine.Application.FocusChanged += told.Add;
        foreach (var kind in new[] {
            DeviceEventKind.FocusGained, DeviceEventKind.FocusLost, DeviceEventKind.FocusLost, DeviceEventKind.FocusGained })
            bench.Engine.Devices.Post(new DeviceEvent(kind));
        bench.Frames();
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void The_system_is_described_as_device_tables_expect()
    {
        var system = new DeviceInfo().System;
        Assert.True(char.IsAsciiLetter(system[0]) && char.IsAsciiDigit(system[11]), system);
    }
}
