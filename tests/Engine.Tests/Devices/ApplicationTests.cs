namespace Tabletop.Tests.Devices;

public sealed class ApplicationTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EverybodyCanStoreAtTheEndThoughOneFails()
    {
        var stored = 0;
        bench.Engine.Application.Quitting += () => throw new IOException("disk is full");
        bench.Engine.Application.Quitting += () => stored++;
        bench.Engine.Application.End();
        Assert.Equal(1, stored);
        Assert.Contains("disk is full", Assert.Single(bench.Errors));
    }

    [Fact]
    public void AChangeOfFocusIsToldOnce()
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
    public void TheSystemIsDescribedAsDeviceTablesExpect()
    {
        var system = new DeviceInfo().System;
        Assert.True(char.IsAsciiLetter(system[0]) && char.IsAsciiDigit(system[11]), system);
    }
}
