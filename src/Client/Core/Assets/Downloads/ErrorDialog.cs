namespace Ostrevan.Client;

/// <summary>How the player hears that something could not be had.</summary>
public static class ErrorDialog
{
    /// <summary>Shows a message, a title and a button, and returns the task that ends when the player has closed it.</summary>
    public static Func<string, string, string, TaskHandle> Show { get; set; } = ShowOrLog;

    static TaskHandle ShowOrLog(string message, string title, string button) => MenuSystem.Get(MenuSystem.LayerType.Overlay) == null
        ? LogOnly(message)
        : MessageDialog.ShowError(message, title, button);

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
