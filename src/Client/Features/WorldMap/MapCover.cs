namespace Ostrevan.Client;

/// <summary>Night over the table until the map has been laid out.</summary>
static class MapCover
{
    const float WheelSize = 150;

    public static CanvasGroupController Build()
    {
        var fader = new CanvasGroupController { CanvasGroup = new CanvasGroup { BlocksRaycasts = false } };
        _ = new SceneObject("Cover", new RectTransform().Stretch())
        {
            fader.CanvasGroup, fader, Kit.Stretched(new Image { Color = Palette.Night, RaycastTarget = false }), GemWheel.Build(WheelSize),
        };
        return fader;
    }
}
