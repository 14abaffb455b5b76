using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Stands in for a service that counts installs: counts the events of this device in a file, and tells nobody.</summary>
public sealed class AttributionLog(PreferenceStore store) : IAttributionService
{
    /// <summary>Drawn at the first use: the first login tells it before anything is counted.</summary>
    public string DeviceId
    {
        get
        {
            if (!store.Has("Device")) store.Set("Device", $"{Guid.NewGuid():N}");
            return store.GetText("Device");
        }
    }

    public void Start(string customerUserId, string platformUserId, bool isKnown) => Count(isKnown ? "reopened" : "installed");

    public void Stop() { }

    public void SendEvent(string name, IReadOnlyDictionary<string, object>? values) =>
        Count(string.Join(' ', [name, .. values?.Values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)) ?? []]));

    void Count(string name)
    {
        store.Set(name, store.GetInt(name) + 1);
        store.Flush();
    }
}
