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
        Assert.Equal(["Log: one", "Log: two"], File.ReadLines(Path.Combine(folder, "game.log")).Select(line => line["00:00:00 ".Length..]));
    }
}
