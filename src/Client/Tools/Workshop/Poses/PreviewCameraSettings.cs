using System.Numerics;

namespace Ostrevan.Client;

/// <summary>From where a place is well seen. The names of the fields are kept with it.</summary>
public sealed class PreviewCameraSettings
{
    public List<PreviewCameraSettingsValue> PreviewCameraSettingsValues = [];

    public sealed class PreviewCameraSettingsValue
    {
        public string Name = "CameraSettings";
        public Vector3 Position;

        /// <summary>In degrees.</summary>
        public Vector3 Rotation;
        public float FieldOfView = 18;

        public PreviewCameraSettingsValue() { }

        public PreviewCameraSettingsValue(string name, Camera camera) => (Name, Position, Rotation, FieldOfView) =
            (name, camera.Transform.Position, Angles.ToEuler(camera.Transform.Rotation), camera.FieldOfView);

        public void ApplySettings(VirtualCamera previewCamera)
        {
            (previewCamera.Transform.Position, previewCamera.Transform.Rotation) = (Position, Angles.ToQuaternion(Rotation));
            previewCamera.Lens = new Lens(FieldOfView);
        }
    }
}
