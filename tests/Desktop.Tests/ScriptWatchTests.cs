namespace Ostrevan.Desktop.Tests;

public sealed class ScriptWatchTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("save")]
    [InlineData("move")]
    [InlineData("delete")]
    public void EveryChangeIsNotedOnceItIsWhole(string change)
    {
        foreach (var name in (string[])["Lua/Spells", "GameData", "Elsewhere"]) Directory.CreateDirectory(Path.Combine(folder, name));
        var script = Path.Combine(folder, "Lua/Spells/Known.lua");
        var other = Path.Combine(folder, "Elsewhere/New.lua");
        File.WriteAllText(script, "return {}");
        File.WriteAllText(other, "return { 1 }");
        var watch = new ScriptWatch(folder);
        Assert.False(watch.TakeChange());

        if (change == "save") File.WriteAllText(script, "return { 2 }");
        else if (change == "move") File.Move(other, Path.Combine(folder, "Lua/Spells/New.lua"));
        else File.Delete(script);
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(_ => watch.TakeChange()));
    }
}
