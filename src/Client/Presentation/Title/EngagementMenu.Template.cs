using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class EngagementMenu
{
    /// <summary>The picture stays until the loading screen covers it.</summary>
    const float LeaveTime = 0.35f;

    static readonly Vector2 bottomSize = new(1000, 220), noServerSize = new(1000, 36);

    [Template(AssetAddressConstants.Menu_Engagement)]
    static SceneObject Build()
    {
        var group = new CanvasGroup();
        var controller = new CanvasGroupController { CanvasGroup = group };
        var menu = new EngagementMenu
        {
            RootCanvas = new Canvas(), RootCanvasGroup = controller, VersionText = Kit.Note(""),
            NoServerText = Kit.Text("[TITLE_NO_SERVER]", FontSizes.Note, Palette.Cream, alignment: Anchor.MiddleCenter),
            CloudSaveHelpText = Kit.Text("", FontSizes.Note, Palette.Cream, alignment: Anchor.MiddleCenter),
            PopTransition = new FadeMenuTransition
            {
                MenuCanvasController = controller, StartAlpha = -1, EndAlpha = 0, Duration = LeaveTime,
            },
        };
        menu.PressToContinueButton = Kit.CallToAction("[PLAY]", menu.ButtonPressToContinue);
        menu.PressToContinueButton.Object.Sized(360, 100);
        menu.PressToContinueButton.Object.GetComponentInChildren<Label>(includeInactive: true)!.FontSize = FontSizes.Title;
        menu.InitialSelection = menu.PressToContinueButton.Rectangle;
        menu.LinkAccountButton = Kit.Button("[LINK_ACCOUNT]", menu.ButtonLinkAccount);
        menu.CloudSaveButton = Kit.Button("[CLOUD_SAVE]", menu.ButtonCloudSave);
        menu.VersionText.Wraps = false;
        var bottom = Kit.Column(18, Hidden(Kit.Row(0, menu.PressToContinueButton), out var prompt),
            Hidden(Kit.Column(6, Kit.Row(18, menu.LinkAccountButton, menu.CloudSaveButton,
                menu.SettingsButton = Kit.IconButton("SA_MenuIcons[gear]", OpenSettings),
                Kit.Button("[QUIT_HEADER]", SystemUtility.QuitApplicationPrompt)), menu.CloudSaveHelpText.Object.Sized(height: 28)),
                out var accounts));
        ((RectTransform)bottom.Transform).SizeDelta = bottomSize;
        ((RectTransform)menu.NoServerText.Transform).SizeDelta = noServerSize;
        menu.NoServerText.Object.SetActive(false);
        var root = new SceneObject("EngagementMenu", new RectTransform())
        {
            menu, menu.RootCanvas, group, controller, menu.PopTransition,
            Kit.Vignette(), Hidden(Kit.GameLogo(), out var logoGroup),
            bottom.Placed(new Vector2(0.5f, 0), new Vector2(0, 56)),
            menu.VersionText.Object.Sized(300, 40).Placed(Vector2.Zero, new Vector2(32, 8)),
            menu.NoServerText.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, 10)),
            ServerStatusButton.Build(out var status).Placed(Vector2.One, new Vector2(-28, -28)),
        };
        menu.LogoGroup = logoGroup;
        menu.PressToContinueGroup = prompt;
        menu.ButtonGroup = accounts;
        menu.ServerStatusDisplay = status;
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
