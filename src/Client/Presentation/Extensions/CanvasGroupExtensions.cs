namespace Ostrevan.Client;

/// <summary>Shows, hides and fades panels, one or several together.</summary>
public static class CanvasGroupExtensions
{
    public static void SetActive(this CanvasGroup group, bool active)
    {
        group.SetVisible(active);
        group.SetInteractable(active);
    }

    public static void SetInteractable(this CanvasGroup group, bool active) => group.BlocksRaycasts = group.Interactable = active;
    public static void SetVisible(this CanvasGroup group, bool active) => group.Alpha = active ? 1 : 0;

    public static void SetAlpha(this CanvasGroupController?[] controllers, float alpha)
    {
        foreach (var controller in controllers)
            if (controller.Exists()) controller.SetAlpha(alpha);
    }

    public static void BeginFade(
        this CanvasGroupController[] controllers, float startAlpha, float endAlpha, float duration, Action? callback = null)
    {
        controllers.SetAlpha(startAlpha);
        controllers.BeginFade(endAlpha, duration, callback);
    }

    /// <param name="callback">Called once every fade has ended; never when one of them is replaced on the way.</param>
    public static void BeginFade(this CanvasGroupController[] controllers, float endAlpha, float duration, Action? callback = null)
    {
        var ended = 0;
        foreach (var controller in controllers) controller.BeginFade(controller.Alpha, endAlpha, duration, () => ended++);
        if (callback != null) MecUtility.DoActionWhenTrue(() => ended >= controllers.Length, callback);
    }

    public static void BeginSetActivatedStateAndFade(this CanvasGroupController[] controllers, bool activated, float duration,
        bool onlyRaycasts = false, Action? callback = null)
    {
        var ended = 0;
        foreach (var controller in controllers)
            MecUtility.DoActionWhenDone(controller.BeginSetActivatedStateAndFade(activated, duration, onlyRaycasts), () => ended++);
        if (callback != null) MecUtility.DoActionWhenTrue(() => ended >= controllers.Length, callback);
    }

    public static float GetLowestAlpha(this CanvasGroupController[] controllers)
    {
        var lowest = 1f;
        foreach (var controller in controllers) lowest = Math.Min(lowest, controller.Alpha);
        return lowest;
    }
}
