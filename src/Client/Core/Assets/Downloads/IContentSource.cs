namespace Ostrevan.Client;

/// <summary>Where content comes from that does not lie on the device yet.</summary>
public interface IContentSource
{
    /// <param name="callback">Gets the bytes that are missing of all that the labels name.</param>
    void BeginGetDownloadSize(IReadOnlyList<string> labels, Action<long> callback);

    AssetOperation DownloadDependenciesAsync(IReadOnlyList<string> keys, Action? onComplete = null);
}
