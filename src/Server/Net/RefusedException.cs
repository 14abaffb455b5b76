namespace Ostrevan.Server.Net;

/// <summary>The player may not do this; the message, often a text key, is shown.</summary>
public sealed class RefusedException(string message) : Exception(message)
{
    /// <summary>For a client that takes refusals as answers.</summary>
    public Blob? Answer { get; init; }
}
