namespace Ostrevan.Client;

/// <summary>Has a hero come onto the table as for a player who chooses one, as often as wanted and with any weapon.</summary>
public sealed class PlaygroundIntroCharacterController : VyrnBehaviour
{
    const string Intro = "Intro";
    const float SecondsBefore = 0.5f;

    CharacterIntro? intro;
    TaskHandle start;

    /// <summary>The address of a <see cref="SOCharacterIntroData"/>.</summary>
    public required string IntroData { get; init; }
    public required ImpulseSource CameraShake { get; init; }

    public void PlayIntroAnim()
    {
        StopIntroAnim();
        start = Engine.Tasks.Start(StartIntroAnimAsync(), under: Object);
    }

    public void StopIntroAnim()
    {
        start.Kill();
        GetComponent<Animator>()!.SetBool(Intro, false);
        intro?.Effect?.Stop(behaviour: ParticleStop.Clear);
        intro?.Enabled = false;
    }

    IEnumerator<Wait> StartIntroAnimAsync()
    {
        yield return Wait.Seconds(SecondsBefore);
        if (intro == null)
        {
            if (Engine.Assets.Hold<SOCharacterIntroData>(IntroData) is not { } data) yield break;
            yield return Wait.For(data.LoadAssetsAsync());
            intro = CharacterIntro.Add(Object, data, CameraShake, bringsWeapon: false);
        }
        intro.Enabled = true;
        GetComponent<Animator>()!.SetBool(Intro, true);
    }
}
