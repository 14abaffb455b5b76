namespace Reltor;

/// <summary>A document on its way.</summary>
public sealed class HttpRequest : IDisposable
{
    static readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(30) };

    readonly CancellationTokenSource ending = new();
    readonly Task<string> download;

    public HttpRequest(string url) => download = client.GetStringAsync(url, ending.Token);

    public bool IsCompleted => download.IsCompleted;

    /// <summary>The text; empty when the download failed.</summary>
    public string Result
    {
        get
        {
            if (download.IsCompletedSuccessfully) return download.Result;
            ReltorLog.Write($"A download failed: {download.Exception?.GetBaseException().Message ?? "it was given up"}");
            return "";
        }
    }

    public void Dispose()
    {
        ending.Cancel();
        GC.SuppressFinalize(this);
    }

    ~HttpRequest()
    {
        // Nobody has got one for an address that is none.
        if (download != null) ReltorLog.ReportForgotten(this);
    }
}
