namespace Ostrevan.Client;

/// <summary>How a gem breaks, by its type.</summary>
public sealed class GemAudio : VyrnBehaviour
{
    const int TypeBegins = 7, TypeEnds = 10;

    /// <summary>Called by the animation in which the gem breaks.</summary>
    public void AudioTrigger() => AudioManager.PostEvent($"Gem_{Object.Name[TypeBegins..TypeEnds]}_Break", Object);
}
