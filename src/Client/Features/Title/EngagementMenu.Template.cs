namespace Ostrevan.Client;

public sealed partial class EngagementMenu
{
    [Template("PF_Menu_Engagement")]
    static SceneObject Build()
    {
        var menu = new EngagementMenu { RootCanvas = new Canvas() };
        var root = new SceneObject("EngagementMenu", new RectTransform())
        {
            menu, menu.RootCanvas, Kit.Column(20, Kit.Heading("Ostrevan").Object, Kit.CallToAction("Play", menu.CloseMenu).Object),
        };
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
