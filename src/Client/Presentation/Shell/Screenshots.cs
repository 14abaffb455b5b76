namespace Ostrevan.Client;

/// <summary>F12 keeps a picture of the game. A notice leads to its folder, from where the player's system sends it to others.</summary>
static class Screenshots
{
    const string SavedHeader = "[SCREENSHOT_SAVED_HEADER]";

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
        // What is still said of the last picture would cover a part of this one.
        GameNotificationMenu.Hide(SavedHeader);
        var saving = Host.SavePicture(Path.Combine(folder, $"Ostrevan-{PlatformHelperFunctions.GetCurrentFormattedTimeString()}.png"));
        yield return Wait.Until(() => saving.IsCompleted, mayLast: true);
        GameNotificationMenu.ShowAgain();
        if (saving.Result)
            GameNotificationMenu.ShowGameNotification(
                SavedHeader, "[SCREENSHOT_SAVED]", "", onNotificationSelected: () => Folders.Open(folder));
        else GameNotificationMenu.ShowGameNotification("[SCREENSHOT_FAILED_HEADER]", "[SCREENSHOT_FAILED]", "");
    }
}
