using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Explains one thing at a time, over the menu that it is about.</summary>
public partial class TutorialMenu : VyrnMenu
{
    /// <summary>Other menus hold back meanwhile what comes up by itself.</summary>
    public static bool TutorialActive { get; private set; }

    public static TaskHandle ShowHighlightTutorial(
        Tutorials.StepId tutorialId, SceneObject[] highlightObjects, Vector3 canvasPosition,
        HorizontalAlignments hAlign = HorizontalAlignments.Automatic, VerticalAlignments vAlign = VerticalAlignments.Automatic,
        bool showArrow = false, Selectable[]? tutorialDismissButtons = null, Action? onTutorialClose = null, bool fadeEnabled = true,
        int showArrowOnlyAtIndex = -1, bool enableInputBlocker = false, Vector3? overrideArrowPosition = null,
        OnTutorialControllerEventDelegate? controllerEventHandler = null) =>
        Show(new HighlightTutorialData(tutorialId, highlightObjects, canvasPosition)
        {
            HorizontalAlignment = hAlign, VerticalAlignment = vAlign, ShowArrow = showArrow, FadeEnabled = fadeEnabled,
            TutorialDismissButtons = tutorialDismissButtons ?? [], OnTutorialClose = onTutorialClose,
            ShowArrowOnlyAtIndex = showArrowOnlyAtIndex, EnableInputBlocker = enableInputBlocker,
            OverrideArrowPosition = overrideArrowPosition, ControllerEventHandler = controllerEventHandler,
        });

    static TaskHandle Show(InitData data)
    {
        const string overlay = "PF_Menu_Tutorial";
        if (Engine.Current.Templates.Exists(overlay)) return MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, overlay, data);
        Debug.LogWarning($"{data.TutorialId} cannot be taught yet: there is no screen for it.");
        return default;
    }
}
