using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Flies through a place by W, A, S, D, and by Q and E down and up. With Shift the same keys turn the eye.</summary>
sealed class FlyingEye(VirtualCamera eye) : Component
{
    const float Speed = 4, TurnSpeed = 40;

    protected override void OnUpdate()
    {
        var way = MapKeys.Way;
        var rise = (Engine.Keys.IsDown(Key.E) ? 1 : 0) - (Engine.Keys.IsDown(Key.Q) ? 1 : 0);
        if (way == Vector2.Zero && rise == 0) return;
        if (!eye.Enabled && GameManager.BaseCamera?.OutputCamera is { } camera)
            new PreviewCameraSettings.PreviewCameraSettingsValue("", camera).ApplySettings(eye);
        eye.Enabled = true;
        var place = eye.Transform;
        var seconds = Engine.Clock.Delta;
        if (Engine.Keys.IsShiftDown) place.LocalAngles += new Vector3(-way.Y, way.X, 0) * TurnSpeed * seconds;
        else place.Position += Vector3.Transform(new Vector3(way.X, rise, way.Y), place.Rotation) * Speed * seconds;
    }
}
