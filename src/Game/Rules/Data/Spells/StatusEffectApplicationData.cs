namespace Ostrevan;

/// <summary>A status effect to apply, for a number of turns.</summary>
public class StatusEffectApplicationData
{
    public string? StatusEffectId;
    public int Duration = 2;

    public StatusEffectApplicationData()
    {
    }

    public StatusEffectApplicationData(string statusEffectId, int duration)
    {
        StatusEffectId = statusEffectId;
        Duration = duration;
    }
}
