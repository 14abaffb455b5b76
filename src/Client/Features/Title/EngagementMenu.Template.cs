using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class EngagementMenu
{
    [Template("PF_Menu_Engagement")]
    static SceneObject Build()
    {
        var menu = new EngagementMenu { RootCanvas = new Canvas(), VersionText = Kit.Note(""), CloudSaveHelpText = Kit.Note("") };
        menu.PressToContinueButton = Kit.CallToAction("[PLAY_HEADER]", menu.ButtonPressToContinue);
        menu.LinkAccountButton = Kit.Button("[LINK_ACCOUNT]", menu.ButtonLinkAccount);
        menu.CloudSaveButton = Kit.Button("[CLOUD_SAVE]", menu.ButtonCloudSave);
        var root = new SceneObject("EngagementMenu", new RectTransform())
        {
            menu, menu.RootCanvas,
            Hidden(Kit.Heading("Ostrevan"), out var logo).Placed(new Vector2(0.5f, 1), new Vector2(0, -80)),
            Hidden(menu.PressToContinueButton, out var prompt).Placed(new Vector2(0.5f, 0), new Vector2(0, 170)),
            Hidden(Kit.Row(16, menu.LinkAccountButton, menu.CloudSaveButton, menu.CloudSaveHelpText), out var buttons)
                .Placed(new Vector2(0.5f, 0), new Vector2(0, 50)),
            menu.VersionText.Object.Placed(Vector2.Zero, new Vector2(28, 20)),
            ServerStatusButton.Build(out var status).Placed(Vector2.One, new Vector2(-28, -28)),
        };
        (menu.LogoGroup, menu.PressToContinueGroup, menu.ButtonGroup, menu.ServerStatusDisplay) = (logo, prompt, buttons, status);
        ((RectTransform)root.Transform).Stretch();
        return root;
    }

    /// <summary>Fades in when the screen knows who plays.</summary>
    static SceneObject Hidden(SceneObject content, out CanvasGroupController controller)
    {
        var group = new CanvasGroup { Alpha = 0, Interactable = false, BlocksRaycasts = false };
        content.Add(group);
        content.Add(controller = new CanvasGroupController { CanvasGroup = group });
        return content;
    }
}
