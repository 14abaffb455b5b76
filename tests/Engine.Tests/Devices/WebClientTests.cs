using System.IO.Compression;
using System.Net;

namespace Tabletop.Tests.Devices;

public sealed class WebClientTests
{
    readonly FrameSteps steps = new();
    readonly List<string> diary = [];

    WebClient Client(HttpStatusCode code, string answer) => new(steps, new Server(code, answer));

    [Theory]
    [InlineData(HttpStatusCode.OK, "hello", false)]
    [InlineData(HttpStatusCode.NotFound, "gone", true)]
    public void AnAnswerComesWithTheNextFrame(HttpStatusCode code, string answer, bool fails)
    {
        var request = Client(code, answer).Get(new Uri("http://game.example/status"), done => diary.Add($"{done.Code} {done.Text}"));
        Assert.Empty(diary);
        steps.Run();
        Assert.Equal([$"{(int)code} {answer}"], diary);
        Assert.Equal((fails, 1f), (request.Error != null, request.Progress));
    }

    [Fact]
    public void ARequestThatWasGivenUpCallsNobodyAndAFailedDownloadLeavesNoFile()
    {
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        var client = Client(HttpStatusCode.InternalServerError, "half");
        client.Get(new Uri("http://game.example/a"), _ => diary.Add("called")).Dispose();
        client.Get(new Uri("http://game.example/b"), done => diary.Add(done.Error!), file: file);
        steps.Run();
        Assert.Contains("500", Assert.Single(diary));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void ABrokenCompressionEndsTheRequest()
    {
        var client = new WebClient(steps, new BrokenServer());
        var request = client.Get(new Uri("http://game.example/a"));
        steps.Run();
        Assert.Equal((true, WebRequest.Unreadable), (request.Error != null, request.Code));
    }

    [Theory]
    [InlineData("text/plain; charset=utf-8", false)]
    [InlineData("nonsense", true)]
    public void ABodySaysWhatItIsAndNonsenseEndsTheRequest(string contentType, bool fails)
    {
        var request = Client(HttpStatusCode.OK, "hello").Post(
            new Uri("http://game.example/a"), "?", done => diary.Add("done"), contentType: contentType);
        steps.Run();
        Assert.Equal(["done"], diary);
        Assert.Equal(fails, request.Error != null);
    }

    sealed class BrokenServer : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage
            {
                Content = new StreamContent(
                    new GZipStream(new MemoryStream([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]), CompressionMode.Decompress)),
            });
    }

    sealed class Server(HttpStatusCode code, string answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage(code) { Content = new StringContent(answer) });
    }
}
