using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shakes the camera, and the gamepad with it.</summary>
public sealed class SOCameraShakeEffectData : SOEffectData
{
    const float SecondsToVibrate = 1;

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
        var balance = ShakeType == CameraShakeType.Positional
            ? VibrationData.CalculatePositionalBalanceFromWorldPosition(GameManager.BaseCamera?.OutputCamera, owner.Transform.Position)
            : default;
        var intensity = ControllerManager.CalculateVibrationIntensityFromVelocity(CameraShakeVelocity);
        ControllerManager.Inst?.VibrateController(intensity, SecondsToVibrate, Delay, balance);
    }
}
