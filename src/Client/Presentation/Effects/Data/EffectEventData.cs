namespace Ostrevan.Client;

/// <summary>What is seen when an animation reaches an event.</summary>
public sealed class EffectEventData
{
    public string EventName { get; set; } = "";
    public AssetReferenceEffectData Effect { get; set; } = "";
}

static class EffectEvents
{
    /// <summary>False when nothing is to be seen at this event.</summary>
    public static bool Apply(this EffectEventData[] events, string eventName, VyrnBehaviour character, int contextHash)
    {
        foreach (var entry in events)
        {
            if (entry.EventName != eventName || entry.Effect.Asset is not { } effect) continue;
            effect.ApplyEffect(character, "Event_" + eventName, contextHash);
            return true;
        }
        return false;
    }
}
