using System.Text;

namespace Ostrevan.Client;

/// <summary>Sends web requests one at a time, in the order in which they were given.</summary>
sealed class LoaderQueue(Engine engine, WebClient web)
{
    const string FileDownload = "application/octet-stream";

    /// <summary>The first one is under way.</summary>
    readonly List<URLLoader> waiting = [];

    /// <summary>The loader's callback gets the outcome, good or bad. When the task is stopped, nothing is called and the next
    /// loader has its turn.</summary>
    /// <param name="immediately">Does not wait for the others, nor they for it.</param>
    public TaskHandle Load(URLLoader loader, bool immediately = false) => engine.Tasks.Start(LoadAsync(loader, immediately));

    IEnumerator<Wait> LoadAsync(URLLoader loader, bool immediately)
    {
        WebRequest? request = null;
        if (!immediately) waiting.Add(loader);
        try
        {
            if (!immediately)
            {
                yield return Wait.NextFrame;
                yield return Wait.While(() => waiting[0] != loader, mayLast: true);
            }
            request = Send(loader);
            while (request is { HasEnded: false })
            {
                loader.Progress = request.Progress;
                yield return Wait.NextFrame;
            }
            loader.Progress = 1;
            loader.GetCallback(URLLoader.CallbackType.Complete)?.Invoke(ResultOf(loader, request));
        }
        finally
        {
            waiting.Remove(loader);
            request?.Dispose();
        }
    }

    /// <summary>Null when the address is none.</summary>
    WebRequest? Send(URLLoader loader)
    {
        if (!Uri.TryCreate(loader.URL, UriKind.Absolute, out var address)) return null;
        var file = loader.ContentType == FileDownload ? loader.FilePath : null;
        return loader.Data is string body
            ? web.Post(address, body, headers: loader.Headers, file: file, contentType: loader.ContentType)
            : web.Get(address, headers: loader.Headers, file: file);
    }

    static ObjectDictionary ResultOf(URLLoader loader, WebRequest? request)
    {
        if (request == null) return Result("", null, $"'{loader.URL}' is no address", 0);
        if (request.Code == 408) return Result("", null, "Request timed out", 408);
        if (request.Code == WebRequest.Unreadable) return Result("", null, "gzip error" + request.Error, request.Code);
        if (loader.ContentType == FileDownload || request.Bytes.Length == 0) return Result("", null, request.Error, request.Code);
        var bytes = request.Bytes.StripByteOrderMark()!;
        return Result(Encoding.UTF8.GetString(bytes), bytes, request.Error, request.Code);
    }

    static ObjectDictionary Result(string text, byte[]? bytes, string? error, int code) =>
        new("text", text, "bytes", bytes, "error", error, "responseCode", code);
}
