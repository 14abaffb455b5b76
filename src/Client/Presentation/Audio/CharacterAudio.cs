using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Turns the movements of a figure into sounds. Its animations call the operations by name.</summary>
public abstract partial class CharacterAudio : VyrnBehaviour
{
    const float DefaultImpactIntensity = 1;

    protected BaseCharacterController? Controller { get; private set; }

    /// <summary>The character's name in data, without its variant.</summary>
    protected string FileBase { get; private set; } = "";

    protected override void OnStarted()
    {
        Controller = GetComponent<BaseCharacterController>();
        FileBase = Decoration().Replace(Object.Name, "").Trim();
        if (FileBase.Split('~') is [var own, var variant, ..])
        {
            FileBase = own.LastIndexOf('_') is >= 0 and var end ? own[..end] : own;
            Engine.Audio.SetSwitch("CharacterVariant", variant, Object);
        }
        Post("_Switch_" + FileBase);
    }

    /// <summary>The figure has begun another movement.</summary>
    protected abstract void SetAudioState(string animationState);

    protected void Post(string eventName, bool once = false) => AudioManager.PostEvent(eventName, Object, once);

    protected void SetOwn(string parameter, float value) => Engine.Audio.SetParameter(parameter, value, Object);

    // Called by the animations.

    protected virtual void Foot(float foleyIntensity)
    {
        Engine.Audio.SetParameter("FoleyIntensity", OrOne(foleyIntensity));
        Post("Foley_Foot");
    }

    void Woosh(int duration)
    {
        if (duration != 0) Engine.Audio.SetParameter("WooshDuration", duration);
        Post("Foley_Woosh");
    }

    void EnvAudio(string name) => Post("ENV_" + name);
    void AudioEvent(string name) => Post($"{FileBase}_{name}");
    void Vox(string type) => Post($"{FileBase}_Vox_{type}");
    void GroundImpact(float intensity) => Impact("Impact_Ground", intensity);
    void BodyImpact(float intensity) => Impact("Impact_Body", intensity);

    void Impact(string eventName, float intensity)
    {
        SetOwn("ImpactIntensity", intensity == 0 ? DefaultImpactIntensity : intensity);
        Post(eventName);
    }

    protected static float OrOne(float intensity) => intensity == 0 ? 1 : intensity;

    [GeneratedRegex(@"PF_|PFV_|_Phobia|\(Clone\)", RegexOptions.CultureInvariant)]
    private static partial Regex Decoration();
}
