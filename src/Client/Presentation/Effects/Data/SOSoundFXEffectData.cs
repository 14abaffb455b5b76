namespace Ostrevan.Client;

/// <summary>Plays a sound at its owner.</summary>
public sealed class SOSoundFXEffectData : SOEffectData
{
    public string AudioEvent { get; set; } = "";

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (AudioEvent != "") AudioManager.PostEvent(AudioEvent, owner.Object);
    }
}
