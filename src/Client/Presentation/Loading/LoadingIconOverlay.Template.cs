using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class LoadingIconOverlay
{
    const float Size = 120, Margin = 90;

    /// <summary>For the main scene.</summary>
    /// <param name="order">Of its canvas.</param>
    public static SceneObject Build(int order)
    {
        var icon = GemWheel.Build(Size);
        var place = (RectTransform)icon.Transform;
        place.AnchorMin = Vector2.UnitX;
        place.AnchorMax = Vector2.UnitX;
        place.AnchoredPosition = new Vector2(-Margin, Margin);
        var group = new CanvasGroup { BlocksRaycasts = false };
        var controller = new CanvasGroupController { CanvasGroup = group };
        return new SceneObject("LoadingIconOverlay", new RectTransform())
        {
            new Canvas { Order = order },
            new LoadingIconOverlay { LoadingIcon = icon, CanvasGroupController = controller }, group, controller, icon,
        };
    }
}
