namespace Ostrevan.Client;

/// <summary>A download of content that is under way.</summary>
public sealed class AssetOperation : IEnding
{
    public bool IsDone { get; internal set; }
    public bool HasFailed { get; internal set; }
    public float PercentComplete { get => IsDone ? 1 : field; internal set; }
    bool IEnding.HasEnded => IsDone;
}
