namespace Ostrevan.Client;

/// <summary>A stage that only one camera ever sees, and on which no other light falls, whatever place is loaded.</summary>
sealed class PrivateStage
{
    readonly SceneObject stage;
    readonly Color shade, mist;
    readonly List<Light> otherLights = [];
    (AmbientMode Mode, Color Shade, Color Mist, bool HasFog) outside;

    /// <param name="stage">Switched off.</param>
    public PrivateStage(SceneObject stage, Camera camera, Color shade, Color mist = default)
    {
        this.stage = stage;
        this.shade = shade;
        this.mist = mist;
        camera.BeganDrawing += Show;
        camera.EndedDrawing += Hide;
    }

    static Atmosphere Air => Engine.Current.World.Atmosphere;

    void Show()
    {
        outside = (Air.AmbientMode, Air.Ambient, Air.Mist, Air.HasFog);
        Air.AmbientMode = AmbientMode.Flat;
        Air.Ambient = shade;
        Air.Mist = mist;
        Air.HasFog = false;
        otherLights.AddRange(Finding.FindAll<Light>().Where(light => light.IsActiveAndEnabled));
        foreach (var light in otherLights) light.Enabled = false;
        stage.SetActive(true);
    }

    void Hide()
    {
        stage.SetActive(false);
        (Air.AmbientMode, Air.Ambient, Air.Mist, Air.HasFog) = outside;
        foreach (var light in otherLights) light.Enabled = true;
        otherLights.Clear();
    }
}
