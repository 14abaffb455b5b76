namespace Ostrevan.Client;

/// <summary>Lets the camera of the same object see through the fog of whatever place is loaded.</summary>
public class CameraDisableFog : VyrnBehaviour
{
    Camera camera = null!;
    bool hasFog;

    protected static Atmosphere Air => Engine.World.Atmosphere;

    protected override void OnCreated()
    {
        camera = GetComponent<Camera>()!;
        camera.BeganDrawing += OnBeganDrawing;
        camera.EndedDrawing += OnEndedDrawing;
    }

    protected override void OnDestroyed()
    {
        camera.BeganDrawing -= OnBeganDrawing;
        camera.EndedDrawing -= OnEndedDrawing;
        base.OnDestroyed();
    }

    protected virtual void OnBeganDrawing()
    {
        hasFog = Air.HasFog;
        Air.HasFog = false;
    }

    protected virtual void OnEndedDrawing() => Air.HasFog = hasFog;
}
