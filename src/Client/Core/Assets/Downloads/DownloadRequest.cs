namespace Ostrevan.Client;

/// <summary>A file wanted from the asset server.</summary>
public sealed record DownloadRequest(string Url, URLLoader.RequestCompleteCallback OnComplete)
{
    /// <summary>Called when the player has pressed "retry" often enough.</summary>
    public URLLoader.RequestCompleteCallback? OnError { get; init; }

    /// <summary>Tells support which kind of file was missing.</summary>
    public int FailedErrorCode { get; init; } = -1;

    public FloatRef? ProgressRef { get; init; }

    /// <summary>Where the answer goes; null keeps it in memory.</summary>
    public string? FilePath { get; init; }
}
