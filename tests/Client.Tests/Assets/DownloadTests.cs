using Tabletop;
using WebClient = Tabletop.WebClient;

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

    [Fact]
    public void AnUrgentRequestWaitsForNobodyAndABodySaysWhatItIs()
    {
        var loaders = new LoaderQueue(bench.Engine, new WebClient(bench.Engine.Steps, new Listener()));
        foreach (var (body, urgent) in new (string?, bool)[] { (null, false), ("a=1", false), ("a=2", true) })
        {
            var loader = new URLLoader(Base, "text/plain; charset=utf-8", body);
            loader.SetCallback(URLLoader.CallbackType.Complete, answer => diary.Add($"{answer.GetString("text")}"));
            loaders.Load(loader, urgent);
        }
        bench.Frames(10);
        Assert.Equal(["POST text/plain a=2", "GET  ", "POST text/plain a=1"], diary);
    }

    /// <summary>Answers with what it was asked.</summary>
    sealed class Listener : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var body = request.Content == null ? "" : await request.Content.ReadAsStringAsync(cancellationToken);
            return new HttpResponseMessage
            {
                Content = new StringContent($"{request.Method} {request.Content?.Headers.ContentType?.MediaType} {body}"),
            };
        }
    }
}
