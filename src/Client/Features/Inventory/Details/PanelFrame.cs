using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place of a single panel over another screen: as high as what it shows.</summary>
static class PanelFrame
{
    const float Width = 860;

    public static SceneObject Build(Component panel)
    {
        panel.Object.Placed(new Vector2(0.5f)).Add(new WindowFitter { Width = Width });
        return panel.Object;
    }
}
