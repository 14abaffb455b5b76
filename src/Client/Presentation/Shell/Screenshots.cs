namespace Ostrevan.Client;

/// <summary>F12 keeps a picture of the game. A notice leads to its folder, from where the player's system sends it to others.</summary>
static class Screenshots
{
    static IHost Host => Engine.Current.Host;

    public static IEnumerator<Wait> WatchKeyAsync()
    {
        while (true)
        {
            yield return Wait.Until(static () => Engine.Current.Keys.WasPressed(Key.F12), mayLast: true);
            if (Host.PictureFolder is { } folder) yield return Wait.For(TakeAsync(folder));
            yield return Wait.NextFrame;
        }
    }

    static IEnumerator<Wait> TakeAsync(string folder)
    {
        var saving = Host.SavePicture(Path.Combine(folder, $"Ostrevan-{PlatformHelperFunctions.GetCurrentFormattedTimeString()}.png"));
        yield return Wait.Until(() => saving.IsCompleted, mayLast: true);
        if (saving.Result)
            GameNotificationMenu.ShowGameNotification(
                "[SCREENSHOT_SAVED_HEADER]", "[SCREENSHOT_SAVED]", "", onNotificationSelected: () => Host.OpenFolder(folder));
        else GameNotificationMenu.ShowGameNotification("[SCREENSHOT_FAILED_HEADER]", "[SCREENSHOT_FAILED]", "");
    }
}
