namespace Ostrevan.Client;

/// <summary>How the player hears that something could not be had.</summary>
public static class ErrorDialog
{
    /// <summary>Shows a message, a title and a button, and returns the task that ends when the player has closed it.</summary>
    public static Func<string, string, string, TaskHandle> Show { get; set; } = ShowOrLog;

    /// <summary>The same, for the running game; none while it shows no dialogs.</summary>
    public static Func<string, string, string, TaskHandle?>? ShowInGame { get; set; }

    static TaskHandle ShowOrLog(string message, string title, string button) =>
        ShowInGame?.Invoke(message, title, button) ?? LogOnly(message);

    static TaskHandle LogOnly(string message)
    {
        Debug.LogError(message);
        return Engine.Current.Tasks.Start(PauseAsync(), TaskPhase.RealTime);
    }

    /// <summary>Without a player who presses the button, whatever failed is tried again only now and then.</summary>
    static IEnumerator<Wait> PauseAsync()
    {
        yield return Wait.Seconds(5);
    }
}
