using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Does what the clip of an intro asks for.</summary>
sealed class IntroAnimEventHandler : Component
{
    const float FullVibration = 5;

    public ParticleSystem? IntroParticleSystem { get; init; }
    public ImpulseSource? CameraShakeImpulseSource { get; init; }
    public string AudioEventString { get; init; } = "";

    public void IntroEvent()
    {
        IntroParticleSystem?.Play();
        if (AudioEventString != "") AudioManager.PostEvent(AudioEventString);
    }

    public void VerticalCameraShake(float strength)
    {
        if (CameraShakeImpulseSource is not { } shake) return;
        shake.EmitAt(Transform.Position, new Vector3(0, strength, 0));
        ControllerManager.Inst?.VibrateController(MathF.Abs(strength) / FullVibration, duration: 1);
    }
}
