using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How the world is seen behind the menus: one camera that takes the view of the place that is loaded, and a curtain
/// for the time in between.</summary>
public static class WorldView
{
    /// <summary>Behind every menu.</summary>
    const int CurtainOrder = -1000;

    /// <summary>Root objects for the scene that the game is played in.</summary>
    public static SceneObject[] Build()
    {
        var group = new CanvasGroup { Alpha = 0, BlocksRaycasts = false };
        var curtain = new CanvasGroupController { CanvasGroup = group };
        // Some stages stand in the same world and have cameras of their own.
        var camera = new Camera
        {
            LayerMask = ~(1 << ClientConstants.ConversationLayer | 1 << ClientConstants.ChestLayer | 1 << RenderLayers.WorldMap),
            FieldOfView = 26, Background = Palette.Night, BackgroundTop = Palette.NightTop,
        };
        var window = new RawImage { RaycastTarget = false };
        return
        [
            new SceneObject("ConversationManager") { new ConversationManager() },
            new SceneObject("World", new RectTransform()) { new Canvas { Order = CurtainOrder - 1 }, Kit.Stretched(window) },
            new SceneObject("BaseCamera", new Transform { LocalPosition = new Vector3(0, 4, -16) })
            {
                camera, new CameraBlender { BlendSeconds = 1.1f }, new ReferenceHandle(),
                new RenderAfterTransparentPass { Camera = camera, Window = window },
            },
            new SceneObject("Curtain", new RectTransform())
            {
                new Canvas { Order = CurtainOrder }, group, curtain,
                Kit.Stretched(new Image { Color = Palette.Night, RaycastTarget = false }),
                Fade("Fade3dOnly_Out", curtain, 1), Fade("Fade3dOnly_In", curtain, 0),
            },
        ];
    }

    static SceneObject Fade(string name, CanvasGroupController curtain, float alpha) => new(name)
    {
        new FadeMenuTransition { MenuCanvasController = curtain, StartAlpha = -1, EndAlpha = alpha }, new ReferenceHandle(),
    };
}
