using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Tabletop;

/// <summary>One question to a web server. It ends once, on the engine's thread, with an answer or an error.</summary>
public sealed class WebRequest : IEnding, IDisposable
{
    /// <summary>The code of an answer whose compression is broken.</summary>
    public const int Unreadable = -1;

    readonly CancellationTokenSource cancelling = new();
    long received, expected;

    internal WebRequest(HttpMethod method, Uri address, string? body, IReadOnlyDictionary<string, string>? headers, string? file,
        Action<WebRequest>? onDone) =>
        (Method, Address, Body, Headers, File, OnDone) = (method, address, body, headers, file, onDone);

    public Uri Address { get; }
    public bool HasEnded { get; internal set; }
    /// <summary>408 when nothing came for too long, 0 when no server answered.</summary>
    public int Code { get; internal set; }
    public string? Error { get; internal set; }
    /// <summary>Empty when the answer went into a file.</summary>
    public byte[] Bytes { get; internal set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    public Dictionary<string, string> AnswerHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);
    public float Progress =>
        HasEnded ? 1 : Volatile.Read(ref expected) > 0 ? Math.Min(1, Volatile.Read(ref received) / (float)Volatile.Read(ref expected)) : 0;

    internal HttpMethod Method { get; }
    internal string? Body { get; }
    internal string? ContentType { get; init; }
    internal IReadOnlyDictionary<string, string>? Headers { get; }
    internal string? File { get; }
    internal Action<WebRequest>? OnDone { get; }
    internal CancellationToken Cancellation => cancelling.Token;

    internal void Expect(long bytes) => Volatile.Write(ref expected, bytes);
    internal void Receive(int bytes) => Interlocked.Add(ref received, bytes);

    /// <summary>Gives the request up; nothing is called any more.</summary>
    public void Dispose() => cancelling.Cancel();
}

/// <summary>Asks web servers without holding up the game.</summary>
public sealed class WebClient
{
    /// <summary>A connection that stays silent for so long is given up.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly List<WebRequest> open = [];
    readonly System.Collections.Concurrent.ConcurrentQueue<WebRequest> finished = [];
    readonly HttpClient client;

    /// <param name="handler">Stands for the network in tests.</param>
    public WebClient(FrameSteps steps, HttpMessageHandler? handler = null)
    {
        client = new HttpClient(handler ?? new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };
        steps.Add(FrameStep.Arrivals, Deliver);
    }

    /// <param name="file">Where the answer goes; null keeps it in memory.</param>
    public WebRequest Get(
        Uri address, Action<WebRequest>? onDone = null, IReadOnlyDictionary<string, string>? headers = null, string? file = null) =>
        Send(new WebRequest(HttpMethod.Get, address, null, headers, file, onDone));

    /// <param name="contentType">What the body is; JSON when nothing is said.</param>
    /// <inheritdoc cref="Get"/>
    public WebRequest Post(Uri address, string body, Action<WebRequest>? onDone = null,
        IReadOnlyDictionary<string, string>? headers = null, string? file = null, string? contentType = null) =>
        Send(new WebRequest(HttpMethod.Post, address, body, headers, file, onDone) { ContentType = contentType });

    public WebRequest Head(Uri address, Action<WebRequest>? onDone = null) =>
        Send(new WebRequest(HttpMethod.Head, address, null, null, null, onDone));

    WebRequest Send(WebRequest request)
    {
        open.Add(request);
        _ = SendAsync(request);
        return request;
    }

    async Task SendAsync(WebRequest request)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(request.Cancellation);
        silence.CancelAfter(patience);
        try
        {
            if (request.Address.IsFile)
                request.Bytes = await File.ReadAllBytesAsync(request.Address.LocalPath, silence.Token).ConfigureAwait(false);
            else await AskAsync(request, silence).ConfigureAwait(false);
            if (request.Address.IsFile) request.Code = 200;
        }
        catch (OperationCanceledException)
        {
            request.Code = 408;
            request.Error = "The server did not answer in time.";
        }
        catch (InvalidDataException exception)
        {
            (request.Code, request.Error) = (WebRequest.Unreadable, exception.Message);
        }
        catch (Exception exception)
            when (exception is HttpRequestException or IOException or UnauthorizedAccessException or InvalidOperationException
                or NotSupportedException or FormatException)
        {
            request.Error = exception.Message;
        }
        finished.Enqueue(request);
    }

    async Task AskAsync(WebRequest request, CancellationTokenSource silence)
    {
        using var message = new HttpRequestMessage(request.Method, request.Address);
        if (request.Body != null)
        {
            var type = MediaTypeHeaderValue.Parse(request.ContentType is { Length: > 0 } contentType ? contentType : "application/json");
            type.CharSet = Encoding.UTF8.WebName;
            message.Content = new StringContent(request.Body, Encoding.UTF8, type);
        }
        foreach (var (name, value) in request.Headers ?? new Dictionary<string, string>())
            message.Headers.TryAddWithoutValidation(name, value);
        using var answer = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, silence.Token).ConfigureAwait(false);
        request.Code = (int)answer.StatusCode;
        foreach (var (name, values) in answer.Headers.Concat(answer.Content.Headers))
            request.AnswerHeaders[name] = string.Join(", ", values);
        request.Expect(answer.Content.Headers.ContentLength ?? 0);
        if (request.Method != HttpMethod.Head) await TakeAsync(request, answer, silence).ConfigureAwait(false);
        if (!answer.IsSuccessStatusCode) request.Error = $"The server answered {request.Code} {answer.ReasonPhrase}.";
    }

    static async Task TakeAsync(WebRequest request, HttpResponseMessage answer, CancellationTokenSource silence)
    {
        // A broken download must not leave half a file under the name of a whole one.
        var isFile = request.File != null && answer.IsSuccessStatusCode;
        var part = request.File + ".part";
        Stream target = isFile ? File.Create(part) : new MemoryStream();
        await using (target.ConfigureAwait(false))
        {
            using var source = await answer.Content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
            var buffer = new byte[64 * 1024];
            for (int count; (count = await source.ReadAsync(buffer, silence.Token).ConfigureAwait(false)) > 0;)
            {
                silence.CancelAfter(patience);
                request.Receive(count);
                await target.WriteAsync(buffer.AsMemory(0, count), silence.Token).ConfigureAwait(false);
            }
            if (target is MemoryStream memory) request.Bytes = memory.ToArray();
        }
        if (isFile) File.Move(part, request.File!, overwrite: true);
    }

    void Deliver()
    {
        while (finished.TryDequeue(out var request))
        {
            open.Remove(request);
            request.HasEnded = true;
            if (request.Cancellation.IsCancellationRequested) continue;
            try
            {
                request.OnDone?.Invoke(request);
            }
            catch (Exception exception)
            {
                Log.Error($"An answer from {request.Address.Host} was not taken well: {exception.Message}", exception);
            }
        }
    }
}
