namespace Ostrevan.Client;

/// <summary>One request to the asset server, and who hears of its end.</summary>
public sealed class URLLoader(string url, string? contentType, object? data = null, string? filePath = null)
{
    public enum CallbackType { Complete, Error, Other, Count }

    /// <param name="pData">"text", "bytes", "error" and "responseCode".</param>
    public delegate void RequestCompleteCallback(ObjectDictionary pData);

    public string URL { get; set; } = url;
    /// <summary>A text is sent as the body; anything else is not sent.</summary>
    public object? Data { get; set; } = data;
    /// <summary>"application/octet-stream" writes the answer to <see cref="FilePath"/>.</summary>
    public string? ContentType { get; set; } = contentType;
    public string? FilePath { get; set; } = filePath;
    public Dictionary<string, string> Headers = [];
    public float Progress;
    public Dictionary<CallbackType, RequestCompleteCallback> Callbacks = [];

    public void SetCallback(CallbackType type, RequestCompleteCallback callback) => Callbacks[type] = callback;
    public RequestCompleteCallback? GetCallback(CallbackType type) => Callbacks.GetValueOrDefault(type);
}
