using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shakes the camera.</summary>
public sealed class SOCameraShakeEffectData : SOEffectData
{
    public enum CameraShakeType { Positional = 0, Global = 1 }

    public CameraShakeType ShakeType { get; set; }
    public Vector3 CameraShakeVelocity { get; set; } = Vector3.UnitY;
    public float Delay { get; set; }

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if ((owner as ICameraShakeEffect)?.GetImpulseSource() is not { } source) return;
        MecUtility.DoActionAfterDelay(owner, Delay, () =>
        {
            if (ShakeType == CameraShakeType.Global) source.Emit(CameraShakeVelocity);
            else source.EmitAt(owner.Transform.Position, CameraShakeVelocity);
        });
    }
}
