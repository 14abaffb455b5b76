using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Platform;

public sealed class GameLogTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ASecondWindowLeavesTheLogOfTheFirst()
    {
        using (var first = new GameLog(folder))
        {
            first.Write(LogType.Log, LogOption.None, "one", null);
            new GameLog(folder).Dispose();
            first.Write(LogType.Log, LogOption.None, "two", null);
        }
        Assert.Equal(["Log: one", "Log: two"], Read("game.log"));
    }

    [Fact]
    public void TheNextStartKeepsTheLogOfTheLast()
    {
        foreach (var text in (string[])["a long first run", "second", "third"])
            using (var log = new GameLog(folder)) log.Write(LogType.Log, LogOption.None, text, null);
        Assert.Equal(["Log: third", "Log: second"], [.. Read("game.log"), .. Read("game.log.before")]);
    }

    /// <summary>The program has no terminal on Windows.</summary>
    [Fact]
    public void WhatTheEngineWarnsOfIsInTheLog()
    {
        using (new GameLog(folder)) Tabletop.Log.Warning("There is no sound device.");
        Assert.Equal(["Warning: There is no sound device."], Read("game.log"));
    }

    [Fact]
    public void ALineInTheWorldIsSeenForAWhile()
    {
        var engine = new Tabletop.Engine();
        using (var log = new GameLog(null)) log.DrawLine(Vector3.Zero, Vector3.UnitX, Vector4.One, seconds: 1);
        Assert.Equal(Vector3.UnitX, Assert.Single(engine.Scenes.Roots).GetComponent<LineRenderer>()!.Bounds.Max);
        for (var frame = 0; frame < 12; frame++) engine.Frame(0.1f);
        Assert.Empty(engine.Scenes.Roots);
        engine.Close();
    }

    string[] Read(string name) => [.. File.ReadLines(Path.Combine(folder, name)).Select(line => line["00:00:00 ".Length..])];
}
