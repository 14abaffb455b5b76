using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

public sealed class DownloadTests : IDisposable
{
    const string Base = "https://assets.example/";

    readonly AssetBench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    DownloadRequest Want(string name) => new(Base + name, answer => diary.Add($"{name}: {answer.GetString("text")}"))
    {
        FailedErrorCode = 4001,
        OnError = gaveUp => diary.Add($"{name} {gaveUp.GetInt("errorCode")}"),
    };

    [Fact]
    public void FilesComeOneAfterTheOtherAndAMissingOneGivesWayAfterFiveAttempts()
    {
        (bench.Files["a"], bench.Files["c"]) = ("A", "C");
        foreach (var name in (string[])["a", "b", "c"]) bench.Manager.Download(Want(name));
        bench.Frames(40);
        Assert.Equal(["a: A", "b 999", "c: C"], diary);
        Assert.Equal(["a", "b", "b", "b", "b", "b", "c"], bench.Requests);
        Assert.Equal(5, bench.Errors.Count);
        Assert.StartsWith("[RETRY] 404: [CONNECTION_ERROR]", bench.Errors[0]);
    }

    [Fact]
    public void AFileThatItsReaderRefusesIsFetchedAgain()
    {
        bench.Files["a"] = "A";
        var times = 0;
        bench.Manager.Download(new DownloadRequest(Base + "a", _ =>
        {
            if (++times < 3) throw new FormatException("not yet");
        }));
        bench.Frames(20);
        Assert.Equal(3, times);
        Assert.All(bench.Errors, error => Assert.Contains("[ALERT_1_DESCRIPTION]", error));
    }

    [Fact]
    public void AStoppedDownloadLetsTheNextOneThrough()
    {
        bench.Files["b"] = "B";
        var first = bench.Manager.Download(Want("a"));
        bench.Manager.Download(Want("b"));
        bench.Frames();
        first.Kill();
        bench.Frames(10);
        Assert.Equal(["b: B"], diary);
    }
}
