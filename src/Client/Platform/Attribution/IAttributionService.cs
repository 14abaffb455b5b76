namespace Ostrevan.Client;

/// <summary>Counts from where players come, and how far they get.</summary>
public interface IAttributionService
{
    /// <summary>Under which this device is counted.</summary>
    string DeviceId { get; }

    /// <param name="isKnown">The player has played before, perhaps on another device: this is no new install.</param>
    void Start(string customerUserId, string platformUserId, bool isKnown);
    void Stop();
    void SendEvent(string name, IReadOnlyDictionary<string, object>? values);
}
